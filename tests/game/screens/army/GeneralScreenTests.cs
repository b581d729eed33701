namespace Game.Tests.Screens.Army;

/// <summary>What the player does with his generals, by the buttons that he sees.</summary>
[Collection(Worlds.Name)]
public sealed class GeneralScreenTests : IDisposable
{
    const int Dentatus = 101, Cincinnatus = 102;

    readonly Headless game = new();
    readonly ui_general screen;

    public GeneralScreenTests()
    {
        Entrance.Open(game.World, new StartWish(View: nameof(View_Id.ui_general), Player: "new"));
        game.RunUntil(() => UIManager.GetCurrView() is ui_general);
        game.Run(0.5f);
        screen = (ui_general)UIManager.GetCurrView()!;
        LookAt(Dentatus);
    }

    public void Dispose() => game.Dispose();

    static General First => GeneralManager.Instance.getGeneralById(Dentatus)!;

    CandidateList List => screen.Object.Find("Canvas/Panel/generals")!.Get<CandidateList>()!;

    void LookAt(int general)
    {
        while (List.Current != general) List.Step(1);
    }

    void Press(string path)
    {
        game.Click(screen.Object.Find("Canvas/Panel/sheet/" + path)!);
        game.Run(0.4f);
    }

    /// <summary>A player with too little gold is shown the small shop, where more comes from. This closes it.</summary>
    void LeaveSmallShop()
    {
        Assert.IsType<ui_LittleShop>(UIManager.getCurActiveDialog());
        game.Press(Key.Escape);
        game.Run(0.4f);
    }

    void SayYes()
    {
        game.Click(((MsgDialog)UIManager.getCurActiveDialog()!).getOkBtn());
        game.Run(0.6f);
    }

    void Refresh()
    {
        BroadcastCenter.BoradCast(ConstantData.UPDATE_GENERALORTROOPDETAIL);
        game.Run(0.1f);
    }

    /// <summary>
    /// The player pays only for the part of a level that the general has not learned in battle. If the player has too little, he pays
    /// nothing.
    /// </summary>
    [Fact]
    public void Gold_trains_and_silver_sharpens_skills()
    {
        First.Exp = First.NextExp / 2;
        var (price, full) = (First.nextLevelPrice(), GameConfigData.mGeneralExpData[First.Level].m_levelupCost);
        Assert.InRange(price, 1, full / 2 + 1);
        PlayerData.Medal = price;
        Refresh();
        Press("btn_upgrade");
        Assert.Equal((2, 0, 0), (First.Level, First.Exp, PlayerData.Medal));
        Press("btn_upgrade");
        Assert.Equal((2, 0), (First.Level, PlayerData.Medal));
        LeaveSmallShop();

        // Battles have taught him more than his next level needs. It costs nothing then, and the game does not pay for it.
        First.Exp = First.NextExp * 2;
        Refresh();
        Press("btn_upgrade");
        Assert.Equal((3, 0, 0), (First.Level, First.Exp, PlayerData.Medal));

        var (silver, skill) = (PlayerData.Money, First.getSkillIdxBySortIdx(0));
        Press("btn_skill");
        Assert.Equal((1, silver - (int)GameConfigData.mSkillConfig[skill].getUpgradePrice(0)), (First.getSkillLevelBySkillId(skill), PlayerData.Money));
    }

    [Fact]
    public void A_general_joins_for_his_price_and_is_kept()
    {
        LookAt(Cincinnatus);
        var price = GameConfigData.mGeneralDatas[Cincinnatus].Price;
        PlayerData.Medal = price - 1;
        Press("btn_upgrade");
        Assert.False(GeneralManager.Instance.hasGeneral(Cincinnatus));
        LeaveSmallShop();
        PlayerData.Medal = price;
        Press("btn_upgrade");
        Assert.Equal(price, PlayerData.Medal);
        SayYes();
        Assert.Equal((true, 0), (GeneralManager.Instance.hasGeneral(Cincinnatus), PlayerData.Medal));
        Assert.IsType<UI_RewardMsg>(UIManager.getCurActiveDialog());

        using var generals = new MemoryStream();
        GeneralManager.Instance.writeWithBinary(new(generals));
        Assert.True(File.ReadAllBytes(Global.mWritePath + "gamedata.assets").AsSpan().IndexOf(generals.ToArray()) >= 0);
    }

    /// <summary>What the page of a general promises before he joins is what the player gets: his level, how well he leads, and his skills.</summary>
    [Theory]
    [InlineData(106, 5)]
    [InlineData(Cincinnatus, 10)]
    [InlineData(301, 15)]
    public void Whoever_could_join_is_shown_as_he_will(int id, int level)
    {
        var sheet = screen.Object.Find("Canvas/Panel/sheet")!;
        LookAt(id);
        var promised = Shown();
        Assert.Equal(NumberText.Of(level), promised[0]);
        // The player has level 5 at most here, so he cannot train such a general soon.
        Assert.Contains(NumberText.Of(level + 1), sheet.Get<Text>("experience/joins").Content, StringComparison.Ordinal);
        Global.addItemByData(RewardType.TYPE_GENERAL, NumberText.Of(id), 1);
        Refresh();
        Assert.Equal(level, GeneralManager.Instance.getGeneralById(id)!.Level);
        Assert.Equal(promised, Shown());
        Assert.False(sheet.Find("experience/joins")!.Active);

        // The values of the next level, which only stand beside those of the player's own generals, are left out.
        string[] Shown() =>
        [
            sheet.Get<Text>("card/Level/Text").Content, .. sheet.Find("talents")!.Children.Select(static row => row.Get<Text>("value").Content.Split(" <")[0]),
            .. Enumerable.Range(0, GameConfigData.mGeneralDatas[id].getSkillMax()).Select(place => $"{sheet.Get<GeneralSheet>()!.Skills.SlotAt(place).Find("lock")!.Active}"),
        ];
    }

    /// <summary>From a certain level on a general can rise only by an awakening. The first one is free.</summary>
    [Fact]
    public void An_awakening_leads_past_its_level()
    {
        First.Level = PlayerData.mPromoteLevel;
        for (var i = 0; i < 2; i++)
        {
            PlayerData.isFirstPromoteGeneral = i == 1;
            Refresh();
            Press("btn_upgrade");
            if (i == 1) SayYes();
            Assert.Equal(PlayerData.mPromoteLevel + i, First.Level);
        }
        Assert.True(screen.Object.Find("Canvas/Panel/sheet")!.Get<GeneralSheet>()!.Skills.Current.HasValue);
    }

    [Fact]
    public void Whoever_is_in_a_saved_battle_stays_as_he_is()
    {
        GeneralManager.Instance.addUsedGeneral(Dentatus, CountryType.type_Rome, 1, game_ChapterState.game_ChapterOne);
        FileUtils.WriteFileByStr(Global.MissionFile(1, game_ChapterState.game_ChapterOne), "a battle");
        Refresh();
        Press("btn_upgrade");
        Assert.Equal(1, First.Level);
        Assert.Contains(GameConfigData.mLevelDatas[game_ChapterState.game_ChapterOne][1].mName, ((MsgDialog)UIManager.getCurActiveDialog()!).m_showMessage, StringComparison.Ordinal);
        // A skill at its top level waits for nothing.
        var skill = First.getSkillIdxBySortIdx(0);
        First.setSkillLevel(skill, GameConfigData.mSkillConfig[skill].m_maxLv - 1);
        Refresh();
        Assert.Equal(Msg.getMsgByKey("key_levelMax"), screen.Object.Get<Text>("Canvas/Panel/sheet/btn_skill/Text").Content);
    }

    /// <summary>
    /// The list begins with the player's own generals, the best kinds on top. The button that turns the order around works only within a
    /// kind.
    /// </summary>
    [Fact]
    public void The_list_is_in_the_order_that_the_player_wants()
    {
        var turn = screen.Object.Find("Canvas/Panel/generals/tools/btn_turn")!;
        Assert.False(turn.Active);
        PlayerData.finishLevel(game_ChapterState.game_ChapterOne, 4);
        foreach (var (general, level) in (ReadOnlySpan<(int, int)>)[(103, 5), (104, 3), (301, 1)])
        {
            GeneralManager.Instance.addGeneral(general);
            GeneralManager.Instance.getGeneralById(general)!.Level = level;
        }
        Refresh();
        Assert.Equal([301, 103, 104], List.Shown.Where(static id => id is 301 or 103 or 104));
        game.Click(turn);
        Assert.Equal([301, 104, 103], List.Shown.Where(static id => id is 301 or 103 or 104));
        // The list can be limited to one kind of general, and besides to the player's own.
        var filters = screen.Object.Find("Canvas/Panel/generals/tools/filters")!;
        foreach (var filter in (ReadOnlySpan<int>)[0, 2, 3]) game.Click(filters.Child(filter));
        Assert.Equal([false, false, true, true], filters.Children.Select(static filter => filter.Get<Toggle>()!.IsOn));
        Assert.Equal([104, 103, Dentatus], List.Shown.OrderByDescending(static id => id));
        // The arrow key goes up by rows, in a list that is shorter than a row.
        GeneralManager.Instance.mGeneralDatas.Remove(104);
        Refresh();
        for (var i = 0; i < 2; i++) game.Press(Key.Up);
        Assert.Contains(List.Current, List.Shown);
    }

    /// <summary>A signature skill can be taught to one other general at a time. When he gives it up, others can learn it.</summary>
    [Fact]
    public void An_awakened_general_learns_from_others()
    {
        First.Level = PlayerData.mPromoteLevel + 1;
        foreach (var teacher in (ReadOnlySpan<int>)[301, 302])
        {
            GeneralManager.Instance.addGeneral(teacher);
            GeneralManager.Instance.getGeneralById(teacher)!.Level = GameConfigData.mGeneralDatas[teacher].getUnlockMantleLevel();
            GeneralManager.Instance.getGeneralById(teacher)!.setSkillLevel(GameConfigData.mGeneralDatas[teacher].m_mantleId, 2);
        }
        Refresh();
        game.Click(SlotOf(GameConfigData.mGeneralDatas[Dentatus].getSkillMax()));
        game.Run(0.5f);
        var lessons = (ui_SkillLearning)UIManager.getCurActiveDialog()!;
        var rows = lessons.Object.Find("Canvas/Panel/SV_skill_list/Viewport/Content")!.Children.Select(static row => row.Get<EmpSkillList>()!).ToArray();
        Assert.Equal(2, rows.Length);
        foreach (var row in rows)
        {
            // The pupil begins at the first level, although the teacher has reached the third.
            Assert.Equal(SkillWords.Of(GameConfigData.mSkillConfig[row.mantleSkillID], 0), row.Object.Get<Text>("Tex_skill_detail").Content);
            game.Click(row.Object.Find("Btn_learn")!);
            game.Run(0.5f);
            Assert.Equal(row.mantleSkillID, GeneralManager.Instance.getPromoteSkillById(Dentatus));
            Assert.Equal(rows.Select(other => other != row), rows.Select(static other => other.Object.Find("Btn_learn")!.Active));
        }
        // The list is scrolled to the general who has taught the skill.
        Assert.Equal(0, lessons.Object.Find("Canvas/Panel/SV_general_list")!.Get<ScrollView>()!.Relative.Y, 2);

        game.Press(Key.Escape);
        game.Run(0.5f);
        game.Click(SlotOf(GameConfigData.mGeneralDatas[Dentatus].getSkillMax()));
        Press("btn_giveup");
        SayYes();
        Assert.Equal(-1, GeneralManager.Instance.getPromoteSkillById(Dentatus));
    }

    SceneObject SlotOf(int place) => screen.Object.Find("Canvas/Panel/sheet")!.Get<GeneralSheet>()!.Skills.SlotAt(place);

    /// <summary>A skill that was bought is there at once, and a second press pays nothing. Enter never pays.</summary>
    [Fact]
    public void A_skill_for_the_own_general_is_paid_once()
    {
        const int woodsman = 305;
        var dialog = UIManager.LoadDialg(View_Id.ui_selectSkill, new uiParam().setValue("slot", 1))!;
        game.Run(0.5f);
        var skills = dialog.Object.Find("Canvas/Panel/Box/skills")!.Get<CandidateList>()!;
        while (skills.Current != woodsman) skills.Step(1);
        PlayerData.Money = 3000;
        skills.Step(1);
        skills.Step(-1);
        game.Press(Key.Enter);
        game.Run(0.1f);
        Assert.Equal(3000, PlayerData.Money);
        for (var i = 0; i < 2; i++)
        {
            game.Click(dialog.Object.Find("Canvas/Panel/Box/btn_use")!);
            game.Run(0.1f);
            Assert.Equal((1800, true), (PlayerData.Money, PlayerData.hasCustomSkill(woodsman)));
        }
    }

    /// <summary>The player's own general joins when the first chapter is won. Whatever skills the player gives him, he never has one twice.</summary>
    [Fact]
    public void The_player_chooses_what_his_own_general_can_do()
    {
        const int drillmaster = 301, shieldWall = 302;
        Assert.DoesNotContain(General.PlayersOwn, List.Shown);
        PlayerData.finishLevel(game_ChapterState.game_ChapterOne, Global.getMissionCountInChapter(game_ChapterState.game_ChapterOne));
        Assert.Equal([General.PlayersOwn], FirstArmy.Give().Select(static gift => gift.m_rewardId));
        Refresh();
        LookAt(General.PlayersOwn);
        Press("btn_giveup");
        var dialog = (ui_selectSkill)UIManager.getCurActiveDialog()!;
        var skills = dialog.Object.Find("Canvas/Panel/Box/skills")!.Get<CandidateList>()!;
        Assert.Equal(drillmaster, skills.Current);
        while (skills.Current != shieldWall) skills.Step(1);
        game.Click(dialog.Object.Find("Canvas/Panel/Box/btn_use")!);
        game.Press(Key.Escape);
        game.Run(0.5f);
        var own = GeneralManager.Instance.getGeneralById(General.PlayersOwn)!;
        while (own.getCurLevelSkillNumMax() < 2) own.RaiseLevel();
        Assert.Equal([shieldWall, drillmaster, -1], own.getSkillIndex().Take(3));
    }

    /// <summary>
    /// The player's own general cannot learn a skill that another general has taught him already: two of a kind would be worth less than
    /// one.
    /// </summary>
    [Fact]
    public void What_the_own_general_has_learnt_from_another_he_does_not_learn_again()
    {
        const int shieldWall = 302;
        GeneralManager.Instance.addGeneral(General.PlayersOwn);
        GeneralManager.Instance.addPromoteSkill(General.PlayersOwn, shieldWall);
        var dialog = UIManager.LoadDialg(View_Id.ui_selectSkill, new uiParam().setValue("slot", 1))!;
        game.Run(0.5f);
        var skills = dialog.Object.Find("Canvas/Panel/Box/skills")!.Get<CandidateList>()!;
        while (skills.Current != shieldWall) skills.Step(1);
        game.Click(dialog.Object.Find("Canvas/Panel/Box/btn_use")!);
        Assert.False(GeneralManager.Instance.getGeneralById(General.PlayersOwn)!.hasSkill(shieldWall));
    }

    [Fact]
    public void An_awakening_promises_the_level_that_can_be_reached()
    {
        var general = GeneralManager.Instance.getGeneralById(Dentatus)!;
        Fanfare.OfGeneral(general, static () => { });
        game.Run(0.5f);
        while (general.NextExp != -1) general.RaiseLevel();
        Assert.Contains(UIManager.getCurActiveDialog()!.Object.GetAllBelow<Text>(), text => text.Content.StartsWith($"{general.Level} ", StringComparison.Ordinal));
    }

    /// <summary>A mounted troop needs a general who is good with riders, even if another general is better at sea.</summary>
    [Fact]
    public void A_picker_begins_with_the_best_for_the_troop()
    {
        const int artemisia = 209, jugurtha = 112, horsemen = 2001;
        foreach (var general in (ReadOnlySpan<int>)[artemisia, jugurtha]) GeneralManager.Instance.addGeneral(general);
        LegionManager.Instance.GoIntoBattleTroop(0, LegionPositon.FirstViceGeneralPos, SpecialTroopManager.Instance.addSpecialTroop(horsemen).m_idx);
        var picker = UI_LegionGeneral.showDialog(View_Id.UI_LegionGeneral, new uiParam().setValue("LeigonId", 0).setValue("GeneralPos", LegionPositon.FirstViceGeneralPos).setValue("GeneralId", -1))!;
        game.Run(0.5f);
        Assert.Equal(jugurtha, picker.Object.Find("Canvas/Panel/Box/generals")!.Get<CandidateList>()!.Current);
    }
}
