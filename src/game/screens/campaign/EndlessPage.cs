/// <summary>The page of the endless war: all its battles, the next field, the prize for a victory, and the troops that march.</summary>
public sealed class EndlessPage : BaseUI
{
    const string Station = "Prefabs/map/station", Marcher = "Prefabs/map/marcher", Prize = "Prefabs/parts/troop_card";
    const float WidestMarcher = 60;

    /// <summary>
    /// The present battle's name gets the light colour; the names of battles already won and of
    /// those still to come share the other one.
    /// </summary>
    static readonly Colour ahead = Colour.Parse("#A8977A"), here = Colour.Parse("#F0E4C8");

    [Control("Canvas/Panel/root")] SceneObject root = null!;

    /// <summary>Leads into the battle: with true it continues the saved one, with false it begins anew. The map below the page does this.</summary>
    public Action<bool>? Begin;

    /// <summary>
    /// The callback is stored after the dialog has been loaded, so code that runs during loading
    /// cannot rely on it. Returns null if the load yields no page of this type.
    /// </summary>
    public static EndlessPage? showDialog(Action<bool>? begin = null)
    {
        if (UIManager.LoadDialg(View_Id.EndlessPage) is not EndlessPage page) return null;
        page.Begin = begin;
        return page;
    }

    protected override void StartStep()
    {
        base.StartStep();
        var (battles, present, isSaved) = (EndlessWar.Battles, EndlessWar.Present, EndlessWar.IsSaved);
        // Zero-based position of the present battle in the list, matched by id; First throws if no
        // entry has that id. The road counts from it directly, while the text below adds 1.
        var place = battles.Index().First(battle => battle.Item.mId == present.Id).Index;
        ShowRoad(battles, place);
        var battle = root.Find("battle")!;
        battle.Get<Text>("txt_count").Content = Msg.getMsgByKey("key_battleOf", place + 1, battles.Count);
        battle.Get<Text>("txt_name").Content = present.Name;
        battle.Get<Text>("txt_story").Content = present.Description;
        battle.Find("saved")!.Active = isSaved;
        FieldPicture.Read(present.Board, isSaved ? present.SaveFile : null, record =>
        {
            // The record arrives through a callback, and the player may have closed the page by
            // then, so its objects must not be touched.
            if (!this.Alive()) return;
            FieldPicture.Show(battle.Get<FieldGraphic>("Field"), present.Board, record, isSaved);
            // A battle that was already begun looks different by now, so the forces at its beginning are not shown.
            if (!isSaved) ShowOutlook(Outlook.Of(record, present));
        });
        foreach (var kind in battles[place].mRewardPieces) ShowPrize(World.Current.Create(Prize, root.Find("prize/list"))!, kind);
        ShowMarch();
        root.Find("ways/btn_restart")!.Active = isSaved;
        root.Get<Text>("ways/btn_start/Text").Content = Msg.getMsgByKey(isSaved ? "key_continue" : "key_start");
    }

    void ShowRoad(IReadOnlyList<EndLessLevelData> battles, int present)
    {
        var road = root.Find("road")!;
        for (var i = 0; i < battles.Count; i++)
        {
            var station = World.Current.Create(Station, road.Find("list"))!;
            // With present = 2, stations 0 and 1 are done, 2 is current and the rest are locked.
            station.Get<Image>("mark").Sprite = i < present ? "level.done" : i == present ? "level.current" : "level.locked";
            if (i == present) station.Find("mark")!.Place.LocalScale = new(1.25f, 1.25f, 1);
            station.Get<Text>("mark/Text").Content = NumberText.Of(i + 1);
            station.Get<Text>("txt_name").Content = battles[i].mName;
            station.Get<Text>("txt_name").Colour = i == present ? here : ahead;
        }
        // The filled part of the way ends at the present station: with 5 battles and present = 2
        // it is 2 / 4 = 0.5. Max avoids a division by zero when there is only one battle.
        road.Find("way/Fill")!.Box!.AnchorMax = new((float)present / Math.Max(1, battles.Count - 1), 1);
    }

    static void ShowPrize(SceneObject card, int kind)
    {
        TroopCard.Show(card, GameConfigData.mPiecesConfig[kind]);
        card.Get<Button>()!.Click.Add(() => EventPage.ShowTroopDetail(NumberText.Of(kind)));
    }

    /// <summary>Shows all troops that march, in one line, and the ships in the harbour.</summary>
    void ShowMarch()
    {
        var marching = EndlessWar.Marching();
        // Splits the troops into ships (key true) and all others (key false). A lookup holds only
        // groups with members, so the count used as divisor below is at least 1.
        foreach (var fleet in marching.ToLookup(static troop => TroopCell.ClassOf(troop.Row) == pieces_type.pieces_type_navy))
        {
            var list = root.Find(fleet.Key ? "march/ships" : "march/list")!;
            // The cells share the list's width up to the limit: in a list 480 wide, 12 troops get
            // 40 each, while 6 would get 80 and are held at 60.
            foreach (var troop in fleet) ShowMarcher(World.Current.Create(Marcher, list)!, troop, Math.Min(WidestMarcher, list.Box!.Width / fleet.Count()));
        }
    }

    void ShowOutlook(Outlook outlook)
    {
        const float lineHeight = 24;
        var (battle, marching) = (root.Find("battle")!, EndlessWar.Marching());
        var (card, field) = (battle.Find("outlook")!, battle.Find("Field")!.Box!);
        var posts = outlook.Ground.Fill(marching, static _ => 1);
        OutlookCard.ShowSides(card, outlook.With(posts));
        var water = card.Find("water")!;
        water.Active = marching.Exists(Deployment.IsShip) || posts.Exists(static post => post.IsInTransport);
        // The water line replaces one line's height in the card: if ShowWater returns 60, the card
        // grows by 36; without water it shrinks by 24.
        card.Box!.Height += (water.Active ? OutlookCard.ShowWater(water, outlook, chosen: null, posts.Count(static post => post.IsInTransport)) : 0) - lineHeight;
        card.Active = true;
        // The field gives up the height that the card takes, so the card's height must be final
        // here. Moving it by half of that keeps its upper edge in place if its pivot is in the
        // middle. Both changes are relative, so a second call would shrink the field again.
        field.Height -= card.Box.Height;
        field.Position += new Vector2(0, card.Box.Height / 2);
        root.Get<Text>("txt_march").Content = Msg.getMsgByKey("key_endlessMarch", marching.Count, outlook.Ground.Places);
    }

    static void ShowMarcher(SceneObject cell, SpecialTroop troop, float width)
    {
        cell.Box!.Size = new(width, cell.Box.Height);
        cell.Get<HoverHint>()!.m_words = troop.Row.mName;
        TroopCell.Pose(cell.Get<FigureGraphic>("Likeness"), troop.Row, "troop1", moves: true);
        var general = LegionManager.Instance.GetGeneralIdByTroopId(troop.m_idx);
        // A negative id means that no general leads the troop, and then no head is looked up.
        cell.Find("general")!.Active = general >= 0;
        if (general >= 0) cell.Get<Image>("general/Head").Sprite = GeneralCard.HeadOf(general);
    }

    /// <summary>
    /// The order of the cases matters: a saved endless battle is continued without a question, and
    /// only otherwise can a pending battle stop the start or require the player's consent.
    /// </summary>
    public void keyStart()
    {
        if (EndlessWar.IsSaved) Leave(goesOn: true);
        else if (PendingBattle.MustStay(this, EndlessWar.Present.Board)) return;
        else if (PendingBattle.Exists) Ask(Msg.getMsgByKey("key_deltRecodeTip", PendingBattle.Name));
        else Leave(goesOn: false);
    }

    /// <summary>Asks whether to begin the saved battle anew.</summary>
    public void keyRestart()
    {
        if (!PendingBattle.MustStay(this, EndlessWar.Present.Board)) Ask(Msg.getMsgByKey("key_endlessRestart"));
    }

    void Ask(string question)
    {
        AudioManager.playAudio("click_button");
        if (MsgDialog.showDialog() is not { } box) return;
        (box.m_showMessage, box.m_dialogType, box.m_yesDoesHarm) = (question, DialogType.ChooseChangePos, PendingBattle.Exists);
        // The pending battle is given up only after a yes, and before the new one begins.
        box.m_ClickYes = () =>
        {
            PendingBattle.GiveUp();
            Leave(goesOn: false);
        };
    }

    void Leave(bool goesOn)
    {
        // The callback is cleared before it is called, so a second click cannot begin the battle
        // twice. Without a callback nothing happens, and the page stays open.
        var begin = Begin;
        Begin = null;
        begin?.Invoke(goesOn);
    }

    public void keyClose()
    {
        AudioManager.playAudio("click_off");
        UIManager.DestoryView(this);
    }
}
