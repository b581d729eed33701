namespace Lab;

/// <summary>
/// Prints what the campaign pays and what an army costs, chapter by chapter, from the game's own tables. It reckons with a player who wins
/// every battle once, with four stars of five, and whose army fills his legions and keeps up with the enemy.
/// </summary>
static class Economy
{
    const float StarsWon = 0.8f;

    /// <summary>The share of their levels that troops and generals learn in battles. The player pays for the others.</summary>
    const float LearnedInBattle = 0.5f;

    /// <summary>The share of the troops in a battle that fall and must be raised again for silver.</summary>
    const float Fallen = 0.6f;

    const int Silver = 0, Gold = 1, FirstTroop = 1001, Junior = 102, Intermediate = 202;

    sealed record Chapter(int Number, int Level, int Armies, int Rank, int Win, float GoldOfWin, float SilverWon, float GoldWon);

    /// <param name="claims">True when the player also takes the gifts of each day.</param>
    public static int Print(bool claims)
    {
        using var game = new Headless();
        GameLoader.parserConfig();
        Console.WriteLine("| chapter | player level | silver won, without healing | levels | skills | sciences | share | Drill besides | gold won | ranks | generals | share "
            + "| wins for a level, a skill, a science | wins for a lesson, a rank, a troop |");
        Console.WriteLine("|---|---|---|---|---|---|---|---|---|---|---|---|---|---|");
        foreach (var chapter in Walk(claims)) Console.WriteLine(LineOf(chapter));
        return 0;
    }

    static IEnumerable<Chapter> Walk(bool claims)
    {
        var (silver, gold, stars, day) = (0f, 0f, 0f, 0f);
        for (var number = 1; number <= 12; number++)
        {
            var levels = GameConfigData.mLevelDatas[(game_ChapterState)number];
            var healing = Fallen * 100 * GameConfigData.mPiecesConfig[FirstTroop + RankIn(number) - 1].mRecoverHpCost;
            silver += levels.Sum(level => level.mMoneyReward - healing * 3 * level.mMaxLegionNum);
            gold += StarsWon * levels.Sum(static level => level.mMedalBouns.Sum());
            stars += StarsWon * levels.Sum(static level => level.mMedalBouns.Count);
            if (claims)
            {
                var until = day + levels.Count / (float)Claims.BattlesADay;
                silver += Gifts.Between(day, until, number, RewardType.TYPE_MONEY);
                gold += Gifts.Between(day, until, number, RewardType.TYPE_MEDAL);
                day = until;
            }
            var reached = Global.GetScatterParamWhole(ScatterParamType.player_start_level) + (int)stars / Global.GetScatterParamWhole(ScatterParamType.star_for_player_level_up);
            var (silverOfWin, goldOfWin) = ((int)levels.Average(static level => level.mMoneyReward), StarsWon * (float)levels.Average(static level => level.mMedalBouns.Sum()));
            yield return new(number, reached, 3 * LegionsSoon(number), RankIn(number), silverOfWin, goldOfWin, silver, gold);
        }
    }

    /// <summary>How many legions the next chapter allows: a player who looks ahead fills them in time.</summary>
    static int LegionsSoon(int chapter) => Math.Max(1, GameConfigData.mLevelDatas[(game_ChapterState)Math.Min(chapter + 1, 12)].Max(static level => level.mMaxLegionNum));

    /// <summary>
    /// The rank of troops for which a player saves in a chapter. When the sciences for one rank are paid for, he wants the next rank.
    /// </summary>
    static int RankIn(int chapter) => chapter < 3 ? 1 : chapter < 9 ? 2 : 3;

    static string LineOf(Chapter chapter)
    {
        var rows = GameConfigData.mPiecesConfig;
        var troop = rows[FirstTroop + chapter.Rank - 1];
        var levels = chapter.Armies * (1 - LearnedInBattle) * LevelsOf(troop, chapter.Level);
        // Each troop and each general has one skill that the player cares for; it grows with the campaign.
        var own = GameConfigData.mSkillConfig[troop.mAcetroopSkill[0]];
        var skillLevel = Math.Clamp(chapter.Number / 3, 1, own.m_maxLv - 1);
        var skills = 2 * chapter.Armies * own.m_upgradePrice!.Take(skillLevel).Sum();
        var kinds = Math.Min(10, 1 + chapter.Armies / 2);
        var sciences = kinds * StudiesOf(troop.mType, chapter.Rank, Silver);
        var ranks = chapter.Armies * Enumerable.Range(0, chapter.Rank - 1).Sum(rank => rows[FirstTroop + rank].mMoveForwardCost) + kinds * StudiesOf(troop.mType, chapter.Rank, Gold);
        var (general, leader) = (GameConfigData.mGeneralDatas[Junior], GameConfigData.mGeneralDatas[Intermediate]);
        var taught = GameConfigData.mGeneralExpData.Values.Where(row => row.m_id >= general.JoiningLevel && row.m_id < chapter.Level).Sum(static row => row.m_levelupCost) * general.upgradePricefloat;
        // The first general of each legion is a better and more expensive one.
        var generals = chapter.Armies * (general.Price + (1 - LearnedInBattle) * taught) + chapter.Armies / 3 * (leader.Price - general.Price);
        var nextLevel = troop.m_upgradeMoneyBase * GameConfigData.mTroopExpData[chapter.Level].m_levelupCost;
        var nextScience = GameConfigData.mScienceData.Values.Where(static science => science.m_cost.ElementAtOrDefault(Silver) > 0).Average(static science => science.m_cost[Silver]);
        // The prices in gold of a general's next level, of a troop's next rank, and of a new troop with the rank that is usual by now.
        var nextLesson = GameConfigData.mGeneralExpData[chapter.Level].m_levelupCost * general.upgradePricefloat;
        var nextRank = rows[FirstTroop + Math.Max(chapter.Rank - 2, 0)].mMoveForwardCost;
        var nextSkill = own.m_upgradePrice![Math.Min(skillLevel, own.m_upgradePrice.Count - 1)];
        return FormattableString.Invariant($"| {chapter.Number} | {chapter.Level} ")
            + FormattableString.Invariant($"| {chapter.SilverWon:0} | {levels:0} | {skills} | {sciences} | {chapter.SilverWon / (levels + skills + sciences):0 %} ")
            + FormattableString.Invariant($"| {kinds * DrillOf(troop.mType, chapter.Level)} ")
            + FormattableString.Invariant($"| {chapter.GoldWon:0} | {ranks} | {generals:0} | {chapter.GoldWon / (ranks + generals):0 %} ")
            + FormattableString.Invariant($"| {(float)nextLevel / chapter.Win:0.0}, {(float)nextSkill / chapter.Win:0.0}, {nextScience / chapter.Win:0.0} ")
            + FormattableString.Invariant($"| {nextLesson / chapter.GoldOfWin:0.0}, {nextRank / chapter.GoldOfWin:0.0}, {troop.ConscriptionPrice / chapter.GoldOfWin:0.0} |");
    }

    static int LevelsOf(PiecesConfig troop, int level) =>
        troop.m_upgradeMoneyBase * GameConfigData.mTroopExpData.Values.Where(row => row.m_id >= 1 && row.m_id < level).Sum(static row => row.m_levelupCost);

    /// <summary>The price of all sciences for one kind of troops, up to a rank. "Drill" is counted apart: it is for silver that is left over.</summary>
    static int StudiesOf(pieces_type kind, int rank, int currency) => GameConfigData.mScienceData.Values
        .Where(science => science.m_piecesType == kind && science.m_type != ScienceType.type_upate_level && science.m_unlockPiecesRank <= rank)
        .Sum(science => science.m_cost.ElementAtOrDefault(currency));

    /// <summary>The price of all steps of "Drill" for one kind of troops that the player's own level allows.</summary>
    static int DrillOf(pieces_type kind, int level) => GameConfigData.mScienceData.Values
        .Where(science => science.m_piecesType == kind && science.m_type == ScienceType.type_upate_level).Sum(science => science.m_cost[Silver] * Math.Min(level, ScienceManager.StepsOf(science)));
}
