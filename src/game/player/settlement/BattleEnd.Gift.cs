/// <summary>
/// The troop that a victory gives for nothing: the first recruit of all, and one of three in the endless war. It joins with the victory, so that nobody loses it
/// by closing a window; until he leaves the results the player may have another one in its place.
/// </summary>
public static partial class BattleEnd
{
    const int FirstRecruit = 1501, FirstRecruitLevel = 1;

    /// <summary>It has fought already, and is a level above recruits.</summary>
    public static int LearntBefore => PiecesLogic.expByJunJieLevel(1);

    static BattleResult WithGift(BattleResult result)
    {
        if (GiftOf(result) is not { } row) return result;
        var troop = SpecialTroopManager.Instance.Welcome(row.mIdx, LearntBefore);
        troop.mIsForEndLess = result.HasNextEndless;
        return result with { Gift = troop.m_idx };
    }

    /// <summary>Of several the dearest.</summary>
    static PiecesConfig? GiftOf(BattleResult result) =>
        result.Endless is { } level ? level.mRewardPieces.Select(static unit => GameConfigData.mPiecesConfig.GetValueOrDefault(unit)).MaxBy(static row => row?.ConscriptionPrice ?? -1)
        : result is { IsFrontier: true, Chapter: game_ChapterState.game_ChapterOne, Level: FirstRecruitLevel } && !PlayerData.isTeachPointChecked(FirstGuide.FirstRecruit)
            ? GameConfigData.mPiecesConfig[FirstRecruit] : null;

    /// <summary>The player would rather have another one.</summary>
    public static void ChooseGift(BattleResult result, int unit)
    {
        if (SpecialTroopManager.Instance.getTroopData(result.Gift) is not { } given || given.PiecesId == unit) return;
        SpecialTroopManager.Instance.Exchange(given, unit);
        PlayerData.saveToFile();
    }
}
