/// <summary>Gives a new player his first generals and troops on his way through the first chapter, and a legion when a battle first asks for one.</summary>
public static class FirstArmy
{
    const int FirstGeneral = 101, LegionGeneral = 201, FirstInfantry = 1001, Spearmen = 1501;

    /// <summary>Gives the player all that he should have by now, after the levels that are open. The caller saves.</summary>
    /// <returns>What the player did not have before, in the order in which he got it.</returns>
    public static IReadOnlyList<RewardItemData> Give()
    {
        List<RewardItemData> given = [];
        foreach (var guide in FirstGuide.All) guide.Give(given);
        if (PlayerData.HasPassed(game_ChapterState.game_ChapterOne)) Join(given, global::General.PlayersOwn);
        return given;
    }

    internal static void General(List<RewardItemData> given) => Join(given, FirstGeneral);

    internal static void Infantry(List<RewardItemData> given) => Raise(given, FirstInfantry);

    internal static void Legion(List<RewardItemData> given)
    {
        Raise(given, Spearmen);
        if (!Join(given, LegionGeneral)) return;
        var legions = LegionManager.Instance;
        legions.GetLegionByIdx(0);
        legions.PlaceGeneral(0, LegionPositon.MainGeneralPos, LegionGeneral);
        legions.GoIntoBattleTroop(0, LegionPositon.MainGeneralPos, SpecialTroopManager.Instance.getTroopWithPieces(FirstInfantry)?.m_idx ?? 0);
    }

    static bool Join(List<RewardItemData> given, int general)
    {
        if (GeneralManager.Instance.hasGeneral(general)) return false;
        GeneralManager.Instance.Welcome(general);
        given.Add(new(RewardType.TYPE_GENERAL, general, 1));
        return true;
    }

    static void Raise(List<RewardItemData> given, int pieces)
    {
        if (SpecialTroopManager.Instance.hasTroopPieces(pieces)) return;
        SpecialTroopManager.Instance.Welcome(pieces);
        given.Add(new(RewardType.TYPE_TROOP, pieces, 1));
    }
}
