/*
 * Runs small scenes on a fresh Battlefield to pin down the numbers behind morale, experience, town
 * income and healing, and temporary bans. Units are placed by tile id, where 4004 is row 4, column
 * 4, and are then driven by direct calls instead of played turns. Starting values are set before
 * the call under test, so that the result and the events heard come from that call alone.
 */
using vorn.Common;
using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle.Units;

/// <summary>Morale, experience, towns, and what a new turn brings to units.</summary>
[Collection(Worlds.Name)]
public sealed class TurnTests : IDisposable
{
    readonly Battlefield field = new();

    public void Dispose() => field.Dispose();

    [Theory]
    [InlineData(60, 10, 70)]
    [InlineData(60, -100, 0)]
    [InlineData(60, 100, 120)]
    [InlineData(65, -20, 60, Pfunction.Pfunction_haveMoralFloor, 60)]
    [InlineData(100, 50, 150, Pfunction.Pfunction_haveMoralFloor, 150)]
    [InlineData(60, 10, 60, Pfunction.Pfunction_cannotReplyMoral)]
    [InlineData(60, -10, 60, Pfunction.Pfunction_cannotReplyMoral)]
    public void Morale(int before, int change, int after, Pfunction function = Pfunction.Pfunction_none, int floor = 0)
    {
        // Without a floor the result stays within 0 and 120. With the floor function it cannot
        // sink below m_shiqiMin: 65 - 20 would be 45, but 60 is kept. A floor of 150 even beats
        // the ceiling of 120.
        var unit = field.Place(Sword, User, 4004);
        unit.addDynamicFunction(function);
        unit.mPiecesData.m_shiqiMin = floor;
        unit.setShiqi(before);
        // Listening begins after setShiqi, so only addShiqi is counted. A change that leaves
        // morale as it was raises no event.
        var heard = field.Listen();
        unit.addShiqi(change, false);
        Assert.Equal(after, unit.getShiqi());
        Assert.Equal(before == after ? 0 : 1, heard.Count);
    }

    [Fact]
    public void A_death_frightens_friends_who_can_move()
    {
        var (dead, near, far, enemy) = (field.Place(Sword, User, 4004), field.Place(Sword, Ally, 4006), field.Place(Sword, User, 4007), field.Place(Sword, Enemy, 4005));
        // Morale starts at 60. The ally two columns away loses 4, the unit three columns away
        // keeps 60, and the killer gains 8.
        dead.piecesDie(enemy);
        Assert.Equal([56, 60, 68], new[] { near, far, enemy }.Select(unit => unit.getShiqi()));
    }

    [Fact]
    public void Experience_raises_the_rank()
    {
        var unit = field.Place(Sword, User, 4004);
        // The steps lie at 60, 144 and 252. From 252 on the lookup answers 0, which addExp must
        // not take for a new rank.
        Assert.Equal([0, 0, 1, 1, 2, 0], ((int[])[0, 59, 60, 143, 144, 252]).Select(PiecesLogic.getJunJieLevelByExp));
        unit.addExp(null, 150, false);
        unit.addExp(null, 1000, false); // beyond the end of the table the rank stays
        Assert.Equal((2, 1150), (unit.Rank, unit.Exp));
        // setRank takes a difference, not a rank: 2 - 1 gives rank 1 and sets the experience to
        // that rank's threshold, 60. Then 1 + 5 gives 6, and the experience stays at 60.
        unit.setRank(-1);
        Assert.Equal((1, 60), (unit.Rank, unit.Exp));
        unit.setRank(5);
        Assert.Equal((6, 60), (unit.Rank, unit.Exp));
        var town = field.Place(Town, User, 5004);
        town.addExp(null, 150, false);
        Assert.Equal((0, 0), (town.Rank, town.Exp));
    }

    [Theory]
    [InlineData(true, 30, 62, 66)]
    [InlineData(false, 0, 50, 60)]
    public void A_town_pays_and_heals_but_not_right_after_loading(bool canAddRes, int funds, float strength, int morale)
    {
        var (town, inside, beside) = (field.Place(Town, User, 4004), field.Place(Sword, User, 4004), field.Place(Sword, User, 4005));
        foreach (var unit in (PiecesLogic[])[inside, beside]) unit.setHp(50);
        beside.setShiqi(75);
        // With true, both units gain 12 strength, but only the one inside gains morale, 6 points.
        // With false, nothing is paid or healed.
        town.newTurnStart(User, canAddRes);
        Assert.Equal(funds, field.Board.getMaterialNum(materials.materials_qian));
        Assert.Equal((strength, morale), (inside.getCurHp(), inside.getShiqi()));
        Assert.Equal((strength, 75), (beside.getCurHp(), beside.getShiqi()));
    }

    [Fact]
    public void Bans_last_for_the_owners_turns()
    {
        var unit = field.Place(Sword, User, 4004);
        (unit.mPiecesData.mLimitMoveTurn, unit.mPiecesData.mLimitAtkTurn) = (1, 2);
        // The start of a turn does not count a ban down; its end does. After one end the move ban
        // of 1 is over, while the attack ban of 2 still holds.
        unit.newTurnStart(User, true);
        Assert.Equal((0, false), (unit.getMoveDistance(), unit.canBattleAble()));
        unit.onTurnEnd(User);
        Assert.Equal((60, false), (unit.getMoveDistance(), unit.canBattleAble()));
        unit.onTurnEnd(User);
        unit.onTurnEnd(User);
        Assert.True(unit.canBattleAble());
    }
}
