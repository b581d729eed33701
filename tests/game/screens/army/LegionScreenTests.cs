/*
 * Drives the page of legions in a headless game by clicks and key presses, and checks the outcome
 * in the data of the legions and in the words on the page. The constructor opens the page for the
 * player "chapter3" once for each test case, and Dispose ends that game. Legions, generals and
 * troops are reached through static managers, so the tests share that state with the page; the
 * collection keeps its tests from running at the same time. A test usually prepares places
 * directly in the data, opens a picker with Press, marks somebody in its CandidateList and deploys
 * him. An id of -1 stands for an empty place throughout.
 */
namespace Game.Tests.Screens.Army;

[Collection(Worlds.Name)]
public sealed class LegionScreenTests : IDisposable
{
    readonly Headless game = new();
    readonly UI_Legion screen;

    /// <summary>
    /// Asked anew at each use, so that a test which reads the player's file again does not hold on
    /// to a manager that it took earlier.
    /// </summary>
    static LegionManager Legions => LegionManager.Instance;

    public LegionScreenTests()
    {
        Entrance.Open(game.World, new StartWish(View: nameof(View_Id.UI_Legion), Player: "chapter3"));
        // The cast below relies on this wait: until the page has come up, the current view may be
        // another one or none.
        game.RunUntil(() => UIManager.GetCurrView() is UI_Legion);
        game.Run(0.5f);
        screen = (UI_Legion)UIManager.GetCurrView()!;
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The path starts below Canvas/Panel of the page, or of the dialog given as "on". Buttons in a
    /// picker need that argument, because otherwise they are looked for on the page. The time that
    /// passes afterwards lets a dialog open or close before the next step asks for it.
    /// </summary>
    void Press(string path, BaseUI? on = null)
    {
        game.Click((on ?? screen).Object.Find("Canvas/Panel/" + path)!);
        game.Run(0.4f);
    }

    /// <summary>
    /// Puts two numbers for each army in one row, the general at 2 * i and the troop at 2 * i + 1.
    /// The troop of army 1 is therefore at index 3.
    /// </summary>
    int[] PeopleOf(int legion) => [.. Legions.GetLegionByIdx(legion).Armies.SelectMany(static army => new[] { army.mGeneralId, army.mSpecialTroopId })];

    [Fact]
    public void A_troop_that_is_chosen_leaves_its_old_place()
    {
        // Has to be read now, because deploying the troop empties this place.
        var wanted = Legions.GetLegionByIdx(1).mMainArmy.mSpecialTroopId;
        Press("armies/0/troop");
        var picker = (ui_LegionTroop)UIManager.getCurActiveDialog()!;
        // The loop below ends only when the wanted troop is marked, so it relies on the list
        // offering troops of other legions too.
        var troops = picker.Object.Find("Canvas/Panel/Box/troops")!.Get<CandidateList>()!;
        while (troops.Current != wanted) troops.Step(1);
        Assert.Equal(Msg.getMsgByKey("key_leavesPlace", Legions.GetLegionByIdx(1).mName), picker.Object.Get<Text>("Canvas/Panel/Box/leaves").Content);
        Press("Box/btn_deploy", picker);
        // Between legions this is a move and no exchange: the place in legion 1 stays empty and
        // does not get the troop that stood in legion 0.
        Assert.Equal((wanted, -1), (Legions.GetLegionByIdx(0).mMainArmy.mSpecialTroopId, Legions.GetLegionByIdx(1).mMainArmy.mSpecialTroopId));
        Assert.False(picker.Alive());
    }

    /// <summary>A general who is chosen for another troop leaves his old one. He can also be taken out again.</summary>
    [Fact]
    public void A_general_who_is_chosen_leaves_his_old_army()
    {
        var wanted = Legions.GetLegionByIdx(1).mMainArmy.mGeneralId;
        // The first round brings the general over from legion 1. In the second he already has the
        // place, and deploying him again takes him out, hence -1. His old place stays empty in
        // both rounds.
        foreach (var expected in (ReadOnlySpan<int>)[wanted, -1])
        {
            Press("armies/0/general");
            var picker = (UI_LegionGeneral)UIManager.getCurActiveDialog()!;
            var generals = picker.Object.Find("Canvas/Panel/Box/generals")!.Get<CandidateList>()!;
            while (generals.Current != wanted) generals.Step(1);
            Press("Box/btn_deploy", picker);
            Assert.Equal((expected, -1), (Legions.GetLegionByIdx(0).mMainArmy.mGeneralId, Legions.GetLegionByIdx(1).mMainArmy.mGeneralId));
            Assert.False(picker.Alive());
        }
    }

    /// <summary>Enter must not take anybody out of another legion, so nobody is marked for an empty place, and the page says why.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Where_nobody_is_free_the_page_says_so(bool isGeneral)
    {
        // AddNewLegion gives null when no further legion can be had. Until then each new one adds
        // empty places, which are needed below to put people away.
        while (Legions.AddNewLegion(Legions.GetCurUseSchemeId()) != null) { }
        var places = new Queue<ArmyData>(Legions.GetLegions().Skip(1).SelectMany(static legion => legion.Armies).Where(army => IdOf(army) < 0));
        // Has to come before the search for free people, so that whoever stood here is counted
        // among them.
        Take(Legions.GetLegionByIdx(0).mMainArmy, -1);
        int[] free = isGeneral ? [.. GeneralManager.Instance.getGeneralLsit().Where(static id => !Legions.isGeneralInLegions(id))]
            : [.. Enumerable.Range(0, SpecialTroopManager.Instance.GetTroopDataCount()).Where(static id => Legions.TroopIsInLegion(id) < 0)];
        // Everybody but the first gets a place in another legion, so exactly one candidate stays
        // free. Dequeue would throw if there were fewer empty places than people.
        foreach (var somebody in free[1..]) Take(places.Dequeue(), somebody);

        var (list, words) = Open();
        Assert.Equal((free[0], ""), (list.Current, words.Content));
        // A filter is clicked only while the free one is still listed. As soon as he is hidden,
        // the remaining filters are left alone.
        foreach (var filter in list.Object.Find("tools/filters")!.Children)
            if (list.Shown.Contains(free[0])) game.Click(filter);
        AssertNobody("key_freeAreFiltered");
        game.Press(Key.Escape);
        game.Run(0.4f);
        // Now the last free one has a place too. The reason is no longer a filter, so the page has
        // to give another one.
        Take(places.Dequeue(), free[0]);
        (list, words) = Open();
        AssertNobody("key_nobodyFree");

        int IdOf(ArmyData army) => isGeneral ? army.mGeneralId : army.mSpecialTroopId;

        // Writes straight into the army, past the page and the manager. Only the half that is
        // tested changes; the other is assigned to itself.
        void Take(ArmyData army, int id) => (army.mGeneralId, army.mSpecialTroopId) = isGeneral ? (id, army.mSpecialTroopId) : (army.mGeneralId, id);

        (CandidateList, Text) Open()
        {
            Press(isGeneral ? "armies/0/general" : "armies/0/troop");
            var box = UIManager.getCurActiveDialog()!.Object.Find("Canvas/Panel/Box")!;
            return (box.Find(isGeneral ? "generals" : "troops")!.Get<CandidateList>()!, box.Get<Text>("nobody"));
        }

        // Uses the captured list and words, so after the second Open it looks at the new dialog.
        // Enter with nobody marked has to leave the place empty.
        void AssertNobody(string why)
        {
            Assert.Equal((-1, Msg.getMsgByKey(why)), (list.Current, words.Content));
            game.Press(Key.Enter);
            Assert.Equal(-1, IdOf(Legions.GetLegionByIdx(0).mMainArmy));
        }
    }

    /// <summary>A filter never changes who has the place, only whom the page suggests for an empty one. The next page opens with all.</summary>
    [Fact]
    public void Filters_change_only_whom_a_page_suggests()
    {
        var leader = Legions.GetLegionByIdx(0).mMainArmy.mGeneralId;
        var (generals, filters) = Open();
        game.Click(filters.Child(0));
        // The leader is hidden by the filter and still marked, because he holds the place. That is
        // why Enter changes nothing here.
        Assert.Equal((leader, false), (generals.Current, generals.Shown.Contains(leader)));
        game.Press(Key.Enter);
        Assert.Equal(leader, Legions.GetLegionByIdx(0).mMainArmy.mGeneralId);
        // The marked leader is not among those shown, so a step down begins at the first who is.
        game.Press(Key.Down);
        Assert.Equal(generals.Shown[0], generals.Current);
        game.Press(Key.Escape);
        game.Run(0.4f);

        // A suggestion is made only for an empty place, so the leader is taken out before the
        // second half.
        Legions.PlaceGeneral(0, LegionPositon.MainGeneralPos, -1);
        (generals, filters) = Open();
        foreach (var filter in filters.Children)
        {
            game.Click(filter);
            // If anybody shown is free, the marked one must be free and shown. If nobody is, the
            // marked one must not be both, which also holds for -1.
            Assert.Equal(generals.Shown.Any(IsFree), IsFree(generals.Current) && generals.Shown.Contains(generals.Current));
        }

        // A general whom the player does not own stands in no legion either, so the second
        // condition alone would count him as free.
        static bool IsFree(int general) => GeneralManager.Instance.hasGeneral(general) && !Legions.isGeneralInLegions(general);

        (CandidateList List, SceneObject Filters) Open()
        {
            Press("armies/0/general");
            var list = UIManager.getCurActiveDialog()!.Object.Find("Canvas/Panel/Box/generals")!.Get<CandidateList>()!;
            // Fails if a filter from the last visit is still at work, because the first filter
            // hides the leader.
            Assert.Contains(leader, list.Shown);
            return (list, list.Object.Find("tools/filters")!);
        }
    }

    /// <summary>
    /// Within a legion, two generals or two troops change places, and whoever was not chosen stays where he is. The page says that a place becomes free only when
    /// nobody takes it.
    /// </summary>
    [Theory]
    [InlineData(true, 0, 2, false)]
    [InlineData(true, 1, 0, false)]
    [InlineData(false, 0, 1, false)]
    [InlineData(false, 2, 1, false)]
    [InlineData(false, 1, 0, true)]
    public void Within_a_legion_two_change_places(bool isGeneral, int to, int from, bool isFree)
    {
        if (isFree) Legions.RemoveTroop(0, (LegionPositon)to);
        // The place was emptied behind the back of the page. It has to hear of that before Press
        // looks for "noTroop".
        BroadcastCenter.BoradCast(ConstantData.UPDATE_GENERALORTROOPDETAIL);
        var expected = PeopleOf(0);
        // Indices into the row that PeopleOf gives. A general from 2 to 0 means a = 0 and b = 4, a
        // troop from 2... to 1 would mean a = 3 and b = 5.
        var (a, b) = (2 * to + (isGeneral ? 0 : 1), 2 * from + (isGeneral ? 0 : 1));
        var wanted = expected[b];
        (expected[a], expected[b]) = (expected[b], expected[a]);

        Press($"armies/{to}/{(isGeneral ? "general" : isFree ? "noTroop" : "troop")}");
        var picker = UIManager.getCurActiveDialog()!;
        var list = picker.Object.Find("Canvas/Panel/Box/" + (isGeneral ? "generals" : "troops"))!.Get<CandidateList>()!;
        while (list.Current != wanted) list.Step(1);
        // In an exchange no place becomes free, so the text is empty. With an empty target the -1
        // moves to the old place, and the page has to say so.
        if (!isGeneral) Assert.Equal(isFree, picker.Object.Get<Text>("Canvas/Panel/Box/leaves").Content.Length > 0);
        Press("Box/btn_deploy", picker);
        // Compares the whole legion, so it also notices when somebody who was not chosen has
        // moved.
        Assert.Equal(expected, PeopleOf(0));
    }

    /// <summary>Whoever is bought in the list for a place and not chosen there can still fill it.</summary>
    [Fact]
    public void A_newcomer_can_fill_a_place_as_soon_as_the_list_is_closed()
    {
        while (Legions.AddNewLegion(Legions.GetCurUseSchemeId()) != null) { }
        ArmyData[] armies = [.. Legions.GetLegions().Skip(1).SelectMany(static legion => legion.Armies)];
        // Zip stops at the shorter side. The people of legion 0 get a second place here, and stand
        // in two until that legion is emptied below.
        foreach (var (army, general) in armies.Zip(GeneralManager.Instance.getGeneralLsit())) army.mGeneralId = general;
        foreach (var (army, troop) in armies.Zip(Enumerable.Range(0, SpecialTroopManager.Instance.GetTroopDataCount()))) army.mSpecialTroopId = troop;
        Legions.GetLegionByIdx(0).RemoveAllTroopAndGeneral();
        // The places were changed directly in the data. Opening and closing the list makes the
        // page look again at who is free.
        Press("armies/0/general");
        game.Press(Key.Escape);
        game.Run(0.4f);
        var fill = screen.Object.Find("Canvas/Panel/head/btn_fill")!.Get<Button>()!;
        Assert.False(fill.Interactable);
        Press("armies/0/general");
        // Takes the first general in the configuration whom the player does not own. He is added
        // while the list is open, as a purchase there would do it.
        GeneralManager.Instance.addGeneral(GameConfigData.mGeneralDatas.Keys.First(static id => !GeneralManager.Instance.hasGeneral(id)));
        game.Press(Key.Escape);
        game.Run(0.4f);
        Assert.True(fill.Interactable);
    }

    /// <summary>
    /// The general in the middle should have a skill for the whole legion, because it counts only there. If troops or generals for the
    /// other places are missing, the player is told.
    /// </summary>
    [Fact]
    public void The_middle_is_filled_with_a_skill_for_the_whole_legion()
    {
        Press("head/btn_disband");
        game.Click(((MsgDialog)UIManager.getCurActiveDialog()!).getOkBtn());
        game.Run(0.6f);
        var free = new List<int>();
        Legions.getAllTroopNotInLegion(free);
        // Two troops are left out and stay free, too few for three places. The others go three to
        // a legion from number 5 on: place 4 becomes legion 6, position 1.
        foreach (var (place, troop) in free.Skip(2).Index()) Legions.GoIntoBattleTroop(5 + place / 3, (LegionPositon)(place % 3), troop);
        Press("head/btn_fill");
        Assert.True(GeneralManager.Instance.getGeneralById(Legions.GetLegionByIdx(0).mMainArmy.mGeneralId)!.hasLegionSkill());
        Assert.Contains(game.World.FindAll<Text>(), static text => text.Content == Msg.getMsgByKey("key_noTroopFree"));
    }

    [Fact]
    public void A_legion_is_disbanded_and_filled_again()
    {
        var before = PeopleOf(0);
        Press("head/btn_disband");
        // Enter does not confirm this question, so the legion has to be unchanged afterwards. Only
        // the click on the button below disbands it.
        game.Press(Key.Enter);
        game.Run(0.6f);
        Assert.Equal(before, PeopleOf(0));
        Press("head/btn_disband");
        game.Click(((MsgDialog)UIManager.getCurActiveDialog()!).getOkBtn());
        game.Run(0.6f);
        Assert.All(PeopleOf(0), static id => Assert.Equal(-1, id));
        Press("head/btn_fill");
        Assert.True(Legions.GetLegionByIdx(0).isFullLegion());
        // No troop stands in two places.
        var all = Legions.GetLegions().SelectMany(static legion => legion.Armies).Select(static army => army.mSpecialTroopId).Where(static id => id != -1).ToArray();
        // Distinct keeps the first of each id in order, so both rows are equal only if no id comes
        // twice. Empty places were dropped before, since -1 may repeat.
        Assert.Equal(all.Distinct(), all);
    }

    [Fact]
    public void Troops_without_strength_stay_at_home_while_others_are_free()
    {
        // One more troop, so that the legion can still be filled when the best one stays out.
        SpecialTroopManager.Instance.addSpecialTroop(1502);
        FillAgain();
        // The best is whichever troop the button itself puts in the middle, so the test does not
        // depend on how troops are rated.
        var best = Legions.GetLegionByIdx(0).mMainArmy.mSpecialTroopId;
        SpecialTroopManager.Instance.getTroopData(best)!.setHpPercent(0);
        FillAgain();
        Assert.DoesNotContain(Legions.GetLegionByIdx(0).Armies, army => army.mSpecialTroopId == best);

        // Opens the page again after the legion was emptied in the data, and asks for the current
        // view because the field still holds the page from the constructor.
        void FillAgain()
        {
            Legions.GetLegionByIdx(0).RemoveAllTroopAndGeneral();
            UI_Legion.showView();
            game.Run(0.5f);
            game.Click(UIManager.GetCurrView()!.Object.Find("Canvas/Panel/head/btn_fill")!);
            Assert.True(Legions.GetLegionByIdx(0).isFullLegion());
        }
    }

    /// <summary>The battle after Agrigentum is at sea: the fleet sails to Lipara.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void Empty_places_get_ships_when_the_next_battle_is_at_sea(int won, bool isSea)
    {
        for (var chapter = 4; chapter <= 6; chapter++) PlayerData.addChapter(chapter);
        PlayerData.finishLevel(game_ChapterState.game_ChapterSix, won);
        Legions.GetLegionByIdx(0).RemoveAllTroopAndGeneral();
        // Added in both cases, so that the result depends on the next battle and not on what the
        // player owns.
        SpecialTroopManager.Instance.addSpecialTroop(5001);
        UI_Legion.showView();
        game.Run(0.5f);
        game.Click(UIManager.GetCurrView()!.Object.Find("Canvas/Panel/head/btn_fill")!);
        Assert.Equal(isSea, Deployment.IsShip(SpecialTroopManager.Instance.getTroopData(Legions.GetLegionByIdx(0).mMainArmy.mSpecialTroopId)!));
    }

    [Fact]
    public void A_badge_that_another_legion_carries_is_exchanged()
    {
        Press("head/btn_rename");
        var dialog = (NamingDialog)UIManager.getCurActiveDialog()!;
        // The old name of the legion is selected, so that typing replaces it.
        game.Type("The Ravens");
        game.Click(dialog.Object.Find("Canvas/Panel/Box/badges")!.Child(2));
        Press("Box/btn_ok", dialog);
        // Reads the player's file as if the window had been closed now.
        PlayerData.loadFromFile();
        // Legion 2 carried the chosen badge and gets number 0 for it, so no two legions share one.
        // All three values come from the file that was just read.
        Assert.Equal(("The Ravens", 2, 0), (Legions.GetLegionByIdx(0).mName, Legions.GetLegionByIdx(0).mFlag, Legions.GetLegionByIdx(2).mFlag));
    }

    /// <summary>Another line-up has legions of its own. The player cannot change the line-up while one of its legions is in a battle.</summary>
    [Fact]
    public void Line_ups_change_unless_a_legion_is_away()
    {
        var before = PeopleOf(0);
        // The first round goes from line-up 0 to 1. In the second a legion is away, and line-up 1
        // has to stay in use.
        foreach (var (isAway, expected) in (ReadOnlySpan<(bool, int)>)[(false, 1), (true, 1)])
        {
            if (isAway) Legions.AddUseLegion(0, game_ChapterState.game_ChapterOne, 1);
            Press("legions/tools/scheme");
            // While a legion is away another dialog may answer the click, so a row is chosen only
            // if the menu is really there.
            if (UIManager.getCurActiveDialog() is ChoiceMenu menu) game.Click(menu.Object.Find("Canvas/Panel/Box/Rows")!.Child(1));
            game.Run(0.3f);
            Assert.Equal(expected, Legions.GetCurUseSchemeId());
        }
        Assert.All(PeopleOf(0), static id => Assert.Equal(-1, id));
        // Called directly, because the player could not change the line-up now. The people of
        // line-up 0 have to be where they were.
        Legions.ChangeCurUseSchemeId(0);
        Assert.Equal(before, PeopleOf(0));
    }
}
