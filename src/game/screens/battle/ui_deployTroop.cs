/// <summary>
/// The screen on which the player places his troops before the first turn. Each troop without a place has a card. A click chooses a troop, on its card or on the
/// board, and the next click on a marked tile puts it there. Troops can also be dragged to these tiles, and back to the cards.
/// </summary>
public sealed class ui_deployTroop : BaseUI
{
    const float NoUse = 0.35f;

    /// <summary>The height of the tray while it contains cards.</summary>
    internal const float High = 160;

    /// <summary>The height of the empty tray, and the distance of the text line from its upper edge with and without cards.</summary>
    const float Low = 72, LineAbove = 9, LineAlone = 22;

    const string Cell = "Prefabs/Item/TroopDeplayCell", NarrowCell = Cell + "Narrow", Target = "Prefabs/hover";

    [Control("Canvas/Tray")] SceneObject mTray = null!;
    [Control("Canvas/Tray/Line/Hint")] Text mHint = null!;
    [Control("Canvas/Tray/Line")] SceneObject mLine = null!;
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

    /// <summary>The troop that goes to the next marked tile that the player clicks; null if none is chosen.</summary>
    SpecialTroop? chosen;

    public static ui_deployTroop? showDialog(BoardLogic board, View_Id viewid = View_Id.ui_deployTroop) =>
        UIManager.LoadDialg(viewid, new uiParam().setValue("board", board)) as ui_deployTroop;

    protected override void initView(uiParam? param)
    {
        mBoardLogic = param?.getValue<BoardLogic?>("board", null);
        mConfirmBtn.Click.Add(Confirm);
        mAutoDeployBtn.Click.Add(autoDeploy);
        mBoardLogic?.addTileTouchListener(OnTile);
        SetExitFunc(() =>
        {
            if (chosen != null && mTray.Active) Choose(null);
            else (UIManager.GetCurrView() as GameUI)?.GoBack();
        });
        (UIManager.GetCurrView() as GameUI)?.onDeployStart();
        flushTroopList();
    }

    protected override void DestroyStep()
    {
        LetGo();
        if (mBoardLogic.Alive()) mBoardLogic.removeTileTouchListener(OnTile);
        if (targetMark.Alive()) targetMark.Destroy();
        base.DestroyStep();
    }

    void autoDeploy()
    {
        AudioManager.playAudio("click_button");
        Deployment?.PlaceAll();
        Choose(null);
        flushTroopList();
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

    /// <summary>Shows the cards of all troops without a place, and the button that begins the battle.</summary>
    void flushTroopList()
    {
        mContent.DestroyChildren();
        var width = NarrowWidth();
        foreach (var troop in Deployment?.Waiting ?? [])
        {
            var cell = World.Current.Create(width > 0 ? NarrowCell : Cell, mContent)!;
            if (width > 0) cell.Box!.Width = width;
            setTroopInfo(cell, troop);
            if (cell.Find("Dry")!.Active = !Deployment!.IsOfUse(troop)) cell.Get<FigureGraphic>("Likeness").Alpha = NoUse;
        }
        var hasCards = mContent.Children.Count > 0;
        mTray.Box!.Height = hasCards ? High : Low;
        (UIManager.GetCurrView() as GameUI)?.Words.LieOn(mTray.Box.Height);
        mLine.Box!.Position = new(mLine.Box.Position.X, -(hasCards ? LineAbove : LineAlone));
        var canBegin = Deployment?.CanBegin ?? true;
        mConfirmBtn.Interactable = canBegin;
        mAutoDeployBtn.Object.Active = !canBegin;
        mHint.Content = !canBegin && Deployment is { } deployment && deployment.PlacesLeft < deployment.Waiting.Count ? Msg.getMsgByKey("key_deployChoose", deployment.PlacesLeft)
            : Msg.getMsgByKey(!canBegin ? "key_deployHint" : !hasCards ? "key_deployReady" : Deployment?.FreePlace != null ? "key_deployDry" : "key_deployFull");
    }

    /// <summary>
    /// The width of a card if there are so many that they must be narrower, so that all are visible. Troops that already have a place are counted, too, so that
    /// the cards do not change their size.
    /// </summary>
    /// <returns>0 if all cards fit at their usual width.</returns>
    float NarrowWidth()
    {
        const float usual = 104, gap = 6, narrowGap = 3, least = 50, most = 76;
        var (count, row) = ((Deployment?.Waiting.Count ?? 0) + (Deployment?.Placed.Count ?? 0), mContent.Get<Row>()!);
        var isNarrow = count * (usual + gap) - gap > mList.Box!.Width;
        row.Spacing = isNarrow ? narrowGap : gap;
        return isNarrow ? Math.Clamp((mList.Box.Width + narrowGap) / count - narrowGap, least, most) : 0;
    }

    void setTroopInfo(SceneObject cell, SpecialTroop troop)
    {
        UnitArt.Show(cell.Find("Likeness")!, troop.Row, (int)troop.m_countryId);
        if (cell.Find("Text") is { } name) name.Get<Text>()!.Content = troop.Row.mName;
        else
        {
            cell.Get<HoverHint>()!.m_words = troop.Row.mName;
            cell.Get<Image>("Class").Sprite = TroopCell.IconOf(troop.Row);
        }
        cell.Get<Text>("Level/Text").Content = NumberText.Of(troop.getLevel() + 1);
        cell.Find("hp/Fill")!.Place.LocalScale = new(mBoardLogic!.Start.StrengthOf(troop), 1, 1);
        LegionBadge.Show(cell.Find("Legion")!, LegionManager.Instance.TroopIsInLegion(troop.m_idx));
        var general = LegionManager.Instance.GetGeneralIdByTroopId(troop.m_idx);
        cell.Find("General")!.Active = general >= 0;
        if (general >= 0) cell.Get<Image>("General").Sprite = GeneralCard.HeadOf(general);
    }

    protected override void FrameStep()
    {
        base.FrameStep();
        // Hide the tray while a panel of the battle is open, because it needs the room.
        mTray.Active = UIManager.GetCurrView() is not GameUI { IsPanelOpen: true };
        if (Deployment is not { } deployment) return;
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
        if (Contains(mList, at)) pressed = mContent.Children.ToList().FindIndex(cell => Contains(cell, at)) is >= 0 and var index ? deployment.Waiting[index] : null;
        else if (!BoardLogic.IsTouchedUI() && mBoardLogic!.TileAt(at) is { } tile) pressed = deployment.At(tile)?.mTroop;
        // Dragging a unit must not move the map as well.
        if (deployment.UnitOf(pressed) != null) FingerContral.mEnable = false;
    }

    void Carry(Deployment deployment, Vector2 at)
    {
        if (pressed == null) return;
        if (!isCarrying)
        {
            // Dragging along the cards scrolls them. A troop is taken only when the pointer leaves the tray.
            if (Vector2.Distance(at, pressedAt) < BoardPointer.DragDistance || IsOverTray(pressedAt) && IsOverTray(at)) return;
            var unit = deployment.UnitOf(pressed);
            AudioManager.playAudio("click_select");
            UnitArt.Show(mDragUIObj, unit?.ConfigData ?? pressed.Row, unit?.CountryIdx ?? (int)pressed.m_countryId);
            mDragUIObj.Active = true;
            ShowAsCarried(deployment, isCarrying = true);
            Choose(pressed);
        }
        mDragUIObj.Box!.LocalPosition = World.Current.ScreenToLocal(mDragUIObj.Parent!, at);
        Mark(IsOverTray(at) ? null : mBoardLogic!.TileAt(at) is { } tile && deployment.IsPlace(tile) && deployment.Suits(pressed, tile) ? tile : null);
    }

    void Release(Deployment deployment, Vector2 at)
    {
        var (troop, carried) = (pressed, isCarrying);
        LetGo();
        if (troop == null) return;
        if (!carried)
        {
            if (Contains(mList, at) && Vector2.Distance(at, pressedAt) < BoardPointer.DragDistance) Click(troop);
            return;
        }
        Choose(null);
        if (IsOverTray(at) ? deployment.UnitOf(troop) is { } unit && deployment.TakeBack(unit) : mBoardLogic!.TileAt(at) is { } tile && deployment.Put(troop, tile)) ShowPlaced();
    }

    /// <summary>Puts the chosen troop on the tile that the player has clicked. If that is impossible, the troop there is chosen.</summary>
    void OnTile(TileTouchType type, SceneObject? clicked, Vector3 point)
    {
        if (type != TileTouchType.TileTouchType_selected || !IsFocusView || !mTray.Active || clicked?.Get<BoardTileLogic>() is not { } tile || Deployment is not { } deployment) return;
        if (chosen != null && deployment.Put(chosen, tile))
        {
            Choose(null);
            ShowPlaced();
        }
        else if (deployment.At(tile)?.mTroop is { } troop) Click(troop);
    }

    /// <summary>Chooses a troop, or lets it go if it is chosen already. A double click does not let it go.</summary>
    void Click(SpecialTroop troop)
    {
        if (World.Current.Input.IsAgain) return;
        AudioManager.playAudio("click_select");
        Choose(troop == chosen ? null : troop);
    }

    /// <summary>Marks a troop as chosen, and the tiles that suit it. Null lets the chosen troop go.</summary>
    void Choose(SpecialTroop? troop)
    {
        chosen = troop;
        if (Deployment is not { } deployment) return;
        foreach (var (waiting, cell) in deployment.Waiting.Zip(mContent.Children)) cell.Find("Chosen")!.Active = waiting == troop;
        mBoardLogic!.MarkPlaces(troop);
    }

    void ShowPlaced()
    {
        AudioManager.playAudio("click_select");
        flushTroopList();
    }

    /// <summary>Ends the dragging, and lets the player move the map again.</summary>
    void LetGo()
    {
        if (isCarrying && Deployment is { } deployment) ShowAsCarried(deployment, false);
        if (pressed != null) (FingerContral.mEnable, FingerContral.mResetOffSet) = (true, true);
        (pressed, isCarrying) = (null, false);
        mDragUIObj.Active = false;
        Mark(null);
    }

    /// <summary>Hides the figure of the pressed troop while it is dragged, on the board or on its card. The cards do not scroll then.</summary>
    void ShowAsCarried(Deployment deployment, bool isCarried)
    {
        deployment.UnitOf(pressed)?.showSpinePieces(!isCarried);
        if (deployment.Waiting.ToList().IndexOf(pressed!) is >= 0 and var index) mContent.Children[index].Find("Likeness")!.Active = !isCarried;
        var cards = mList.Get<ScrollView>()!;
        cards.Horizontal = !isCarried;
        cards.Stop();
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
