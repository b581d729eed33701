/// <summary>
/// The screen on which the player places his troops before the first turn. Each troop without a place has a card. Cards are dragged to marked tiles, and troops
/// on the board to other tiles or back to the cards. A click on a card takes the next free tile.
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

    // The card or the unit that the player has pressed, and whether it is already being dragged.
    SpecialTroop? card;
    SceneObject? figureOnCard;
    PiecesLogic? unit;
    Vector2 pressedAt;
    bool isCarrying;
    SceneObject? targetMark;

    SpecialTroop? Carried => card ?? unit?.mTroop;

    public static ui_deployTroop? showDialog(BoardLogic board, View_Id viewid = View_Id.ui_deployTroop) =>
        UIManager.LoadDialg(viewid, new uiParam().setValue("board", board)) as ui_deployTroop;

    protected override void initView(uiParam? param)
    {
        mBoardLogic = param?.getValue<BoardLogic?>("board", null);
        mConfirmBtn.Click.Add(Confirm);
        mAutoDeployBtn.Click.Add(autoDeploy);
        SetExitFunc(static () => (UIManager.GetCurrView() as GameUI)?.GoBack());
        (UIManager.GetCurrView() as GameUI)?.onDeployStart();
        flushTroopList();
    }

    protected override void DestroyStep()
    {
        LetGo();
        if (targetMark.Alive()) targetMark.Destroy();
        base.DestroyStep();
    }

    void autoDeploy()
    {
        AudioManager.playAudio("click_button");
        Deployment?.PlaceAll();
        flushTroopList();
    }

    void Confirm()
    {
        if (Deployment is not { CanBegin: true } deployment) return;
        AudioManager.playAudio("click_button");
        FirstGuide.March.Tell("gui_3_4");
        LetGo();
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
        if (!IsFocusView || !mTray.Active || World.Current.Input.Touches is not [var touch])
        {
            LetGo();
            return;
        }
        switch (touch.Phase)
        {
            case TouchPhase.Began: Press(deployment, touch.Position); break;
            case TouchPhase.Moved: Carry(deployment, touch.Position); break;
            case TouchPhase.Ended: Release(deployment, touch.Position); break;
            case TouchPhase.Canceled: LetGo(); break;
        }
    }

    void Press(Deployment deployment, Vector2 at)
    {
        LetGo();
        pressedAt = at;
        if (Contains(mList, at))
        {
            var index = mContent.Children.ToList().FindIndex(cell => Contains(cell, at));
            (card, figureOnCard) = index < 0 ? (null, null) : (deployment.Waiting[index], mContent.Children[index].Find("Likeness"));
        }
        else if (!BoardLogic.IsTouchedUI() && mBoardLogic!.TileAt(at) is { } tile) unit = deployment.At(tile);
        // Dragging a unit must not move the map as well.
        if (unit != null) FingerContral.mEnable = false;
    }

    void Carry(Deployment deployment, Vector2 at)
    {
        if (card == null && unit == null) return;
        if (!isCarrying)
        {
            // Dragging along the cards scrolls them. A troop is taken only when the pointer leaves the tray.
            if (card != null ? IsOverTray(at) : Vector2.Distance(at, pressedAt) < BoardPointer.DragDistance) return;
            isCarrying = true;
            AudioManager.playAudio("click_select");
            UnitArt.Show(mDragUIObj, card?.Row ?? unit!.ConfigData, card != null ? (int)card.m_countryId : unit!.CountryIdx);
            mDragUIObj.Active = true;
            unit?.showSpinePieces(false);
            TakeFromCard(true);
            mBoardLogic!.MarkPlaces(Carried);
        }
        mDragUIObj.Box!.LocalPosition = World.Current.ScreenToLocal(mDragUIObj.Parent!, at);
        Mark(IsOverTray(at) ? null : mBoardLogic!.TileAt(at) is { } tile && deployment.IsPlace(tile) && deployment.Suits(Carried, tile) ? tile : null);
    }

    void Release(Deployment deployment, Vector2 at)
    {
        var isOverTray = IsOverTray(at);
        var tile = isOverTray ? null : mBoardLogic!.TileAt(at);
        var (troop, moved, carried) = (card, unit, isCarrying);
        LetGo();
        var isDone = false;
        if (troop != null && carried) isDone = tile != null && deployment.Place(troop, tile);
        else if (troop != null && Vector2.Distance(at, pressedAt) < BoardPointer.DragDistance)
            // After the first click of a double click, the next troop lies below the pointer.
            isDone = !World.Current.Input.IsAgain && deployment.FreePlaceFor(troop) is { } free && deployment.Place(troop, free);
        else if (moved != null && carried) isDone = isOverTray ? deployment.TakeBack(moved) : tile != null && deployment.Move(moved, tile);
        if (!isDone) return;
        AudioManager.playAudio("click_select");
        flushTroopList();
        // After a click on a card the player does not know where the troop stands, so it is shown.
        if (!carried) (UIManager.GetCurrView() as GameUI)?.ShowNewcomer();
    }

    /// <summary>Ends the dragging, and lets the player move the map again.</summary>
    void LetGo()
    {
        if (isCarrying && unit.Alive()) unit.showSpinePieces(true);
        if (unit != null) (FingerContral.mEnable, FingerContral.mResetOffSet) = (true, true);
        if (isCarrying)
        {
            TakeFromCard(false);
            if (Deployment != null) mBoardLogic!.MarkPlaces(null);
        }
        (card, figureOnCard, unit, isCarrying) = (null, null, null, false);
        mDragUIObj.Active = false;
        Mark(null);
    }

    /// <summary>While a troop is dragged from its card, its figure on the card is hidden and the cards do not scroll.</summary>
    void TakeFromCard(bool isTaken)
    {
        if (figureOnCard.Alive()) figureOnCard.Active = !isTaken;
        var cards = mList.Get<ScrollView>()!;
        cards.Horizontal = !isTaken;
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
