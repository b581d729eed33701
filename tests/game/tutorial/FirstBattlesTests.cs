using System.Numerics;

namespace Game.Tests.Tutorial;

[Collection(Worlds.Name)]
public sealed class FirstBattlesTests
{
    /// <summary>
    /// Every step of a lesson can be done by pressing what it points at. A player who ends his turns in between still comes to all steps.
    /// </summary>
    [Theory]
    [InlineData(0, 2, 5), InlineData(1, 3, 6), InlineData(2, 3, 4)]
    [InlineData(1, 3, 3, true)] // the first lesson has already shown how a unit gets a general
    public void Each_teaches_what_is_new_in_it(int level, int rounds, int texts, bool hadLesson = false)
    {
        using var game = new Headless();
        PlayerData.mCompleteTeachLevel = hadLesson;
        var board = Begin(game, level);
        var pupil = new Pupil(game);
        for (var round = 1; ; round = board.RoundCount)
        {
            while (TeachManager.isActive()) Assert.True(pupil.Follow(), string.Join("\n", [.. pupil.Told, game.World.Describe()]));
            // The list of what is taught holds nothing that no lesson will lead to.
            Assert.All(TeachManager.Taught, static deed => Assert.True(deed.IsDone, deed.Words));
            if (round == rounds) break;
            EndTurn(game, board);
        }
        Assert.Equal(texts, pupil.Told.Count);
        Assert.DoesNotContain(game.World.Log.Lines, static line => line.Kind > LogKind.Info);
    }

    /// <summary>A player does what the lessons about generals and about the orders of legions lead him to.</summary>
    [Theory]
    [InlineData(1, "gui_2_8 gui_2_9")]
    [InlineData(2, "gui_2_6")]
    public void The_statistics_tell_who_follows_a_lesson(int level, string marks)
    {
        using var game = new Headless();
        var board = Begin(game, level);
        game.World.New("counter").Add<TalkingDataUtils>();
        var (pupil, screen) = (new Pupil(game), game.World.Find<GameUI>()!);
        while (TeachManager.isActive()) Assert.True(pupil.Follow());
        if (level == 2)
        {
            EndTurn(game, board);
            while (TeachManager.isActive()) Assert.True(pupil.Follow());
            game.Click(screen.OpenPanel!.GetAllBelow<Button>().Last(static button => button.Object.Name == "btn_use"));
        }
        var told = ((EventLog)game.World.Host.Events).Events.Select(static told => told.Name).Where(static name => name.StartsWith("gui_2_", StringComparison.Ordinal));
        Assert.Equal(marks, string.Join(' ', told));
    }

    /// <summary>The picture has come away from the town that the lesson points at. The lesson darkens the rest of the screen, so it must bring the town back.</summary>
    [Fact]
    public void What_a_lesson_points_at_is_in_the_picture()
    {
        using var game = new Headless();
        var (board, pupil, camera) = (Begin(game, 0), new Pupil(game), MianCamera.Main!);
        var town = board.getTileDataByIdx(5003)!;
        while (TeachManager.isActive()) Assert.True(pupil.Follow());
        EndTurn(game, board);
        for (var i = 0; i < 2; i++)
        {
            camera.setCameraPos(board.mDicBoard.Values.MaxBy(tile => board.getDistanceByTile(tile.mTile, town.mTile))!.Place.Position);
            Assert.False(board.View.IsWhole(town.Place.Position));
            game.Run(0.1f);
            game.RunUntil(() => !camera.IsFlying && game.World.Find<GuidView>() is { TakesClicks: true });
            Assert.True(board.View.IsWhole(town.Place.Position));
        }
    }

    /// <summary>
    /// A quick player orders his first unit just before the lesson speaks, or goes on while it speaks. His clicks leave the words alone, and choose his unit after
    /// them.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Quick_orders_are_not_lost_on_a_lesson(bool isBefore)
    {
        using var game = new Headless();
        var board = Begin(game, 2);
        var unit = PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).First(static unit => unit.ConfigData.mName == "Hastati");
        if (isBefore) ClickOnUnit();
        game.RunUntil(static () => World.Current.Find<GuidView>() is { TakesClicks: true });
        var words = game.World.Find<GuidView>()!.Words;
        if (!isBefore) ClickOnUnit();
        game.Run(0.3f);
        Assert.Equal(words, game.World.Find<GuidView>()?.Words);
        while (TeachManager.isActive())
        {
            game.Press(Key.Enter);
            game.Run(0.5f);
        }
        Assert.Equal(unit, board.CurSelectedTile?.Chosen);

        void ClickOnUnit()
        {
            var at = game.World.MainCamera!.ToScreen(unit.Place.Position);
            game.Click(new Vector2(at.X, at.Y));
        }
    }

    /// <summary>Escape asks before it ends the lesson. Afterwards the player fights without it, also when he continues the battle later.</summary>
    [Fact]
    public void Who_ends_the_lesson_fights_on_without_it()
    {
        using var game = new Headless();
        var board = Begin(game, 0);
        game.RunUntil(static () => World.Current.Find<GuidView>() != null);
        game.Press(Key.Escape);
        game.Run(0.6f);
        Assert.True(TeachManager.isActive() && UIManager.getCurActiveDialog() is MsgDialog);
        game.Press(Key.Enter);
        game.Run(0.3f);
        Assert.True(!TeachManager.isActive() && game.World.Find<GuidView>() == null);

        TakeUpInRound2(game, board);
        Assert.False(TeachManager.isActive());
    }

    /// <summary>When a battle is continued from its save, the lesson does not repeat its earlier steps. The next steps still come.</summary>
    [Fact]
    public void A_battle_that_is_taken_up_teaches_what_is_left()
    {
        using var game = new Headless();
        var board = Begin(game, 0);
        var pupil = new Pupil(game);
        while (TeachManager.isActive()) Assert.True(pupil.Follow());
        var before = pupil.Told.Count;
        TakeUpInRound2(game, board);
        while (TeachManager.isActive()) Assert.True(pupil.Follow());
        Assert.Equal((2, 3), (before, pupil.Told.Count - before));
    }

    /// <summary>The lesson leaves out what the player has already done by himself, also after the battle was continued from a save.</summary>
    [Fact]
    public void Who_has_recruited_hears_nothing_of_it()
    {
        using var game = new Headless();
        var board = Begin(game, 0);
        var pupil = new Pupil(game);
        while (TeachManager.isActive()) Assert.True(pupil.Follow());
        board.setCurSelectTile(board.getTileDataByIdx(5003)!, false);
        var screen = game.World.Find<GameUI>()!;
        game.Click(screen.getCmdObj(GameCmd.CMD_TAG_PRODUCT)!.Find("Button")!);
        game.Run(0.6f);
        game.Click(screen.OpenedByCommand.Thing!);
        TakeUpInRound2(game, board);
        game.Run(3);
        Assert.False(TeachManager.isActive());
    }

    /// <summary>The lesson about the order of a legion is left out for whoever has looked at the order himself.</summary>
    [Fact]
    public void Who_has_read_the_order_of_his_legion_hears_nothing_of_it()
    {
        using var game = new Headless();
        var board = Begin(game, 2);
        var pupil = new Pupil(game);
        while (TeachManager.isActive()) Assert.True(pupil.Follow());
        game.Click(game.World.Find<GameUI>()!.getLegionSkillBtnObj());
        game.Run(0.5f);
        Assert.NotNull(game.World.Find<GameUI>()!.OpenPanel);
        EndTurn(game, board);
        game.Run(2);
        Assert.False(TeachManager.isActive());
    }

    /// <summary>
    /// The question whether to end the lesson lies over the window that the lesson has opened. "No" leads back to that window and to the
    /// same text.
    /// </summary>
    [Fact]
    public void Who_does_not_end_the_lesson_goes_on_with_the_same_step()
    {
        using var game = new Headless();
        Begin(game, 1);
        var pupil = new Pupil(game);
        while (UIManager.getCurActiveDialog() is not ui_generalSelect) Assert.True(pupil.Follow());
        game.RunUntil(static () => World.Current.Find<GuidView>() is { TakesClicks: true });
        var words = game.World.Find<GuidView>()!.Words;
        game.Press(Key.Escape);
        game.Run(0.6f);
        Assert.IsType<MsgDialog>(UIManager.getCurActiveDialog());
        game.Press(Key.Escape);
        game.Run(2);
        Assert.True(UIManager.getCurActiveDialog() is ui_generalSelect && game.World.Find<GuidView>()?.Words == words);
    }

    /// <summary>
    /// A step that only shows the ground ends by itself, and a step about recruiting when the player closes the list without a recruit. The step behind it is not
    /// skipped.
    /// </summary>
    [Theory, InlineData(teach_step.teach_show_terrain), InlineData(teach_step.teach_selectCMD)]
    public void A_step_that_ends_by_itself_skips_no_other(teach_step kind)
    {
        using var game = new Headless();
        var (board, pupil) = (Begin(game, 0), new Pupil(game));
        TeachManager.ReadAgain([new()
        {
            m_TriggerType = gameTeachTrigger_type.gameTeachTrigger_type_roundNum,
            mTeachDatas =
            [
                new() { mStep = teach_step.teach_selectTile, mIntVa = 5003, mTips = "tutorial.choose" },
                new() { mStep = kind, mStrVal = GameCmd.CMD_TAG_PRODUCT },
                new() { mTips = "tutorial.again" },
                new() { mTips = "tutorial.won" },
            ],
        }]);
        Assert.True(pupil.Follow());
        if (kind == teach_step.teach_selectCMD)
        {
            Assert.True(pupil.Follow());
            game.Run(1);
            game.Click(board.mGameUI!.OpenPanel!.FindBelow("btn_close")!);
        }
        game.RunUntil(static () => World.Current.Find<GuidView>() is { Words.Length: > 0 });
        Assert.Equal(Msg.getMsgByKey("tutorial.again"), game.World.Find<GuidView>()!.Words);
    }

    /// <summary>A town cannot recruit while a unit stands in it. So the lesson explains the town when it is free.</summary>
    [Fact]
    public void The_lesson_of_a_town_waits_until_nobody_stands_in_it()
    {
        using var game = new Headless();
        var board = Begin(game, 0);
        var (pupil, town) = (new Pupil(game), board.getTileDataByIdx(5003)!);
        while (TeachManager.isActive()) Assert.True(pupil.Follow());
        var guest = PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).First(static unit => !unit.isBuildPiece()).mBoardTileLogic!;
        guest.MoveTopTo(town);
        EndTurn(game, board);
        game.Run(2);
        Assert.False(TeachManager.isActive());
        town.MoveTopTo(guest);
        EndTurn(game, board);
        while (TeachManager.isActive()) Assert.True(pupil.Follow());
        Assert.Equal(5, pupil.Told.Count);
    }

    /// <summary>Ends the player's turn, waits for the turns of the others, and closes the report about them.</summary>
    static void EndTurn(Headless game, BoardLogic board)
    {
        var round = board.RoundCount;
        // A lesson may have opened a panel, which the player reads and closes.
        if (game.World.Find<GameUI>() is { OpenPanel: not null }) game.Press(Key.Escape);
        board.setNextPlayerTurn();
        game.RunUntil(() => board.RoundCount > round);
        game.UntilYourTurn();
        game.Run(0.5f);
        while (game.World.Find<GameUI>() is { OpenPanel: not null } || UIManager.getCurActiveDialog() is CinemaView || GameEventManager.isEventActive()) game.Press(Key.Enter);
    }

    static void TakeUpInRound2(Headless game, BoardLogic board)
    {
        board.setNextPlayerTurn();
        game.RunUntil(() => board.RoundCount == 2);
        game.Run(0.5f);
        Battles.Open(game.World, board.Start with { GoesOn = true });
        game.UntilYourTurn();
        game.Run(0.5f);
    }

    static BoardLogic Begin(Headless game, int level)
    {
        GameLoader.initData();
        (PlayerData.m_curOpenLevelIdx[0], PlayerData.mIsAutoSkip) = (level, true);
        FirstArmy.Give();
        var legions = LegionManager.Instance.GetCanUseLegion().Take(level == 2 ? 1 : 0).ToArray();
        foreach (var legion in legions) LegionManager.Instance.AddUseLegion(legion.mId, game_ChapterState.game_ChapterOne, level);
        Battles.Open(game.World, BattleStart.Of(game_ChapterState.game_ChapterOne, level).With(legions));
        for (var i = 0; i < 200 && game.World.Find<BoardLogic>() is not { mCurrentState: gameState.gameState_runing }; i++)
        {
            game.Run(0.1f);
            if (game.World.Find<ui_deployTroop>() is not { } deployment) continue;
            game.Run(1);
            if (!deployment.Alive()) continue;
            game.Click(deployment.Object.FindBelow("autoBtn")!);
            game.Run(0.3f);
            game.Click(deployment.Object.FindBelow("confirmBtn")!);
        }
        game.UntilYourTurn();
        return game.World.Find<BoardLogic>()!;
    }
}
