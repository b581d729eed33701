/*
 * Checks what a tile and those who stand on it mean for movement, for the strength of a unit, for
 * pincers and for experience. Each test first changes the tables of the configuration or the
 * board's tasks where it needs to, then places units on a fresh Battlefield and asks the tile or
 * the board. xUnit makes a new instance for each case, so no units are carried over from one case
 * to the next. The configuration is static, however, and tests of one collection do not run at the
 * same time.
 */
using vorn;
using vorn.Common;
using static Game.Tests.Battle.Battlefield;
using static vorn.Common.Pfunction;

namespace Game.Tests.Battle;

/// <summary>What the next tile means to the user's swordsman, who stands beside it.</summary>
[Collection(Worlds.Name)]
public sealed class GroundTests : IDisposable
{
    /// <summary>
    /// 4005 shares an edge with 4004, where the walker stands. Rough is written into the table for
    /// land below; Plain is never set here, it is the cost expected where the ground does not
    /// count.
    /// </summary>
    const int Beside = 4005, Rough = 40, Plain = 20;

    readonly Battlefield field = new();

    public void Dispose() => field.Dispose();

    /// <summary>Whether the swordsman can pass the tile, what that costs him, whether he can stay there, and whether he can attack there.</summary>
    [Theory]
    [InlineData("nobody", true, Rough, true, false)]
    [InlineData("a friend", true, Rough, false, false)]
    [InlineData("a friend, and he knows the ground", true, Plain, false, false)]
    [InlineData("nobody, and he knows the ground", true, Plain, true, false)]
    [InlineData("nobody, and he may not enter such ground", false, Rough, false, false)]
    [InlineData("an enemy", true, 1000, false, true)]
    [InlineData("an enemy whom he cannot see", true, Rough, true, false)]
    [InlineData("an enemy ship", true, 1000, false, false)]
    [InlineData("his own town", true, Plain, true, false)]
    [InlineData("a friend in his own town", true, Rough, false, false)]
    [InlineData("an enemy town", false, Plain, false, true)]
    [InlineData("a beaten enemy town", true, Plain, true, false)]
    [InlineData("an enemy village", true, Plain, true, false)]
    [InlineData("nobody's village", true, Plain, true, false)]
    [InlineData("his own tower", true, Rough, true, false)]
    public void WhoIsThereDecides(string who, bool passes, int cost, bool stops, bool attacks)
    {
        // The texts of the cases steer the setup: parts of them are searched for here, and the
        // switch compares them whole. A reworded case can therefore silently lose a step.
        Change(Land, static row => row with { mCostMove = Rough });
        if (who.Contains("may not enter")) Change(Sword, static row => row with { m_moveLimit = [(int)pieces_type.piece_type_land] });
        var walker = field.Place(Sword, User, 4004);
        if (who.Contains("knows the ground"))
        {
            // Together these two bring the cost of the tile from 40 down to 20, even when a friend
            // stands on it.
            walker.addDynamicFunction(Pfunction_dontcostextraMoveCost);
            walker.terrainTypeList.Add((int)pieces_type.pieces_type_map);
        }
        if (who.Contains("own town")) field.Place(Town, User, Beside);
        if (who.Contains("a friend")) field.Place(Sword, User, Beside);
        switch (who)
        {
            case "an enemy" or "an enemy whom he cannot see": field.Place(Sword, Enemy, Beside); break;
            case "an enemy ship": field.Place(Ship, Enemy, Beside); break;
            case "an enemy town" or "a beaten enemy town": field.Place(Town, Enemy, Beside); break;
            case "an enemy village": field.Place(Village, Enemy, Beside); break;
            case "nobody's village": field.Place(Village, -1, Beside); break;
            case "his own tower": field.Place(Tower, User, Beside); break;
        }
        var tile = field[Beside];
        // The expected row is the same as for an empty tile, so neither cost nor passage gives the
        // hidden enemy away.
        if (who.Contains("cannot see")) tile.getTopPieces()!.hide();
        // Only the hit points go; the town stays on its tile, which can now be entered and no
        // longer attacked.
        if (who.Contains("beaten")) tile.getTopPieces()!.setHp(0);
        // Whether he can stay counts only where he can pass. An enemy in sight does not forbid the
        // passage, he raises its cost to 1000.
        Assert.Equal((passes, cost, stops, attacks),
            (tile.targetMoveAcrossAble(walker), tile.getMoveAcrossCost(walker), tile.targetMoveAcrossAble(walker) && tile.targetStandAble(walker), tile.getAttackAblePieces(walker) != null));
    }

    /// <summary>
    /// The plain adds a tenth to a unit's attack and takes a fifth from its defence. A town adds half to its defence and nothing to its
    /// attack; a village changes nothing.
    /// </summary>
    [Theory]
    [InlineData(null, 1.1f, 0.8f)]
    [InlineData(Town, 1.1f, 1.5f)]
    [InlineData(Village, 1.1f, 0.8f)]
    public void GroundAndWallsHelpOrHinder(int? building, float attack, float defence)
    {
        // Each pair holds percentages for attack and defence. In a town the 50 takes the place of
        // the land's -20, giving 1.5 and not 1.3, while its 0 leaves the land's 1.1 for attack. A
        // village has no row here, so the land's values remain.
        foreach (var (type, values) in new[] { (pieces_type.piece_type_land, new[] { 10, -20 }), (pieces_type.pieces_type_town, [0, 50]) })
        {
            var affects = new Table<pieces_type, int[]>();
            affects.Add(pieces_type.pieces_type_infantry, values);
            GameConfigData.mTerrainAffect.Add((int)type, affects);
        }
        if (building is { } kind) field.Place(kind, User, Beside);
        var unit = field.Place(Sword, User, Beside);
        // True asks for the attack, false for the defence. The floats are compared without
        // tolerance.
        Assert.Equal((attack, defence), (field[Beside].getPecentTerrain(unit, true), field[Beside].getPecentTerrain(unit, false)));
    }

    /// <summary>A unit stands between two enemies, and one of them strikes it.</summary>
    [Theory]
    [InlineData("both", true)]
    [InlineData("somebody else strikes", false)]
    [InlineData("one of them is a tower", false)]
    [InlineData("one of them is his friend", false)]
    public void WhoStandsBetweenTwoEnemiesIsInAPincer(string who, bool isCaught)
    {
        var caught = field.Place(Sword, Enemy, 4004);
        var striker = field.Place(Sword, User, 4003);
        field.Place(who.Contains("tower") ? Tower : Sword, who.Contains("friend") ? Enemy : User, 4005);
        // 4003 and 4005 still stand on opposite sides, but the blow now comes from 3004, and 5003
        // across from it is empty. The striker has to be one of the pair.
        if (who.Contains("somebody")) striker = field.Place(Sword, User, 3004);
        field.Board.NotePincers(striker, field[4004]);
        Assert.Equal(isCaught, caught.CrossState.Contains(true));
    }

    /// <summary>A unit that beats an enemy gains 20 experience, and a tenth more for each rank that the enemy was above it, up to five.</summary>
    [Theory]
    [InlineData(0, 0, 20)]
    [InlineData(0, 2, 24)]
    [InlineData(0, 9, 30)]
    [InlineData(3, 0, 20)]
    public void WhoBeatsBetterTroopsLearnsMore(int own, int theirs, int learnt)
    {
        field.Board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_clearEnemy }];
        field.Board.ListenToUnits();
        var (killer, fallen) = (field.Place(Sword, User, 4004), field.Place(Sword, Enemy, 4005));
        // With this second enemy alive, the death of the first does not fulfil the task of
        // clearing the enemy.
        field.Place(Sword, Enemy, 1001);
        (killer.mPiecesData.m_rank, fallen.mPiecesData.m_rank) = (own, theirs);
        var before = killer.Exp;
        fallen.piecesDie(killer);
        // Two ranks above give 20 + 2 * 2 = 24; nine count as five and give 30. A weaker enemy
        // takes nothing away, so 20 is the least.
        Assert.Equal(learnt, killer.Exp - before);
    }
}
