/// <summary>
/// Estimates how exposed a tile is to enemies: from how many sides they can come, and how soon. Friends and walls on the way delay them. The result
/// adds up all enemies, hidden ones too, so it does not reveal where any of them is.
/// </summary>
sealed class Exposure
{
    const int Plain = 20;

    /// <summary>How much longer an enemy's way becomes, in move points: past a friend, past a wall, and by boarding or leaving a ship.</summary>
    const int Friend = 4 * Plain, Wall = 5 * Plain, Boarding = 3 * Plain;

    readonly Dictionary<BoardTileLogic, int> hindrances = [];
    readonly Dictionary<BoardTileLogic, float> pressure = [];

    /// <param name="taken">The tiles where the player's troops will stand.</param>
    public Exposure(BoardLogic board, IReadOnlyCollection<BoardTileLogic> taken)
    {
        var side = board.getUserCamp();
        foreach (var tile in board.mDicBoard.Values)
            if (tile.mPiecesLogic.Find(BlocksTheWay) is { } friend) hindrances[tile] = friend.isBuildPiece() ? Wall : Friend;
        foreach (var tile in taken) hindrances[tile] = Friend;
        foreach (var enemy in PieceManager.mInstance!.getEnemy(board.getUserPlayerId()))
        {
            if (enemy.isBuildPiece() || enemy.mBoardTileLogic is not { } from) continue;
            var ways = WaysFrom(from, enemy.isNavy());
            // Enemies farther away count less. Tiles on an enemy's shortest way count most, and each extra step makes it less likely that he comes
            // there.
            var first = taken.SelectMany(static place => place.Around).OfType<BoardTileLogic>().Select(beside => ways.GetValueOrDefault(beside, int.MaxValue)).DefaultIfEmpty(int.MaxValue).Min();
            if (first == int.MaxValue) continue;
            foreach (var (tile, way) in ways) pressure[tile] = pressure.GetValueOrDefault(tile) + MathF.Pow(1.5f, (float)(first - way) / Plain) / (Plain + first);
        }

        bool BlocksTheWay(PiecesLogic unit) => unit.PieceCampId == side && unit.ConfigData.mCostMove >= PiecesConfig.Impassable;
    }

    public float Of(BoardTileLogic place) => place.Around.Sum(beside => beside == null ? 0 : pressure.GetValueOrDefault(beside));

    Dictionary<BoardTileLogic, int> WaysFrom(BoardTileLogic start, bool isShip)
    {
        var (found, next) = (new Dictionary<BoardTileLogic, int>(), new PriorityQueue<BoardTileLogic, int>([(start, 0)]));
        while (next.TryDequeue(out var tile, out var way))
        {
            if (!found.TryAdd(tile, way)) continue;
            foreach (var beside in tile.Around)
            {
                if (beside == null || found.ContainsKey(beside) || isShip && !beside.IsSea()) continue;
                var ground = beside.mTile.Ground.mCostMove;
                if (ground < PiecesConfig.Impassable) next.Enqueue(beside, way + ground + hindrances.GetValueOrDefault(beside) + (beside.IsSea() != tile.IsSea() ? Boarding : 0));
            }
        }
        return found;
    }
}
