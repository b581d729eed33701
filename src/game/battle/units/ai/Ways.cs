/// <summary>
/// How long the ways over the whole board are, for units that cannot see the end of theirs in one turn. Counted in move points: ground costs
/// what it costs, a wall or an enemy in the way as much as the turns that it takes to get past them, and so does going aboard and ashore.
/// What was worked out is kept until the turn ends or somebody comes, goes or changes sides: many units want the same.
/// </summary>
sealed class Ways(BoardLogic board)
{
    /// <summary>No way leads there.</summary>
    public const int None = int.MaxValue;

    /// <summary>Comrades help to tear down what is in the way.</summary>
    const float Helpers = 2;

    readonly Dictionary<(int Kind, int Side), WayCosts> costs = [];
    readonly Dictionary<(int Kind, int Side, int Goal, int Reach), WaySearch> searches = [];

    /// <summary>The same as if all soldiers of others were elsewhere.</summary>
    readonly Dictionary<(int Kind, int Side), WayCosts> openCosts = [];
    readonly Dictionary<(int Kind, int Side, int Goal), WaySearch> openSearches = [];

    (int Round, int Player, int Changes, int Tiles) known;

    /// <summary>
    /// The points that are left from each tile, by its number, until the unit stands beside the goal or has it within reach. Where it would be
    /// further than from the unit's own tile it may say that there is no way.
    /// </summary>
    public int[] To(PiecesLogic unit, BoardTileLogic goal, int reach = 1)
    {
        ForgetWhatChanged();
        var key = (unit.PiecesIdx, unit.PieceCampId, goal.Number, reach);
        if (!searches.TryGetValue(key, out var search)) searches.Add(key, search = new(CostsFor(unit), goal, StartsFor(unit, goal, reach)));
        if (unit.mBoardTileLogic is { } own) search.GoOnUntil(own);
        return search.Left;
    }

    /// <summary>Whether the unit could stand there after a march of one turn, if no soldier barred its way.</summary>
    public bool IsOneMarch(PiecesLogic unit, BoardTileLogic goal)
    {
        if (unit.mBoardTileLogic is not { } own) return false;
        ForgetWhatChanged();
        var kind = (unit.PiecesIdx, unit.PieceCampId);
        if (!openCosts.TryGetValue(kind, out var costs)) openCosts.Add(kind, costs = new(unit, board.mDicBoard.Count, countsSoldiers: false));
        var key = (unit.PiecesIdx, unit.PieceCampId, goal.Number);
        if (!openSearches.TryGetValue(key, out var search)) openSearches.Add(key, search = new(costs, goal, [goal]));
        search.GoOnUntil(own);
        return search.Left[own.Number] is not None and var left && left + costs.Of(goal) <= unit.getMoveDistance();
    }

    /// <summary>Whichever of these tiles the unit would reach first. Of equal ones the nearest through the air, also where no way leads to any.</summary>
    public BoardTileLogic? First(PiecesLogic unit, IReadOnlyCollection<BoardTileLogic> tiles)
    {
        if (unit.mBoardTileLogic is not { } own) return null;
        ForgetWhatChanged();
        var search = new WaySearch(CostsFor(unit), own, [own]);
        search.GoOnUntilOneOf(tiles);
        return tiles.MinBy(tile => (search.Left[tile.Number], Vector3.DistanceSquared(own.Place.Position, tile.Place.Position)));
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
                if (other.PieceCampId != unit.PieceCampId && other.isBuildPiece() && other.CanBeAttacked()) return other;
            at = best;
        }
        return null;

        int Rest(BoardTileLogic tile) => tile == goal ? 0 : left[tile.Number] + entering.Of(tile);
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
        searches.Clear();
        openCosts.Clear();
        openSearches.Clear();
    }

    /// <summary>Who shoots need not come any nearer than his weapons reach, and does not go aboard for it.</summary>
    List<BoardTileLogic> StartsFor(PiecesLogic unit, BoardTileLogic goal, int reach)
    {
        var around = new List<BoardTileLogic>();
        if (reach > 1) board.getSurroundTileIdxs(around, goal.mTile, reach);
        var entering = CostsFor(unit);
        around.RemoveAll(tile => entering.Of(tile) == None || PiecesExtendSeaLandChange.IsWillSeaLandChange(unit, tile));
        return around.Count > 0 ? around : [goal];
    }

    WayCosts CostsFor(PiecesLogic unit)
    {
        var key = (unit.PiecesIdx, unit.PieceCampId);
        if (!costs.TryGetValue(key, out var found)) costs.Add(key, found = new(unit, board.mDicBoard.Count, countsSoldiers: true));
        return found;
    }

    /// <summary>What it costs units of one kind and side to enter a tile. Worked out when somebody asks.</summary>
    internal sealed class WayCosts(PiecesLogic unit, int tiles, bool countsSoldiers)
    {
        const int Unknown = -1;

        /// <summary>Turns that it takes to board or to land, and what the danger at sea is worth.</summary>
        const float BoardingTurns = 1.5f;

        readonly int[] entering = [.. Enumerable.Repeat(Unknown, tiles)];
        readonly bool[] seas = new bool[tiles];
        readonly int boarding = (int)(unit.ConfigData.mMoveDistance * BoardingTurns);

        public int Tiles => entering.Length;

        public int Of(BoardTileLogic tile)
        {
            ref var cost = ref entering[tile.Number];
            if (cost != Unknown) return cost;
            seas[tile.Number] = tile.IsSea();
            return cost = WorkOut(tile);
        }

        /// <summary>Between two tiles that were asked for.</summary>
        public int Boarding(BoardTileLogic one, BoardTileLogic other) => seas[one.Number] == seas[other.Number] ? 0 : boarding;

        int WorkOut(BoardTileLogic tile)
        {
            var barred = unit.getMoveLimit();
            if (barred.Count > 0)
                foreach (var record in tile.mTile.mPieces)
                    if (barred.Contains((int)GameConfigData.mPiecesConfig[record.mPiecesIdx].mType)) return None;
            var cost = tile.mTile.mPieces is [.., var ground] ? GameConfigData.mPiecesConfig[ground.mPiecesIdx].mCostMove : Global.mDefaultMoveCost;
            if (cost >= PiecesConfig.Impassable) cost = Global.mDefaultMoveCost;
            foreach (var other in tile.mPiecesLogic)
            {
                // Friends let each other through.
                if (other.PieceCampId == unit.PieceCampId || !countsSoldiers && !other.isBuildPiece()) continue;
                if (other.CanBeAttacked()) cost += (int)(unit.ConfigData.mMoveDistance * TurnsToPass(other));
                else if (other.ConfigData.mCostMove >= PiecesConfig.Impassable) return None;
            }
            return cost;
        }

        /// <summary>A soldier gives way sooner or later; a wall has to be torn down.</summary>
        float TurnsToPass(PiecesLogic other) => other.isBuildPiece() ? 1 + other.getCurHp() / Math.Max(unit.getDamage(other), 1) / Helpers : 1;
    }
}
