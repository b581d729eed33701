using System.Numerics;

namespace Game.Tests.Screens;

[Collection(Worlds.Name)]
public sealed class BattleScreenTests
{
    /// <summary>
    /// The player chooses a forced march, does not make it, and goes on to another unit. The first unit must forget the choice: later it
    /// would march farther than he means, and could not strike.
    /// </summary>
    [Fact]
    public void A_forced_march_that_was_not_begun_is_forgotten_with_the_next_unit()
    {
        const int extraMove = 2;
        using var battle = new OpenBattle();
        battle.Press(Key.Tab);
        var unit = battle.Board.CurSelectedTile!.Chosen!;
        battle.Screen.UseSkill(unit, GameConfigData.mSkillConfig.Values.First(static skill => skill.mActionType == extraMove), 0);
        Assert.True(unit.IsOnForcedMarch);
        battle.Press(Key.Tab);
        Assert.False(unit.IsOnForcedMarch);
    }

    [Fact]
    public void A_beginner_is_shown_that_everybody_has_acted()
    {
        using var battle = new OpenBattle();
        var arrow = battle.Screen.getChangeTurnObj().Find("teachArrow")!;
        for (var left = battle.Board.Idle.Count; left > 0; left = battle.Board.Idle.Count)
        {
            Assert.False(arrow.Active);
            battle.Press(Key.Tab);
            battle.Board.setCurSelectedTileStandby();
        }
        Assert.True(arrow.Active);
        battle.Board.setNextPlayerTurn();
        Assert.False(arrow.Active);
    }

    [Fact]
    public void Escape_leads_back_step_by_step()
    {
        using var battle = new OpenBattle();
        battle.Press(Key.Tab);
        battle.Click("Panel/UI_UnderPart/INFO/Button");
        Assert.True(battle.IsOpen("infoturnpanel"));

        battle.Press(Key.Escape);
        Assert.True(!battle.IsOpen("infoturnpanel") && battle.Board.CurSelectedTile != null);
        battle.Press(Key.Escape);
        Assert.True(!battle.IsPaused && battle.Board.CurSelectedTile == null);
        battle.Press(Key.Escape);
        Assert.True(battle.IsPaused);
        battle.Press(Key.Escape);
        Assert.False(battle.IsPaused);
    }

    [Fact]
    public void The_right_button_leads_back_to_the_board_and_no_further()
    {
        using var battle = new OpenBattle();
        battle.Press(Key.Tab);
        battle.Press(Key.RightButton);
        Assert.Null(battle.Board.CurSelectedTile);
        battle.Press(Key.RightButton);
        Assert.False(battle.IsPaused);
    }

    /// <summary>Escape closes only the question, then the objectives, then it ends the selection. It never ends the turn.</summary>
    [Fact]
    public void Escape_keeps_the_turn()
    {
        using var battle = new OpenBattle();
        battle.Press(Key.Tab);
        battle.Click("Panel/UI_LiftTop/btn_mission");
        // The second click of a double click does not close them again.
        battle.Game.Click(battle.Screen.Object.Find("Canvas/Panel/UI_LiftTop/btn_mission")!, isHasty: true);
        battle.Press(Key.Enter);
        Assert.NotNull(UIManager.getCurActiveDialog());

        battle.Game.Press(Key.Escape);
        battle.Press(Key.Escape);
        Assert.Null(UIManager.getCurActiveDialog());
        Assert.True(!battle.Board.IsComputersTurn && !battle.IsPaused && battle.Board.CurSelectedTile != null);

        var objectives = battle.Screen.Object.Find("Canvas/Panel/UI_LiftTop/UI_leftPart")!;
        Assert.True(objectives.Box!.Height > 0);
        battle.Press(Key.Escape);
        battle.Game.Run(0.3f);
        Assert.True(objectives.Box.Height == 0 && battle.Board.CurSelectedTile != null);
    }

    /// <summary>
    /// The player ends his turn while his unit still moves. The turn ends when the unit has arrived, so that none of his units moves in the
    /// turns of the others.
    /// </summary>
    [Fact]
    public void Who_ends_his_turn_in_the_middle_of_a_move_ends_it_after_the_move()
    {
        using var battle = new OpenBattle();
        while (battle.Board.getPlayerUnControlPiece(0) is { } idle && battle.Board.Idle.Count > 1) battle.Board.removeFromUnUsedPieces(idle);
        var unit = battle.Board.getPlayerUnControlPiece(0)!;
        battle.Press(Key.Tab);
        var goal = unit.moveAblePath.MaxBy(tile => battle.Board.getDistanceByTile(tile.mTile, unit.mBoardTileLogic!.mTile))!;
        unit.findAndShowAlonePath(goal);
        unit.moveToTarget();
        battle.Game.Frame();
        battle.Game.Click(battle.Screen.Object.Find("Canvas/Panel/turn/btn_next")!);
        Assert.Equal((pieces_state.move, false), (unit.State, battle.Board.IsComputersTurn));
        battle.Game.RunUntil(() => unit.State != pieces_state.move);
        battle.Game.Run(0.2f);
        Assert.True(battle.Board.IsComputersTurn || UIManager.getCurActiveDialog() != null);
    }

    /// <summary>The chronicler begins to speak after a blow, when the player is about to press a key. It must not skip words that he has not read yet.</summary>
    [Theory, InlineData(Key.Escape), InlineData(Key.Space)]
    public void A_talk_is_not_gone_with_what_was_meant_for_the_board(Key key)
    {
        const int oneLine = 70301;
        using var battle = new OpenBattle();
        var view = CinemaView.showDialog(oneLine)!;
        battle.Game.Run(0.3f);
        battle.Game.Press(key);
        Assert.True(view.Alive());
        battle.Game.Run(0.3f);
        battle.Press(key);
        Assert.False(view.Alive());
        Assert.Null(battle.Board.CurSelectedTile);
    }

    /// <summary>The screen opens a moment before the battle begins. A key that is pressed so early does not end the player's first turn.</summary>
    [Fact]
    public void No_turn_ends_before_the_battle_begins()
    {
        using var game = new Headless();
        Battles.Open(game.World, "Level_101");
        game.RunUntil(() => game.World.Find<GameUI>() != null);
        var board = game.World.Find<BoardLogic>()!;
        game.Frame();
        game.Press(Key.Enter);
        Assert.True(board.mCurrentState != gameState.gameState_runing && !board.IsComputersTurn);
        game.RunUntil(() => board.mCurrentState == gameState.gameState_runing);
        game.Run(0.3f);
        Assert.Equal((1, false, true), (board.RoundCount, board.IsComputersTurn, UIManager.getCurActiveDialog() == null));
    }

    /// <summary>
    /// Every tile can be moved to where no control covers it. That includes the corners of the map, and all controls that appear with a
    /// chosen unit.
    /// </summary>
    [Fact]
    public void Every_tile_can_be_brought_out_from_under_the_controls()
    {
        using var battle = new OpenBattle();
        battle.Press(Key.Tab);
        foreach (var tile in battle.Board.mDicBoard.Values)
        {
            MianCamera.Main!.setCameraPos(tile.Place.Position);
            battle.Game.Point(battle.OnScreen(tile));
            Assert.False(battle.Game.World.Input.PointerOverControl(), $"tile {tile.mTile.mIdx} lies below a control");
        }
    }

    /// <summary>
    /// A unit that has marched and then stood still for two rounds counts as a guard, until it could strike an enemy. A unit that never
    /// marched may have been forgotten.
    /// </summary>
    [Fact]
    public void The_end_of_a_turn_does_not_ask_about_guards()
    {
        using var battle = new OpenBattle();
        var (guard, idle) = (battle.Board.mDicBoard[5008].getTopPieces()!, new IdleUnits(battle.Board));
        for (var round = 0; round < 4; round++) Assert.Equal(1, Begin());
        guard.mBoardTileLogic!.MoveTopTo(Free());
        Assert.Equal([1, 1, 0, 0], [Begin(), Begin(), Begin(), Begin()]);
        battle.Board.BuildPieces(1021, 2, 2, Free(), -1)!.show();
        Assert.Equal(1, Begin());

        int Begin()
        {
            idle.Begin([guard]);
            return idle.Forgotten;
        }

        BoardTileLogic Free() => guard.mBoardTileLogic!.Around.First(tile => tile is { PiecesCount: 0 } && tile.targetStandAble(guard))!;
    }

    [Fact]
    public void The_others_moves_can_be_skipped()
    {
        using var battle = new OpenBattle();
        battle.Press(Key.Enter);
        var question = Assert.IsType<MsgDialog>(UIManager.getCurActiveDialog());
        Assert.Equal(Msg.getMsgByKey("key_exitTurnTips", battle.Board.Idle.Count), question.m_showMessage);
        battle.Press(Key.Right);
        battle.Press(Key.Enter);
        Assert.True(battle.Board.IsComputersTurn);
        battle.Press(Key.Escape);
        Assert.False(battle.IsPaused);

        var begun = battle.Game.World.Clock.Time;
        battle.Click("btnskip");
        battle.Game.RunUntil(() => battle.Board.RoundCount == 2);
        Assert.InRange(battle.Game.World.Clock.Time - begun, 0, 3);
    }

    /// <summary>The player sends somebody off as soon as his turn begins. He is warned of the cold as soon as nobody walks any more.</summary>
    [Fact]
    public void The_warning_of_the_cold_waits_until_the_board_is_at_rest()
    {
        const int cold = 35;
        using var battle = new OpenBattle();
        var unit = battle.Mine[0];
        unit.hangBuff(cold, 4);
        unit.excuteDamage(unit.getCurHp() - 1, null, false);
        battle.Screen.showTurnPanel([0, 0, 0, 0], 0, 0, []);
        battle.Board.setTouchFuntion(false);
        battle.Game.Run(1);
        Assert.False(IsWarned());
        battle.Board.setTouchFuntion(true);
        battle.Game.Run(0.2f);
        Assert.True(IsWarned());

        bool IsWarned() =>
            battle.Game.World.FindAll<Text>().Any(text => text.Object.ActiveInScene && text.Content.Contains(Msg.getMsgByKey("key_mayFallNext", unit.ShownName), StringComparison.Ordinal));
    }

    [Fact]
    public void Whoever_has_nobody_left_sees_where_he_can_recruit()
    {
        using var battle = new OpenBattle();
        var town = PieceManager.mInstance!.getPiecesByPlayerId(battle.Board.getUserPlayerId()).Find(battle.Board.CanRecruitNow)!.Place.Position;
        foreach (var unit in battle.Mine) unit.piecesDie(null);
        MianCamera.Main!.setCameraPos(battle.Enemy.Place.Position);
        Assert.False(battle.Board.View.IsWhole(town));
        battle.Screen.showTurnPanel([0, 0, 0, 0], 0, 0, []);
        battle.Game.Run(3);
        Assert.True(battle.Board.View.IsWhole(town));
    }

    /// <summary>
    /// The player still clicks on "Skip" or on the board, or taps Enter, when his new turn begins. He has to pause before anything can end it, and chooses nobody but the
    /// unit that he has clicked on beside the words of the new round.
    /// </summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("btnskip", false)]
    [InlineData("Panel/turn/btn_next", false)]
    [InlineData("Panel/turn/btn_next", true)]
    public void Hands_that_hurry_the_others_do_not_end_the_new_turn(string place, bool byKey)
    {
        using var battle = new OpenBattle();
        var (screen, board) = (battle.Screen, battle.Board);
        var button = screen.Object.Find("Canvas/" + (place.Length == 0 ? "btnskip" : place))!;
        var at = place.Length == 0 ? battle.OnScreen(battle.Mine[0].mBoardTileLogic!) : battle.Game.World.ToScreen(button, new(button.Box!.Corner + button.Box.Size / 2, 0));
        while (board.getPlayerUnControlPiece(0) is { } idle) board.removeFromUnUsedPieces(idle);
        PlayerData.mIsAutoSkip = true;
        board.setNextPlayerTurn();
        battle.Game.RunUntil(() =>
        {
            // Whoever hammers without any pause stays before a speech.
            if (UIManager.getCurActiveDialog() is CinemaView) battle.Game.Run(0.6f);
            Press();
            return board.RoundCount == 2 && screen.IsPlayersTurn;
        });
        while (board.getPlayerUnControlPiece(0) is { } idle) board.removeFromUnUsedPieces(idle);
        for (var press = 0; press < 10; press++)
        {
            battle.Game.Run(0.2f);
            Press();
        }
        Assert.Equal((2, false, place.Length == 0 ? battle.Mine[0] : null), (board.RoundCount, board.IsComputersTurn, board.CurSelectedTile?.Chosen));
        battle.Game.Run(0.6f);
        battle.Click("Panel/turn/btn_next");
        Assert.True(board.IsComputersTurn || board.RoundCount == 3);

        void Press()
        {
            if (byKey) battle.Game.Press(Key.Enter, isHasty: true);
            else battle.Game.Click(at, isHasty: true);
        }
    }

    /// <summary>A click on a unit a moment before "Your turn" chooses it. An earlier one chooses nobody, unless the player still holds the button.</summary>
    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(0, 0.4f, false)]
    [InlineData(1, 0, true)]
    public void A_click_just_before_the_turn_belongs_to_it(float held, float othersTake, bool chooses)
    {
        using var battle = new OpenBattle();
        var unit = battle.Mine[0];
        LeaveScriptsOut(battle.Board);
        battle.Board.setNextPlayerTurn();
        AILogic.Instance!.pause = othersTake > 0;
        Assert.False(battle.Screen.IsPlayersTurn);
        var at = battle.OnScreen(unit.mBoardTileLogic!);
        battle.Game.Drag(at, at, frames: 0, held);
        battle.Game.Run(othersTake);
        AILogic.Instance.pause = false;
        battle.Game.RunUntil(() => battle.Screen.IsPlayersTurn);
        battle.Game.Run(0.1f);
        Assert.Equal(chooses ? unit : null, battle.Board.CurSelectedTile?.Chosen);
    }

    [Fact]
    public void Whoever_goes_on_clicking_into_his_turn_chooses_his_unit()
    {
        using var battle = new OpenBattle();
        var unit = battle.Mine[0];
        LeaveScriptsOut(battle.Board);
        battle.Board.setNextPlayerTurn();
        for (var clicks = 0; clicks < 4 || !battle.Screen.IsPlayersTurn; clicks++)
        {
            battle.Game.Click(battle.OnScreen(unit.mBoardTileLogic!), isHasty: clicks > 0);
            battle.Game.Run(0.15f);
        }
        Assert.Equal(unit, battle.Board.CurSelectedTile?.Chosen);
    }

    static void LeaveScriptsOut(BoardLogic board)
    {
        PlayerData.m_othersTurns = OthersTurns.Skip;
        board.mBoardData.mGameEvents = [];
        GameEventManager.init(board);
    }

    /// <summary>At Lake Regillus the army is too deep for the usual zoom, and at Heraclea elephants stand behind the others.</summary>
    [Theory]
    [InlineData("Level_102")]
    [InlineData("Level_502")]
    public void The_first_picture_shows_the_whole_army(string level)
    {
        const float upperBar = 664, head = 80, lowerBar = 116, lifeBar = 45;
        using var game = new Headless();
        Battles.Open(game.World, level);
        game.UntilYourTurn();
        var troops = PieceManager.mInstance!.getPiecesByPlayerIdWithoutBuild(game.World.Find<BoardLogic>()!.getUserPlayerId());
        Assert.All(troops.Select(unit => game.World.MainCamera!.ToScreen(unit.Place.Position)), static at =>
            Assert.True(at.X is > 40 and < 1240 && at.Y is > lowerBar + lifeBar and < upperBar - head, $"{at}"));
    }

    /// <summary>The panel closes after one recruit. A second click on its button, quick or slow, must not end the turn.</summary>
    [Theory]
    [InlineData(0.2f)]
    [InlineData(0.45f)]
    [InlineData(0.8f)]
    [InlineData(1.2f)]
    public void A_second_click_on_recruit_does_not_end_the_turn(float pause)
    {
        using var battle = new OpenBattle();
        LeaveTownAlone(battle);
        battle.Press(Key.Tab);
        battle.Click("Panel/UI_UnderPart/PRODUCT/Button");
        battle.Game.Run(0.5f);
        var (units, button) = (battle.Mine.Length, battle.Screen.Object.Find("Canvas/Panel/builePanel/bg/btn_recuit")!);
        var at = battle.Game.World.ToScreen(button, new(button.Box!.Corner + button.Box.Size / 2, 0));
        for (var clicks = 0; clicks < 3; clicks++)
        {
            battle.Game.Click(at, isHasty: true);
            battle.Game.Run(pause);
        }
        Assert.Equal((units + 1, 1, false, null), (battle.Mine.Length, battle.Board.RoundCount, battle.Board.IsComputersTurn, UIManager.getCurActiveDialog()));
    }

    /// <summary>Lets a town recruit, after all units have acted.</summary>
    static void LeaveTownAlone(OpenBattle battle)
    {
        PlayerData.m_turnEndsAlone = false;
        battle.Board.addMaterial(500, 500, 500);
        while (battle.Board.getPlayerUnControlPiece(0) is { } idle) battle.Board.removeFromUnUsedPieces(idle);
    }

    /// <summary>Enter alone recruits in the town to which Tab leads, and only then ends the turn.</summary>
    [Fact]
    public void Enter_recruits_before_it_ends_the_turn()
    {
        using var battle = new OpenBattle();
        LeaveTownAlone(battle);
        var units = battle.Mine.Length;
        battle.Press(Key.Tab);
        battle.Press(Key.Enter);
        Assert.True(battle.IsOpen("builePanel"));
        battle.Press(Key.Right);
        battle.Press(Key.Enter);
        battle.Game.Run(0.5f);
        Assert.Equal((units + 1, false), (battle.Mine.Length, battle.Board.IsComputersTurn));
        battle.Press(Key.Enter);
        Assert.True(battle.Board.IsComputersTurn);
    }

    /// <summary>Whoever taps Enter at a steady pace, whatever speaks or opens, loses no round in which nobody has acted.</summary>
    [Theory]
    [InlineData("Level_101", "new")]
    [InlineData("Level_105", "chapter3")]
    [InlineData("Level_204", "chapter3")]
    [InlineData("Level_306", "full")]
    public void A_steady_Enter_loses_no_round(string level, string player)
    {
        foreach (var pace in (float[])[0.6f, 0.9f, 1.2f, 1.5f])
        {
            using var game = new Headless();
            Entrance.Open(game.World, new StartWish(Level: level, Player: player));
            for (var time = 0f; time < 45; time += pace)
            {
                game.Press(Key.Enter, isHasty: true);
                game.Run(pace);
            }
            var board = game.World.Find<BoardLogic>()!;
            Assert.Equal((pace, gameState.gameState_runing, 1, false), (pace, board.mCurrentState, board.RoundCount, board.IsComputersTurn));
        }
    }

    /// <summary>In the question about idle units Tab says No and goes on to one of them. An arrow and Enter say Yes, however quickly.</summary>
    [Fact]
    public void Keys_answer_whether_to_end_the_turn()
    {
        using var battle = new OpenBattle();
        battle.Press(Key.Enter);
        battle.Press(Key.Tab);
        battle.Game.Run(0.3f);
        Assert.True(UIManager.getCurActiveDialog() == null && battle.Board.CurSelectedTile != null);
        foreach (var key in (Key[])[Key.Enter, Key.Right, Key.Enter])
        {
            battle.Game.Press(key, isHasty: true);
            battle.Game.Run(0.09f);
        }
        battle.Game.Run(0.2f);
        Assert.True(battle.Board.IsComputersTurn);
    }

    /// <summary>The player taps the chronicler's words away, and once more when his turn has already begun. That tap must not choose a tile.</summary>
    [Fact]
    public void Taps_on_a_speech_choose_no_ground_in_the_new_turn()
    {
        using var game = new Headless();
        Battles.Open(game.World, "Level_602");
        game.RunUntil(static () => UIManager.getCurActiveDialog() is CinemaView);
        var board = game.World.Find<BoardLogic>()!;
        var ground = board.mDicBoard.Values.Where(static tile => tile.PiecesCount == 0).Select(tile => game.World.MainCamera!.ToScreen(tile.Place.Position))
            .Select(static at => new Vector2(at.X, at.Y)).MinBy(at => Vector2.Distance(at, game.World.Screen.Size / 2));
        for (var taps = 0; taps < 5 || board.IsOpening; taps++)
        {
            game.Click(ground, isHasty: taps > 0);
            game.Run(0.3f);
        }
        Assert.Equal((true, null), (board.isTouchEnable, board.CurSelectedTile));
    }

    /// <summary>Enter ends the turn like a click on "End turn": after the unit that still moves or fights.</summary>
    [Fact]
    public void Enter_is_remembered_while_a_unit_still_moves()
    {
        using var battle = new OpenBattle();
        while (battle.Board.getPlayerUnControlPiece(0) is { } idle) battle.Board.removeFromUnUsedPieces(idle);
        battle.Board.setTouchFuntion(false);
        battle.Press(Key.Enter);
        Assert.False(battle.Board.IsComputersTurn);
        battle.Board.setTouchFuntion(true);
        battle.Game.Run(0.2f);
        Assert.True(battle.Board.IsComputersTurn);
    }

    /// <summary>
    /// One of the player's generals falls, in his own turn or in a turn of others that he skips. In his turn the line below the board says so, wherever his pointer is, and
    /// comes back after the preview of an attack, however long that was.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void A_general_is_carried_from_the_field(bool isOwnTurn)
    {
        const int camillus = 201;
        using var battle = new OpenBattle();
        var (board, unit) = (battle.Board, battle.Mine[0]);
        unit.addGeneral(camillus);
        LeaveScriptsOut(board);
        PlayerData.mIsAutoSkip = true;
        if (!isOwnTurn) board.setNextPlayerTurn();
        unit.piecesDie(battle.Enemy);
        battle.Game.RunUntil(() => battle.Screen.IsPlayersTurn);
        battle.Game.Run(0.2f);
        var told = Msg.getMsgByKey("key_carriedOff", GameConfigData.mGeneralDatas[camillus].m_name);
        Assert.Equal(told, battle.Words.Trim());
        var archer = battle.Mine[0];
        var enemy = board.BuildPieces(1021, 2, 2, archer.mBoardTileLogic!.Around.First(static tile => tile is { PiecesCount: 0 })!, -1)!;
        board.Choose(archer);
        battle.Game.Point(battle.OnScreen(enemy.mBoardTileLogic!));
        battle.Game.Run(5);
        Assert.DoesNotContain(told, battle.Words, StringComparison.Ordinal);
        battle.Game.Point(battle.OnScreen(archer.mBoardTileLogic));
        battle.Game.Run(0.3f);
        Assert.Equal(told, battle.Words.Trim());
    }

    /// <summary>
    /// A click on the number of losses lists who fell since the player's last turn began, the running turn included: by whom and where, generals first.
    /// The list never opens by itself, and without losses the number is no button.
    /// </summary>
    [Fact]
    public void The_latest_losses_are_listed_when_the_player_asks()
    {
        using var battle = new OpenBattle();
        Assert.False(Skull(battle).Active);
        var enemy = battle.Enemy;
        PiecesLogic[] mine = battle.Mine;
        mine[2].addGeneral(301);
        var place = mine[2].mBoardTileLogic!;
        mine[0].piecesDie(enemy);
        mine[2].piecesDie(enemy);
        PlayerData.mIsAutoSkip = true;
        battle.Board.setNextPlayerTurn();
        battle.Game.UntilYourTurn();
        battle.Game.Run(0.5f);
        Assert.False(battle.IsOpen("turnpanel"));
        var before = battle.Board.mBoardData.mReport.Count;
        battle.Mine[0].piecesDie(enemy);
        battle.Game.Run(0.5f);
        battle.Game.Click(Skull(battle));
        battle.Game.Run(0.5f);
        var cards = Losses(battle);
        Assert.Equal((before + 1, GameConfigData.mGeneralDatas[301].m_name), (cards.Length, cards[0].Get<Text>("words/txt_name").Content));
        battle.Game.Click(cards[0]);
        battle.Game.Run(1);
        Assert.False(battle.IsOpen("turnpanel"));
        Assert.True(battle.Board.View.IsWhole(place.Place.Position));
    }

    /// <summary>However many units fell, the list shows all of them on the screen. The key that closes it does not end the turn.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    [InlineData(9)]
    public void The_list_of_losses_shows_everybody(int count)
    {
        using var battle = new OpenBattle();
        battle.Screen.showTurnPanel([0, 0, 0, 0], count, 0,
            Enumerable.Range(0, count).ToDictionary(static i => i, static i => new LostGeneralTroopInfo { mId = i, mTroopId = 1001, Name = "Hastati" }));
        battle.Game.Run(0.3f);
        battle.Game.Click(Skull(battle));
        battle.Game.Run(0.5f);
        var cards = Losses(battle);
        Assert.Equal(count, cards.Length);
        Assert.All(cards, card => Assert.All([card.Box!.Corner, card.Box.Corner + card.Box.Size], corner =>
        {
            var at = battle.Game.World.ToScreen(card, new(corner, 0));
            Assert.True(at is { X: >= 0 and <= 1280, Y: >= 0 and <= 720 }, $"{at} is off the screen");
        }));
        battle.Press(Key.Enter);
        Assert.True(!battle.IsOpen("turnpanel") && !battle.Board.IsComputersTurn && UIManager.getCurActiveDialog() == null);
    }

    static SceneObject Skull(OpenBattle battle) => battle.Screen.Object.Find("Canvas/Panel/UI_TopPart/right/UI_Death/latest")!;

    static SceneObject[] Losses(OpenBattle battle) =>
        [.. battle.Screen.Object.Find("Canvas/Panel/turnpanel/bg/List/Content")!.Children.SelectMany(static row => row.Children)];

    /// <summary>The fallen units were the only ones who saw the enemy that beat them. The report names him all the same.</summary>
    [Fact]
    public void The_report_names_a_victor_whom_the_fog_swallows()
    {
        using var battle = new OpenBattle();
        var victor = battle.Enemy;
        PiecesLogic[] mine = battle.Mine;
        foreach (var tile in battle.Board.mDicBoard.Values) tile.MiWuCount = 0;
        var scout = mine[0];
        victor.mBoardTileLogic!.MoveTopTo(BoardTile.Around(scout.getTileId()).Select(battle.Board.getTileDataByIdx).First(static tile => tile is { PiecesCount: 0 })!);
        battle.Board.AddSight(scout.mBoardTileLogic!, scout);
        Assert.True(victor.IsSeenByPlayer);
        scout.piecesDie(victor);
        Assert.Equal((false, victor.ShownName), (victor.IsSeenByPlayer, Assert.Single(battle.Board.mLostInfoDic).Value.Killer));
    }

    /// <summary>
    /// Black bars cover the edges of the screen while a story plays. Each caller is told once when they have come, and once when they have
    /// gone.
    /// </summary>
    [Fact]
    public void The_bars_call_back_once_each_way()
    {
        using var battle = new OpenBattle();
        var calls = new List<string>();
        var root = battle.Screen.Object.Find("Canvas/Panel")!;

        battle.Screen.openBlackEdge(() => calls.Add("opened"));
        battle.Screen.openBlackEdge(() => calls.Add("at once"));
        Assert.False(root.Active);
        battle.Game.Run(0.6f);
        battle.Screen.closeBlackEdge(() => calls.Add("closed"));
        battle.Game.Run(0.6f);
        battle.Screen.closeBlackEdge(() => calls.Add("at once"));
        Assert.Equal(["at once", "opened", "closed", "at once"], calls);
        Assert.True(root.Active);
    }

    /// <summary>A story in the turn of others hides the button "Skip", of which the lower bar leaves only a strip. It is back with the other controls.</summary>
    [Fact]
    public void The_bars_do_not_cut_a_button_in_two()
    {
        using var battle = new OpenBattle();
        var skip = battle.Screen.Object.Find("Canvas/btnskip")!;
        skip.Active = true;
        battle.Game.Run(0.1f);
        var area = ScreenArea.Of(skip);
        var strip = new Vector2(area.Middle.X, area.High.Y - 3);
        Assert.Equal(skip, battle.Game.At(strip));

        battle.Screen.openBlackEdge(null);
        battle.Game.Run(0.6f);
        Assert.Null(battle.Game.At(strip));
        Assert.Equal(0, skip.Get<FadeGroup>()!.Alpha);

        battle.Screen.closeBlackEdge(null);
        battle.Game.Run(0.6f);
        Assert.Equal((skip, 1f), (battle.Game.At(strip), skip.Get<FadeGroup>()!.Alpha));
    }

    /// <summary>
    /// The eye button beside an objective leads from place to place and back. The view never goes on by itself, so a click hits the tile
    /// that the player sees.
    /// </summary>
    [Fact]
    public void The_eye_lets_the_player_look_as_long_as_he_likes()
    {
        using var battle = new OpenBattle();
        var (home, first) = LookAtTwoPlaces(battle);
        battle.Game.Run(5);
        Assert.Equal(first, MianCamera.Main!.Place.Position);

        var seen = battle.Board.TileAt(battle.Game.World.Screen.Size / 2)!;
        battle.Game.Click(battle.Game.World.Screen.Size / 2);
        battle.Game.Run(2);
        Assert.Equal((seen, first), (battle.Board.CurSelectedTile, MianCamera.Main.Place.Position));

        battle.Press(Key.Escape);
        // He has acted there, so the picture is his own now, and the next look leads back to it.
        AssertSame(first, PressEye(battle));
        var second = PressEye(battle);
        Assert.True(second != first && second != home);
        AssertSame(first, PressEye(battle));
    }

    /// <summary>
    /// After a look at an objective's places, Escape leads the view back and Tab leads to the next unit. The next look begins with the
    /// first place again.
    /// </summary>
    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.Tab)]
    public void Looking_at_an_aim_ends_with_the_next_deed(Key key)
    {
        using var battle = new OpenBattle();
        var (home, first) = LookAtTwoPlaces(battle);
        battle.Press(key);
        battle.Game.Run(1);
        if (key == Key.Escape) AssertSame(home, MianCamera.Main!.Place.Position);
        else
        {
            Assert.NotNull(battle.Board.CurSelectedTile);
            battle.Press(Key.Escape);
        }
        AssertSame(first, PressEye(battle));
    }

    /// <summary>Compares two positions of the camera. The last digit depends on where the camera came from, and on the system's arithmetic.</summary>
    static void AssertSame(Vector3 expected, Vector3 view) => Assert.Equal(0, Vector3.Distance(expected, view), 0.0001f);

    static (Vector3 Home, Vector3 First) LookAtTwoPlaces(OpenBattle battle)
    {
        // In a narrow window the places at both ends of the board do not fit into one picture.
        battle.Game.World.Resize(600, 1000);
        battle.Game.Run(0.1f);
        BoardTileLogic[] places = [battle.Board.mDicBoard[8016], battle.Board.mDicBoard[1]];
        battle.Board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_clearTarget, m_tileList = places }];
        battle.Screen.updateTaskPanel();
        var home = MianCamera.Main!.Place.Position;
        var first = PressEye(battle);
        Assert.NotEqual(home, first);
        return (home, first);
    }

    /// <summary>Clicks twice by accident. That leads to one place, not there and back.</summary>
    static Vector3 PressEye(OpenBattle battle)
    {
        var eye = battle.Screen.Object.Find("Canvas/Panel/dock/aims/frame")!;
        battle.Game.Click(eye);
        battle.Game.Click(eye, isHasty: true);
        battle.Game.Run(1);
        return MianCamera.Main!.Place.Position;
    }

    [Fact]
    public void A_tour_does_not_tell_where_a_unit_hides()
    {
        using var battle = new OpenBattle();
        var hidden = PieceManager.mInstance!.getEnemy(battle.Board.getUserPlayerId()).First(static unit => unit.isInMiwu() && unit.getMoveDistance() > 0);
        battle.Board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_clearTarget, m_objList = [hidden] }];
        var home = MianCamera.Main!.Place.Position;
        battle.Screen.updateTaskPanel();
        battle.Click("Panel/dock/aims/frame");
        battle.Game.Run(0.4f);
        // This objective has no place to look at, so the eye button is hidden.
        Assert.False(battle.Screen.Object.Find("Canvas/Panel/dock/aims/frame/look")!.Active);
        Assert.Equal(home, MianCamera.Main.Place.Position);
    }

    /// <summary>
    /// The tour through the objectives also shows what must not be lost, once. If a fleet is lost only with its last ship, the tour does
    /// not visit each ship.
    /// </summary>
    [Fact]
    public void A_tour_shows_what_has_to_be_kept()
    {
        using var battle = new OpenBattle();
        var mine = PieceManager.mInstance!.getPiecesByPlayerId(battle.Board.getUserPlayerId()).ToLookup(static unit => unit.isBuildPiece());
        PiecesLogic[] town = [mine[true].First()], troops = [.. mine[false]];
        battle.Board.mBoardData.m_GameTask =
        [
            new() { m_taskType = GameMianTask.GameMianTask_clearEnemy },
            new() { m_taskType = GameMianTask.GameMianTask_protectedTargets, m_objList = troops, m_isFailCondition = true },
            new() { m_taskType = GameMianTask.GameMianTask_protectedTargetsAll, m_objList = town },
            new() { m_taskType = GameMianTask.GameMianTask_protectedTargetsAll, m_objList = town, m_isFailCondition = true },
        ];
        Assert.Equal([2], battle.Board.MainTasksToShow());
    }

    /// <summary>Ten places bring money or wood for a fleet, all over the field. Whoever sees only some of them gathers too little.</summary>
    [Fact]
    public void The_eye_shows_all_sources_at_the_first_click()
    {
        using var game = new Headless();
        Battles.Open(game.World, "Level_505");
        game.UntilYourTurn();
        var board = game.World.Find<BoardLogic>()!;
        game.Click(board.mGameUI!.Object.Find("Canvas/Panel/dock/aims/frame")!);
        game.Run(1);
        Assert.Equal(10, board.PlacesOfMainTasks().Length);
        Assert.All(board.PlacesOfMainTasks(), place => Assert.True(board.View.IsWhole(place.Place.Position)));
    }

    /// <summary>The last money for a fleet comes in with a new round and wins the battle. The player sees it come in before the last words.</summary>
    [Fact]
    public void The_income_that_wins_is_seen()
    {
        using var game = new Headless();
        Battles.Open(game.World, "Level_505");
        game.UntilYourTurn();
        var board = game.World.Find<BoardLogic>()!;
        var goal = board.mBoardData.m_GameTask.First(static task => task.m_taskType == GameMianTask.GameMianTask_resourceReachToNum);
        board.addMaterial(materials.materials_wood, goal.OilResourceNum);
        board.addMaterial(materials.materials_qian, goal.GoldResourceNum - 1 - board.getMaterialNum(materials.materials_qian));
        board.setNextPlayerTurn();
        game.RunUntil(() => board.IsDecided);
        game.Frame();
        var amount = board.mGameUI!.Object.GetAllBelow<Text>().First(static text => text.Object.FullPath.EndsWith("UI_Gold/txt_Number", StringComparison.Ordinal));
        Assert.True(board.IsWon);
        Assert.Equal(board.getMaterialNum(materials.materials_qian), int.Parse(string.Concat(amount.Content.Where(char.IsDigit))));
    }
}
