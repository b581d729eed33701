/// <summary>
/// How long the ways over the whole board are, for units that cannot see the end of theirs in one turn. Counted in move points: ground costs
/// what it costs, a wall or an enemy in the way as much as the turns that it takes to get past them, and so does going aboard and ashore.
/// What was worked out is kept until the turn ends or somebody comes, goes or changes sides: many units want the same.
/// </summary>
sealed class Ways(BoardLogic board)
{
    /// <summary>No way leads there.</summary>
    public const int None = int.MaxValue;

    /// <summary>Turns that it takes to board or to land, and what the danger at sea is worth.</summary>
    const float BoardingTurns = 1.5f;

    /// <summary>Comrades help to tear down what is in the way.</summary>
    const float Helpers = 2;

    const int Impassable = 1000;

    readonly PriorityQueue<BoardTileLogic, int> frontier = new();

    /// <summary>By kind of unit and side, the points that it takes to enter each tile.</summary>
    readonly Dictionary<(int Kind, int Camp), int[]> costs = [];
    readonly Dictionary<(int Kind, int Camp, int Goal, int Reach), int[]> ways = [];

    (int Round, int Player, int Changes, int Tiles) known;

    /// <summary>The points that are left from each tile, by its number, until the unit stands beside the goal or has it within reach.</summary>
    public int[] To(PiecesLogic unit, BoardTileLogic goal, int reach = 1)
    {
        ForgetWhatChanged();
        var key = (unit.PiecesIdx, unit.PieceCampId, goal.Number, reach);
        if (!ways.TryGetValue(key, out var left)) ways.Add(key, left = Search(unit, goal, reach));
        return left;
    }

    /// <summary>The first enemy building that has to be torn down on the way.</summary>
    public PiecesLogic? WallOnTheWay(PiecesLogic unit, BoardTileLogic goal, int reach = 1)
    {
        if (unit.mBoardTileLogic is not { } at) return null;
        var (left, entering) = (To(unit, goal, reach), CostsFor(unit));
        while (left[at.Number] is > 0 and < None)
        {
            BoardTileLogic? best = null;
            foreach (var next in at.Around)
                if (next != null && left[next.Number] < left[at.Number] && (best == null || Rest(next) < Rest(best))) best = next;
            if (best == null || best == goal) return null;
            foreach (var other in best.mPiecesLogic)
                if (other.PieceCampId != unit.PieceCampId && other.isBuildPiece() && other.attackedAble()) return other;
            at = best;
        }
        return null;

        int Rest(BoardTileLogic tile) => tile == goal ? 0 : left[tile.Number] + entering[tile.Number];
    }

    void ForgetWhatChanged()
    {
        var now = (board.RoundCount, board.CurRoundPlayerId, PieceManager.mInstance!.Changes, board.mDicBoard.Count);
        if (now == known) return;
        if (now.Count != known.Tiles)
        {
            var number = 0;
            foreach (var tile in board.mDicBoard.Values) tile.Number = number++;
        }
        known = now;
        costs.Clear();
        ways.Clear();
    }

    int[] Search(PiecesLogic unit, BoardTileLogic goal, int reach)
    {
        var entering = CostsFor(unit);
        var boarding = (int)(unit.ConfigData.mMoveDistance * BoardingTurns);
        var left = new int[entering.Length];
        Array.Fill(left, None);
        frontier.Clear();
        foreach (var start in StartsFor(unit, goal, reach, entering))
        {
            left[start.Number] = 0;
            frontier.Enqueue(start, 0);
        }
        while (frontier.TryDequeue(out var at, out var points))
        {
            if (points > left[at.Number]) continue;
            // The goal itself need not be entered.
            if (points > 0 || at != goal) points += entering[at.Number];
            var isSea = at.IsSea();
            foreach (var next in at.Around)
            {
                if (next == null || entering[next.Number] == None) continue;
                var way = points + (next.IsSea() == isSea ? 0 : boarding);
                if (way >= left[next.Number]) continue;
                left[next.Number] = way;
                frontier.Enqueue(next, way);
            }
        }
        return left;
    }

    /// <summary>Who shoots need not come any nearer than his weapons reach, and does not go aboard for it.</summary>
    List<BoardTileLogic> StartsFor(PiecesLogic unit, BoardTileLogic goal, int reach, int[] entering)
    {
        var around = new List<BoardTileLogic>();
        if (reach > 1) board.getSurroundTileIdxs(around, goal.mTile, reach);
        around.RemoveAll(tile => entering[tile.Number] == None || PiecesExtendSeaLandChange.IsWillSeaLandChange(unit, tile));
        return around.Count > 0 ? around : [goal];
    }

    int[] CostsFor(PiecesLogic unit)
    {
        var key = (unit.PiecesIdx, unit.PieceCampId);
        if (costs.TryGetValue(key, out var found)) return found;
        found = new int[board.mDicBoard.Count];
        foreach (var tile in board.mDicBoard.Values) found[tile.Number] = CostOf(tile, unit);
        costs.Add(key, found);
        return found;
    }

    static int CostOf(BoardTileLogic tile, PiecesLogic unit)
    {
        var barred = unit.getMoveLimit();
        foreach (var record in tile.mTile.mPieces)
            if (barred.Contains((int)GameConfigData.mPiecesConfig[record.mPiecesIdx].mType)) return None;
        var cost = tile.mTile.mPieces is [.., var ground] ? GameConfigData.mPiecesConfig[ground.mPiecesIdx].mCostMove : Global.mDefaultMoveCost;
        if (cost >= Impassable) cost = Global.mDefaultMoveCost;
        foreach (var other in tile.mPiecesLogic)
        {
            // Friends let each other through.
            if (other.PieceCampId == unit.PieceCampId) continue;
            if (other.attackedAble()) cost += (int)(unit.ConfigData.mMoveDistance * TurnsToPass(unit, other));
            else if (other.ConfigData.mCostMove >= Impassable) return None;
        }
        return cost;
    }

    /// <summary>A soldier gives way sooner or later; a wall has to be torn down.</summary>
    static float TurnsToPass(PiecesLogic unit, PiecesLogic other) =>
        other.isBuildPiece() ? 1 + other.getCurHp() / Math.Max(unit.getDamage(other), 1) / Helpers : 1;
}
