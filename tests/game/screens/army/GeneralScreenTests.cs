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

    /// <summary>Only what he has not learned in battle is paid, and whoever has too little keeps it.</summary>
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
        PlayerData.Medal = price;
        Press("btn_upgrade");
        Assert.Equal((true, 0), (GeneralManager.Instance.hasGeneral(Cincinnatus), PlayerData.Medal));
        Assert.IsType<UI_RewardMsg>(UIManager.getCurActiveDialog());

        using var generals = new MemoryStream();
        GeneralManager.Instance.writeWithBinary(new(generals));
        Assert.True(File.ReadAllBytes(Global.mWritePath + "gamedata.assets").AsSpan().IndexOf(generals.ToArray()) >= 0);
    }

    /// <summary>At a certain level only an awakening leads on. The first is free.</summary>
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
    }

    /// <summary>Own generals first, the best kinds on top; turned around only within a kind.</summary>
    [Fact]
    public void The_list_is_in_the_order_that_the_player_wants()
    {
        foreach (var (general, level) in (ReadOnlySpan<(int, int)>)[(103, 5), (104, 3), (301, 1)])
        {
            GeneralManager.Instance.addGeneral(general);
            GeneralManager.Instance.getGeneralById(general)!.Level = level;
        }
        Refresh();
        Assert.Equal([301, 103, 104], List.Shown.Where(static id => id is 301 or 103 or 104));
        game.Click(screen.Object.Find("Canvas/Panel/generals/tools/btn_turn")!);
        Assert.Equal([301, 104, 103], List.Shown.Where(static id => id is 301 or 103 or 104));
        game.Click(screen.Object.Find("Canvas/Panel/generals/tools/filters")!.Child(3));
        Assert.All(List.Shown, static id => Assert.True(GeneralManager.Instance.hasGeneral(id)));
    }
}
