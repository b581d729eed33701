/// <summary>
/// Decides where the camera looks in a battle. The picture is the player's: the game may borrow it to show him something, and gives it back as he left it
/// before he can act. Only if he could do nothing there, his turn begins at the closest fight.
/// </summary>
sealed class BattleView(BoardLogic board)
{
    /// <summary>The distance in tiles within which an enemy counts as near. He can cover it in about two turns.</summary>
    const int Near = 6;

    public Vector2 TileSize => new(board.mBoardData.m_tileW, board.mBoardData.m_tileH);

    /// <summary>
    /// The ground that stays free behind a tile wherever the game chooses the picture. With the half of the tile itself, a whole tile is free between the
    /// feet of a unit and the upper bar, which would otherwise cut off heads.
    /// </summary>
    public float Headroom => TileSize.Y / 2;

    /// <summary>The nearest visible enemy that could soon fight this unit; null if none is near.</summary>
    public PiecesLogic? FacedBy(PiecesLogic unit) => EnemiesNear(unit).MinBy(enemy => Vector3.DistanceSquared(unit.Place.Position, enemy.Place.Position));

    IEnumerable<PiecesLogic> EnemiesNear(PiecesLogic unit) => unit.mBoardTileLogic is not { } own ? []
        : PieceManager.mInstance!.getEnemy(unit.PlayerId).Where(enemy => IsThreat(enemy) && board.getDistanceByTile(own.mTile, enemy.mBoardTileLogic!.mTile) <= Near);

    static bool IsThreat(PiecesLogic enemy) => enemy.IsSeenByPlayer && enemy.mBoardTileLogic != null && (!enemy.isBuildPiece() || enemy.canBattleAble());

    /// <summary>True when the camera stands where the player has left it. Before his first turn the game chooses the picture.</summary>
    bool isHis;

    /// <summary>Gives the picture back to the player before his turn begins.</summary>
    /// <param name="able">The units that can act.</param>
    /// <param name="then">Called when the picture is there: at once, if it need not move.</param>
    public void GiveBack(IReadOnlyList<PiecesLogic> able, Action then)
    {
        if (!board.IsPlayedByHand || MianCamera.Main is not { } camera || FingerContral.s_Instance is not { } hand)
        {
            then();
            return;
        }
        var left = camera.Home;
        camera.StayHere();
        PiecesLogic[] all = [.. able.Count > 0 || LostCause.HasAnybody(board) ? able : PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Where(board.CanRecruitNow)];
        camera.LockedFlight = hand.Glide(() =>
        {
            hand.ComeDown();
            camera.Place.Position = left = camera.KeepOnMap(left);
            var here = isHis ? WhatCanBeDone(all) : -1;
            if (here == Fight) return;
            camera.LookAt(WhoCounts(all), TileSize, camera.CoveredAbove, Headroom);
            SpareHeads(camera, all);
            if (WhatCanBeDone(all) <= here) camera.Place.Position = left;
        }, MianCamera.ReturnSeconds);
        isHis = true;
        if (camera.IsLocked) board.After(MianCamera.ReturnSeconds, then);
        else then();
    }

    /// <summary>
    /// Moves the picture up or down by at most two tiles, so that the upper bar cuts off nobody's head. Afterwards the player sees as many units that can act
    /// as before, or more, and still the fight.
    /// </summary>
    void SpareHeads(MianCamera camera, PiecesLogic[] able)
    {
        const int stepsOfTile = 4, most = 2 * stepsOfTile;
        // How far a figure rises above the middle of its tile, in tiles.
        const float height = 0.75f;
        var (chosen, tile) = (camera.Place.Position, new Vector3(0, 0, TileSize.Y));
        var troops = PieceManager.mInstance!.Pieces.Values.SelectMany(static units => units).Where(static unit => !unit.isBuildPiece() && unit.IsSeenByPlayer).ToArray();
        if (!Array.Exists(troops, IsCut)) return;
        var (seen, canBeDone, best) = (able.Count(IsWhole), WhatCanBeDone(able), chosen);
        foreach (var step in Enumerable.Range(1, 2 * most).Select(static i => (i + 1) / 2 * (i % 2 == 0 ? -1 : 1)))
        {
            camera.Place.Position = camera.KeepOnMap(chosen + tile * step / stepsOfTile);
            var whole = able.Count(IsWhole);
            var isBetter = best == chosen ? whole >= seen : whole > seen;
            if (isBetter && WhatCanBeDone(able) >= canBeDone && !Array.Exists(troops, IsCut)) (seen, best) = (whole, camera.Place.Position);
        }
        camera.Place.Position = best;

        bool IsCut(PiecesLogic unit) => camera.Shows(unit.Place.Position - tile / 2) && !camera.Shows(unit.Place.Position + tile * height);
    }

    const int Fight = 2, Go = 1, Nothing = 0;

    /// <summary>What the player could do in the present picture: fight with a unit that he sees together with an enemy near it, move somebody, or nothing.</summary>
    int WhatCanBeDone(PiecesLogic[] able)
    {
        var seen = Array.FindAll(able, IsWhole);
        return Array.Exists(seen, unit => EnemiesNear(unit).Any(IsWhole)) ? Fight : seen.Length > 0 ? Go : Nothing;
    }

    bool IsWhole(PiecesLogic unit) => MianCamera.Main is { } camera && camera.ShowsWhole(unit.Place.Position, TileSize, camera.CoveredAbove);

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

    /// <summary>
    /// Shows the next unit that the player asked for, together with its targets and the nearest enemy. If they are not all in sight, they come to the middle.
    /// </summary>
    public void GoTo(PiecesLogic unit)
    {
        if (board.mGameUI == null || unit.IsAi() || MianCamera.Main is not { } camera) return;
        var own = unit.Place.Position;
        var targets = unit.MarkedTargets.Select(static tile => tile.Place.Position).OrderBy(tile => Vector3.DistanceSquared(own, tile));
        Vector3[] all = [own, .. targets, .. FacedBy(unit) is { } enemy ? [enemy.Place.Position] : Array.Empty<Vector3>()];
        camera.StayHere();
        FingerContral.s_Instance?.Glide(() => camera.LookAt(all.Select(static place => new[] { place }), TileSize, camera.CoveredAbove, Headroom), MianCamera.MoveSeconds);
    }

    /// <summary>Moves the camera to a tile that a lesson talks about, unless the player sees it and the tiles around it already.</summary>
    public void Show(SceneObject tile) => MianCamera.Main?.Uncover([tile.Place.Position], TileSize * 3, Headroom);

    /// <summary>Moves the camera to an action of another player that the user should see.</summary>
    /// <param name="goal">The tile to which the unit moves, or the target that it attacks.</param>
    /// <returns>True when the camera moves.</returns>
    public bool Follow(PiecesLogic unit, BoardTileLogic goal) => MianCamera.Main?.Uncover([unit.Place.Position, goal.Place.Position], TileSize, Headroom) == true;

    /// <summary>The unit that is nearest to the middle of the picture; null if there is none.</summary>
    public static PiecesLogic? InTheMiddle(IEnumerable<PiecesLogic> units) => units.MinBy(static unit => MianCamera.Main?.FromMiddle(unit.Place.Position) ?? 0);

    /// <summary>Keeps the player's picture beside the saved battle, so that he finds it as he left it when he continues.</summary>
    public void Keep()
    {
        if (isHis && MianCamera.Main is { selfCamera: { } lens } camera) PendingBattle.KeepView(camera.Home, lens.FieldOfView);
    }

    /// <summary>Shows the picture of a saved battle again. Older ones have none: then the turn begins at the closest fight.</summary>
    public void Recall()
    {
        if (PendingBattle.View is not var (place, height) || !board.IsPlayedByHand || FingerContral.s_Instance is not { } hand) return;
        hand.GoTo(place, height);
        isHis = true;
    }

    public static bool Shows(PiecesLogic unit) => MianCamera.Main?.Shows(unit.Place.Position) == true;
}
