/// <summary>
/// Decides where the camera looks in a battle. It never moves when the player clicks on the board. It moves to show something outside the picture,
/// and at the start of his turn to show the units that can act and the enemies near them.
/// </summary>
sealed class BattleView(BoardLogic board)
{
    /// <summary>The distance in tiles within which an enemy counts as near. He can cover it in about two turns.</summary>
    const int Near = 6;

    public Vector2 TileSize => new(board.mBoardData.m_tileW, board.mBoardData.m_tileH);

    /// <summary>The nearest visible enemy that could soon fight this unit; null if none is near.</summary>
    public PiecesLogic? FacedBy(PiecesLogic unit) => unit.mBoardTileLogic is not { } own ? null
        : PieceManager.mInstance!.getEnemy(unit.PlayerId)
            .Where(enemy => IsThreat(enemy) && board.getDistanceByTile(own.mTile, enemy.mBoardTileLogic!.mTile) <= Near)
            .MinBy(enemy => Vector3.DistanceSquared(unit.Place.Position, enemy.Place.Position));

    static bool IsThreat(PiecesLogic enemy) => enemy.IsSeenByPlayer && enemy.mBoardTileLogic != null && (!enemy.isBuildPiece() || enemy.canBattleAble());

    /// <summary>Moves the camera at the start of the player's turn, unless he sees all important units already.</summary>
    /// <param name="able">The units that can act.</param>
    public void BeginTurn(IReadOnlyList<PiecesLogic> able)
    {
        if (board.mGameUI is not { } screen || MianCamera.Main is not { } camera) return;
        // Half a tile around each unit is enough to click on it, and leaves room for more units.
        FingerContral.s_Instance?.BeginTurn(() => camera.LookAt(WhoCounts(able), TileSize / 2, screen.CoveredWhenTurnBegins));
    }

    /// <summary>
    /// The positions that the camera should show, the most important first. Units near an enemy come together with him, the closest pair first, then
    /// all other units. If no enemy is near, the list begins with the unit in the middle of the others.
    /// </summary>
    IEnumerable<Vector3[]> WhoCounts(IReadOnlyList<PiecesLogic> able)
    {
        var units = able.ToLookup(unit => FacedBy(unit) != null);
        var alone = units[false].Select(static unit => unit.Place.Position).ToArray();
        Vector3[][] pairs = [.. units[true].Select(unit => new[] { unit.Place.Position, FacedBy(unit)!.Place.Position }).OrderBy(static pair => Vector3.DistanceSquared(pair[0], pair[1]))];
        Vector3[] first = [.. pairs.Length > 0 ? pairs.Select(static pair => pair[0]) : alone.OrderBy(place => alone.Sum(other => Vector3.Distance(place, other))).Take(1)];
        return pairs.Concat(alone.OrderBy(place => first.Min(near => Vector3.DistanceSquared(place, near))).Select(static place => new[] { place }));
    }

    /// <summary>Shows the next unit that the player asked for, together with its targets and the nearest enemy.</summary>
    public void GoTo(PiecesLogic unit)
    {
        if (board.mGameUI == null || unit.IsAi()) return;
        var own = unit.Place.Position;
        var targets = unit.MarkedTargets.Select(static tile => tile.Place.Position).OrderBy(tile => Vector3.DistanceSquared(own, tile));
        MianCamera.Main?.Uncover([own, .. targets, .. FacedBy(unit) is { } enemy ? [enemy.Place.Position] : Array.Empty<Vector3>()], TileSize);
    }

    /// <summary>Moves the camera to a tile that a lesson talks about, unless the player sees it and the tiles around it already.</summary>
    public void Show(SceneObject tile) => MianCamera.Main?.Uncover([tile.Place.Position], TileSize * 3);

    /// <summary>Moves the camera to an action of another player that the user should see.</summary>
    /// <param name="goal">The tile to which the unit moves, or the target that it attacks.</param>
    /// <returns>True when the camera moves.</returns>
    public bool Follow(PiecesLogic unit, BoardTileLogic goal) => MianCamera.Main?.Uncover([unit.Place.Position, goal.Place.Position], TileSize) == true;

    public static bool Shows(PiecesLogic unit) => MianCamera.Main?.Shows(unit.Place.Position) == true;
}
