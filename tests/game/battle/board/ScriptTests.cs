using Game.Tests.Screens;
using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle;

[Collection(Worlds.Name)]
public sealed class ScriptTests
{
    /// <summary>The author of a script sees his changes without beginning the battle again.</summary>
    [Fact]
    public void Changed_scripts_are_taken_into_the_running_battle()
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish(Level: "Level_108"));
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
        var board = game.World.Find<BoardLogic>()!;
        var scripts = board.mBoardData.mGameEvents;
        scripts[0].IsTrigger = true;
        game.World.Reload();
        Assert.Equal(scripts.Select(static script => (script.mIdx, script.IsTrigger)), board.mBoardData.mGameEvents.Select(static script => (script.mIdx, script.IsTrigger)));
        Assert.NotSame(scripts[0], board.mBoardData.mGameEvents[0]);
    }

    /// <summary>A side whose units have all fallen is not beaten while help is sure to come. This holds for both sides.</summary>
    [Theory, InlineData(User), InlineData(Enemy)]
    public void Who_will_be_helped_is_not_beaten(int player)
    {
        using var field = new Battlefield();
        field.Place(Sword, player == User ? Enemy : User, 2002);
        var help = new GameEventData { m_eventType = GameEvent.GameEventType.GameEventType_AddTroop };
        help.addValue("playerId", player);
        field.Board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_clearEnemy }];
        field.Board.mBoardData.mGameEvents = [new() { m_TriggerType = gameEventTrigger_type.gameEventTrigger_type_roundNum, m_eventData = [help] }];
        Assert.Equal(player == User ? 0 : 1, field.Board.checkGameEnd());
        GameEventManager.init(field.Board);
        Assert.Equal(2, field.Board.checkGameEnd());
    }

    /// <summary>
    /// A step of a script that fails is left out, because the rest of the story is worth more. The player gets his turn back in any case.
    /// </summary>
    [Fact]
    public void A_step_that_fails_is_left_out_and_the_battle_goes_on()
    {
        using var field = new Battlefield();
        var unit = field.Place(Sword, User, 2002);
        field.Place(Sword, Enemy, 6006);
        var before = unit.getShiqi();
        field.Board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_clearEnemy }];
        field.Board.mBoardData.mGameEvents = [new() { m_TriggerType = gameEventTrigger_type.gameEventTrigger_type_roundNum, m_eventData = [Morale("a lot"), Morale(-5)] }];
        field.Board.mBoardData.mGameEvents[0].addValue("turn", 1);
        GameEventManager.init(field.Board);
        field.Turn(User);

        Assert.True(GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_roundNum, 1));
        Assert.True(GameEventManager.isEventActive());
        GameEventManager.mInstance!.Work();
        Assert.Equal((before - 5, gameState.gameState_runing, true, false), (unit.getShiqi(), field.Board.mCurrentState, field.Board.isTouchEnable, GameEventManager.isEventActive()));
        Assert.Contains("ChangeShiqi", Assert.Single(field.World.Log.Errors), StringComparison.Ordinal);

        static GameEventData Morale(object change)
        {
            var action = new GameEventData { m_eventType = GameEvent.GameEventType.GameEventType_ChangeShiqi };
            action.addValue("pselect", (byte)GameEventPieceSelect.user);
            action.addValue("num", change);
            return action;
        }
    }

    /// <summary>
    /// Whoever was chosen before a script is chosen after it. If somebody has spoken, nobody is: one click too many on the words would send the unit somewhere.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_script_keeps_the_choice_unless_somebody_speaks(bool speaks)
    {
        using var battle = new OpenBattle();
        var (board, unit) = (battle.Board, battle.Mine[0]);
        var action = new GameEventData { m_eventType = speaks ? GameEvent.GameEventType.GameEventType_Cinema : GameEvent.GameEventType.GameEventType_MoveCamera };
        action.addValue("cinemaIdx", GameConfigData.mCiname.Keys.First(board.mBoardData.CanTell));
        action.addValue("targetTileId", unit.getTileId());
        board.mBoardData.mGameEvents = [new() { m_TriggerType = gameEventTrigger_type.gameEventTrigger_type_roundNum, m_eventData = [action] }];
        board.mBoardData.mGameEvents[0].addValue("turn", 1);
        GameEventManager.init(board);
        board.GoTo(unit);
        Assert.True(GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_roundNum, 1));
        battle.Game.Run(0.1f);
        battle.Game.ListenUntil(() => !GameEventManager.isEventActive());
        battle.Game.Run(0.1f);
        Assert.Equal(speaks ? null : unit, board.CurSelectedTile?.Chosen);
    }

    /// <summary>A script gives a unit to the player. In the turn of the others it must not be marked as if he could move it.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Who_comes_over_to_the_player_acts_in_his_turn(bool isPlayersTurn)
    {
        using var battle = new OpenBattle();
        var deserter = PieceManager.mInstance!.getPiecesByPlayerId(2).First(static unit => unit.canBattleAble());
        if (!isPlayersTurn) battle.Board.setNextPlayerTurn();
        var change = new GameEventData { m_eventType = GameEvent.GameEventType.GameEventType_ChangePlayer };
        foreach (var (name, value) in (ReadOnlySpan<(string, object)>)[("pselect", (byte)GameEventPieceSelect.target_pieces),
            ("target_pieces", new[] { deserter.m_guid }), ("playerId", 1)]) change.addValue(name, value);
        GameEventManager.mInstance!.handlerEvent(change);
        Assert.Equal(isPlayersTurn, deserter.m_moveflag!.Active);
    }

    /// <summary>Callers outside learn from the number of the dialogue that somebody speaks. One dialogue may follow directly on another.</summary>
    [Fact]
    public void The_number_of_a_dialogue_is_known_as_long_as_somebody_speaks()
    {
        using var battle = new OpenBattle();
        var scenes = GameConfigData.mCiname.Keys.Take(2).ToArray();
        CinemaView.showDialog(scenes[0])!.mEndCallBack = _ => CinemaView.showDialog(scenes[1]);
        List<int> known = [];
        battle.Game.RunUntil(() =>
        {
            known.Add(CinemaView.m_currentActiveCinemaIdx);
            battle.Press(Key.Escape);
            return known[^1] < 0;
        });
        Assert.Equal([.. scenes, -1], known.Distinct());
    }

    /// <summary>While the pause is open the other players go on, but no dialogue may take the panel away from the player.</summary>
    [Fact]
    public void A_story_waits_until_the_player_has_left_the_pause()
    {
        using var battle = new OpenBattle();
        battle.Board.setNextPlayerTurn();
        battle.Click("Panel/UI_TopPart/right/btn_stop");
        Assert.True(battle.Board.IsComputersTurn && battle.IsPaused);
        GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_roundNum, 2);
        battle.Game.Run(5);
        Assert.True(battle.IsPaused);
        battle.Press(Key.Enter);
        battle.Game.RunUntil(static () => UIManager.getCurActiveDialog() is CinemaView);
    }

    /// <summary>A script tells of the soldiers on the Janiculum, who have finished their lunch. It is left out if none of them is alive.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Nothing_is_told_of_the_fallen(bool areAlive)
    {
        using var battle = new OpenBattle();
        battle.Board.mBoardData.mGameEvents[0].m_isTrigger = true;
        if (!areAlive)
            foreach (var unit in PieceManager.mInstance!.getPiecesDataByTag("janiculum").ToArray()) unit.piecesDie(null);
        battle.Game.Run(1);
        GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_roundNum, 5);
        battle.Game.Run(2);
        Assert.Equal(areAlive, UIManager.getCurActiveDialog() is CinemaView);
    }

    /// <summary>A script can wait until a unit arrives where the player sees it. Otherwise it would speak of a rider in the fog.</summary>
    [Theory]
    [InlineData(false, false, true)]
    [InlineData(true, false, false)]
    [InlineData(true, true, true)]
    public void A_script_can_wait_until_somebody_arrives_in_sight(bool asksForSight, bool isSeen, bool begins)
    {
        using var field = new Battlefield();
        var rider = field.Place(Sword, Enemy, 4004);
        if (!isSeen) rider.hide();
        var script = new GameEvent { m_TriggerType = gameEventTrigger_type.gameEventTrigger_type_StandHere, m_eventData = [] };
        script.addValue("pselect", (byte)GameEventPieceSelect.enemy);
        script.addValue("tileId", (int[])[4004]);
        if (asksForSight) script.addValue("inSight", true);
        field.Board.mBoardData.mGameEvents = [script];
        GameEventManager.init(field.Board);
        Assert.Equal(begins, GameEventManager.triggerEvent(script.m_TriggerType, 1, rider, rider.mBoardTileLogic));
    }

    /// <summary>Several iron riders fight at Immae. The story that one of them sets off shows that one, and not the first of all.</summary>
    [Fact]
    public void A_story_shows_the_unit_that_set_it_off()
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish(Level: "Level_1205"));
        game.RunUntil(static () => World.Current.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
        game.Run(3);
        var rider = PieceManager.mInstance!.getPiecesDataByTag("iron").Last(static rider => !rider.mBoardTileLogic!.isInFog());
        var marsh = game.World.Find<BoardLogic>()!.mDicBoard.Values.First(static tile => tile.mTile.Ground.mType == pieces_type.piece_type_marsh);
        Assert.True(GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_StandHere, unit: rider, tile: marsh));
        game.RunUntil(static () => UIManager.getCurActiveDialog() is CinemaView);
        var (camera, shown) = (MianCamera.Main!, MianCamera.Main!.Place.Position);
        camera.setCameraPos(rider.mBoardTileLogic!.Place.Position);
        Assert.InRange((camera.Place.Position - shown).Length(), 0, 0.001f);
    }

    /// <summary>At Eryx the places are marked where one can climb, and then somebody speaks of them. Who reads sees the marks; afterwards they are gone.</summary>
    [Fact]
    public void Marks_stay_while_somebody_speaks_of_them()
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish(Level: "Level_504"));
        game.RunUntil(static () => UIManager.getCurActiveDialog() is CinemaView);
        game.Run(3);
        Assert.Equal(4, Marks());
        game.Press(Key.Escape);
        game.RunUntil(static () => !GameEventManager.isEventActive());
        Assert.Equal(0, Marks());

        int Marks() => game.World.Find<BoardLogic>()!.mDicBoard.Values.Count(static tile => tile.Object.Children.Any(static part => part.Name.StartsWith("targetMark_r")));
    }

    /// <summary>
    /// A move that sets off a script cannot be taken back. Otherwise a step forwards and back would show everything that waits there.
    /// </summary>
    [Fact]
    public void The_move_that_sets_off_a_script_cannot_be_taken_back()
    {
        using var field = new Battlefield(skipEffects: false);
        field.Board.ListenToUnits();
        field.Place(Sword, Enemy, 0);
        field.Board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_clearEnemy }];
        field.Turn(User);
        foreach (var (goal, isFree) in (ReadOnlySpan<(int, bool)>)[(4005, true), (4006, false)])
        {
            var unit = field.Place(Sword, User, goal - 2);
            field.Board.mBoardData.mGameEvents = [new() { m_TriggerType = gameEventTrigger_type.gameEventTrigger_type_StandHere,
                m_eventData = [new() { m_eventType = GameEvent.GameEventType.GameEventType_Null }] }];
            field.Board.mBoardData.mGameEvents[0].addValue("pselect", (byte)GameEventPieceSelect.user);
            field.Board.mBoardData.mGameEvents[0].addValue("tileId", (int[])[4006]);
            GameEventManager.init(field.Board);
            field.Board.setCurSelectTile(field[goal - 2], false);
            unit.findAndShowAlonePath(field[goal]);
            unit.moveToTarget();
            for (var i = 0; i < 60; i++) field.World.Frame(0.05f);
            GameEventManager.mInstance!.Work();
            Assert.Equal((goal, isFree), (unit.getTileId(), field.Board.LastMove.CanBeTakenBack));
        }
    }
}
