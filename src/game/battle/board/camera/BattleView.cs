/// <summary>
/// Where the view goes in a battle. The player's click on the board never moves it. It moves to show him what he cannot see, and when his turn begins
/// that is with whom he can act, and whom they face.
/// </summary>
sealed class BattleView(BoardLogic board)
{
    /// <summary>An enemy so many tiles away is there in two turns.</summary>
    const int Near = 6;

    Vector2 TileSize => new(board.mBoardData.m_tileW, board.mBoardData.m_tileH);

    /// <summary>The nearest enemy in sight who could fight the unit soon; none where nobody is near.</summary>
    public PiecesLogic? FacedBy(PiecesLogic unit) => unit.mBoardTileLogic is not { } own ? null
        : PieceManager.mInstance!.getEnemy(unit.PlayerId)
            .Where(enemy => IsThreat(enemy) && board.getDistanceByTile(own.mTile, enemy.mBoardTileLogic!.mTile) <= Near)
            .MinBy(enemy => Vector3.DistanceSquared(unit.Place.Position, enemy.Place.Position));

    static bool IsThreat(PiecesLogic enemy) => enemy.IsSeenByPlayer && enemy.mBoardTileLogic != null && (!enemy.isBuildPiece() || enemy.canBattleAble());

    /// <summary>The player's turn begins. The map stays where it is if he sees everybody who counts and has room in the picture.</summary>
    /// <param name="able">Who can act.</param>
    public void BeginTurn(IReadOnlyList<PiecesLogic> able)
    {
        if (board.mGameUI is not { } screen || MianCamera.Main is not { } camera) return;
        // Half a tile is enough to click on, and leaves room for others.
        FingerContral.s_Instance?.BeginTurn(() => camera.LookAt(WhoCounts(able), TileSize / 2, screen.CoveredWhenTurnBegins));
    }

    /// <summary>
    /// In which order units count for the view. Those that face an enemy come with him, the closest pair first; then all others, those nearest to a pair first.
    /// Where no enemy is near there is an order for each unit, which begins with it and those around it.
    /// </summary>
    IEnumerable<IEnumerable<Vector3[]>> WhoCounts(IReadOnlyList<PiecesLogic> able)
    {
        var units = able.ToLookup(unit => FacedBy(unit) != null);
        var alone = units[false].Select(static unit => unit.Place.Position).ToArray();
        Vector3[][] pairs = [.. units[true].Select(unit => new[] { unit.Place.Position, FacedBy(unit)!.Place.Position }).OrderBy(static pair => Vector3.DistanceSquared(pair[0], pair[1]))];
        return pairs.Length == 0 ? alone.Select(first => Alone(place => Vector3.DistanceSquared(place, first)))
            : [pairs.Concat(Alone(place => pairs.Min(pair => Vector3.DistanceSquared(place, pair[0]))))];

        IEnumerable<Vector3[]> Alone(Func<Vector3, float> way) => alone.OrderBy(way).Select(static place => new[] { place });
    }

    /// <summary>The player asked for the next unit: he sees it, whom it could strike, and whom it faces.</summary>
    public void GoTo(PiecesLogic unit)
    {
        if (board.mGameUI == null || unit.IsAi()) return;
        var own = unit.Place.Position;
        var targets = unit.MarkedTargets.Select(static tile => tile.Place.Position).OrderBy(tile => Vector3.DistanceSquared(own, tile));
        MianCamera.Main?.Uncover([own, .. targets, .. FacedBy(unit) is { } enemy ? [enemy.Place.Position] : Array.Empty<Vector3>()], TileSize);
    }

    /// <summary>Shows a tile of which a lesson tells.</summary>
    public void Show(SceneObject tile) => MianCamera.Main?.Uncover([tile.Place.Position], TileSize);

    /// <summary>One of the others does something that the player should see.</summary>
    /// <param name="goal">Where it goes, or whom it strikes.</param>
    /// <returns>Whether the map moves there first.</returns>
    public bool Follow(PiecesLogic unit, BoardTileLogic goal) => MianCamera.Main?.Uncover([unit.Place.Position, goal.Place.Position], TileSize) == true;

    public static bool Shows(PiecesLogic unit) => MianCamera.Main?.Shows(unit.Place.Position) == true;
}
