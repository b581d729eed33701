/// <summary>
/// The endless war: one battle after the other, with everybody who can march. All fight at full strength, and nobody comes home hurt.
/// It begins anew only when the last battle is won.
/// </summary>
static class EndlessWar
{
    /// <summary>Its first enemies beat every army that has not won this chapter.</summary>
    public const game_ChapterState WonBefore = game_ChapterState.game_ChapterNine;

    /// <summary>Stands among the guides that a player has passed: he began this war when it still opened with his first legion.</summary>
    const int BegunEarly = 22001;

    public static bool IsOpen => PlayerData.HasPassed(WonBefore) || PlayerData.isTeachPointChecked(BegunEarly);

    /// <summary>Whoever is in the middle of it keeps it, also when he gives his battle up.</summary>
    public static void KeepIfBegun()
    {
        if (!IsOpen && (IsSaved || PlayerData.mCurEndlessFightLevel != ConstantData.mEndlessFirstLevel)) PlayerData.addTeachPoint(BegunEarly);
    }

    public static BattleStart Present => BattleStart.OfEndless(PlayerData.mCurEndlessFightLevel);

    /// <summary>The present battle was begun and waits.</summary>
    public static bool IsSaved => FileUtils.fileExists(Present.SaveFile);

    /// <summary>Its battles, in their order.</summary>
    public static IReadOnlyList<EndLessLevelData> Battles => [.. GameConfigData.mEndLessLevelDataConfig.Values.OrderBy(static row => row.mId)];

    /// <summary>Who marches: first the troops won in this war, then those of the legions, the most experienced before the others, as many as there is room for, each once.</summary>
    public static List<SpecialTroop> Marching()
    {
        var troops = SpecialTroopManager.Instance;
        var legions = from legion in LegionManager.Instance.GetCanUseLegion() from army in legion.Armies select troops.getTroopData(army.mSpecialTroopId);
        return [.. troops.WonInEndlessWar.Reverse().Concat(legions.OfType<SpecialTroop>().OrderByDescending(static troop => troop.getLevel())).Distinct().Take(BoardData.TroopSlots)];
    }

    /// <summary>The next battle. The legions are away from now on.</summary>
    public static BattleStart Next()
    {
        foreach (var legion in LegionManager.Instance.GetCanUseLegion()) LegionManager.Instance.AddUseLegion(legion.mId, game_ChapterState.game_ChapterNone, Global.invalid);
        return Present with { Troops = [.. Marching().Select(static troop => troop.m_idx)] };
    }
}
