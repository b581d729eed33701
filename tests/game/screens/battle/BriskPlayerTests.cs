using System.Numerics;
using static GameEvent.GameEventType;

namespace Game.Tests.Screens;

/// <summary>A practised player gives his next order while the last blow is still shown. He must miss nothing by it.</summary>
[Collection(Worlds.Name)]
public sealed class BriskPlayerTests : IDisposable
{
    const int OneLine = 70301, ThreeLines = 108;

    readonly OpenBattle battle = new();
    readonly BoardTileLogic far;

    public BriskPlayerTests()
    {
        far = Board.mDicBoard.Values.MaxBy(tile => Board.getDistanceByTile(tile.mTile, battle.Mine[0].mBoardTileLogic!.mTile))!;
        Camera.CameraMove(battle.Mine[0].Object);
        battle.Game.Run(0.6f);
    }

    public void Dispose() => battle.Dispose();

    BoardLogic Board => battle.Board;

    static MianCamera Camera => MianCamera.Main!;

    static GameEventData Step(GameEvent.GameEventType kind, float seconds, params ReadOnlySpan<(string Name, object Value)> values)
    {
        var step = new GameEventData { m_eventType = kind, m_waitTime = seconds };
        foreach (var (name, value) in values) step.addValue(name, value);
        return step;
    }

    GameEventData LookFar => Step(GameEventType_MoveCamera, 1, ("targetTileId", far.mTile.mIdx));

    static GameEventData Speak => Step(GameEventType_Cinema, 0, ("cinemaIdx", OneLine));

    void Write(gameEventTrigger_type trigger, (string Name, object Value)[] values, params GameEventData[] steps)
    {
        var script = new GameEvent { m_TriggerType = trigger, m_eventData = steps };
        foreach (var (name, value) in values) script.addValue(name, value);
        Board.mBoardData.mGameEvents = [script];
        GameEventManager.init(Board);
    }

    /// <summary>The player clicks while the number of his last blow still rises. The words come at once, and the picture flies to what they speak of. Without words it stays.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void He_sees_what_words_speak_of(bool speaks)
    {
        var picture = Camera.Place.Position;
        Write(gameEventTrigger_type.gameEventTrigger_type_roundNum, [("turn", 1)], speaks ? [LookFar, Speak] : [LookFar]);
        Board.NumbersFade = battle.Game.World.Clock.Time + 1;
        GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_roundNum, 1);
        battle.Game.Run(0.1f);
        battle.Game.Click(battle.OnScreen(battle.Mine[0].mBoardTileLogic!));
        battle.Game.Frame();
        Assert.Equal(speaks, UIManager.getCurActiveDialog() is CinemaView);
        battle.Game.Run(0.6f);
        Assert.Equal((speaks, !speaks), (Board.View.IsWhole(far.Place.Position), picture == Camera.Place.Position));
    }

    /// <summary>
    /// The clicks of his next order come just before somebody speaks, or when he has just begun and the picture flies already. They leave the words alone, and choose
    /// his unit after them.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void His_order_is_not_lost_on_words(bool isBefore)
    {
        var unit = battle.Mine[0];
        var at = battle.OnScreen(unit.mBoardTileLogic!);
        Write(gameEventTrigger_type.gameEventTrigger_type_roundNum, [("turn", 1)], LookFar, Speak);
        GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_roundNum, 1);
        battle.Game.Frame();
        battle.Game.Click(isBefore ? at : aside);
        battle.Game.Run(0.15f);
        if (!isBefore) battle.Game.Click(at);
        battle.Game.Run(0.7f);
        battle.Game.Click(at + new Vector2(0, 120));
        battle.Game.Run(0.3f);
        Assert.True(UIManager.getCurActiveDialog() is CinemaView);
        battle.Game.Press(Key.Enter);
        battle.Game.RunUntil(() => battle.Screen.IsPlayersTurn);
        battle.Game.Run(0.1f);
        Assert.Equal(unit, Board.CurSelectedTile?.Chosen);
    }

    /// <summary>
    /// He clicks on his unit and on a target in turn, at a steady pace, while somebody begins to speak. Wherever the words open, his clicks leave the first line alone for
    /// a second, and those beside them each line until it can have been read. His unit is chosen after the words.
    /// </summary>
    /// <param name="wantsUnit">True when he clicks on his unit again and again, because it is not chosen yet.</param>
    [Theory]
    [InlineData(0.4f), InlineData(0.7f), InlineData(1.5f), InlineData(2.5f), InlineData(4), InlineData(2.5f, true)]
    public void He_reads_no_line_away_at_any_pace(float pace, bool wantsUnit = false)
    {
        const int phases = 3;
        var (game, unit) = (battle.Game, battle.Mine[0]);
        var (own, target) = (battle.OnScreen(unit.mBoardTileLogic!), Tell());
        EndWords();
        for (var phase = 0; phase < phases; phase++)
        foreach (var isUnitNext in (bool[])[true, false])
        {
            var (onUnit, before) = (!isUnitNext, pace * phase / phases);
            game.Run(1);
            Click(target);
            game.Run(before);
            Tell();
            var (begun, line) = (game.World.Clock.RealTime, Line);
            for (var next = begun + pace - before; next < begun + 0.95; next += pace)
            {
                game.Run((float)(next - game.World.Clock.RealTime));
                Click(target);
                Assert.Equal((phase, isUnitNext, line), (phase, isUnitNext, Line));
            }
            for (var lines = 0; lines < 2; (begun, line, lines) = (game.World.Clock.RealTime, Line, lines + 1))
            {
                while (Line == line)
                {
                    Click(aside);
                    game.Run(pace - 0.05f);
                }
                Assert.InRange(game.World.Clock.RealTime - begun, 0.5 + 0.04 * line.Length, 0.6 + 0.04 * line.Length + 2 * pace);
            }
            EndWords();
            Assert.Equal(unit, Board.CurSelectedTile?.Chosen);

            void Click(Vector2 other)
            {
                game.Click(onUnit ? own : other, isHasty: true);
                onUnit = wantsUnit || !onUnit;
            }
        }
    }

    /// <summary>A place on the screen where neither words nor units are.</summary>
    static readonly Vector2 aside = new(20, 360);

    /// <summary>
    /// He is about to strike when somebody speaks, and clicks on the enemy beside the words. His unit is chosen again, unless he has clicked on another one, and has not
    /// struck.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void His_blow_waits_for_him(bool choosesAnother)
    {
        var (unit, enemy) = Face();
        Tell();
        if (choosesAnother) battle.Game.Click(battle.OnScreen(battle.Mine[1].mBoardTileLogic!), isHasty: true);
        battle.Game.Click(battle.OnScreen(enemy.mBoardTileLogic!), isHasty: true);
        EndWords();
        Assert.Equal((choosesAnother ? battle.Mine[1] : unit, false, enemy.getMaxHp()), (Board.CurSelectedTile?.Chosen, unit.IsAttacked, enemy.getCurHp()));
    }

    /// <summary>Lets an enemy stand beside the first unit, which is chosen.</summary>
    (PiecesLogic Unit, PiecesLogic Enemy) Face()
    {
        const int samnites = 1021;
        var unit = battle.Mine[0];
        var place = unit.mBoardTileLogic!.Around.OfType<BoardTileLogic>().First(tile => tile.PiecesCount == 0 && tile.targetMoveAcrossAble(unit));
        Board.keySelectByTouch(unit.mBoardTileLogic!);
        return (unit, Board.BuildPieces(samnites, 2, 2, place, -1)!);
    }

    /// <summary>
    /// He clicks the words away above an enemy whom his unit could strike, or beside them on that enemy, or with a key, and presses on. Nothing comes of it until he has
    /// paused for a second; but he can drag the map away at once.
    /// </summary>
    [Theory]
    [InlineData(Key.None, true), InlineData(Key.None, false), InlineData(Key.Enter, true), InlineData(Key.Space, true), InlineData(Key.Escape, true)]
    public void One_press_too_many_still_means_the_words(Key key, bool isOnWords)
    {
        var ((unit, enemy), game) = (Face(), battle.Game);
        if (isOnWords)
        {
            // The map is moved until the enemy lies below the upper part of the words.
            var ground = game.World.MainCamera!.ToGround(Tell() + new Vector2(0, 60))!.Value;
            EndWords();
            game.Run(0.5f);
            Camera.Place.Position += enemy.Place.Position - ground;
            Board.keySelectByTouch(unit.mBoardTileLogic!);
        }
        Tell();
        var at = battle.OnScreen(enemy.mBoardTileLogic!);
        // The first click is an order. So his unit is chosen after the words.
        game.Click(at);
        for (game.Run(1); Line.Length > 0; game.Run(0.7f)) Press();
        for (var press = 0; press < 3; press++)
        {
            Press();
            game.Run(0.8f);
        }
        Assert.Equal((unit, false, 1, null), (Board.CurSelectedTile?.Chosen, unit.IsAttacked, Board.RoundCount, UIManager.getCurActiveDialog()));
        Assert.True(battle.Screen.IsPlayersTurn && !battle.IsPaused);

        if (key != Key.None) return;
        var picture = Camera.Place.Position;
        if (isOnWords) game.Run(0.3f);
        else game.Drag(at, at + new Vector2(0, 90));
        Assert.Equal(isOnWords, picture == Camera.Place.Position);
        if (isOnWords) Press();
        Assert.Equal(isOnWords, Board.IsFighting || Board.RashBlow.Asked != null);

        void Press()
        {
            if (key == Key.None) game.Click(at, isHasty: true);
            else game.Press(key, isHasty: true);
        }
    }

    /// <summary>Whoever has laid his hand to rest turns each line as soon as he can have read a word.</summary>
    [Theory, InlineData(Key.None, 1.05f), InlineData(Key.Enter, 0.65f)]
    public void A_reader_waits_for_nothing(Key key, float first)
    {
        var words = Tell();
        List<string> lines = [Line];
        foreach (var pause in (float[])[first, 0.25f, 0.25f])
        {
            battle.Game.Run(pause);
            if (key == Key.None) battle.Game.Click(words, isHasty: true);
            else battle.Game.Press(key, isHasty: true);
            lines.Add(Line);
        }
        Assert.Equal((4, ""), (lines.Distinct().Count(), lines[^1]));
    }

    /// <summary>Lets a script say three lines. Returns the middle of the words on the screen.</summary>
    Vector2 Tell()
    {
        Write(gameEventTrigger_type.gameEventTrigger_type_roundNum, [("turn", 1)], Step(GameEventType_Cinema, 0, ("cinemaIdx", ThreeLines)));
        GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_roundNum, 1);
        battle.Game.RunUntil(static () => UIManager.getCurActiveDialog() is CinemaView);
        battle.Game.Frame();
        return ScreenArea.Of(UIManager.getCurActiveDialog()!.Object.Find("Canvas/Panel/stage/speech")!).Middle;
    }

    static string Line => UIManager.getCurActiveDialog() is CinemaView view ? view.Object.Get<Text>("Canvas/Panel/stage/speech/Text_content").Content : "";

    void EndWords()
    {
        battle.Game.ListenUntil(() => battle.Screen.IsPlayersTurn);
        battle.Game.Run(0.1f);
    }

    /// <summary>
    /// He gives orders beside the words, until one of his clicks closes them: the unit under that click is chosen, and not an earlier one, which would carry out the order
    /// instead. Words between the others' turn and his own are no different.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void The_unit_that_he_clicked_on_last_is_chosen(bool isOpening)
    {
        var (first, last) = (battle.Mine[0], battle.Mine[1]);
        Write(gameEventTrigger_type.gameEventTrigger_type_roundNum, [("turn", isOpening ? 2 : 1)], Speak);
        if (isOpening) Board.setNextPlayerTurn();
        else GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_roundNum, 1);
        battle.Game.RunUntil(static () => UIManager.getCurActiveDialog() is CinemaView);
        Assert.Equal(isOpening, Board.IsOpening);
        battle.Game.Run(0.5f);
        battle.Game.Click(battle.OnScreen(first.mBoardTileLogic!));
        battle.Game.Run(6);
        battle.Game.Click(battle.OnScreen(last.mBoardTileLogic!));
        battle.Game.RunUntil(() => battle.Screen.IsPlayersTurn);
        battle.Game.Run(0.1f);
        Assert.Equal(last, Board.CurSelectedTile?.Chosen);
    }

    /// <summary>He ends his turn while his unit still walks. Where it arrives, a script wins the battle, so the others must not have a turn.</summary>
    [Fact]
    public void His_turn_ends_after_the_scripts_that_are_due()
    {
        var unit = battle.Mine.First(static unit => unit.getMoveDistance() > 0);
        Board.keySelectByTouch(unit.mBoardTileLogic!);
        var goal = unit.moveAblePath.MaxBy(tile => Board.getDistanceByTile(tile.mTile, unit.mBoardTileLogic!.mTile))!;
        Write(gameEventTrigger_type.gameEventTrigger_type_StandHere, [("pselect", (byte)GameEventPieceSelect.user), ("tileId", (int[])[goal.mTile.mIdx])],
            Step(GameEventType_Null, 0.5f), Step(GameEventType_GameEnd, 0, ("iswin", true)));
        unit.findAndShowAlonePath(goal);
        unit.moveToTarget();
        battle.Game.Frame();
        battle.Game.Click(battle.Screen.Object.Find("Canvas/Panel/turn/btn_next")!);
        battle.Game.RunUntil(() => Board.IsDecided || Board.IsComputersTurn || UIManager.getCurActiveDialog() != null);
        Assert.Equal((true, Board.getUserPlayerId()), (Board.IsWon, Board.CurRoundPlayerId));
    }

    /// <summary>He skips what a new round begins with, and has his turn at once: the picture comes back while he may already act.</summary>
    [Theory, InlineData(0.2f), InlineData(1.7f)]
    public void He_waits_for_no_picture_that_he_has_skipped(float after)
    {
        PlayerData.m_othersTurns = OthersTurns.Fast;
        Write(gameEventTrigger_type.gameEventTrigger_type_roundNum, [("turn", 2)], LookFar);
        Board.setNextPlayerTurn();
        battle.Game.RunUntil(() => Board.IsOpening && GameEventManager.isEventActive());
        battle.Game.Run(after);
        Assert.True(Board.IsOpening);
        battle.Screen.SkipToNextTurn();
        battle.Game.Frame();
        battle.Game.Frame();
        Assert.False(Board.IsOpening);
        battle.Game.Run(0.5f);
        Assert.True(Board.View.IsWhole(battle.Mine[0].Place.Position));
    }
}
