namespace Game.Tests.Screens;

[Collection(Worlds.Name)]
public sealed class PauseTests
{
    /// <summary>The pause in a battle is the page of settings. What is changed there is seen on the board at once.</summary>
    [Fact]
    public void Settings_change_the_battle_below()
    {
        using var battle = new OpenBattle();
        battle.Click("Panel/UI_TopPart/right/btn_stop");
        var pause = UIManager.getCurActiveDialog()!.Object.Find("Canvas/Panel/bg")!;
        Assert.False(pause.Find("btn_switchLanguage")!.Active);
        battle.Game.Click(pause.Find("btn_grid")!);
        Assert.True(PlayerData.m_showGrid);
        battle.Press(Key.Enter);
        Assert.False(battle.IsPaused);
    }

    [Fact]
    public void Leaving_asks_first()
    {
        using var battle = new OpenBattle();
        battle.Press(Key.Escape);
        battle.Game.Click(UIManager.getCurActiveDialog()!.Object.Find("Canvas/Panel/bg/btn_exit")!);
        battle.Game.Run(0.3f);
        // Tab turns to the other answer and back, and chooses no unit.
        var question = Assert.IsType<MsgDialog>(UIManager.getCurActiveDialog());
        var isYes = question.getOkBtn().IsGolden();
        battle.Press(Key.Tab);
        Assert.Equal((!isYes, question), (question.getOkBtn().IsGolden(), UIManager.getCurActiveDialog()));
        battle.Press(Key.Tab);
        Assert.Equal(isYes, question.getOkBtn().IsGolden());
        battle.Press(Key.Escape);
        battle.Game.Run(0.3f);
        Assert.True(battle.IsPaused);
    }

    /// <summary>The way out of the endless war leads to its page, from where the player can go on or begin anew.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_leaves_the_endless_war_comes_back_to_its_page(bool isEndless)
    {
        using var game = new Headless();
        GameLoader.initData();
        PreparedPlayer.Become("full");
        Battles.Open(game.World, isEndless ? EndlessWar.Present : BattleStart.On("Level_101"));
        game.UntilYourTurn();
        game.Run(0.6f);
        game.Press(Key.Escape);
        game.Run(0.5f);
        game.Click("btn_exit", 0.5f);
        game.Click("btnok", 0);
        game.RunUntil(static () => UIManager.GetCurrView() is bigMap);
        game.Run(1);
        Assert.Equal(isEndless, game.World.Find<EndlessPage>() != null);
    }

    /// <summary>
    /// Closing the window loses as much as leaving the battle, so it asks the same question. Closing the window a second time means yes.
    /// </summary>
    [Fact]
    public void Closing_the_window_asks_first()
    {
        using var battle = new OpenBattle();
        foreach (var isMeant in new[] { false, true })
        {
            battle.Game.World.Close();
            battle.Game.Run(1);
            Assert.Equal(Msg.getMsgByKey("key_leaveLosesBattle"), Assert.IsType<MsgDialog>(UIManager.getCurActiveDialog()).m_showMessage);
            Assert.False(battle.Game.World.Quitting);
            // The golden answer, which Enter chooses, is to stay.
            if (isMeant) battle.Game.World.Close();
            else battle.Press(Key.Enter);
            battle.Game.Run(0.5f);
            Assert.Equal(isMeant, battle.Game.World.Quitting);
        }
    }

    /// <summary>Nothing goes on behind the question: neither the turn of the others, nor the story at the beginning of the next round.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void The_others_wait_for_the_answer(bool isInStory)
    {
        using var battle = new OpenBattle();
        battle.Board.setNextPlayerTurn();
        if (isInStory) battle.Game.RunUntil(() => battle.Board.IsOpening && GameEventManager.isEventActive());
        battle.Game.Run(0.2f);
        var round = battle.Board.RoundCount;
        battle.Game.World.Close();
        battle.Game.Run(30);
        Assert.IsType<MsgDialog>(UIManager.getCurActiveDialog());
        Assert.Equal((round, !isInStory, isInStory), (battle.Board.RoundCount, battle.Board.IsComputersTurn, battle.Board.IsOpening));
        battle.Press(Key.Enter);
        battle.Game.UntilYourTurn();
        Assert.Equal(2, battle.Board.RoundCount);
    }

    [Fact]
    public void The_others_take_as_long_as_the_player_likes()
    {
        double[] seconds = [.. Enum.GetValues<OthersTurns>().Select(static speed =>
        {
            using var battle = new OpenBattle();
            PlayerData.m_othersTurns = speed;
            battle.Board.setNextPlayerTurn();
            var start = battle.Game.World.Clock.RealTime;
            battle.Game.RunUntil(() => !battle.Board.IsComputersTurn);
            return battle.Game.World.Clock.RealTime - start;
        })];
        Assert.True(seconds[1] < seconds[0] * 0.6 && seconds[2] < seconds[1], string.Join(' ', seconds));
    }

    /// <summary>The button ">>" beside "End turn" skips the turns of others. Pressed again, it returns to the speed that the player has chosen in the settings.</summary>
    [Fact]
    public void Whoever_stops_skipping_has_his_old_speed()
    {
        using var battle = new OpenBattle();
        PlayerData.m_othersTurns = OthersTurns.Fast;
        foreach (var speed in (OthersTurns[])[OthersTurns.Skip, OthersTurns.Fast])
        {
            battle.Click("Panel/turn/btn_skipOthers");
            Assert.Equal(speed, PlayerData.m_othersTurns);
        }
    }

    /// <summary>
    /// The turn ends by itself only if the player has set it so, and only after his last unit has acted and his last coin is spent. A
    /// moment is left in which he can take that back.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_turn_ends_by_itself(bool wanted)
    {
        using var battle = new OpenBattle();
        PlayerData.m_turnEndsAlone = wanted;
        battle.Game.Run(3);
        Assert.False(battle.Board.IsComputersTurn);
        while (battle.Board.getPlayerUnControlPiece(0) is { } unit)
        {
            unit.IsMoved = unit.IsAttacked = true;
            battle.Board.removeFromUnUsedPieces(unit);
        }
        battle.Game.Run(3);
        Assert.False(battle.Board.IsComputersTurn);
        foreach (var material in Enum.GetValues<materials>()) battle.Board.addMaterial(material, -battle.Board.getMaterialNum(material));
        battle.Game.Run(2);
        Assert.Equal(wanted, battle.Board.IsComputersTurn);
    }
}
