namespace Game.Tests.Screens;

/// <summary>A saved battle waits on the map, and is deleted only if the player says so.</summary>
[Collection(Worlds.Name)]
public sealed class PendingBattleTests
{
    [Theory]
    [InlineData(0, "btn_restart", "btnok", false)]
    [InlineData(0, "btn_restart", "btncancle", true)]
    [InlineData(1, "btn_start", "btnok", false)]
    [InlineData(1, "btn_start", "btncancle", true)]
    public void Beginning_anew_asks_first(int level, string way, string answer, bool remains)
    {
        using var game = new Headless();
        GuideManager.beginsByItself = false;
        Battles.Open(game.World, "Level_101");
        game.UntilYourTurn();
        PlayerData.finishLevel(game_ChapterState.game_ChapterOne, 1);
        PlayerData.mIsAutoSkip = true;
        var board = game.World.Find<BoardLogic>()!;
        board.setNextPlayerTurn();
        game.RunUntil(() => board.RoundCount == 2);
        Battles.Leave();
        game.RunUntil(() => UIManager.GetCurrView() is bigMap);
        game.Run(3);
        // Closes the message about the general whom the first victory has brought.
        game.Press(Key.Enter);
        game.Run(0.5f);
        Assert.True(Global.HasMissionFile(0, game_ChapterState.game_ChapterOne));

        Click($"level{level}");
        Click(way);
        Click(answer);
        Assert.Equal(remains, Global.HasMissionFile(0, game_ChapterState.game_ChapterOne));
        Assert.Equal(remains || level == 0, game.World.Find<ui_missionDetail>() != null);
        if (game.World.Find<bigMap>() is { } map) Assert.Equal(remains, map.Object.Find("Canvas/bg/missionSelect/chapter1/level0/region")!.Active);

        void Click(string button)
        {
            game.Click(game.World.FindAll<Button>().First(shown => shown.Object.Name == button));
            game.Run(1.5f);
        }
    }

    /// <summary>
    /// A single question names everything that would be lost with a saved battle. With two questions, yes to the first and no to the
    /// second had lost the battle. The legions that a yes sets free march at once, unless the player has left a place empty.
    /// </summary>
    [Theory]
    [InlineData("btncancle", false, true, 0)]
    [InlineData("btnok", false, false, 3)]
    [InlineData("btnok", true, false, null)]
    public void Whoever_says_no_has_lost_nothing(string answer, bool leavesPlaceEmpty, bool remains, int? levelOfLegion)
    {
        using var game = new Headless();
        game.OpenMap(static () => PlayerData.finishLevel(Campaign.One, 3));
        if (leavesPlaceEmpty)
        {
            PreparationTests.AddSecondLegion();
            ChosenMarch.Remember(GameConfigData.mLevelDatas[Campaign.One][3], [-1]);
        }
        var saved = Global.MissionFile(0, Campaign.One);
        File.WriteAllText(saved, "a battle");
        PendingBattle.LookUp();
        LegionManager.Instance.AddUseLegion(0, Campaign.One, 0);
        game.Click("level3", 1.5f);
        game.Click("btn_start");
        var question = game.World.Find<MsgDialog>()!.m_showMessage;
        Assert.Contains(GameConfigData.mLevelDatas[Campaign.One][0].mName, question);
        Assert.Equal(leavesPlaceEmpty, question.Contains(Msg.getMsgByKey("key_marchAlone"), StringComparison.Ordinal));
        game.Click(answer, 0.1f);
        Assert.Equal((remains, levelOfLegion), (PlayerData.HasBattle(saved), LegionManager.Instance.GetAllUseLegion(0)?.m_levelId));
    }

    /// <summary>Another program has held a saved battle since the start. Its end could not be noted, so no other battle begins before it can be read.</summary>
    [Fact]
    public void A_battle_that_cannot_be_read_yet_is_not_given_up()
    {
        using var game = new Headless();
        game.OpenMap(static () => PlayerData.finishLevel(Campaign.One, 3));
        var saved = Global.MissionFile(0, Campaign.One);
        File.WriteAllText(saved, "a battle");
        using (new FileStream(saved, FileMode.Open, FileAccess.Read, FileShare.None))
        {
            PendingBattle.LookUp();
            game.Click("level3", 1.5f);
            game.Click("btn_start");
            Assert.Contains(game.World.FindAll<Text>(), static text => text.Content == Msg.getMsgByKey("key_battleHeld", "Level_101.assets"));
            Assert.Null(game.World.Find<MsgDialog>());
        }
        game.Click("btn_start");
        Assert.Contains(GameConfigData.mLevelDatas[Campaign.One][0].mName, game.World.Find<MsgDialog>()!.m_showMessage);
    }

    /// <summary>
    /// The player has no right to read a saved battle, so waiting would not help him. Its file is kept, and the turn before takes its place. If he may not read that either, the legion
    /// comes home, and the next click begins another battle.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_battle_that_may_never_be_read_makes_way(bool isLost)
    {
        using var game = new Headless();
        game.OpenMap(static () => PlayerData.finishLevel(Campaign.One, 3));
        var saved = Global.MissionFile(0, Campaign.One);
        File.WriteAllText(saved + SafeFile.PreviousEnding, "the turn before");
        if (!Battle.DamagedFiles.Forbid(saved) || isLost && !Battle.DamagedFiles.Forbid(saved + SafeFile.PreviousEnding)) return;
        PendingBattle.LookUp();
        LegionManager.Instance.AddUseLegion(0, Campaign.One, 0);
        game.Click("level3", 1.5f);
        game.Click("btn_start", 4);
        Assert.Equal(Msg.getMsgByKey(isLost ? "key_battleForbidden" : "key_saveForbidden", "Level_101.assets.broken"), game.World.Find<MsgDialog>()!.m_showMessage);
        Assert.Equal((true, isLost), (File.Exists(saved + ".broken"), File.Exists(saved + ".previous.broken")));
        Assert.Equal((!isLost, !isLost), (PendingBattle.Exists, LegionManager.Instance.JudgeLegionIsUsed(0)));

        game.Press(Key.Enter);
        game.Run(0.5f);
        game.Click("btn_start", 0.5f);
        if (isLost) Assert.Equal((3, true), (Battles.Chosen.Level, Battles.Chosen.Troops.Count > 0));
        else Assert.Contains(GameConfigData.mLevelDatas[Campaign.One][0].mName, game.World.Find<MsgDialog>()!.m_showMessage);
        Assert.Empty(game.World.Log.Errors);
    }

    /// <summary>
    /// The file of the level that the player wants to play, or that of the computer's plans, is damaged. He cannot fight there, so it must not cost him the
    /// battle that waits elsewhere.
    /// </summary>
    [Theory]
    [InlineData("Level_104.assets")]
    [InlineData(vorn.ai.AIManager.FileName)]
    public void No_battle_is_given_up_for_one_that_cannot_begin(string file)
    {
        var folder = Directory.CreateTempSubdirectory("vorn-damaged-").FullName;
        using (var game = new Headless(levels: Battle.ShippedLevelTests.WithDamaged(file, folder)))
        {
            game.OpenMap(static () => PlayerData.finishLevel(Campaign.One, 3));
            File.WriteAllText(Global.MissionFile(0, Campaign.One), "a battle");
            PendingBattle.LookUp();
            game.Click("level3", 1.5f);
            game.Click("btn_start");
            Assert.Null(game.World.Find<MsgDialog>());
            Assert.Contains(game.World.FindAll<Text>(), static text => text.Content == Msg.getMsgByKey("key_levelDamaged"));
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>The file with the computer's plans is damaged. No battle can be played without it, so none opens, and the player is told why.</summary>
    [Fact]
    public void Without_the_plans_of_the_computer_no_battle_opens()
    {
        var folder = Directory.CreateTempSubdirectory("vorn-damaged-").FullName;
        using (var game = new Headless(levels: Battle.ShippedLevelTests.WithDamaged(vorn.ai.AIManager.FileName, folder)))
        {
            GameLoader.initData();
            Battles.Enter(BattleStart.Of(Campaign.One, 0));
            game.Run(2);
            Assert.Equal(Msg.getMsgByKey("key_levelDamaged"), game.World.Find<Loading>()!.Object.Get<Text>("Canvas/goal").Content);
            game.Press(Key.Enter);
            game.RunUntil(static () => UIManager.GetCurrView() is bigMap);
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>After a choice the page fades out, and its other buttons do nothing any more.</summary>
    [Fact]
    public void After_Continue_nothing_else_can_be_pressed()
    {
        using var game = new Headless();
        game.OpenMap();
        var saved = Global.MissionFile(0, Campaign.One);
        File.WriteAllText(saved, "a battle");
        game.Click("level0", 1.5f);
        game.Click("btn_continue", 0.05f);
        game.Click("btn_restart", 0.05f);
        Assert.Null(game.World.Find<MsgDialog>());
        Assert.True(File.Exists(saved));
    }

    /// <summary>
    /// A saved battle cannot be read any more. The player is told in one sentence, and can prepare the battle again with all troops that
    /// were in it.
    /// </summary>
    [Fact]
    public void A_battle_that_cannot_be_read_any_more_frees_its_legions()
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish(Level: "Level_307", Player: "chapter3"));
        game.RunUntil(() => game.World.Find<ui_deployTroop>() != null);
        game.Press(Key.Enter);
        game.Press(Key.Enter);
        var board = game.World.Find<BoardLogic>()!;
        game.UntilYourTurn();
        PlayerData.mIsAutoSkip = true;
        board.setNextPlayerTurn();
        game.RunUntil(() => board.RoundCount == 2);
        var (file, legion) = (board.Start.SaveFile, Assert.Single(LegionManager.Instance.GetAllUseLegion()).m_idx);
        Battles.Leave(Battles.WayToPreparation());
        game.RunUntil(() => game.World.Find<ui_missionDetail>() != null);
        game.Run(1);
        foreach (var copy in new[] { file, file + SafeFile.PreviousEnding }) File.WriteAllText(copy, "nothing");

        game.Click("btn_continue");
        game.RunUntil(() => game.World.Find<Loading>() is { } opening && opening.Object.GetAllBelow<Text>().Any(static text => text.Content == Msg.getMsgByKey("key_battleLost")));
        game.Press(Key.Enter);
        game.RunUntil(() => game.World.Find<ui_missionDetail>() != null);
        game.Run(1.5f);
        Assert.Equal(0, game.World.Find<ui_missionDetail>()!.getTroopPosIdInSlot(legion));
        game.Click("btn_start", 0.5f);
        if (game.World.Find<MsgDialog>() != null) game.Click("btncancle_long");
        Assert.Equal((false, true), (Battles.Chosen.GoesOn, Battles.Chosen.Troops.Count > 0));
        Assert.Empty(game.World.Log.Errors);
    }
}
