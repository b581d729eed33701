/// <summary>Gives a new player his first generals and troops on his way through the first chapter, and a legion when a battle first asks for one.</summary>
public static class FirstArmy
{
    const int LegionGeneral = 201, FirstInfantry = 1001;

    /// <summary>What each guide for new players brings.</summary>
    internal static readonly RewardItemData[]
        General = [new(RewardType.TYPE_GENERAL, 101, 1)],
        Infantry = [new(RewardType.TYPE_TROOP, FirstInfantry, 1)],
        Legion = [new(RewardType.TYPE_TROOP, 1501, 1), new(RewardType.TYPE_GENERAL, LegionGeneral, 1)];

    /// <summary>Gives the player all that he should have by now, after the levels that are open. The caller saves.</summary>
    /// <returns>What the player did not have before, in the order in which he got it.</returns>
    public static IReadOnlyList<RewardItemData> Give()
    {
        List<RewardItemData> given = [];
        foreach (var guide in FirstGuide.All.Where(static guide => guide.TakesGifts()))
        {
            given.AddRange(guide.Gifts.Where(Joins));
            if (guide == FirstGuide.Legions && LegionManager.Instance.getCanDeployLegionCount() == 0) FormLegion();
        }
        RewardItemData own = new(RewardType.TYPE_GENERAL, global::General.PlayersOwn, 1);
        if (PlayerData.HasPassed(game_ChapterState.game_ChapterOne) && Joins(own)) given.Add(own);
        return given;
    }

    /// <summary>True when this general or kind of troop will still join the player for nothing. Nobody sells it to him before.</summary>
    public static bool WillBring(RewardType type, int id) => !IsThere(type, id)
        && Array.Exists(FirstGuide.All, guide => guide.HasGifts && Array.Exists(guide.Gifts, gift => (gift.m_rewardType, gift.m_rewardId) == (type, id)));

    static bool IsThere(RewardType type, int id) => type == RewardType.TYPE_GENERAL ? GeneralManager.Instance.hasGeneral(id) : SpecialTroopManager.Instance.hasTroopPieces(id);

    /// <returns>False when the player has this general or kind of troop already.</returns>
    static bool Joins(RewardItemData gift)
    {
        if (IsThere(gift.m_rewardType, gift.m_rewardId)) return false;
        if (gift.m_rewardType == RewardType.TYPE_TROOP) SpecialTroopManager.Instance.Welcome(gift.m_rewardId);
        else GeneralManager.Instance.Welcome(gift.m_rewardId);
        return true;
    }

    static void FormLegion()
    {
        var legions = LegionManager.Instance;
        legions.GetLegionByIdx(0);
        legions.PlaceGeneral(0, LegionPositon.MainGeneralPos, LegionGeneral);
        legions.GoIntoBattleTroop(0, LegionPositon.MainGeneralPos, SpecialTroopManager.Instance.getTroopWithPieces(FirstInfantry)?.m_idx ?? 0);
    }
}
