/// <summary>
/// The troop that some victories give for nothing: the player's first recruit, and one of three in the endless war. It joins at once, so that closing a window
/// does not lose it. Until the player leaves the results, he may take another one instead.
/// </summary>
public static partial class BattleEnd
{
    const int FirstRecruit = 1501, FirstRecruitLevel = 1;

    /// <summary>The experience of the given troop. It has already fought, and is a level above recruits.</summary>
    public static int LearntBefore => PiecesLogic.expByJunJieLevel(1);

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
        : result is { IsFrontier: true, Chapter: game_ChapterState.game_ChapterOne, Level: FirstRecruitLevel } && !PlayerData.isTeachPointChecked(FirstGuide.FirstRecruit)
            ? GameConfigData.mPiecesConfig[FirstRecruit] : null;

    /// <summary>Called when the player wants another troop than the one that he got.</summary>
    public static void ChooseGift(BattleResult result, int unit)
    {
        if (SpecialTroopManager.Instance.getTroopData(result.Gift) is not { } given || given.PiecesId == unit) return;
        SpecialTroopManager.Instance.Exchange(given, unit);
        PlayerData.saveToFile();
    }
}
