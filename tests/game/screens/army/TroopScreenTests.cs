/*
 * Plays the page of troops as a player would, and compares silver, medals and the data of the
 * troops before and after each purchase. Troops, sciences and money are static state that the page
 * shares with the tests, so a price is read before the click that may change it. A test that
 * changes data behind the page mostly sends UPDATE_GENERALORTROOPDETAIL before it goes on. Press
 * leaves time for dialogs, while the tests about quick clicks and short animations call game.Click
 * themselves and choose the pause.
 */
namespace Game.Tests.Screens.Army;

/// <summary>What the player does with his troops, by the buttons that he sees.</summary>
[Collection(Worlds.Name)]
public sealed class TroopScreenTests : IDisposable
{
    readonly Headless game = new();
    readonly ui_troopPage screen;

    /// <summary>Opens the page of troops for a player who has won two battles. His first troop came home wounded.</summary>
    public TroopScreenTests()
    {
        Entrance.Open(game.World, new StartWish(View: nameof(View_Id.ui_troop), Player: "new"));
        game.RunUntil(() => UIManager.GetCurrView() is ui_troopPage);
        game.Run(0.5f);
        screen = (ui_troopPage)UIManager.GetCurrView()!;
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Looked up at each use, so that after the player's file was read again the values come from
    /// the loaded troop and not from an old object.
    /// </summary>
    static SpecialTroop First => SpecialTroopManager.Instance.getTroopData(0)!;

    void Press(string path, BaseUI? on = null)
    {
        game.Click((on ?? screen).Object.Find("Canvas/Panel/" + path)!);
        game.Run(0.4f);
    }

    /// <summary>
    /// Works only while a MsgDialog is the active dialog; the cast throws for another kind.
    /// </summary>
    void SayYes()
    {
        game.Click(((MsgDialog)UIManager.getCurActiveDialog()!).getOkBtn());
        game.Run(0.6f);
    }

    [Fact]
    public void Silver_heals_and_trains_and_whoever_has_too_little_keeps_it()
    {
        // Read before anything is bought, because the price of the next level changes with the
        // level.
        var (silver, healing, training) = (PlayerData.Money, First.RecoverCost, First.nextLevelPrice());
        Press("sheet/btn_heal");
        // The click only asks and names the price. Nothing is paid until Enter confirms.
        Assert.Equal((silver, Msg.getMsgByKey("key_recover_single_troop", healing)), (PlayerData.Money, ((MsgDialog)UIManager.getCurActiveDialog()!).m_showMessage));
        game.Press(Key.Enter);
        game.Run(0.4f);
        Assert.Equal((1, silver - healing), (First.getHpPercent(), PlayerData.Money));
        Press("sheet/btn_upgrade");
        Assert.Equal((1, silver - healing - training), (First.getLevel(), PlayerData.Money));

        // One silver too little: the click may change neither the level nor the money.
        PlayerData.Money = First.nextLevelPrice() - 1;
        Press("sheet/btn_upgrade");
        Assert.Equal((1, First.nextLevelPrice() - 1), (First.getLevel(), PlayerData.Money));
    }

    /// <summary>Within a quick series a price is paid once for each time that it could be read.</summary>
    [Theory]
    [InlineData(2, 0.1f, 1)]
    [InlineData(5, 0.3f, 3)]
    [InlineData(3, 0.45f, 3)]
    public void A_double_click_pays_once(int clicks, float pause, int paid)
    {
        TroopTrait.Draw().GiveTo(First);
        TroopTraitDraw.showDialog(First);
        game.Run(0.5f);
        // The assignment inside the tuple gives the player his silver and keeps the same number
        // for the comparison at the end.
        var (silver, button) = (PlayerData.Money = 100000, UIManager.getCurActiveDialog()!.Object.Find("Canvas/Panel/Box/btn_draw")!);
        for (var click = 0; click < clicks; click++)
        {
            game.Click(button, isHasty: true);
            // Two frames are taken off for the click itself, so the clicks begin a full pause
            // apart. With 0.3 s they come at 0, 0.3, 0.6, 0.9 and 1.2, and those at 0, 0.6 and 1.2
            // are paid: the wait counts from the last paid click, not from the last click. At 0.45
            // s each one is paid.
            game.Run(pause - 2 * game.FrameSeconds);
        }
        // The offer is built only to ask for its price, so its callback does nothing.
        Assert.Equal(silver - paid * TroopOffers.Trait(static _ => { }).Price, PlayerData.Money);
    }

    /// <summary>The rest of a level costs little, the next one much more. The second click is meant for it only after a pause in which the player has read the price.</summary>
    /// <param name="learned">The part of the first level that the troop has learned already.</param>
    [Theory]
    [InlineData(0.9f, 0.6f, 1)]
    [InlineData(0.9f, 1.2f, 2)]
    [InlineData(0, 0.6f, 2)]
    public void A_quick_second_click_pays_no_far_higher_price(float learned, float pause, int bought)
    {
        PlayerData.Money = 100000;
        var level = First.getLevel();
        // Puts the troop part of the way into its level. At 0.9 only a tenth is left to pay, so
        // the next level costs far more and 0.6 s is too short a pause. At 0 the first click
        // already pays a whole level, and the same pause is enough.
        First.setExp(GameConfigData.mTroopExpData[level].m_totalExp + (int)(learned * GameConfigData.mTroopExpData[level].m_nextExp));
        var button = screen.Object.Find("Canvas/Panel/sheet/btn_upgrade")!;
        for (var click = 0; click < 2; click++)
        {
            game.Click(button, isHasty: true);
            game.Run(pause - 2 * game.FrameSeconds);
        }
        Assert.Equal(level + bought, First.getLevel());
    }

    [Fact]
    public void Who_is_offered_shows_as_locked_what_a_recruit_still_has_to_learn()
    {
        foreach (var row in GameConfigData.getPieceIdsByCountry((int)CountryType.type_Rome).Select(static id => GameConfigData.mPiecesConfig[id]))
        {
            var recruit = SpecialTroopManager.Instance.addSpecialTroop(row.mIdx);
            // One side comes from a real new troop, the other from the row of its kind alone. Ids,
            // needed levels and their order have to agree.
            var learns = ShownSkill.OfTroop(recruit, recruit.GetAceSkillList());
            Assert.Equal(learns.Select(static skill => (skill.Id, skill.NeededLevel)), ShownSkill.OfRecruit(row).Select(static skill => (skill.Id, skill.NeededLevel)));
        }
    }

    /// <summary>After each purchase the game ends without another save.</summary>
    [Fact]
    public void What_was_paid_for_is_there_at_the_next_start()
    {
        (PlayerData.Money, PlayerData.Medal) = (100000, 1000);
        // Science and level are given directly, to prepare the purchases below. The page learns of
        // them by the broadcast.
        ScienceManager.addScience(14);
        First.setLevel(9);
        BroadcastCenter.BoradCast(ConstantData.UPDATE_GENERALORTROOPDETAIL);
        var slots = screen.Object.Find("Canvas/Panel/sheet")!.Get<TroopSheet>()!.Skills;
        var (kind, skill) = (First.PiecesId, First.getKingSkillList()[0]);
        Restarted(() => { Press("sheet/btn_heal"); SayYes(); }, static () => First.getHpPercent(), 1);
        // The base skills fill the first slots, so the slot at their count holds the first king
        // skill. With two base skills that is slot 2.
        Restarted(() => { game.Click(slots.SlotAt(First.GetBaseSkillList().Count)); Press("sheet/btn_skill"); }, () => First.GetSkillLvBySkillId(skill), 1);
        // The expected kind is an argument and is read before the purchase. The lambda is called
        // after loading, when the troop already is of the new kind.
        Restarted(() => { Press("sheet/btn_advance"); Press("Box/btn_advance", UIManager.getCurActiveDialog()); }, static () => First.PiecesId, First.Row.mRankupPieceId);
        Assert.NotEqual(kind, First.PiecesId);

        // First makes sure that the purchase has cost something, then notes what is left and reads
        // the file over it. The values agree only if paying has already written them. The last
        // broadcast shows the loaded data to the page, which the next purchase needs.
        void Restarted<TValue>(Action pay, Func<TValue> value, TValue expected)
        {
            var (silver, gold) = (PlayerData.Money, PlayerData.Medal);
            pay();
            Assert.NotEqual((silver, gold), (PlayerData.Money, PlayerData.Medal));
            (silver, gold) = (PlayerData.Money, PlayerData.Medal);
            PlayerData.loadFromFile();
            Assert.Equal((expected, silver, gold), (value(), PlayerData.Money, PlayerData.Medal));
            BroadcastCenter.BoradCast(ConstantData.UPDATE_GENERALORTROOPDETAIL);
        }
    }

    /// <summary>A skill grows for a moment when it is raised, and not when the player looks at another troop of the same kind that has learned more.</summary>
    [Fact]
    public void Only_a_skill_that_was_just_raised_grows()
    {
        PlayerData.Money = 100000;
        var veteran = SpecialTroopManager.Instance.addSpecialTroop(First.PiecesId);
        veteran.setLevel(9);
        var (list, skills) = (screen.Object.Find("Canvas/Panel/troops")!.Get<CandidateList>()!, screen.Object.Find("Canvas/Panel/sheet")!.Get<TroopSheet>()!.Skills);
        // Only these two are offered, so that one step leads from the first troop to the veteran.
        list.Offer([0, veteran.m_idx]);
        list.Step(1);
        // Kept short on purpose: after a longer wait a skill that had wrongly grown could be back
        // at its size.
        game.Run(0.1f);
        Assert.Equal(veteran.m_idx, list.Current);
        Assert.All(skills.SlotAt(0).Parent!.Children, static slot => Assert.Equal(1, slot.Place.LocalScale.X));
        var first = veteran.GetBaseSkillList().Count;
        game.Click(skills.SlotAt(first));
        // Not by Press, whose 0.4 s could outlast the growth.
        game.Click(screen.Object.Find("Canvas/Panel/sheet/btn_skill")!);
        game.Run(0.1f);
        Assert.True(skills.SlotAt(first).Place.LocalScale.X > 1);
    }

    [Fact]
    public void A_kind_is_bought_only_when_its_science_is_known_and_its_price_is_there()
    {
        // Exactly enough for one troop of kind 1001, so nothing may be left at the end.
        PlayerData.Medal = GameConfigData.mPiecesConfig[1001].ConscriptionPrice;
        Press("troops/btn_recruit");
        var offer = (TroopPurchase)UIManager.getCurActiveDialog()!;
        var kinds = offer.Object.Find("Canvas/Panel/Box/kinds")!.Get<CandidateList>()!;
        var known = ScienceManager.getUnlockPieceIdList();
        // The two are equal only if the known kinds stand together at the top. For known, unknown,
        // known the left side would have two and the right side one.
        Assert.Equal(kinds.Shown.Where(known.Contains), kinds.Shown.TakeWhile(known.Contains));

        while (kinds.Current != 1002) kinds.Step(1);
        Press("Box/btn_buy", offer);
        // Kind 1002 is tried while all medals are still there, and no troop may be added.
        Assert.Equal(2, SpecialTroopManager.Instance.GetTroopDataCount());
        while (kinds.Current != 1001) kinds.Step(1);
        Press("Box/btn_buy", offer);
        // For kind 1001 the click only opens a question, so the count rises after SayYes and not
        // before.
        Assert.Equal(2, SpecialTroopManager.Instance.GetTroopDataCount());
        SayYes();
        Assert.Equal((3, 0), (SpecialTroopManager.Instance.GetTroopDataCount(), PlayerData.Medal));
        Assert.False(offer.Alive());
    }

    /// <summary>While the science for a better kind is missing, both buttons are dull and keep their price, and the window says what to study.</summary>
    [Fact]
    public void A_better_kind_shows_its_price_before_it_can_be_had()
    {
        PlayerData.Medal = 1000;
        var button = screen.Object.Find("Canvas/Panel/sheet/btn_advance")!;
        AssertDull(button);
        game.Click(button);
        game.Run(0.4f);
        var dialog = (TroopAdvance)UIManager.getCurActiveDialog()!;
        var next = GameConfigData.mPiecesConfig[First.Row.mRankupPieceId];
        Assert.Equal(Msg.getMsgByKey("key_studyFirst", ScienceManager.ScienceOf(next)!.m_name), dialog.Object.Find("Canvas/Panel/Box/words")!.Get<Text>()!.Content);
        AssertDull(dialog.Object.Find("Canvas/Panel/Box/btn_advance")!);
        Press("Box/btn_advance", dialog);
        // A click on the dull button neither takes medals nor closes the window.
        Assert.Equal((1000, true), (PlayerData.Medal, dialog.Alive()));

        // Dull means not ready, but with the price still visible and written in groups of digits.
        static void AssertDull(SceneObject button) =>
            Assert.Equal((false, true, NumberText.Grouped(First.Row.mMoveForwardCost)),
                (button.Get<PriceButton>()!.IsReady, button.Find("price")!.Active, button.Get<Text>("price/txt_Number").Content));
    }

    /// <summary>From a certain level on a troop can rise only by an awakening. The first one is free, and brings a trait.</summary>
    [Fact]
    public void An_awakening_leads_past_its_level()
    {
        First.setLevel(PlayerData.mPromoteLevel - 1);
        BroadcastCenter.BoradCast(ConstantData.UPDATE_GENERALORTROOPDETAIL);
        var silver = PlayerData.Money;
        for (var i = 0; i < 2; i++)
        {
            // The first round runs without the free awakening: the troop stays one level below the
            // limit and gets no trait. The second has it, and after the question the troop reaches
            // the limit.
            PlayerData.isFirstPromoteTroop = i == 1;
            Press("sheet/btn_upgrade");
            if (i == 1) SayYes();
            // Key 0 is the index of the first troop. Both expected values follow from the round.
            Assert.Equal((PlayerData.mPromoteLevel - 1 + i, i == 1), (First.getLevel(), PlayerData.mTroopPromoteSkillID.ContainsKey(0)));
        }
        Assert.Equal(silver, PlayerData.Money);
    }

    [Fact]
    public void A_troop_in_a_saved_battle_stays_as_it_is()
    {
        // The troop is marked as used and its legion as away in battle 1 of the first chapter. The
        // page has to hear of it before the buttons are checked.
        SpecialTroopManager.Instance.addUsedTroop(0);
        LegionManager.Instance.AddUseLegion(0, game_ChapterState.game_ChapterOne, 1);
        BroadcastCenter.BoradCast(ConstantData.UPDATE_GENERALORTROOPDETAIL);
        game.Run(0.1f);
        // The troop is wounded, so the button is hidden because of the battle and not for lack of
        // wounds.
        Assert.False(screen.Object.Find("Canvas/Panel/sheet/btn_heal")!.Active);
        Press("sheet/btn_upgrade");
        Assert.Equal(0, First.getLevel());
        // The refusal has to name the battle that holds the troop.
        Assert.Contains(GameConfigData.mLevelDatas[game_ChapterState.game_ChapterOne][1].mName, ((MsgDialog)UIManager.getCurActiveDialog()!).m_showMessage, StringComparison.Ordinal);
    }

    /// <summary>At the next visit the list has the order that the player has chosen.</summary>
    [Fact]
    public void The_list_keeps_its_order()
    {
        var list = screen.Object.Find("Canvas/Panel/troops")!.Get<CandidateList>()!;
        Press("troops/tools/order");
        var menu = UIManager.getCurActiveDialog()!;
        game.Click(menu.Object.Find("Canvas/Panel/Box/Rows")!.Child(3));
        game.Run(0.3f);
        Assert.Equal([0, 1], list.Shown);
        // The keys follow the order shown, so one step down from troop 0 leads to troop 1.
        game.Press(Key.Down);
        Assert.Equal(1, list.Current);
        UIManager.loadView(View_Id.ui_troop);
        game.Run(0.3f);
        // The preference holds the index of the chosen row, here the fourth, and has to outlast
        // the loading of the view.
        Assert.Equal(3, game.World.Preferences.Get("list_troops_order"));
    }
}
