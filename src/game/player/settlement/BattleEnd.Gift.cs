/// <summary>
/// The troop that some victories give for nothing: the player's first recruit, and one of three in the endless war. It joins at once, so that closing a window
/// does not lose it. Until the player leaves the results, he may take another one instead.
/// </summary>
public static partial class BattleEnd
{
    const int FirstRecruit = 1501, FirstRecruitLevel = 1;

    /// <summary>The level at which units from a battle join the player for good, whatever they had there. They have fought, and are a level above recruits.</summary>
    public const int LevelOfJoining = 2;

    /// <summary>The experience of units that join the player from a battle.</summary>
    public static int LearntBefore => PiecesLogic.expByJunJieLevel(LevelOfJoining - 1);

    /// <summary>
    /// True until the victory that gives the player his first recruit. No unit is offered for gold before, because it would cost most of what a new player has.
    /// </summary>
    internal static bool WaitsForGift => !PlayerData.isTeachPointChecked(GuideManager.Settlement_Teach_Start) && PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne) <= FirstRecruitLevel;

    static BattleResult WithGift(BattleResult result)
    {
        if (GiftOf(result) is not { } row) return result;
        var troop = SpecialTroopManager.Instance.Welcome(row.mIdx, LearntBefore);
        troop.mIsForEndLess = result.HasNextEndless;
        return result with { Gift = troop.m_idx };
    }

    /// <summary>The kind of the troop that a victory gives; null for most victories. Of several kinds it is the most expensive one.</summary>
    static PiecesConfig? GiftOf(BattleResult result) =>
        result.Endless is { } level ? level.mRewardPieces.Select(static unit => GameConfigData.mPiecesConfig.GetValueOrDefault(unit)).MaxBy(static row => row?.ConscriptionPrice ?? -1)
        : result is { IsFrontier: true, Chapter: game_ChapterState.game_ChapterOne, Level: FirstRecruitLevel } && !PlayerData.isTeachPointChecked(GuideManager.Settlement_Teach_Start)
            ? GameConfigData.mPiecesConfig[FirstRecruit] : null;

    /// <summary>Called when the player wants another troop than the one that he got.</summary>
    public static void ChooseGift(BattleResult result, int unit)
    {
        if (SpecialTroopManager.Instance.getTroopData(result.Gift) is not { } given || given.PiecesId == unit) return;
        SpecialTroopManager.Instance.Exchange(given, unit);
        PlayerData.saveToFile();
    }
}
