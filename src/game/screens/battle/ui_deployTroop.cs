/// <summary>
/// The screen on which the player places his troops before the first turn. Each troop has a card, which is empty while the troop is on the board. A click on a marked
/// tile places the next troop, or the one that the player has chosen by a click, on its card or on the board. Troops can also be dragged, and back to the cards.
/// </summary>
public sealed class ui_deployTroop : BaseUI
{
    const float NoUse = 0.35f;

    /// <summary>The first seconds of the screen, in which a click places nobody, because it was meant for the screen before.</summary>
    const float Glance = 0.5f;

    /// <summary>The height of the tray with the cards.</summary>
    internal const float High = 160;

    const string Cell = "Prefabs/Item/TroopDeplayCell", NarrowCell = Cell + "Narrow", Target = "Prefabs/hover";

    [Control("Canvas/Tray")] SceneObject mTray = null!;
    [Control("Canvas/Tray/Line/Hint")] Text mHint = null!;
    [Control("Canvas/Tray/List")] SceneObject mList = null!;
    [Control("Canvas/Tray/List/Content")] SceneObject mContent = null!;
    [Control("Canvas/Tray/confirmBtn")] Button mConfirmBtn = null!;
    [Control("Canvas/Tray/autoBtn")] Button mAutoDeployBtn = null!;
    [Control("Canvas/Carried")] SceneObject mDragUIObj = null!;

    /// <summary>The battle; null when a developer opens this screen alone.</summary>
    BoardLogic? mBoardLogic;

    Deployment? Deployment => mBoardLogic.Alive() ? mBoardLogic.Deployment : null;

    // The troop that the player has pressed, on its card or on the board, and whether it is already being dragged.
    SpecialTroop? pressed;
    Vector2 pressedAt;
    bool isCarrying;
    SceneObject? targetMark;

    /// <summary>The troop that the player has chosen for the next place; null if he leaves that to <see cref="Deployment.Next"/>.</summary>
    SpecialTroop? chosen;

    /// <summary>The arrows that show from where enemies will come; null without a battle.</summary>
    ApproachArrows? arrows;

    /// <summary>True while the pointer rests on one of these arrows.</summary>
    internal static bool PointsAtArrow => UIManager.getCurActiveDialog() is ui_deployTroop { arrows: { } shown } && shown.AreAt(World.Current.Input.Pointer);

    /// <summary>The width for which the cards were made. If the player changes that of the window, they are made anew.</summary>
    float room;

    public static ui_deployTroop? showDialog(BoardLogic board, View_Id viewid = View_Id.ui_deployTroop) =>
        UIManager.LoadDialg(viewid, new uiParam().setValue("board", board)) as ui_deployTroop;

    protected override void initView(uiParam? param)
    {
        mBoardLogic = param?.getValue<BoardLogic?>("board", null);
        mConfirmBtn.Click.Add(Confirm);
        mAutoDeployBtn.Click.Add(autoDeploy);
        After(Glance, () => mBoardLogic?.addTileTouchListener(OnTile));
        SetExitFunc(() =>
        {
            if (chosen != null && mTray.Active) Choose(null);
            else (UIManager.GetCurrView() as GameUI)?.GoBack();
        });
        if (mBoardLogic is { mGameUI: { } screen })
        {
            screen.onDeployStart();
            arrows = new(mBoardLogic, screen);
        }
        flushTroopList();
    }

    protected override void DestroyStep()
    {
        LetGo();
        arrows?.Remove();
        if (mBoardLogic.Alive()) mBoardLogic.removeTileTouchListener(OnTile);
        if (targetMark.Alive()) targetMark.Destroy();
        base.DestroyStep();
    }

    void autoDeploy()
    {
        AudioManager.playAudio("click_button");
        Deployment?.PlaceAll();
        Choose(null);
        if (Deployment is not { } deployment) return;
        // An eye beside an objective may have led him away. Only where he has moved the map himself, it stays.
        mBoardLogic!.mGameUI?.LookBack();
        if (MianCamera.Main is { HasMoved: false }) mBoardLogic.View.ShowOneOf(deployment.Placed.Select(static unit => unit.mBoardTileLogic).OfType<BoardTileLogic>());
    }

    void Confirm()
    {
        if (Deployment is not { CanBegin: true } deployment) return;
        AudioManager.playAudio("click_button");
        FirstGuide.March.Tell("gui_3_4");
        LetGo();
        Choose(null);
        deployment.Begin();
        UIManager.DestoryView(this);
    }

    /// <summary>Makes the cards of all troops. If there are many, the cards are narrower, so that all are visible.</summary>
    void flushTroopList()
    {
        const float usual = 104, gap = 6, narrowGap = 3, most = 76;
        var troops = Deployment?.Brought ?? [];
        room = mList.Box!.Width;
        mContent.DestroyChildren();
        var isNarrow = troops.Count * (usual + gap) - gap > room;
        mContent.Get<Row>()!.Spacing = isNarrow ? narrowGap : gap;
        foreach (var troop in troops)
        {
            var cell = World.Current.Create(isNarrow ? NarrowCell : Cell, mContent)!;
            if (isNarrow) cell.Box!.Width = Math.Min((room + narrowGap) / troops.Count - narrowGap, most);
            setTroopInfo(cell.Find("Troop")!, troop);
        }
        Choose(chosen);
    }

    void setTroopInfo(SceneObject cell, SpecialTroop troop)
    {
        UnitArt.Show(cell.Find("Likeness")!, troop.Row, (int)troop.m_countryId);
        if (cell.Find("Text") is { } name) name.Get<Text>()!.Content = troop.Row.mName;
        else
        {
            cell.Parent!.Get<HoverHint>()!.m_words = troop.Row.mName;
            cell.Get<Image>("Class").Sprite = TroopCell.IconOf(troop.Row);
        }
        cell.Get<Text>("Level/Text").Content = NumberText.Of(troop.getLevel() + 1);
        cell.Find("hp/Fill")!.Place.LocalScale = new(mBoardLogic!.Start.StrengthOf(troop), 1, 1);
        LegionBadge.Show(cell.Find("Legion")!, LegionManager.Instance.TroopIsInLegion(troop.m_idx));
        var general = LentGenerals.ComingWith(troop);
        cell.Find("General")!.Active = general >= 0;
        if (general >= 0) cell.Get<Image>("General").Sprite = GeneralCard.HeadOf(general);
        if (cell.Find("Dry")!.Active = Deployment!.UnitOf(troop) == null && !Deployment.PlacesFor(troop).Any()) cell.Get<FigureGraphic>("Likeness").Alpha = NoUse;
    }

    protected override void FrameStep()
    {
        base.FrameStep();
        // Hide the tray while a panel of the battle is open, because it needs the room.
        mTray.Active = UIManager.GetCurrView() is not GameUI { IsPanelOpen: true };
        if (Deployment is not { } deployment) return;
        arrows?.Step();
        if (mList.Box!.Width != room) flushTroopList();
        if (chosen != null && World.Current.Input.KeyDown(Key.RightButton)) Choose(null);
        if (!IsFocusView || !mTray.Active || World.Current.Input.Touches is not [var touch])
        {
            LetGo();
            return;
        }
        switch (touch.Phase)
        {
            case TouchPhase.Began: Press(deployment, touch.Position); break;
            case TouchPhase.Moved: Carry(deployment, touch.Position); break;
            case TouchPhase.Ended:
                // A quick drag can end in the frame in which it moved.
                Carry(deployment, touch.Position);
                Release(deployment, touch.Position);
                break;
            case TouchPhase.Canceled: LetGo(); break;
        }
    }

    void Press(Deployment deployment, Vector2 at)
    {
        LetGo();
        pressedAt = at;
        if (Contains(mList, at)) pressed = mContent.Children.ToList().FindIndex(cell => Contains(cell, at)) is >= 0 and var index ? deployment.Brought[index] : null;
        else if (!BoardLogic.IsTouchedUI() && mBoardLogic!.TileAt(at) is { } tile) pressed = deployment.At(tile)?.mTroop;
        // Dragging a unit must not move the map as well.
        if (deployment.UnitOf(pressed) != null) FingerContral.mEnable = false;
    }

    void Carry(Deployment deployment, Vector2 at)
    {
        if (pressed == null) return;
        if (!isCarrying)
        {
            // A troop is taken from its card only when the pointer leaves the tray.
            if (Vector2.Distance(at, pressedAt) < BoardPointer.DragDistance || IsOverTray(pressedAt) && IsOverTray(at)) return;
            var unit = deployment.UnitOf(pressed);
            AudioManager.playAudio("click_select");
            UnitArt.Show(mDragUIObj, unit?.ConfigData ?? pressed.Row, unit?.CountryIdx ?? (int)pressed.m_countryId);
            unit?.showSpinePieces(false);
            mDragUIObj.Active = isCarrying = true;
            Choose(pressed);
        }
        mDragUIObj.Box!.LocalPosition = World.Current.ScreenToLocal(mDragUIObj.Parent!, at);
        Mark(!IsOverTray(at) && mBoardLogic!.TileAt(at) is { } tile && deployment.CanPlace(pressed, tile) ? tile : null);
    }

    void Release(Deployment deployment, Vector2 at)
    {
        if (isCarrying) AudioManager.playAudio("click_select");
        // A hasty hand moves on before it lets go. As long as it stays over the tray, it means the card that it pressed.
        else if (pressed != null && Contains(mList, pressedAt)) Click(pressed, isOnCard: true);
        if (isCarrying && IsOverTray(at)) deployment.TakeBack(deployment.UnitOf(pressed));
        else if (isCarrying && mBoardLogic!.TileAt(at) is { } tile) deployment.Place(pressed!, tile);
        LetGo();
    }

    /// <summary>Places the chosen or the next troop on the marked tile that the player has clicked. On another tile, the troop there is chosen.</summary>
    void OnTile(TileTouchType type, SceneObject? clicked, Vector3 point)
    {
        if (type != TileTouchType.TileTouchType_selected || !IsFocusView || !mTray.Active || clicked?.Get<BoardTileLogic>() is not { } tile || Deployment is not { } deployment) return;
        if (deployment.PlacesFor(chosen).Contains(tile))
        {
            AudioManager.playAudio("click_select");
            deployment.Place((chosen ?? deployment.Next)!, tile);
            Choose(null);
        }
        else if (deployment.At(tile)?.mTroop is { } troop) Click(troop, isOnCard: false);
    }

    /// <summary>Chooses a troop, or lets it go if it is chosen already. The empty card of a chosen troop takes it back. A double click only chooses.</summary>
    void Click(SpecialTroop troop, bool isOnCard)
    {
        if (World.Current.Input.IsAgain) return;
        AudioManager.playAudio("click_select");
        if (isOnCard && troop == chosen) Deployment!.TakeBack(Deployment.UnitOf(troop));
        Choose(troop == chosen ? null : troop);
    }

    /// <summary>Frames the troop that gets the next place, and marks the tiles for it. Null lets the chosen troop go.</summary>
    void Choose(SpecialTroop? troop)
    {
        chosen = troop;
        if (Deployment is not { } deployment) return;
        var next = deployment.Next;
        foreach (var (brought, cell) in deployment.Brought.Zip(mContent.Children))
        {
            cell.Find("Troop")!.Active = deployment.UnitOf(brought) == null && !(isCarrying && brought == pressed);
            cell.Find("Frame")!.Active = brought == (chosen ?? next);
            cell.Get<Image>("Frame").Sprite = chosen == null ? "selection-next" : "selection";
        }
        mBoardLogic!.MarkPlaces(troop);
        // Large armies have places that do not fit into one picture.
        if (!isCarrying && deployment.UnitOf(troop) == null) mBoardLogic.View.ShowOneOf(deployment.PlacesFor(troop));
        mConfirmBtn.Interactable = next == null;
        mAutoDeployBtn.Object.Active = next != null;
        var (waiting, left) = (deployment.Waiting.Count, deployment.PlacesLeft);
        mHint.Content = Msg.getMsgByKey(next != null ? left < waiting ? "key_deployChoose" : "key_deployHint"
            : waiting == 0 ? "key_deployReady" : deployment.FreePlace != null ? "key_deployDry" : "key_deployFull", left);
    }

    /// <summary>Ends the dragging, and lets the player move the map again.</summary>
    void LetGo()
    {
        if (pressed == null) return;
        (FingerContral.mEnable, FingerContral.mResetOffSet) = (true, true);
        if (isCarrying)
        {
            isCarrying = mDragUIObj.Active = false;
            Deployment?.UnitOf(pressed)?.showSpinePieces(true);
            Mark(null);
            Choose(null);
        }
        pressed = null;
    }

    void Mark(BoardTileLogic? tile)
    {
        if (tile != null) targetMark ??= World.Current.Create(Target, mBoardLogic!.Object);
        if (!targetMark.Alive()) return;
        targetMark.Active = tile != null;
        if (tile == null) return;
        targetMark.Place.Position = tile.Place.Position;
        Markers.LayOn(tile, targetMark);
    }

    /// <summary>True over the tray, and over the line of words that lies on it.</summary>
    bool IsOverTray(Vector2 point) => Contains(mTray, point) || (UIManager.GetCurrView() as GameUI)?.Words.Contains(point) == true;

    static bool Contains(SceneObject area, Vector2 point) => area.Box!.Contains(World.Current.ScreenToLocal(area, point));
}
