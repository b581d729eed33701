/// <summary>
/// How open places are to the enemies: to many, near by, on many sides. Whoever has friends, walls and cliffs around him is safe. Everybody's way counts,
/// which tells of no hidden enemy where he is.
/// </summary>
sealed class Exposure
{
    const int Impassable = 1000, Plain = 20;

    /// <summary>Going aboard or ashore holds up whoever comes from land as long as so much ground.</summary>
    const int Boarding = 3 * Plain;

    /// <summary>The same for whoever has to tear down a wall.</summary>
    const int Wall = 5 * Plain;

    readonly HashSet<BoardTileLogic> held, walls;
    readonly Dictionary<BoardTileLogic, float> pressure = [];

    /// <param name="taken">Where the player's troops will stand; nobody comes past them.</param>
    public Exposure(BoardLogic board, IEnumerable<BoardTileLogic> taken)
    {
        var camp = board.getUserCamp();
        var friends = board.mDicBoard.Values.ToLookup(tile => tile.mPiecesLogic.Find(unit => unit.PieceCampId == camp && unit.ConfigData.mCostMove >= Impassable)?.isBuildPiece());
        (held, walls) = ([.. taken, .. friends[false]], [.. friends[true]]);
        foreach (var enemy in PieceManager.mInstance!.getEnemy(board.getUserPlayerId()))
            if (!enemy.isBuildPiece() && enemy.mBoardTileLogic is { } from)
                foreach (var (tile, way) in WaysFrom(from, enemy.isNavy()))
                    pressure[tile] = pressure.GetValueOrDefault(tile) + 1 / MathF.Pow(1 + (float)way / Plain, 3);
    }

    public float Of(BoardTileLogic place) => place.Around.Sum(beside => beside == null || held.Contains(beside) || walls.Contains(beside) ? 0 : pressure.GetValueOrDefault(beside));

    Dictionary<BoardTileLogic, int> WaysFrom(BoardTileLogic start, bool isShip)
    {
        var (found, next) = (new Dictionary<BoardTileLogic, int>(), new PriorityQueue<BoardTileLogic, int>([(start, 0)]));
        while (next.TryDequeue(out var tile, out var way))
        {
            if (!found.TryAdd(tile, way)) continue;
            foreach (var beside in tile.Around)
            {
                if (beside == null || found.ContainsKey(beside) || held.Contains(beside) || isShip && !beside.IsSea()) continue;
                var ground = GameConfigData.mPiecesConfig[beside.mTile.mPieces[^1].mPiecesIdx].mCostMove;
                if (ground < Impassable) next.Enqueue(beside, way + ground + (beside.IsSea() != tile.IsSea() ? Boarding : 0) + (walls.Contains(beside) ? Wall : 0));
            }
        }
        return found;
    }
}
