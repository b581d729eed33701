/// <summary>
/// Measures ways across the whole board, for units that need several turns. Lengths are in move points. Walls and enemies on the way, and boarding a
/// ship, count as much as the turns that they cost. Results are kept until the turn ends or a unit comes, goes or changes sides, because many units
/// need the same ones.
/// </summary>
sealed class Ways(BoardLogic board)
{
    /// <summary>The value for a tile from which no way leads to the goal.</summary>
    public const int None = int.MaxValue;

    /// <summary>The number of units that are expected to attack a wall together. So it blocks the way for fewer turns.</summary>
    const float Helpers = 2;

    readonly Dictionary<(int Kind, int Side), WayCosts> costs = [];
    readonly Dictionary<(int Kind, int Side, int Goal, int Reach), WaySearch> searches = [];

    /// <summary>Costs and searches for ways that ignore the soldiers of other sides.</summary>
    readonly Dictionary<(int Kind, int Side), WayCosts> openCosts = [];
    readonly Dictionary<(int Kind, int Side, int Goal), WaySearch> openSearches = [];

    (int Round, int Player, int Changes, int Tiles) known;

    /// <summary>
    /// The move points that are left from each tile, by its number, until the unit stands beside the goal or can reach it with its weapons. For tiles
    /// farther away than the unit itself, the value may be missing.
    /// </summary>
    public int[] To(PiecesLogic unit, BoardTileLogic goal, int reach = 1)
    {
        ForgetWhatChanged();
        var key = (unit.PiecesIdx, unit.PieceCampId, goal.Number, reach);
        if (!searches.TryGetValue(key, out var search)) searches.Add(key, search = new(CostsFor(unit), goal, StartsFor(unit, goal, reach)));
        if (unit.mBoardTileLogic is { } own) search.GoOnUntil(own);
        return search.Left;
    }

    /// <summary>True when the unit could reach this tile in one turn if no enemy soldier were in its way.</summary>
    public bool IsOneMarch(PiecesLogic unit, BoardTileLogic goal)
    {
        if (unit.mBoardTileLogic is not { } own) return false;
        ForgetWhatChanged();
        var costs = OpenCostsFor(unit);
        var key = (unit.PiecesIdx, unit.PieceCampId, goal.Number);
        if (!openSearches.TryGetValue(key, out var search)) openSearches.Add(key, search = new(costs, goal, [goal]));
        search.GoOnUntil(own);
        return search.Left[own.Number] is not None and var left && left + costs.Of(goal) <= unit.getMoveDistance();
    }

    /// <summary>
    /// The tiles of the way on which the unit would come to the nearest of these places, its own tile first, if no soldier stood in its way. A ship comes as near as the
    /// water allows. Empty if no way leads to any of them.
    /// </summary>
    public List<BoardTileLogic> WayToOneOf(PiecesLogic unit, IEnumerable<BoardTileLogic> places)
    {
        if (unit.mBoardTileLogic is not { } own) return [];
        ForgetWhatChanged();
        var costs = OpenCostsFor(unit);
        return new WaySearch(costs, null, [.. places.SelectMany(place => IsOpen(place) ? [place] : place.Around.OfType<BoardTileLogic>().Where(IsOpen)).Distinct()]).From(own);

        bool IsOpen(BoardTileLogic tile) => costs.Of(tile) != None;
    }

    /// <summary>The tile that the unit would reach first. If several are equal, or none can be reached, the one nearest in a straight line.</summary>
    public BoardTileLogic? First(PiecesLogic unit, IReadOnlyCollection<BoardTileLogic> tiles)
    {
        if (unit.mBoardTileLogic is not { } own) return null;
        ForgetWhatChanged();
        var search = new WaySearch(CostsFor(unit), own, [own]);
        search.GoOnUntilOneOf(tiles);
        return tiles.MinBy(tile => (search.Left[tile.Number], Vector3.DistanceSquared(own.Place.Position, tile.Place.Position)));
    }

    /// <summary>The first enemy building that the unit has to destroy on its way to the goal; null if there is none.</summary>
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

    /// <summary>The tiles where the way may end. A ranged unit only has to come within range of the goal, and does not board a ship for that.</summary>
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

    WayCosts OpenCostsFor(PiecesLogic unit)
    {
        var key = (unit.PiecesIdx, unit.PieceCampId);
        if (!openCosts.TryGetValue(key, out var found)) openCosts.Add(key, found = new(unit, board.mDicBoard.Count, countsSoldiers: false));
        return found;
    }

    /// <summary>The move points that units of one kind and side need to enter a tile. Each value is computed when it is first needed.</summary>
    internal sealed class WayCosts(PiecesLogic unit, int tiles, bool countsSoldiers)
    {
        const int Unknown = -1;

        /// <summary>How many turns it takes to board a ship or to land. Half a turn is added for the danger at sea.</summary>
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

        /// <summary>The cost of boarding a ship, or of landing, on the way from one tile to the next. Call <see cref="Of"/> for both tiles first.</summary>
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
                // Units let their own side pass.
                if (other.PieceCampId == unit.PieceCampId || !countsSoldiers && !other.isBuildPiece()) continue;
                if (other.CanBeAttacked()) cost += (int)(unit.ConfigData.mMoveDistance * TurnsToPass(other));
                else if (other.ConfigData.mCostMove >= PiecesConfig.Impassable) return None;
            }
            return cost;
        }

        /// <summary>How many turns a unit needs to pass an enemy. A soldier will move or fall sooner or later, but a wall has to be destroyed.</summary>
        float TurnsToPass(PiecesLogic other) => other.isBuildPiece() ? 1 + other.getCurHp() / Math.Max(unit.getDamage(other), 1) / Helpers : 1;
    }
}
