/*
 * Checks how far a unit may go, which way it takes and what a finished, interrupted or withdrawn
 * move leaves behind. A move is asked for in steps: canMoveTo tests the goal, findAndShowAlonePath
 * lays the way, and moveToTarget walks it. On the shared field effects are skipped and the move is
 * over when the call returns. Tests that watch the walk open their own Battlefield with
 * skipEffects false and advance it frame by frame.
 */
using vorn.Common;
using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle.Units;

[Collection(Worlds.Name)]
public sealed class MoveTests : IDisposable
{
    readonly Battlefield field = new();

    public void Dispose() => field.Dispose();

    /// <summary>
    /// moveToTarget is given no tile, so the way must be laid first. The assertion stops a test
    /// whose goal is out of reach before it can fail in a less obvious place.
    /// </summary>
    void Go(PiecesLogic unit, int tile)
    {
        Assert.True(unit.canMoveTo(field[tile]));
        unit.findAndShowAlonePath(field[tile]);
        unit.moveToTarget();
    }

    /// <summary>
    /// The plain unit has 60 points. A skill's range replaces them, even when it is smaller, and is
    /// cut at 240, while the tutorial's 20 are added to them. A ban or a missing ability leaves 0,
    /// and then not even the neighbouring tile can be reached.
    /// </summary>
    [Theory]
    [InlineData("nothing", 60)]
    [InlineData("a skill's range", 40)]
    [InlineData("a skill's range beyond the limit", 240)]
    [InlineData("the tutorial", 80)]
    [InlineData("a ban", 0)]
    [InlineData("no move", 0)]
    [InlineData("no action", 0)]
    [InlineData("a formula", 150)]
    public void Move_points(string reason, int expected)
    {
        var unit = field.Place(Sword, Enemy, 4004);
        switch (reason)
        {
            case "a skill's range": unit.mSkillMoveDistance = 40; break;
            case "a skill's range beyond the limit": unit.mSkillMoveDistance = 400; break;
            case "the tutorial": unit.teachmove = 20; break;
            case "a ban": unit.mPiecesData.mLimitMoveTurn = 1; break;
            case "no move": unit.addDynamicFunction(Pfunction.Pfunction_noMove); break;
            case "no action": unit.addDynamicFunction(Pfunction.Pfunction_noAction); break;
            case "a formula":
                // The fixed bonus comes before the share: (60 + 40) * 1.5 = 150. The other order
                // would give 60 * 1.5 + 40 = 130.
                PiecesLogic.addFormulaInterface(FormulaType.Formula_moveValue, static (_, _, _, _, in _) => 40);
                PiecesLogic.addFormulaInterface(FormulaType.Formula_movePecent, static (_, _, _, _, in _) => 0.5f);
                break;
        }
        Assert.Equal(expected, unit.getMoveDistance());
        Assert.Equal(expected > 0, unit.supportMoveTo(field[4005]));
        // Asking whether a tile can be reached must not leave a range behind in the unit.
        Assert.Empty(unit.moveAblePath);
    }

    [Fact]
    public void A_move_is_over_when_the_call_returns()
    {
        var unit = field.Place(Sword, Enemy, 4004);
        var heard = field.Listen();
        unit.addMoveEndCallback(_ => heard.Add("called back"));
        Go(unit, 4007);
        // The callback runs between the two events, so whatever follows a move happens before
        // listeners hear that it has ended.
        Assert.Equal(["readyMove", "called back", "moveEnd"], heard);
        Assert.Equal((field[4007], 4007, 4004, 3), (unit.BoardTileLogic, unit.getTileId(), unit.PreTileId, unit.MovedDistance));
        // A tile keeps its pieces twice, as objects and as data. Both must forget the unit.
        Assert.Equal((0, 1, 1), (field[4004].PiecesCount, field[4004].mTile.getPiecesDataCount(), field[4007].PiecesCount));
        Assert.Equal((true, false, pieces_state.free), (unit.IsMoved, unit.IsAttacked, unit.mState));
        Assert.False(unit.canMoveTo(field[4006]));
    }

    /// <summary>
    /// An enemy who guards his surroundings holds up units that pass beside him. Each way of three steps to the goal begins next to this
    /// guard.
    /// </summary>
    [Fact]
    public void Zones_of_control_hold_up_those_who_are_seen()
    {
        field.Place(Sword, User, 4006).addDynamicFunction(Pfunction.Pfunction_madeLandZoc);
        var unit = field.Place(Sword, Enemy, 4004);
        // Tile 5005 is beside the guard and can still be entered by way of 5004. Tile 5006 needs
        // one more step from there, and the guard prevents it.
        Assert.Equal([true, false], ((int[])[5005, 5006]).Select(tile => unit.supportMoveTo(field[tile])));
        // It is the moving unit that hides here, not the guard. The goal refused above is now
        // within reach.
        unit.mPiecesData.mInStealth = true;
        Assert.True(unit.supportMoveTo(field[5006]));
    }

    /// <summary>The way from tile 4004 to tile 4007: straight on, or around a tile that units avoid.</summary>
    [Theory]
    [InlineData("open ground", new[] { 4007, 4006, 4005, 4004 })]
    [InlineData("water", new[] { 4007, 3006, 3005, 3004, 4004 })]
    [InlineData("a guard in the north", new[] { 4007, 5006, 5005, 5004, 4004 })]
    public void Ways_avoid_water_and_guards(string between, int[] way)
    {
        if (between == "water") field.SetGround(4005, Sea);
        if (between.StartsWith("a guard")) field.Place(Sword, User, 3005).addDynamicFunction(Pfunction.Pfunction_madeLandZoc);
        var unit = field.Place(Sword, Enemy, 4004);
        // The detours take four steps instead of three, so the unit gets more than its usual 60
        // points.
        unit.mSkillMoveDistance = 160;
        unit.selected(field[4004], false);
        unit.findAndShowAlonePath(field[4007]);
        // The way is stored backwards, from the goal to the start.
        Assert.Equal(way, unit.m_aloneMovePath.Select(static tile => tile.mTile.mIdx));
    }

    /// <summary>The way of a unit leads around an enemy guard, and straight on again when the guard is gone.</summary>
    [Fact]
    public void Nobody_goes_around_a_guard_who_has_left()
    {
        var guard = field.Place(Sword, User, 3005);
        guard.addDynamicFunction(Pfunction.Pfunction_madeLandZoc);
        var unit = field.Place(Sword, Enemy, 4003);
        unit.selected(field[4003], false);
        Assert.True(field[4005].mIsTargetInZoc);
        guard.removeWithoutDie("");
        // Selecting a unit marks the tiles under a guard's control, and the marks stay on the
        // board. The second selection must clear those of the first, so all tiles are checked and
        // not just 4005.
        var other = field.Place(Sword, Enemy, 6004);
        other.selected(field[6004], false);
        Assert.DoesNotContain(field.Board.mDicBoard.Values, static tile => tile.mIsTargetInZoc);
    }

    [Fact]
    public void A_walk_takes_time_and_leaves_the_player_his_hands()
    {
        using var watched = new Battlefield(skipEffects: false);
        var unit = watched.Place(Sword, User, 4004);
        Assert.True(unit.canMoveTo(watched[4006]));
        unit.findAndShowAlonePath(watched[4006]);
        unit.moveToTarget();
        Assert.Equal((pieces_state.move, false), (unit.mState, watched.Board.isTouchEnable));
        // At most 60 frames of 0.05, or 3 seconds, so a walk that never ends fails the assertion
        // below instead of hanging the test.
        for (var i = 0; i < 60 && unit.mState == pieces_state.move; i++) watched.World.Frame(0.05f);
        Assert.Equal((pieces_state.free, true, watched[4006].Place.Position), (unit.mState, watched.Board.isTouchEnable, unit.Place.Position));

        // The unit is removed in the middle of its move.
        var other = watched.Place(Sword, User, 5004);
        Assert.True(other.canMoveTo(watched[5006]));
        other.findAndShowAlonePath(watched[5006]);
        other.moveToTarget();
        watched.World.Frame(0.05f);
        other.removeWithoutDie("");
        watched.World.Frame(0.05f);
        // Touch was disabled when the walk began. A removed unit never arrives, so its removal has
        // to give the board back to the player.
        Assert.True(watched.Board.isTouchEnable);
    }

    [Fact]
    public void A_move_taken_back_costs_nothing()
    {
        using var walking = new Battlefield(skipEffects: false);
        // With these two functions alone, moving also uses up the archer's attack. Taking the move
        // back thus has two flags to reset.
        Change(Archer, row => row with { mFunction = Functions(Pfunction.Pfunction_attack, Pfunction.Pfunction_move) });
        var unit = walking.Place(Archer, User, 4004);
        walking.Board.ListenToUnits();
        // The range of 80 differs from the usual one, so the last value compared below shows that
        // the skill's range survives the return.
        unit.mSkillMoveDistance = 80;
        walking.Board.setCurSelectTile(walking[4004], false);
        unit.findAndShowAlonePath(walking[4006]);
        unit.moveToTarget();
        Wait(walking);
        Assert.Equal((4006, true, true), (unit.getTileId(), unit.IsMoved, unit.IsAttacked));
        unit.moveBack();
        Wait(walking);
        Assert.Equal((4004, false, false, 0, 80), (unit.getTileId(), unit.IsMoved, unit.IsAttacked, unit.MovedDistance, unit.getMoveDistance()));
        Assert.Same(unit, walking[4004].getTopPieces());
        Assert.Equal(0, walking[4006].PiecesCount);
    }

    static void Wait(Battlefield field)
    {
        // Runs a fixed 3 seconds, whatever the unit is doing, so it suits only short walks.
        for (var i = 0; i < 60; i++) field.World.Frame(0.05f);
    }

    [Fact]
    public void A_hidden_enemy_stops_the_move_and_what_should_follow_it()
    {
        var ambusher = field.Place(Sword, User, 3005);
        ambusher.addDynamicFunction(Pfunction.Pfunction_Ambush);
        // Go still expects 4006 to be reachable, so a hidden enemy does not betray himself in the
        // range. The unit is stopped on 4005, the first tile of its way that touches 3005.
        ambusher.mPiecesData.mInStealth = ambusher.mPiecesData.m_ishide = true;
        var unit = field.Place(Sword, Enemy, 4003);
        unit.addMoveEndCallback(_ => Assert.Fail("the attack after the move must not happen"));
        Go(unit, 4006);
        Assert.Equal((4005, true, false), (unit.getTileId(), unit.IsAttacked, unit.CanMoveBack));
    }

    [Fact]
    public void A_unit_takes_the_village_on_which_its_move_ends()
    {
        var village = field.Place(Village, User, 4006);
        var unit = field.Place(Sword, Enemy, 4004);
        var heard = field.Listen();
        Go(unit, 4006);
        Assert.Equal((Enemy, 2), (village.PlayerId, village.PieceCampId));
        // The owner is recorded in the village and in the manager's lists, and both must change.
        Assert.Contains(village, PieceManager.mInstance!.getPiecesByPlayerId(Enemy));
        Assert.Contains("occupy", heard);
        Assert.Equal(unit, field[4006].getTopPieces());
    }

    /// <summary>Only one tile on the enemy's way is in the player's sight. The steps before and after it take no time.</summary>
    [Fact]
    public void An_enemy_is_seen_only_where_the_player_sees()
    {
        using var watched = new Battlefield(skipEffects: false);
        var unit = watched.Place(Sword, Enemy, 4003);
        unit.hide();
        // This leaves 4005 as the one tile of the way that the player sees.
        foreach (var tile in (int[])[4003, 4004, 4006]) watched[tile].MiWuCount = 0;
        watched.Turn(Enemy);
        Assert.True(unit.canMoveTo(watched[4006]));
        unit.findAndShowAlonePath(watched[4006]);
        unit.moveToTarget();
        // No frame has run yet. The unit is already visible because the unseen first step was
        // skipped within the call.
        Assert.True(unit.isShow());
        var seconds = 0f;
        for (; unit.mState == pieces_state.move; seconds += 0.01f)
        {
            Assert.True(unit.isShow());
            watched.World.Frame(0.01f);
        }
        Assert.False(unit.isShow());
        Assert.Equal(1.6f / ConstantData.m_unitAnimaMoveSpd, seconds, 0.05f);
    }
}
