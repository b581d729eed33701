/*
 * Asks the loaded tables about levels, kinds of units, countries, generals and skills, and
 * compares the answers with the rows of a small test world. The constructor loads these tables
 * into the static GameConfigData before each test. Some answers depend on more than the row: a
 * general's skills also come from what GeneralManager holds for the player, and a unit's kind is
 * looked up in a tree of kinds.
 */
using vorn;
using vorn.Common;

namespace Game.Tests.Data;

/// <summary>What the game can ask its tables once they are read, such as whether one kind of unit belongs to another.</summary>
[Collection(Worlds.Name)]
public sealed class RecordTests : IDisposable
{
    const pieces_type Swords = pieces_type.pieces_type_sowrdman, Infantry = pieces_type.pieces_type_infantry, Town = pieces_type.pieces_type_town;

    readonly TableWorld world = new();

    public RecordTests() => NewTables.Read().Use();

    public void Dispose() => world.Dispose();

    [Fact]
    public void Highest_levels()
    {
        Assert.Equal((2, 2), (GameConfigData.maxGeneralLevel(), GameConfigData.maxTroopLevel()));
        // The levels asked are -1, 0, 1 and 2. Generals have 2 levels counted from 0, so 1 is
        // already the highest. For troops 0 already counts as highest, and -1 does in neither
        // case.
        Assert.Equal([false, false, true, true], Enumerable.Range(-1, 4).Select(GameConfigData.isGeneralLevelMax));
        Assert.Equal([false, true, true, true], Enumerable.Range(-1, 4).Select(GameConfigData.isTroopLevelMax));
    }

    /// <summary>
    /// The relation runs upwards only and over several steps: a swordsman is infantry and also a
    /// troop, but infantry is no swordsman.
    /// </summary>
    [Theory]
    [InlineData(Swords, Infantry, true)]
    [InlineData(Swords, pieces_type.pieces_type_troop, true)]
    [InlineData(Infantry, Swords, false)]
    [InlineData(Swords, pieces_type.pieces_type_rangedUnit, false)]
    [InlineData(pieces_type.pieces_type_fort, pieces_type.pieces_type_fort, true)] // not in the tree of kinds, but the same kind
    [InlineData(pieces_type.pieces_type_fort, pieces_type.pieces_type_building, false)]
    public void Kinds_below_kinds(pieces_type kind, pieces_type above, bool below) => Assert.Equal(below, GameConfigData.isPieceTypeOf(kind, above));

    [Fact]
    public void A_unit_of_an_unknown_kind_is_logged()
    {
        var unit = GameConfigData.mPiecesConfig[5];
        // With a unit the order of arguments is turned round: the higher kind comes first here,
        // while with two kinds it comes second.
        Assert.True(GameConfigData.isPieceTypeOf(pieces_type.pieces_type_landForce, unit));
        // A fort is missing from the tree, so the answer is false and the log gets a line with the
        // unit's name. The copy made by "with" leaves the shared table row untouched.
        Assert.False(GameConfigData.isPieceTypeOf(Infantry, unit with { mType = pieces_type.pieces_type_fort }));
        Assert.Contains(world.World.Log.Errors, line => line.Contains("typeOf-error:en sword"));
        Assert.True((unit with { m_moveLimit = [14, 6] }).moveLimitContains((int)Town));
    }

    [Fact]
    public void Main_classes()
    {
        Assert.Equal(Infantry, Global.getMainPieceType(Swords));
        Assert.Equal(pieces_type.pieces_type_rangedUnit, Global.getMainPieceType(pieces_type.pieces_type_archer));
        Assert.Equal(pieces_type.pieces_type_building, Global.getMainPieceType(Town));
        // Climbs one step further than getMainPieceType: swordsman, infantry, troop.
        Assert.Equal(pieces_type.pieces_type_troop, Global.getMainPieceTypeThree(Swords));
        Assert.Equal("Buildings", Global.getMainTypeName(Town));
    }

    [Fact]
    public void What_a_country_offers()
    {
        Assert.Equal([5], GameConfigData.getPieceIdsByCountry(1));
        Assert.Equal([1], GameConfigData.getGeneralIdByCountry(1));
        // The challenge mode has products of its own, while the endless mode uses the ordinary
        // ones. Rows with the same id are separate objects, so a change to one does not reach the
        // other.
        Assert.Same(GameConfigData.mChallengeProductConfig, GameConfigData.GetProductConfigDic(GameMode.GAME_MODE_CHALLENGE));
        Assert.Same(GameConfigData.mProductConfig, GameConfigData.GetProductConfigDic(GameMode.GAME_MODE_ENDLESS));
        Assert.NotSame(GameConfigData.mProductConfig[1], GameConfigData.mChallengeProductConfig[1]);
    }

    /// <summary>
    /// The rows fit one star at 1 and another for every 6 points: 7 gives (7 - 1) / 6 + 1 = 2, and
    /// 31 gives 6. Below 1 there is none, and beyond 6 stars nothing is added.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0)]
    [InlineData(1f, 1)]
    [InlineData(6.9f, 1)]
    [InlineData(7f, 2)]
    [InlineData(31f, 6)]
    [InlineData(100f, 6)]
    public void Stars_of_an_ability(float ability, int stars) =>
        Assert.Equal(stars, new GeneralData { m_Ability = [0], m_Ability_coe = [ability] }.getStarNum(0, 1));

    [Theory]
    [InlineData(3, GeneralQuality.GeneralQuality_Junior, "info1")]
    [InlineData(4, GeneralQuality.GeneralQuality_Intermediate, "info2")]
    [InlineData(5, GeneralQuality.GeneralQuality_Senior, "info3")]
    public void More_skills_make_a_better_general(int skills, GeneralQuality quality, string clip)
    {
        // Only the number of skills counts here; the ids in the array are all 0.
        var general = new GeneralData { m_skillIds = new int[skills] };
        Assert.Equal((quality, clip), (general.getQuality(), general.getAnimName()));
    }

    [Fact]
    public void Generals()
    {
        var general = GameConfigData.mGeneralDatas[1];
        Assert.Equal(2.5f, general.getCoeByPieceType(Swords, 3)); // 1, and half a point for each level
        // A kind for which the general has no ability gives 0, whatever the level.
        Assert.Equal(0, general.getCoeByPieceType(Town, 3));
        // Index 3 is the last skill. An index past the end or below zero gives -1 and does not
        // throw, as does the first skill of a general who has none.
        Assert.Equal((1, 4, -1, -1), (general.getInitSkillId(), general.getSkillIdByIndx(3), general.getSkillIdByIndx(4), general.getSkillIdByIndx(-1)));
        Assert.Equal((-1, 0), (GameConfigData.mGeneralDatas[2].getInitSkillId(), GameConfigData.mGeneralDatas[2].getSkillMax()));
        Assert.Equal(10, general.getUnlockMantleLevel());
        Assert.True(general.hasLegionSkill());
        Assert.Equal([1, 2], general.getSkillIdList(9));
    }

    [Fact]
    public void A_general_of_the_player_has_the_skills_that_the_player_chose()
    {
        // Once the player owns general 1, the table row answers with the player's choice. The same
        // call gives 1 and 2 without this step, and only 4 after slot 0 has been changed.
        GeneralManager.Instance.addGeneral(1);
        GeneralManager.Instance.getGeneralById(1)!.changeSkill(0, 4);

        Assert.Equal([4], GameConfigData.mGeneralDatas[1].getSkillIdList(9));
    }

    [Fact]
    public void Descriptions_of_skills()
    {
        var skill = GameConfigData.mSkillConfig[1];
        // The level is an index from 0 into the values 10, 20 and 30, so level 1 shows 20.
        Assert.Equal("<color=#A9CF7C>20</color> damage, 2 rounds", skill.getDescrib(1, allData: false));
        // With allData all values are listed, and only that of the asked level has the bright
        // colour.
        Assert.Equal("<color=#5A5A5A>10</color><color=#5A5A5A>/</color><color=#A9CF7C>20</color><color=#5A5A5A>/</color><color=#5A5A5A>30</color> damage, 2 rounds",
            skill.getDescrib(1, allData: true));
        // The green form also colours the number of rounds, which the plain form leaves as it is.
        Assert.Equal("<color=#A9CF7C>30</color> damage, <color=#A9CF7C>2</color> rounds", skill.getGreenDescrib(2, allData: false));
        Assert.Equal(150, skill.getUpgradePrice(2));
        Assert.Equal("UI/common/pic_skill/general_skill02", skill.getIcon());
    }

    [Fact]
    public void Who_can_use_a_skill()
    {
        Assert.True(GameConfigData.mSkillConfig[1].canPiecesUseAble(Town)); // a skill that names no kind of unit is for all
        Assert.True(GameConfigData.mSkillConfig[2].canPiecesUseAble(Swords));
        Assert.False(GameConfigData.mSkillConfig[2].canPiecesUseAble(pieces_type.pieces_type_archer));
    }
}
