/*
 * Checks what owning a science changes, first in the numbers ScienceManager reports and then in
 * the strength of units on a battlefield. Both tests start a headless game and read the tables
 * before they add a science, since ScienceManager keeps its state statically. Expected bonuses
 * come from the science table rather than from fixed numbers.
 */
namespace Game.Tests.PlayerState;

[Collection(Worlds.Name)]
public sealed class ScienceTests
{
    const pieces_type Swordsmen = pieces_type.pieces_type_sowrdman;

    /// <summary>
    /// The first sciences of the game, each of which leads to the next: a rank, better weapons, the next rank, and a drill with levels.
    /// </summary>
    [Fact]
    public void Sciences_lead_to_one_another_and_count_for_their_kind()
    {
        using var game = new Headless();
        GameLoader.initData();
        const int first = 11, weapons = 12, shields = 13, second = 14, drill = 16;
        Assert.Equal(10, ScienceManager.sciencesCount());
        Assert.Equal((true, false), (ScienceManager.IsPlayerHasScience(first), ScienceManager.IsPlayerCanUnlockScience(second)));
        Assert.Equal((1, 0f, 0), (ScienceManager.getQualityRank(Swordsmen), Attack(Swordsmen), ScienceManager.getScienceLevelVal(Swordsmen)));

        // Weapons is added twice on purpose: the attack below still equals one attribute value, so
        // a repeated science does not count again.
        foreach (var science in (int[])[weapons, weapons, shields, drill]) ScienceManager.addScience(science);
        Assert.True(ScienceManager.IsPlayerCanUnlockScience(second));
        Assert.Equal((GameConfigData.mScienceData[weapons].m_attributeValue, 0f), (Attack(Swordsmen), Attack(pieces_type.pieces_type_archer)));
        ScienceManager.addScience(second);
        Assert.Equal(2, ScienceManager.getQualityRank(Swordsmen));

        // Adding the drill already gave level 1, so the loop raises it one time less than
        // mUpgradeTimes. With 3, levels 1 and 2 can still rise, and at 3 the upgrade is refused.
        for (var level = 1; level < GameConfigData.mScienceData[drill].mUpgradeTimes; level++)
        {
            Assert.Equal((level, true), (ScienceManager.getScienceLevelVal(Swordsmen), ScienceManager.isScienceCanContinueUpgrade(drill)));
            ScienceManager.addScienceLevel(drill);
        }
        Assert.False(ScienceManager.isScienceCanContinueUpgrade(drill));

        static float Attack(pieces_type type) => ScienceManager.piecesAttributeValue(FormulaType.Formula_atkValue, type, Global.invalid);
    }

    /// <summary>A science of the player makes his own units stronger, but not enemies of the same kind.</summary>
    [Fact]
    public void A_science_strengthens_only_the_units_of_whoever_owns_it()
    {
        using var game = new Headless();
        GameLoader.initData();
        const int strongerBodies = 15;
        ScienceManager.addScience(strongerBodies);
        // Declared after the game whose world it uses, so it is disposed before it.
        using var field = new Battle.Battlefield(on: game.World);
        var kind = GameConfigData.mPiecesConfig.Values.First(static row => row.mType == Swordsmen);
        // Both units are of the same kind and stand on different tiles, so only the owner can
        // explain the difference.
        Assert.Equal((kind.mHp + GameConfigData.mScienceData[strongerBodies].m_attributeValue, kind.mHp), (Strength(Battle.Battlefield.User, 4004), Strength(Battle.Battlefield.Enemy, 4006)));

        float Strength(int player, int tile) => field.Place(kind.mIdx, player, tile).getMaxHp();
    }
}
