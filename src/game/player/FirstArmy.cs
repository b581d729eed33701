/// <summary>What a new player is given on his way through the first chapter: generals and troops, and a legion as soon as a battle asks for one.</summary>
public static class FirstArmy
{
    const int FirstGeneral = 101, LegionGeneral = 201, Infantry = 1001, Riders = 1501;

    /// <summary>Gives what the open levels owe and the player does not have yet.</summary>
    /// <returns>What is new, in its order.</returns>
    public static IReadOnlyList<(RewardType Type, int Id)> Give()
    {
        var open = PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne);
        List<(RewardType, int)> given = [];
        if (open >= 1) Join(FirstGeneral);
        if (open < 2) return given;
        Raise(Infantry);
        Raise(Riders);
        if (!Join(LegionGeneral)) return given;
        var legions = LegionManager.Instance;
        legions.GetLegionByIdx(0);
        legions.GoIntoBattleGeneral(0, LegionPositon.MainGeneralPos, LegionGeneral);
        legions.GoIntoBattleTroop(0, LegionPositon.MainGeneralPos, SpecialTroopManager.Instance.getTroopWithPieces(Infantry)!.m_idx);
        return given;

        bool Join(int general)
        {
            if (GeneralManager.Instance.hasGeneral(general)) return false;
            GeneralManager.Instance.addGeneral(general);
            given.Add((RewardType.TYPE_GENERAL, general));
            return true;
        }

        void Raise(int pieces)
        {
            if (SpecialTroopManager.Instance.hasTroopPieces(pieces)) return;
            SpecialTroopManager.Instance.addSpecialTroop(pieces);
            given.Add((RewardType.TYPE_TROOP, pieces));
        }
    }
}
