/// <summary>
/// Shows what a click would do. It marks the tile under the pointer, and shows the way to it and what happens there, or the damage that an attack
/// would do on both sides.
/// </summary>
sealed class Hover(BoardLogic board)
{
    const string UnderPointer = "Prefabs/hover", InReach = "markers/reachable", OutOfReach = "markers/pointed";

    readonly List<SceneObject> way = [];
    readonly EnemyReach reach = new(board);
    readonly Ghost ghost = new(board);

    SceneObject? tileMark;
    BoardTileLogic? pointed;
    Forecast? blow;
    (PieceState? Bar, ForeseenLoss Loss)[] losses = [];
    int seen;

    /// <summary>The unit whose chosen way is hidden while another way is shown.</summary>
    PiecesLogic? wayHiddenOf;

    public void Step()
    {
        reach.Step();
        var input = World.Current.Input;
        // The pointer's position is unknown until it has moved once. The tile is looked up each time, because panels can open below it.
        var mayLook = board.isTouchEnable && MianCamera.Main is not { IsFlying: true } && !board.IsComputersTurn && input.Pointer != default;
        // Nothing changes during a press. Otherwise the numbers of an attack would flicker when a click only asks for a second one.
        if (mayLook && IsHeld) return;
        var tile = mayLook && !BoardLogic.IsTouchedUI() ? board.TileAt(input.Pointer) : null;
        // A click can also get another meaning while the pointer rests, for example when the map moves below it.
        // The words are told again when their line appears, because hidden texts cannot be measured.
        var screen = board.mGameUI;
        var state = HashCode.Combine(StateOf(board.mCurSelectedTile?.Chosen), StateOf(tile), board.RashBlow.Asked,
            screen?.Words.IsSeen, screen?.Words.IsBeginning, screen?.ShowsSkills, ui_deployTroop.PointsAtArrow);
        if (state == seen) return;
        seen = state;
        ShowDeed(tile);
    }

    /// <summary>True after the frame in which the button went down. That one still shows what the click will do, because the pointer may just have come.</summary>
    static bool IsHeld => World.Current.Input is { Touches.Count: > 0, PointerDown: false };

    /// <summary>The tile from which the unit strikes this enemy as soon as the player lets go, as he was shown it. Null while the button is up.</summary>
    public BoardTileLogic? PlaceShown(PiecesLogic unit, BoardTileLogic enemy) => IsHeld && pointed == enemy && blow?.Attacker == unit ? blow.From : null;

    /// <summary>A number that changes whenever a click with this unit selected gets another meaning.</summary>
    static int StateOf(PiecesLogic? chosen) => chosen == null ? 0
        : HashCode.Combine(chosen.m_guid, chosen.State, chosen.mDecisionMoveTarget?.mTile.mIdx, chosen.IsMoved, chosen.IsAttacked, chosen.Display, chosen.CommandedBlow, chosen.mSkillMoveDistance);

    /// <summary>A number that changes whenever a click on this tile gets another meaning.</summary>
    int StateOf(BoardTileLogic? tile)
    {
        var side = tile == null || board.mCurSelectedTile?.Chosen == null ? null : board.SidePointedAt(tile);
        var town = board.ObjectiveSigns.TownAt(World.Current.Input.Pointer);
        return HashCode.Combine(tile?.mTile.mIdx, tile?.getTopPieces()?.getCurHp(), tile?.getTopPieces()?.Display, side?.mTile.mIdx, town?.mTile.mIdx);
    }

    void ShowDeed(BoardTileLogic? tile)
    {
        HideWay();
        Mark(tile);
        var unit = board.mCurSelectedTile?.Chosen;
        var deed = unit == null || unit.IsAi() || tile == null || tile == board.mCurSelectedTile || tile == board.ObjectiveSigns.TownAt(World.Current.Input.Pointer) ? TapDeed.Select
            : board.mGameUI?.ShowsSkills == true ? TapDeed.Nothing : board.mCurSelectedTile!.DeedOf(tile);
        var place = deed == TapDeed.GoAndAttack ? board.PlaceToStrike(unit!, tile!) : null;
        if (deed == TapDeed.Aim) ShowWay(unit!, tile!);
        else if (place != null && (unit!.State == pieces_state.selected || place != unit.mDecisionMoveTarget)) ShowWay(unit, place);
        else if (deed == TapDeed.Attack) PutAwayChosenWay(unit!);
        ShowSign(SignOf(deed, unit, tile));
        // The frame of the tile shows whether the selected unit can move there.
        if (tileMark?.Get<ThingView>() is { } frame) frame.Thing = deed is TapDeed.Aim or TapDeed.Go ? InReach : OutOfReach;
        ghost.Show(unit, place, tile);
        var from = deed == TapDeed.GoAndAttack ? place : deed == TapDeed.Attack ? board.mCurSelectedTile : null;
        (pointed, blow) = (tile, from != null && tile!.getAttackAblePieces(unit!) is { } target ? new(unit!, target, from) : null);
        Foretell(blow);
        board.mGameUI?.TellOf(tile, deed, blow);
        // During the preview of an attack, the enemy's own marks would only disturb.
        reach.Look(blow == null ? tile : null);
    }

    /// <summary>The picture beside the marked tile, such as a flag for capturing; null if the marks on the board are enough.</summary>
    static string? SignOf(TapDeed deed, PiecesLogic? unit, BoardTileLogic? tile) => deed switch
    {
        TapDeed.Aim or TapDeed.Go when unit!.WouldCapture(tile!) => "command/capture",
        TapDeed.Aim or TapDeed.Go when PiecesExtendSeaLandChange.IsWillSeaLandChange(unit!, tile!) => "command/embark",
        TapDeed.Go => "command/move",
        _ => null,
    };

    void ShowSign(string? picture)
    {
        if (tileMark?.Find("sign") is not { } sign) return;
        sign.Active = picture != null;
        if (picture != null && sign.Find("icon")?.Get<SpriteView>() is { } icon) icon.Sprite = picture;
    }

    void ShowWay(PiecesLogic unit, BoardTileLogic goal)
    {
        PutAwayChosenWay(unit);
        Markers.ShowWay(unit.WayTo(goal), way);
    }

    /// <summary>Hides the way that the player has chosen for this unit, while the pointer is where a click would do something else.</summary>
    void PutAwayChosenWay(PiecesLogic unit)
    {
        if (unit.State != pieces_state.decisionMove) return;
        unit.disAloneMoveAblePath();
        wayHiddenOf = unit;
    }

    void HideWay()
    {
        Markers.TakeBack(ConstantData.m_AloneMoveFlag, way);
        if (wayHiddenOf is { State: pieces_state.decisionMove } unit && unit.Alive()) unit.showMoveAlonePath();
        wayHiddenOf = null;
    }

    void Mark(BoardTileLogic? tile)
    {
        if (tile != null) tileMark ??= World.Current.Create(UnderPointer, board.Object);
        if (tileMark == null) return;
        tileMark.Active = tile != null;
        if (tile == null) return;
        tileMark.Place.Position = tile.Place.Position;
        Markers.LayOn(tile, tileMark);
    }

    /// <summary>Shows in the bars of both units what the attack would take. If the attacker would move first, the bar of his copy shows it. Null shows nothing.</summary>
    void Foretell(Forecast? blow)
    {
        foreach (var (bar, _) in losses) bar?.Foretell(null);
        losses = blow == null ? [] : [(blow.Target.Display, blow.Damage), (ghost.Display ?? blow.Attacker.Display, blow.Answer)];
        foreach (var (bar, loss) in losses) bar?.Foretell(loss);
    }

    /// <summary>
    /// What the player looks at before he clicks, so that other signs stay away from it: the selected unit, the tile under the pointer, the way
    /// there, and the numbers of an attack.
    /// </summary>
    public IEnumerable<Shown> LookedAt()
    {
        foreach (var tile in (BoardTileLogic?[])[board.CurSelectedTile, pointed, blow?.From])
            if (tile != null) yield return new(ScreenArea.OfUnit(tile.Object), Rank.Fight);
        foreach (var mark in way) yield return new(ScreenArea.OfMark(mark), Rank.Fight);
        foreach (var (bar, _) in losses)
            if (bar.Alive()) yield return new(ScreenArea.Of(bar.Object.Find("forecast/plate")!), Rank.Numbers);
    }
}
