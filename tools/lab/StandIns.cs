namespace Lab;

/// <summary>
/// The army that a typical player has at each point of the campaign: as many legions as the level allows, each with three troops and their
/// generals. The figures are those that "lab campaign" shows for each chapter.
/// </summary>
static class StandIns
{
    /// <param name="Troops">The mean level of the troops.</param>
    /// <param name="Generals">The mean level of the generals.</param>
    /// <param name="Armies">The most troops that the army has; there is seldom gold for the last places in the legions.</param>
    /// <param name="Rank">The rank of the troops.</param>
    /// <param name="IsArmed">True when the troops have the better weapons and shields that sciences bring.</param>
    /// <param name="Drill">How many steps each troop has learned in its skills.</param>
    /// <param name="Lessons">How many steps each general has learned in his skills.</param>
    sealed record Army(int Troops, int Generals, int Armies, int Rank = 2, bool IsArmed = true, int Drill = 0, int Lessons = 0);

    static readonly Army[] byChapter =
    [
        new(2, 4, 2, Rank: 1, IsArmed: false), new(4, 8, 3, IsArmed: false, Drill: 1), new(7, 10, 3, IsArmed: false, Drill: 2), new(6, 13, 6, IsArmed: false, Drill: 1),
        new(8, 15, 6, IsArmed: false, Drill: 1), new(11, 17, 6, Drill: 2), new(11, 16, 9, Drill: 2), new(14, 20, 9, Drill: 2), new(16, 21, 9, Drill: 2, Lessons: 1),
        new(16, 21, 12, Drill: 3, Lessons: 1), new(19, 23, 12, Drill: 3, Lessons: 1), new(18, 23, 15, Drill: 3, Lessons: 1),
    ];

    /// <summary>
    /// The armies for the three difficulties of a challenge. The challenge opens after the third chapter and is played up to the end of the
    /// campaign; events open at the same time.
    /// </summary>
    static readonly Army[] byDifficulty = [new(10, 14, 9), new(14, 16, 9), new(20, 20, 9)];

    /// <summary>
    /// The army for the endless war, which one army fights from its first battle to its last: that of a player who has just won the
    /// campaign.
    /// </summary>
    static readonly Army endless = new(21, 24, 15, Drill: 3, Lessons: 1);

    /// <summary>The kinds of troops and the generals, in the order in which they join the army.</summary>
    static readonly int[] kinds = [1000, 1500, 3500, 3000, 2000, 2500], generals = [201, 101, 106, 113, 122, 102, 103, 104, 105, 107, 114, 115, 124, 108, 109];

    /// <summary>Raises the typical army for a player who has no troops yet, and starts the battle with it.</summary>
    public static BattleStart Join(BattleStart start)
    {
        var legionsAllowed = start.EndlessRow != null ? endless.Armies / 3 : start.Row?.mMaxLegionNum ?? 0;
        if (legionsAllowed == 0) return start;
        var isCampaign = start.Mode == GameMode.GAME_MODE_MISSION && start.Chapter <= game_ChapterState.game_ChapterTwelve;
        // A player who fights the first chapter's battle from the enemy's side has won that chapter, and with it his third troop.
        var hasWonFirst = start is { Chapter: game_ChapterState.game_ChapterOne, Row.mPreLevel: not Global.invalid };
        var army = start.EndlessRow != null ? endless
            : start.Mode == GameMode.GAME_MODE_CHALLENGE ? byDifficulty[start.Difficulty - 1]
            : byChapter.ElementAtOrDefault((int)start.Chapter - (hasWonFirst ? 0 : 1)) ?? byDifficulty[2];
        // A general cannot rise above the player's level, which grows with the stars. So all earlier chapters count as won with all stars.
        const int won = 0b111;
        foreach (var (chapter, levels) in GameConfigData.mLevelDatas)
            if (chapter < start.Chapter)
                foreach (var level in levels) PlayerData.startNum[level.mId] = won;
        foreach (var (id, science) in GameConfigData.mScienceData)
            if (army.IsArmed && science.m_unlockPiecesRank <= army.Rank && ScienceManager.IsPlayerCanUnlockScience(id)) ScienceManager.addScience(id);
        var legions = LegionManager.Instance;
        // Troops and generals rise three levels in a chapter. The first legion is the oldest and has the highest levels.
        var learnt = hasWonFirst ? -1.5f : isCampaign ? 3f * start.Level / GameConfigData.mLevelDatas[start.Chapter].Count - 1.5f : 0;
        var armies = Math.Min(legionsAllowed * 3, army.Armies);
        for (var place = 0; place < armies; place++)
        {
            legions.GetLegionByIdx(place / 3);
            var troop = SpecialTroopManager.Instance.addSpecialTroop(kinds[place % kinds.Length] + army.Rank);
            while (troop.getLevel() + 1 < LevelOf(army.Troops, place)) troop.RaiseLevel();
            GeneralManager.Instance.addGeneral(generals[place]);
            while (GeneralManager.Instance.getGeneralById(generals[place])! is { } general && general.Level < LevelOf(army.Generals, place)) general.RaiseLevel();
            Practise(troop, army.Drill);
            if (GeneralManager.Instance.getGeneralById(generals[place]) is { } leader) Practise(leader, army.Lessons);
            legions.GoIntoBattleTroop(place / 3, (LegionPositon)(place % 3), troop.m_idx);
            legions.PlaceGeneral(place / 3, (LegionPositon)(place % 3), generals[place]);
        }
        return start.With(legions.GetLegions());

        float LevelOf(int mean, int place) => (armies > 3 ? mean * (1.4f - 0.8f * place / (armies - 1)) : mean) + learnt;
    }

    static void Practise(SpecialTroop troop, int steps)
    {
        int[] known = [.. troop.GetAceSkillList().Zip(troop.GetAceSkillUnLockLv()).Where(skill => troop.getLevel() + 1 >= skill.Second).Select(static skill => skill.First)];
        for (var step = 0; step < steps && known.Length > 0; step++) troop.SetSkillLvUp(known[step % known.Length]);
    }

    static void Practise(General general, int steps)
    {
        int[] known = [.. general.getSkillIndex().Where(static skill => skill >= 0)];
        for (var step = 0; step < steps && known.Length > 0; step++) general.setSkillLevel(known[step % known.Length], general.getSkillLevelBySkillId(known[step % known.Length]) + 1);
    }
}
