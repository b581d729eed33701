/*
 * Checks what happens when the last enemies give up while the player stands before a town: the
 * gate opens and his turn goes on, where otherwise the battle is won at once. The first test
 * builds a small board with a scripted surrender and compares the open gate with the win. The
 * second plays a real level through clicks and keys, and wants the same win from different deeds.
 * Outcomes are read only after frames have run. Both use static managers, so the class belongs to
 * a shared collection.
 */
using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle;

/// <summary>The last enemies give up, and the player enters the town before which he stands.</summary>
[Collection(Worlds.Name)]
public sealed class OpenGateTests : IDisposable
{
    /// <summary>
    /// Camp is a kind of piece, entered into the configuration by the test; the others are tile
    /// numbers.
    /// </summary>
    const int Camp = 803, Gate = 4004, Beside = 4002, FarAway = 1, Village2 = 7007;

    readonly Battlefield field = new();

    public void Dispose() => field.Dispose();

    /// <summary>Nobody can strike any more when the player ends his turn. Each case says who stands where, and whether a gate opens.</summary>
    [Theory]
    [InlineData("he stands before it", Beside, Town, true)]
    [InlineData("he needs more than a turn", FarAway, Town, false)]
    [InlineData("a camp cannot be entered", Beside, Camp, false)]
    [InlineData("he has beaten everybody himself", Beside, Town, false)]
    [InlineData("the others have the turn", Beside, Town, false)]
    public void He_enters_what_he_stands_before(string what, int stands, int kind, bool opens)
    {
        // The camp copies the town except for index and function, so only the function can keep
        // its gate shut.
        GameConfigData.mPiecesConfig.Add(Camp, GameConfigData.mPiecesConfig[Town] with { mIdx = Camp, mFunction = Functions(Pfunction.Pfunction_productRes) });
        var (own, place, other) = (field.Place(Sword, User, stands), field.Place(kind, Enemy, Gate), field.Place(Town, Enemy, Village2));
        var last = field.Place(Sword, Enemy, 8008);
        // His move is spent beforehand, so the later check that IsMoved is false proves that the
        // open gate gives it back.
        own.IsMoved = true;
        var board = field.Board;
        // The task's turn number equals the current round, 3, and the second target is never
        // entered: it has to become his by the surrender.
        board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_occupyTargets, m_objList = [other, place], m_TurnNum = 3 }];
        board.mBoardData.m_trunData.m_RoundCount = 3;
        var surrender = new GameEventData { m_eventType = GameEvent.GameEventType.GameEventType_Surrender };
        surrender.addValue("cinemaIdx", 1);
        var script = new GameEvent { m_TriggerType = gameEventTrigger_type.gameEventTrigger_type_PiecesNum, m_eventData = [surrender] };
        script.addValue("params", new EventNumParam[] { new() { paramCamp = 1, numCondition = 1, num = 2 } });
        board.mBoardData.mGameEvents = [script];
        GameEventManager.init(board);
        board.ListenToUnits();
        // The case's text selects the setup here and below, so rewording it changes what is
        // tested.
        field.Turn(what.StartsWith("the others", StringComparison.Ordinal) ? Enemy : User);
        // With this one dead too, nobody is left to give up once the extra enemy falls.
        if (what.StartsWith("he has beaten", StringComparison.Ordinal)) last.State = pieces_state.die;

        AILogic.Instance!.CurPiecesAiIsEnding = true;

        // An additional enemy is placed and killed at once, so each case has a fresh death after
        // the board has begun to listen.
        field.Place(Sword, Enemy, 8007).piecesDie(own);
        if (!board.IsComputersTurn) board.setNextPlayerTurn();
        Rest();

        // Exactly one outcome is allowed: an open gate without a win, or a win without this gate.
        Assert.Equal((opens, !opens), (GameEventManager.mInstance!.OpenGate == place, board.IsWon));
        if (!opens) return;
        // The turn goes on, everything else is his, and he can march in, but strike nobody.
        Assert.Equal((User, User, false, true), (board.CurRoundPlayerId, other.PlayerId, own.IsMoved, own.IsAttacked));
        Assert.True(GameEventManager.mInstance.Enter(field[Gate]));
        Rest();
        Assert.Equal((true, User, 3), (board.IsWon, place.PlayerId, board.RoundCount));
    }

    /// <summary>
    /// Runs 120 frames of 0.05 seconds, 6 seconds of game time, and drives the event manager by
    /// hand before each.
    /// </summary>
    void Rest()
    {
        for (var i = 0; i < 120; i++)
        {
            GameEventManager.mInstance?.Work();
            field.World.Frame(0.05f);
        }
    }

    /// <summary>
    /// In the window: Fidenae has walls, its garrison has fallen, and whoever is left of the enemies is far away when the player ends his turn. The town is his in the
    /// same round, and does not burn, whatever he does then.
    /// </summary>
    [Theory]
    [InlineData("goes in")]
    [InlineData("goes in after a forced march")]
    [InlineData("ends his turn again")]
    [InlineData("marches away, and nobody else can go in")]
    public void The_open_town_is_his(string deed)
    {
        // "Goes in after a forced march" matches both this test and the later "goes in", so it
        // prepares the march and then clicks the town.
        var marches = deed.Contains("forced", StringComparison.Ordinal);
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish(Level: "Level_104"));
        BoardLogic? board = null;
        WaitFor(static board => board.isTouchEnable);
        var town = board!.mBoardData.m_GameTask[0].m_objList[0]!;
        var units = PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).FindAll(static unit => unit.TakesPlaces);
        var (own, far, gate) = (units[0], units[1], town.mBoardTileLogic!);
        var before = gate.Around.First(tile => tile is { PiecesCount: 0 } && tile.targetMoveAcrossAble(own))!;
        Put(own, before);
        board.AddSight(before, own);
        // Sorted by distance, all but the farthest fall: of enemies at 2, 5 and 9, only the one at
        // 9 stays. OrderBy buffers its source first, so the deaths don't disturb the loop.
        foreach (var enemy in LastEnemies.Soldiers(board).OrderBy(enemy => board.getDistanceByTile(enemy.mBoardTileLogic!.mTile, before.mTile)).SkipLast(1)) enemy.piecesDie(own);
        // Kept from before the turn is ended, to prove at the end that no new round began.
        var round = board.RoundCount;
        game.Run(0.1f);
        WaitFor(static board => board.isTouchEnable);
        board.setNextPlayerTurn();
        WaitFor(static board => board.isTouchEnable && GameEventManager.mInstance!.OpenGate != null);
        game.Run(1);
        Assert.Equal((own, true, true), (board.CurSelectedTile?.Chosen, board.View.IsWhole(own.Place.Position), board.View.IsWhole(town.Place.Position)));
        game.Press(Key.Escape);
        Assert.Equal(("The gate is open: go in", ""), (board.Goal, board.CountOfGoal()));
        Assert.False(town.Get<ThingView>()!.Damaged);
        game.Point(OnScreen(own));
        game.Run(1);
        Assert.DoesNotContain(Msg.getMsgByKey("key_mayStillMarch"), Screens.OpenBattle.WordsOn(board.mGameUI!), StringComparison.Ordinal);
        // The search has a lasting effect: it stops at the first match, leaving the far unit on
        // that tile with the skill applied, ready for the click below.
        if (marches) Assert.Contains(board.mDicBoard.Values, NeedsForcedMarch);
        if (deed.StartsWith("goes in", StringComparison.Ordinal))
        {
            game.Click(OnScreen(town));
            Assert.NotEmpty((marches ? far : own).m_aloneMovePath);
        }
        else if (deed.StartsWith("marches", StringComparison.Ordinal))
        {
            board.Choose(own);
            // The gate's own tile is excluded, as stepping on it would be going in.
            own.findAndShowAlonePath(own.PlacesOfWholeTurn.First(tile => tile.PiecesCount == 0 && tile != gate));
            own.moveToTarget();
        }
        else
        {
            // Others could still act, but that ends the battle, so nobody asks about them.
            Assert.NotEqual(0, board.Idle.Forgotten);
            game.Press(Key.Enter);
        }
        WaitFor(static board => board.IsDecided);
        Assert.Equal((true, round, false), (board.IsWon, board.RoundCount, town.Get<ThingView>()!.Damaged));

        System.Numerics.Vector2 OnScreen(PiecesLogic unit) => game.World.MainCamera!.ToScreen(unit.Place.Position) is var at ? new(at.X, at.Y) : default;

        // Tries a tile by really putting the far unit there, so calling it changes the board.
        bool NeedsForcedMarch(BoardTileLogic tile)
        {
            const int forcedMarch = 406;
            if (tile.PiecesCount > 0 || !tile.targetStandAble(far)) return false;
            board.clearSelected();
            Put(far, tile);
            board.Choose(far);
            // Tiles from which he reaches even a neighbour of the gate unaided are rejected;
            // afterwards the skill must bring the gate itself within range.
            if (gate.Around.Any(far.PlacesOfWholeTurn.Contains!)) return false;
            SkillManager.handlerMainSkillSelected(far, GameConfigData.mSkillConfig[forcedMarch], 0, null);
            return far.PlacesOfWholeTurn.Contains(gate);
        }

        static void Put(PiecesLogic unit, BoardTileLogic tile)
        {
            unit.mBoardTileLogic!.MoveTopTo(tile);
            unit.setTileId(tile.mTile.mIdx);
            tile.flushRender();
        }

        // Looks the board up until it exists, then keeps it for the whole test. Escape is pressed
        // whenever a cinema is showing, which would otherwise hold up the wait.
        void WaitFor(Predicate<BoardLogic> isSo) => game.RunUntil(() =>
        {
            if (game.World.Find<CinemaView>() != null) game.Press(Key.Escape);
            return (board ??= game.World.Find<BoardLogic>()) is { } battle && isSo(battle);
        });
    }
}
