/// <summary>
/// The endless war: a row of battles in which the player's best troops fight together. All begin at full strength, and none comes home hurt. After
/// its last battle is won, it starts again from the first.
/// </summary>
static class EndlessWar
{
    /// <summary>The chapter that the player must have won first. Its armies are the weakest that can beat the first enemies of the endless war.</summary>
    public const game_ChapterState WonBefore = game_ChapterState.game_ChapterNine;

    /// <summary>A number among the guides that a player has seen. It marks players who began the endless war when it still opened earlier.</summary>
    const int BegunEarly = 22001;

    public static bool IsOpen => PlayerData.HasPassed(WonBefore) || PlayerData.isTeachPointChecked(BegunEarly);

    /// <summary>True when the first victory over this chapter opens the endless war.</summary>
    public static bool OpensAfter(game_ChapterState chapter) => chapter == WonBefore && !PlayerData.isTeachPointChecked(BegunEarly);

    /// <summary>Keeps the endless war open for players who began it before <see cref="WonBefore"/> was required, even if they give up their battle.</summary>
    public static void KeepIfBegun()
    {
        if (!IsOpen && (IsSaved || PlayerData.mCurEndlessFightLevel != ConstantData.mEndlessFirstLevel)) PlayerData.addTeachPoint(BegunEarly);
    }

    public static BattleStart Present => BattleStart.OfEndless(PlayerData.mCurEndlessFightLevel);

    /// <summary>True when the present battle of the endless war was begun and saved.</summary>
    public static bool IsSaved => PlayerData.HasBattle(Present.SaveFile);

    /// <summary>All battles of the endless war, in their order.</summary>
    public static IReadOnlyList<EndLessLevelData> Battles => [.. GameConfigData.mEndLessLevelDataConfig.Values.OrderBy(static row => row.mId)];

    /// <summary>
    /// The troops that fight in the endless war: first those won in it, then those of the legions, the most experienced first, up to the number of
    /// free places.
    /// </summary>
    public static List<SpecialTroop> Marching()
    {
        var troops = SpecialTroopManager.Instance;
        var legions = from legion in LegionManager.Instance.GetCanUseLegion() from army in legion.Armies select troops.getTroopData(army.mSpecialTroopId);
        return [.. troops.WonInEndlessWar.Reverse().Concat(legions.OfType<SpecialTroop>().OrderByDescending(static troop => troop.getLevel())).Distinct().Take(BoardData.TroopSlots)];
    }

    /// <summary>The next battle of the endless war. From now on the legions count as away.</summary>
    public static BattleStart Next()
    {
        foreach (var legion in LegionManager.Instance.GetCanUseLegion()) LegionManager.Instance.AddUseLegion(legion.mId, game_ChapterState.game_ChapterNone, Global.invalid);
        return Present with { Troops = [.. Marching().Select(static troop => troop.m_idx)] };
    }
}
