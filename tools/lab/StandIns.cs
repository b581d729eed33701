namespace Lab;

/// <summary>
/// The army that a player brings by then: so many legions as the level allows, each with three troops and their generals. Its figures are those that
/// "lab campaign" shows for each chapter.
/// </summary>
static class StandIns
{
    /// <param name="Troops">Their mean level.</param>
    /// <param name="Generals">The same of those who lead them.</param>
    /// <param name="Armies">At most; there is seldom gold for the last places.</param>
    /// <param name="Rank">Of the troops.</param>
    /// <param name="IsArmed">They carry the better weapons and shields that sciences bring.</param>
    sealed record Army(int Troops, int Generals, int Armies, int Rank = 2, bool IsArmed = true);

    static readonly Army[] byChapter =
    [
        new(2, 2, 2, Rank: 1, IsArmed: false), new(5, 8, 3, Rank: 1, IsArmed: false), new(7, 9, 3, IsArmed: false), new(6, 12, 6, IsArmed: false),
        new(9, 15, 6, IsArmed: false), new(11, 16, 6), new(12, 13, 8), new(14, 17, 9), new(17, 19, 9), new(17, 18, 12), new(20, 21, 12), new(20, 20, 15),
    ];

    /// <summary>For each difficulty of a challenge, which opens after the third chapter and is meant to the end. The events open there.</summary>
    static readonly Army[] byDifficulty = [new(10, 14, 9), new(14, 16, 9), new(20, 20, 9)];

    /// <summary>For the endless war, which one army fights from its first battle to its last.</summary>
    static readonly Army endless = new(14, 14, 9);

    /// <summary>In the order in which they join.</summary>
    static readonly int[] kinds = [1000, 1500, 3500, 3000, 2000, 2500], generals = [201, 101, 106, 113, 122, 102, 103, 104, 105, 107, 114, 115, 124, 108, 109];

    /// <summary>Raises them for a player who has nobody yet.</summary>
    public static BattleStart Join(BattleStart start)
    {
        var legionsAllowed = start.EndlessRow != null ? endless.Armies / 3 : start.Row?.mMaxLegionNum ?? 0;
        if (legionsAllowed == 0) return start;
        var isCampaign = start.Mode == GameMode.GAME_MODE_MISSION && start.Chapter <= game_ChapterState.game_ChapterTwelve;
        var army = start.EndlessRow != null ? endless : start.Mode == GameMode.GAME_MODE_CHALLENGE ? byDifficulty[start.Difficulty - 1] : byChapter.ElementAtOrDefault((int)start.Chapter - 1) ?? byDifficulty[2];
        // Nobody learns more than his commander, who grows by his stars.
        const int won = 0b111;
        foreach (var (chapter, levels) in GameConfigData.mLevelDatas)
            if (chapter < start.Chapter)
                foreach (var level in levels) PlayerData.startNum[level.mId] = won;
        foreach (var (id, science) in GameConfigData.mScienceData)
            if (army.IsArmed && science.m_unlockPiecesRank <= army.Rank && ScienceManager.IsPlayerCanUnlockScience(id)) ScienceManager.addScience(id);
        var legions = LegionManager.Instance;
        // All of them learn three levels in a chapter. The first legion is the oldest and knows most.
        var learnt = isCampaign ? 3f * start.Level / GameConfigData.mLevelDatas[start.Chapter].Count - 1.5f : 0;
        var armies = Math.Min(legionsAllowed * 3, army.Armies);
        for (var place = 0; place < armies; place++)
        {
            legions.GetLegionByIdx(place / 3);
            var troop = SpecialTroopManager.Instance.addSpecialTroop(kinds[place % kinds.Length] + army.Rank);
            while (troop.getLevel() + 1 < LevelOf(army.Troops, place)) troop.RaiseLevel();
            GeneralManager.Instance.addGeneral(generals[place]);
            while (GeneralManager.Instance.getGeneralById(generals[place])! is { } general && general.Level < LevelOf(army.Generals, place)) general.RaiseLevel();
            legions.GoIntoBattleTroop(place / 3, (LegionPositon)(place % 3), troop.m_idx);
            legions.GoIntoBattleGeneral(place / 3, (LegionPositon)(place % 3), generals[place]);
        }
        return start.With(legions.GetLegions());

        float LevelOf(int mean, int place) => (armies > 3 ? mean * (1.4f - 0.8f * place / (armies - 1)) : mean) + learnt;
    }
}
