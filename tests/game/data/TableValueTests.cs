/*
 * Checks how the text of XML table attributes turns into typed values: lists, pairs, flags, bit
 * sets, defaults and rounding. Each test works on its own TableWorld, which puts small tables into
 * a temporary folder. Set rewrites an attribute of the first row, and First or All then runs a
 * GameXmlLoader reader into a new, empty Table. A change stays in the file until the world is
 * disposed, so later reads in the same test see it too. Many checks tell null, an empty list and a
 * list holding -1 apart, because code that uses the records meets all three.
 */
using System.Numerics;
using vorn.Common;
using static Game.Tests.Data.TableWorld;
using static vorn.Common.GameXmlLoader;

namespace Game.Tests.Data;

/// <summary>What the less obvious values of the tables mean.</summary>
[Collection(Worlds.Name)]
public sealed class TableValueTests : IDisposable
{
    readonly TableWorld world = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Rewrites one attribute of the first unit and parses the table again, so each call sees the
    /// value it has just written. A null value removes the attribute, which is not the same as an
    /// empty text.
    /// </summary>
    PiecesConfig Unit(string attribute, string? value)
    {
        world.Set("en/pieces", attribute, value);
        return First<PiecesConfig>(paserPiecesConfig);
    }

    [Fact]
    public void Units()
    {
        // The flags span several 32-bit words: 3 lies in the first and 40 is bit 8 of the second.
        // The -1 in the list sets no bit. The where clause calls Unit for each candidate, so the
        // table is written and parsed 128 times.
        Assert.Equal([3, 40], from function in Enumerable.Range(0, 128) where vorn.Global.haveBit(function, Unit("function", "3,40,-1").mFunction) select function);
        // This is the word "null" in the table, not a missing attribute, and it gives no list at
        // all.
        Assert.Null(Unit("product", "null").m_productedIdx);
        Assert.Equal([7, 8], Unit("product", "7, 8").m_productedIdx);
        // An empty text and the word "null" both mean no country, which is -1.
        Assert.Equal([-1, -1, 2], ((string[])["", "null", "2"]).Select(country => Unit("countryId", country).m_country));
        // Here only -1 switches the flag off; 0 still shows the unit. The next flag differs: for
        // getGeneral both -1 and 0 mean no.
        Assert.Equal([true, true, false], ((string[])["1", "0", "-1"]).Select(shown => Unit("canShowInTroop", shown).m_canShowInTroop));
        Assert.Equal([false, false, true], ((string[])["-1", "0", "2"]).Select(led => Unit("getGeneral", led).mCanAddGeneral));
        Assert.All([null, "", "-1"], skill => Assert.Null(Unit("skill", skill).skillIdxs));
        Assert.All([null, ""], voice => Assert.Null(Unit("atk_voice", voice).mAtkVoice));
        // An empty atked_effect becomes a list with one empty name, while an empty atk_voice above
        // becomes null.
        Assert.Equal([""], Unit("atked_effect", "").mAtkedEffect);
    }

    /// <summary>
    /// Ids stand before the semicolon and amounts after it. Unequal lengths, as in "1,2;5", keep
    /// both arrays and log one error instead of throwing. Without a semicolon both arrays are empty
    /// and nothing is logged.
    /// </summary>
    [Theory]
    [InlineData("1,2;5,6", new[] { 1, 2 }, new[] { 5, 6 }, 0)]
    [InlineData("1,2;5", new[] { 1, 2 }, new[] { 5 }, 1)]
    [InlineData("1,2", new int[0], new int[0], 0)]
    public void Materials_of_units(string text, int[] ids, int[] amounts, int errors)
    {
        var unit = Unit("material", text);
        Assert.Equal(ids, unit.m_materials);
        Assert.Equal(amounts, unit.m_materialsNum);
        Assert.Equal(errors, world.World.Log.Errors.Count(line => line.Contains("idxs.Length!=nums.Length")));
    }

    [Fact]
    public void Countries_and_production()
    {
        Assert.Equal([1, 1], All<int, CountryConfg>(ParserCountryData).Values.Select(country => country.mCamp)); // "" is the country itself
        var plan = First<ProductConfig>(ParserProductConfig);
        Assert.Equal([5, 6], plan.productList[pieces_type.pieces_type_town]);
        // A building that produces nothing still has its key with an empty list, so the lookup
        // does not throw.
        Assert.Empty(plan.productList[pieces_type.pieces_type_barrack]);
        Assert.Equal(4, plan.productLevel[pieces_type.pieces_type_town]);
    }

    [Fact]
    public void The_tree_of_kinds_and_formations()
    {
        var types = All<pieces_type, PTypechian>(initPTypechian);
        Assert.Equal([1, 3], types[pieces_type.pieces_type_landForce].mNext!);
        var swords = types[pieces_type.pieces_type_sowrdman];
        Assert.Equal([false, true, false, true], Enumerable.Range(0, 4).Select(swords.hasSpecialFun));
        // 65 - 64 = 1, and switch 1 is on in the check above.
        Assert.True(swords.hasSpecialFun(65)); // the number after 64 begins with the first switch again
        // The row's record is itself a table, keyed by kind of unit, with an int array for each
        // kind.
        Assert.Equal([0, 20], First<Table<pieces_type, int[]>>(ParserTerrainAffectData)[pieces_type.pieces_type_infantry]);

        var formation = First<PieceFormationPosData>(ParserPieceFormationPosData).mFormationPosData;
        Assert.Equal([0.1f, -0.1f], formation[PieceDirType.downRight].PosX!);
        Assert.Equal([0.2f, 0.25f], formation[PieceDirType.downRight].PosY!);
        // A direction without positions keeps its entry, but its arrays are null, so a reader must
        // check the arrays and not only the key.
        Assert.Null(formation[PieceDirType.downLeft].PosX);
        Assert.Null(formation[PieceDirType.downLeft].mOrderInLayer);
    }

    /// <summary>Some prices lose a hundredth, because they are calculated in single precision.</summary>
    [Theory]
    [InlineData("2.5", 250)]
    [InlineData("0.5", 50)]
    [InlineData("0.53", 52)]
    [InlineData("2.10", 209)]
    public void The_upgrade_price_of_generals(string text, int hundredths)
    {
        world.Set("en/general", "price_upgrade", text);
        var general = First<GeneralData>(ParserGeneralData);
        // As a float 2.10 is slightly below 2.1, so a hundred times it stays just under 210 and
        // the cut to a whole number gives 209. 2.5 and 0.5 are exact in binary and lose nothing.
        Assert.Equal(hundredths, general.upgradePrice);
        // The float price comes from the cut hundredths and not from the text: "2.10" gives 2.09.
        Assert.Equal(hundredths / 100f, general.upgradePricefloat);
    }

    [Fact]
    public void Skills_of_generals_are_a_list_from_two_on()
    {
        var generals = All<int, GeneralData>(ParserGeneralData);
        Assert.Equal([1, 2, 3, 4], generals[1].m_skillIds!);
        // Both arrays are null for this general, not empty, so code that walks through them has to
        // check first.
        Assert.Null(generals[2].m_skillIds);
        Assert.Null(generals[2].m_skillUnlockLevel);
        Assert.False(generals[2].m_canBuy); // only the value 1 switches a flag on
    }

    [Fact]
    public void Skills()
    {
        var skill = First<SkillConfig>(ParserSkillConfigData);
        // The values form groups of different lengths and stay strings.
        Assert.Equal([["10", "20", "30"], ["2"]], skill.m_desVal);
        // These two neighbours differ when there is no custom skill: the slot is null, but the
        // unlock values are an empty list.
        Assert.Null(skill.m_customSkillSlot);
        Assert.Empty(skill.m_customSkillUnlockValue);

        var (frame, bare) = (skill.m_frameList[0], skill.m_frameList[1]);
        Assert.Same(skill, frame.m_parent);
        // Parameters are looked up by name, and the caller picks the form: Int, Ints or Float. A
        // single number such as -1 can also be read as a list of one.
        Assert.Equal(30, frame.m_conditionValue!["hpThreshold"].Int);
        Assert.Equal([-1], frame.m_effectTriggerParam!["unitType"].Ints);
        Assert.Equal(1.5f, frame.m_effectParam!["dmg"].Float);
        Assert.Equal([3, 4], frame.m_effectParam["ids"].Ints);
        Assert.True(frame.isAura()); // written as 0: for an aura the value only has to be there
        Assert.Null(bare.m_conditionValue); // no condition, so there are no values for it
        // The defaults are not all alike: m_targetCondition falls back to -1000 and the others to
        // -1.
        Assert.Equal((-1, -1000, -1, -1), (bare.m_targetCamp, bare.m_targetCondition, bare.m_effectCondition, bare.m_effectTrigger));
        Assert.False(bare.isAura());
    }

    [Fact]
    public void Levels()
    {
        // Pairs are split by semicolons and each is an id and an amount, so "0,100;1,5" becomes 0
        // → 100 and 1 → 5. The empty text set next gives an empty dictionary, while the second
        // level, which Set does not touch, has null.
        world.Set("en/level", "ADrewardFirst", "0,100;1,5");
        world.Set("en/level", "ADrewardRe", "");
        var levels = All<game_ChapterState, List<LevelData>>(ParserLevelData);
        Assert.Equal([11, 13], levels[game_ChapterState.game_ChapterOne].Select(level => level.mId)); // the hidden level has no index and is left out
        var (ford, hill) = (levels[game_ChapterState.game_ChapterOne][0], levels[game_ChapterState.game_ChapterOne][1]);
        Assert.Equal(new Vector2(120, -40), ford.mLevelMapPos);
        // A level without a place on the map gets the zero vector, which cannot be told from a
        // real place at 0, 0.
        Assert.Equal(default, hill.mLevelMapPos);
        Assert.Equal((0, 3), (ford.mPlayerUnitInitDir, ford.mEnemyUnitInitDir));
        Assert.Equal([5, 10], ford.mMedalBouns);
        Assert.Equal(10, ford.mMedalReward);
        Assert.Equal(new Dictionary<int, int> { [0] = 100, [1] = 5 }, ford.mFirstExtraRewardDic);
        Assert.Empty(ford.mReExtraRewardDic!);
        Assert.Null(hill.mFirstExtraRewardDic);
    }

    [Fact]
    public void Challenges()
    {
        Assert.Equal([2], All<int, chapterData>(parserChallengeChapterData).Keys); // the only chapter that is neither closed nor hidden
        var level = All<game_ChapterState, List<LevelData>>(ParserChallengeLevelData)[game_ChapterState.game_ChallengeChapter][0];
        Assert.Equal([[10, 20], [15, 30]], level.mChallenge_RewardNums!);
        Assert.Empty(level.mChallenge_VIPMultiple!);
        Assert.Null(level.mFirstExtraRewardDic);
    }

    [Fact]
    public void Events_stay_though_hidden()
    {
        var chapter = First<ActiveChapterData>(ParserActiveChapterConfig);
        // A visibility of 0 is kept in the record and the row stays, whereas the reader of
        // challenge chapters drops hidden rows.
        Assert.Equal((0, 2, 4), (chapter.mVisibility, chapter.mUnlockChapter, chapter.mUnlockLevel));
    }

    /// <summary>
    /// Pay type 3 takes two amounts from the price, "100,20". With pay type 1 and a single amount
    /// the second price is 0.
    /// </summary>
    [Theory]
    [InlineData("3", "100,20", 100, 20)]
    [InlineData("1", "50", 50, 0)]
    public void Prices_of_the_shop(string payType, string text, int price, int second)
    {
        world.Set("en/shop", "payType", payType);
        world.Set("en/shop", "price", text);
        var entry = First<ShopData>(ParserShopData);
        Assert.Equal((price, second), (entry.Price, entry.Price2));
        Assert.Equal(2, entry.GetSort(ShopPage.page_medal));
    }

    [Fact]
    public void Tasks()
    {
        var daily = First<DailyTaskConfig>(ParserDailyTask);
        // Numbers that are not given are -1, but the parameters are an empty collection and not
        // null.
        Assert.Equal((-1, -1, 0), (daily.mPreLevel, daily.mRewardId, daily.mTypeParam.Count));
        var ofWeek = First<SevenDayTaskConfig>(ParserSevenDayTask);
        Assert.Equal((-1, 0), (ofWeek.mRewardId, ofWeek.RewardNum));
        Assert.Equal(new Dictionary<string, int> { ["level"] = 5, ["count"] = 2 }, First<NovicePlayerTask>(ParserNovicePlayerTask).mParam);
        world.Set("en/newPlayerTask", "param", "");
        // An empty param gives null here, unlike the empty collection of the daily task.
        Assert.Null(First<NovicePlayerTask>(ParserNovicePlayerTask).mParam);
    }

    [Fact]
    public void Sciences_count_pages_from_one_and_fill_up_costs()
    {
        var science = First<ScienceData>(ParserScienceData);
        Assert.Equal(pageType.type_mInfantryList, science.mPageId);
        // The costs are filled up with 0 to three entries, so they can be read by position.
        Assert.Equal([100, 5, 0], science.m_cost);
        // No predecessor is a list holding -1, not an empty list.
        Assert.Equal([-1], science.m_preId);
    }

    [Fact]
    public void Tables_outside_the_start_add_to_what_is_there()
    {
        var gifts = All<int, GiftCardItemData>(ParserGiftCardData);
        // Readers add to the table they are given and do not clear it, so reading the same rows
        // into it twice meets keys that exist and throws.
        Assert.Throws<TableException>(() => ParserGiftCardData(gifts));
        Assert.Single(All<int, InsetGroupData>(ParserInsetData)[1].m_frameList);
        Assert.Equal("Prefabs/uiPrefab/ui_campSelect", First<vorn.UI.ViewData>(ParserViewData).m_path);
    }
}
