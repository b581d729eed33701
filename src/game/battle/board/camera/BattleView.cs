/// <summary>
/// Decides where the camera looks in a battle. The picture is the player's: each turn begins in the one in which he ended his last turn. The game chooses only
/// the first.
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
    PiecesLogic? FacedBy(PiecesLogic unit) => unit.mBoardTileLogic is not { } own ? null : PieceManager.mInstance!.getEnemy(unit.PlayerId)
        .Where(enemy => IsThreat(enemy) && board.getDistanceByTile(own.mTile, enemy.mBoardTileLogic!.mTile) <= Near)
        .MinBy(enemy => Vector3.DistanceSquared(unit.Place.Position, enemy.Place.Position));

    static bool IsThreat(PiecesLogic enemy) => enemy.IsSeenByPlayer && enemy.mBoardTileLogic != null && (!enemy.isBuildPiece() || enemy.canBattleAble());

    /// <summary>Gives the picture back to the player before his turn begins.</summary>
    /// <param name="then">Called when the picture is there: at once, if it need not move or the player does not want to wait.</param>
    public void GiveBack(Action then)
    {
        var camera = board.IsPlayedByHand ? MianCamera.Main : null;
        var (place, height) = camera?.Home ?? default;
        var flight = camera is { IsKept: true } ? camera.GiveBack() : camera?.GoHome(() =>
        {
            // A script may have shown something else before the first turn.
            FingerContral.s_Instance?.GoTo(place, height);
            ShowOwn();
        });
        if (flight == null || board.IsOpeningSkipped) then();
        else flight.Then(then);
    }

    /// <summary>
    /// Shows as many of the player's units as possible, and first the places where he sets up his troops. It does so from the usual height if all of them fit
    /// there. The picture stays if no other one shows more.
    /// </summary>
    /// <param name="window">The width and height that the window with the objectives covers in the upper left corner of the screen.</param>
    public void ShowOwn(Vector2 window = default)
    {
        var units = PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).ToLookup(static unit => unit.isBuildPiece(), static unit => unit.Place.Position);
        // The places for the next troop stand here twice, because the player clicks there first.
        Vector3[] places = [.. (board.Deployment?.PlacesFor(null).Concat(board.Deployment.Places) ?? []).Select(static tile => tile.Place.Position)], army = [.. units[!units[false].Any()]];
        if (places.Length + army.Length == 0 || MianCamera.Main is not { } camera || FingerContral.s_Instance is not { } hand) return;
        var first = places.Length > 0 ? places : army;
        var middle = first.Aggregate(Vector3.Add) / first.Length;
        Vector3[] own = [.. places, .. army.OrderBy(place => Vector3.DistanceSquared(place, middle))];
        var ((left, height), seen) = (camera.Home, CountSeen());
        hand.LookFromBest(ConstantData.Camera_FieldSize, () =>
        {
            camera.setCameraPos(middle);
            camera.LookAt(own.Select(static place => new[] { place }), TileSize, camera.CoveredAbove, Headroom, window.X);
            return CountSeen();
        });
        if (CountSeen() <= seen) hand.GoTo(left, height);

        // Places for troops count twice: the player needs them now.
        int CountSeen() => own.Concat(places).Count(place => IsWhole(place) && (window == default || hand.Shows(place, window)));
    }

    /// <summary>True when the player sees a unit at this place completely, with head and strength bar.</summary>
    public bool IsWhole(Vector3 place) => MianCamera.Main is { } camera && camera.ShowsWhole(place, TileSize, camera.CoveredAbove);

    /// <summary>Shows the next unit that the player asked for, with its targets and the nearest enemy. The picture stays if he sees the unit and one of its targets.</summary>
    public void GoTo(PiecesLogic unit)
    {
        if (board.mGameUI == null || unit.IsAi() || MianCamera.Main is not { } camera) return;
        var own = unit.Place.Position;
        Vector3[] targets = [.. unit.MarkedTargets.Select(static tile => tile.Place.Position).OrderBy(tile => Vector3.DistanceSquared(own, tile))];
        camera.Fly(() =>
        {
            if (IsWhole(own) && (targets.Length == 0 || Array.Exists(targets, IsWhole))) return;
            Vector3[] all = [own, .. targets, .. FacedBy(unit) is { } enemy ? [enemy.Place.Position] : Array.Empty<Vector3>()];
            camera.LookAt(all.Select(static place => new[] { place }), TileSize, camera.CoveredAbove, Headroom);
        });
    }

    /// <summary>Moves the camera to a tile that a lesson points at, unless the player sees all of it already.</summary>
    /// <param name="around">True to show the tiles around it, too.</param>
    /// <returns>True when the camera moves.</returns>
    public bool Show(SceneObject tile, bool around) => MianCamera.Main?.Uncover([tile.Place.Position], around ? TileSize * 3 : TileSize, Headroom) == true;

    /// <summary>Moves the camera to the nearest of these tiles, unless the player sees one of them completely. Shows the others, too, if there is room.</summary>
    public void ShowOneOf(IEnumerable<BoardTileLogic> tiles)
    {
        Vector3[] places = [.. tiles.Select(static tile => tile.Place.Position)];
        if (MianCamera.Main is { } camera && !Array.Exists(places, IsWhole)) camera.Uncover(places.OrderBy(camera.FromMiddle), TileSize, Headroom);
    }

    /// <summary>Flies until as many of these tiles as possible are in the picture, the first one in any case.</summary>
    /// <returns>The flight; null if nothing has to move.</returns>
    public Tween? ShowAll(BoardTileLogic[] tiles) => MianCamera.Main?.Show(() => LookAtMost(tiles));

    /// <summary>Puts as many of these tiles as possible into the picture, without animation: from further away, if more of them fit then. The first one is there in any case.</summary>
    /// <inheritdoc cref="FingerContral.LookFromBest" path="/param[@name='wider']"/>
    public void LookAtMost(BoardTileLogic[] tiles, float wider = 0)
    {
        if (MianCamera.Main is not { } camera || FingerContral.s_Instance is not { } hand || Array.TrueForAll(tiles, IsThere)) return;
        hand.LookFromBest(camera.selfCamera!.FieldOfView, () =>
        {
            camera.LookAt(tiles.Select(static tile => new[] { tile.Place.Position }), TileSize, camera.CoveredAbove, Headroom);
            return IsThere(tiles[0]) ? tiles.Count(IsThere) : 0;
        }, wider);

        bool IsThere(BoardTileLogic tile) => IsWhole(tile.Place.Position);
    }

    /// <summary>Flies to the nearest of the tiles of which the player has to choose one, unless he sees one of them already.</summary>
    /// <returns>Flies back to where he was, unless he has moved the map himself since; null if nothing had to move.</returns>
    public Action? LeadTo(IReadOnlyList<BoardTileLogic> tiles)
    {
        if (MianCamera.Main is not { } camera || tiles.Count == 0) return null;
        var before = camera.Home;
        ShowOneOf(tiles);
        camera.StayHere();
        var shown = camera.Home;
        return MianCamera.IsSame(before, shown) ? null : () =>
        {
            if (MianCamera.IsSame(camera.Home, shown)) camera.GoHome(() => FingerContral.s_Instance?.GoTo(before.Place, before.Height));
        };
    }

    /// <summary>Moves the camera to an action of another player that the user should see.</summary>
    /// <param name="goal">The tile to which the unit moves, or the target that it attacks.</param>
    /// <returns>True when the camera moves.</returns>
    public bool Follow(PiecesLogic unit, BoardTileLogic goal) => MianCamera.Main?.Uncover([unit.Place.Position, goal.Place.Position], TileSize, Headroom) == true;

    /// <summary>Keeps the player's picture beside the saved battle, so that he finds it as he left it when he continues.</summary>
    public void Keep()
    {
        if (board.IsPlayedByHand && MianCamera.Main is { } camera) PendingBattle.KeepView(camera.Home.Place, camera.Home.Height);
    }

    /// <summary>Shows the picture of a saved battle again. Battles that were saved by older games have none.</summary>
    public void Recall()
    {
        if (PendingBattle.View is not var (place, height) || !board.IsPlayedByHand || FingerContral.s_Instance is not { } hand) return;
        hand.GoTo(place, height);
        MianCamera.Main?.Keep();
    }
}
