/*
 * Checks when a surrender script fires once the enemy is nearly or wholly beaten: at once, or only
 * later. The constructor builds a field with two units of the player's, one enemy, an objective
 * and round 3, and each theory then bends that field by the words of its case name. Both hand
 * their scripts to `GameEventManager.init` and afterwards read `IsTrigger` of the surrender
 * script. The case names are conditions as well as labels, so rewording one can switch off its
 * setup.
 */
using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle;

/// <summary>The last enemies give up, but not as long as the player can strike one of them in his turn.</summary>
[Collection(Worlds.Name)]
public sealed class LastBlowTests : IDisposable
{
    /// <summary>
    /// Counted from the archer on 4002, the first is two tiles off and within his shot without a
    /// march. The second is six off, and neither unit can strike there in this turn.
    /// </summary>
    const int Beside = 4004, FarAway = 4008;

    readonly Battlefield field = new();
    readonly PiecesLogic own, friend, fallen;
    readonly GameTaskData aim = new() { m_taskType = GameMianTask.GameMianTask_clearEnemy };

    /// <summary>
    /// xUnit creates a new instance for each case, so a case may change `aim` and the units freely.
    /// </summary>
    public LastBlowTests()
    {
        (own, friend) = (field.Place(Archer, User, 4002), field.Place(Sword, User, 1));
        fallen = field.Place(Sword, Enemy, 8008);
        field.Board.mBoardData.m_GameTask = [aim];
        field.Board.mBoardData.m_trunData.m_RoundCount = 3;
        field.Board.ListenToUnits();
        field.Turn(User);
    }

    public void Dispose() => field.Dispose();

    /// <summary>All but one of the enemies have fallen. Each case says what else is so, and whether the last one gives up at once.</summary>
    [Theory]
    [InlineData("he can be struck after a march", Beside, false)]
    [InlineData("nobody reaches him", FarAway, true)]
    [InlineData("an archer has marched and can still shoot", Beside, false)]
    [InlineData("all have struck", Beside, true)]
    [InlineData("the march away from him can be taken back", Beside, false)]
    [InlineData("another script has only begun", FarAway, false)]
    [InlineData("the others have the turn", FarAway, false)]
    [InlineData("the others have the turn in the last round", Beside, true)]
    [InlineData("the others have the turn and could take what must be kept", Beside, true)]
    [InlineData("the others have the turn, which costs a unit", Beside, true)]
    [InlineData("the last blow costs a unit", Beside, true)]
    [InlineData("an older version has saved this as done", FarAway, true)]
    [InlineData("nobody is left, and few have lived to see it", Beside, true)]
    [InlineData("only the far one has to be beaten", Beside, true)]
    [InlineData("the village that he guarded can be taken", FarAway, false)]
    [InlineData("nobody is left, and the village can be taken", FarAway, false)]
    [InlineData("nobody who could take the village can march", FarAway, true)]
    [InlineData("nobody who could take the village can march, but soldiers can land there", FarAway, false)]
    [InlineData("a friend can reach the place where he has to arrive", FarAway, false)]
    public void He_gives_up_when_he_can_be_struck_no_more(string what, int place, bool givesUp)
    {
        var last = field.Place(Sword, Enemy, place);
        var counts = new List<EventNumParam> { new() { paramCamp = 0, numCondition = 0, num = 1 }, new() { paramCamp = 1, numCondition = 1, num = 2 } };
        var script = new GameEvent { m_TriggerType = gameEventTrigger_type.gameEventTrigger_type_PiecesNum, m_eventData = [new() { m_eventType = GameEvent.GameEventType.GameEventType_Surrender }] };
        var other = new GameEvent { m_TriggerType = gameEventTrigger_type.gameEventTrigger_type_PiecesDie, m_eventData = [new()] };
        switch (what)
        {
            // The archer has used his march but not his blow, and the friend has used his blow. So
            // only the shot from 4002 to 4004 keeps the enemy from giving up.
            case "an archer has marched and can still shoot": (own.IsMoved, friend.IsAttacked) = (true, true); break;
            case "all have struck": own.IsAttacked = friend.IsAttacked = true; break;
            case "another script has only begun":
                // With these values the other script answers to the death of `fallen` below and is
                // under way when the surrender is weighed. Without them, an enemy on the same far
                // tile gives up at once.
                other.addValue("pselect", (byte)GameEventPieceSelect.enemy);
                other.addValue("triggerType", 1);
                break;
            // The limit equals the round set in the constructor, so the player gets no further
            // turn within it.
            case "the others have the turn in the last round": aim.m_TurnNum = 3; break;
            case "the others have the turn and could take what must be kept": aim.m_isFailCondition = true; break;
            case "an older version has saved this as done": script.IsTrigger = true; break;
            case "nobody is left, and few have lived to see it":
                // Setting the state directly, without `piecesDie`, has both gone before the
                // scripts are installed. The archer is then the player's only unit.
                friend.State = last.State = pieces_state.die;
                break;
            case "a friend can reach the place where he has to arrive":
                aim.m_taskType = GameMianTask.GameMianTask_ReachToTargetPoint;
                // `Name` takes the guid and the tile index, and `Find` then looks both up, so it
                // has to come second. The friend stands on 1 and has to arrive on 2.
                aim.Name([friend.m_guid], [2]);
                aim.Find(PieceManager.mInstance!.getPieceLogicByGuid, field.Board.getTileDataByIdx);
                break;
            case "only the far one has to be beaten":
                counts.RemoveAt(1);
                // The six stand on 8007 down to 8002, and only the first stays alive. The
                // objective names just these, so `last` on 4004 does not delay the surrender
                // although he can be struck.
                PiecesLogic[] fleet = [.. Enumerable.Range(0, 6).Select(i => field.Place(Sword, Enemy, 8007 - i))];
                field.Board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_clearTarget, m_objList = fleet }];
                foreach (var ship in fleet[1..]) ship.State = pieces_state.die;
                break;
        }
        if (what.Contains("village", StringComparison.Ordinal))
        {
            aim.m_taskType = GameMianTask.GameMianTask_occupyTargets;
            aim.m_objList = [field.Place(Village, Enemy, 4004)];
            if (what.StartsWith("nobody is left", StringComparison.Ordinal)) last.State = pieces_state.die;
            own.IsMoved = friend.IsMoved = what.StartsWith("nobody who", StringComparison.Ordinal);
            if (what.EndsWith("land there", StringComparison.Ordinal))
            {
                // The ship itself can only move, so it is the Sword aboard that can take the
                // village. It lies on 4003, next to the village on 4004, and has not moved yet.
                Change(Ship, static row => row with { mFunction = Functions(Pfunction.Pfunction_move) });
                field.SetGround(4003, Sea);
                field.Place(Ship, User, 4003).mPiecesData.mLandPiecesIdx = Sword;
            }
        }
        if (what.StartsWith("the others", StringComparison.Ordinal)) field.Turn(Enemy);
        // This has to wait until after the switch, because one case removes a count and the array
        // is a copy.
        script.addValue("params", counts.ToArray());
        script.addValue("pattern", (byte)1);
        field.Board.mBoardData.mGameEvents = [other, script];
        GameEventManager.init(field.Board);

        // The scripts are installed by now, so this death happens under their eyes.
        fallen.piecesDie(own);
        if (what.EndsWith("costs a unit", StringComparison.Ordinal))
        {
            // As long as the archer lives, the surrender must wait. His death is the only change
            // before the next call, so it must be what lets the enemy give up.
            Assert.False(GameEventManager.LetGiveUp());
            own.piecesDie(last);
        }
        if (what == "the march away from him can be taken back")
        {
            Assert.True(own.canMoveTo(field[4000]));
            // The archer walks from 4002 to 4000, and sixty frames of 0.05 seconds give him three
            // seconds to arrive. The friend then counts as moved, so only taking the march back
            // brings the enemy within reach again.
            own.findAndShowAlonePath(field[4000]);
            own.moveToTarget();
            for (var i = 0; i < 60; i++) field.World.Frame(0.05f);
            Assert.True(field.Board.LastMove.CanBeTakenBack);
            friend.IsMoved = true;
        }
        // The result is dropped because the script may have fired earlier or been marked as done
        // from the start. Its flag covers these cases too.
        GameEventManager.LetGiveUp();
        Assert.Equal(givesUp, script.IsTrigger);

        // Nobody waits longer than to the end of the turn, and the others do not move before.
        if (field.Board.CurRoundPlayerId != User || GameEventManager.isEventActive()) return;
        field.Board.setNextPlayerTurn();
        Assert.Equal((true, User), (script.IsTrigger, field.Board.CurRoundPlayerId));
    }

    /// <summary>Nobody is left, and the level leaves three turns to take a village. The surrender waits only if somebody of the player's can still do that.</summary>
    [Theory]
    [InlineData("foot can be there", Sword, 4003, true)]
    [InlineData("foot can be there, but this is the last round", Sword, 4003, false)]
    [InlineData("foot cannot be there in time", Sword, 0, false)]
    [InlineData("heavy horse cannot enter", Archer, 4003, false)]
    [InlineData("heavy horse beats down a camp", Archer, 4003, true)]
    [InlineData("a ship cannot enter", Ship, 4003, false)]
    [InlineData("soldiers can land", Ship, 4003, true)]
    public void He_gives_up_at_once_if_nobody_can_take_what_is_left(string what, int kind, int place, bool waits)
    {
        // Both kinds can now attack and move but have no function for taking a place, unlike the
        // Sword.
        foreach (var horse in (ReadOnlySpan<int>)[Archer, Ship]) Change(horse, static row => row with { mFunction = Functions(Pfunction.Pfunction_attack, Pfunction.Pfunction_move) });
        // Hit points let a unit that cannot enter the village destroy it instead.
        if (what.EndsWith("camp", StringComparison.Ordinal)) Change(Village, static row => row with { mHp = 100 });
        own.State = friend.State = fallen.State = pieces_state.die;
        var left = field.Place(kind, User, place);
        if (what.EndsWith("land", StringComparison.Ordinal)) left.mPiecesData.mLandPiecesIdx = Sword;
        aim.m_taskType = GameMianTask.GameMianTask_occupyTargets;
        aim.m_objList = [field.Place(Village, Enemy, 8007)];
        // The round is 3, so a limit of 9 leaves time, while a limit of 3 ends with this round.
        aim.m_TurnNum = what.EndsWith("last round", StringComparison.Ordinal) ? 3 : 9;
        var beaten = new GameEvent { mIdx = 1, IsTrigger = true, m_eventData = [] };
        var script = new GameEvent
        {
            mIdx = 2, m_TriggerType = gameEventTrigger_type.gameEventTrigger_type_previouActive,
            m_eventData = [new() { m_eventType = GameEvent.GameEventType.GameEventType_Surrender }],
        };
        // The id points to `beaten`, which has already triggered, so nothing has to happen on the
        // board first.
        script.addValue("previouId", 1);
        script.addValue("turn", 3);
        field.Board.mBoardData.mGameEvents = [beaten, script];
        GameEventManager.init(field.Board);

        // The property is read before the turn ends, since it has to foretell what
        // `setNextPlayerTurn` will do to the script.
        Assert.Equal(!waits, GameEventManager.EndOfTurnWins);
        field.Board.setNextPlayerTurn();
        Assert.Equal(!waits, script.IsTrigger);
    }
}
