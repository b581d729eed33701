/// <summary>What a new player is given on his way through the first chapter: generals and troops, and a legion as soon as a battle asks for one.</summary>
public static class FirstArmy
{
    const int FirstGeneral = 101, LegionGeneral = 201, Infantry = 1001, Spearmen = 1501;

    /// <summary>The lessons that hand them over. Whoever has passed one has had its gift.</summary>
    const int GeneralLesson = 8, InfantryLesson = 106, LegionLesson = 311;

    /// <summary>Gives what the open levels owe. Whoever calls saves.</summary>
    /// <returns>What is new, in its order.</returns>
    public static IReadOnlyList<RewardItemData> Give()
    {
        var open = PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne);
        List<RewardItemData> given = [];
        if (open >= 1 && Passes(GeneralLesson)) Join(FirstGeneral);
        if (open >= 2 && Passes(InfantryLesson)) Raise(Infantry);
        if (PlayerData.HasPassed(game_ChapterState.game_ChapterOne)) Join(General.PlayersOwn);
        if (open < 2 || !Passes(LegionLesson)) return given;
        Raise(Spearmen);
        if (!Join(LegionGeneral)) return given;
        var legions = LegionManager.Instance;
        legions.GetLegionByIdx(0);
        legions.GoIntoBattleGeneral(0, LegionPositon.MainGeneralPos, LegionGeneral);
        legions.GoIntoBattleTroop(0, LegionPositon.MainGeneralPos, SpecialTroopManager.Instance.getTroopWithPieces(Infantry)?.m_idx ?? 0);
        return given;

        bool Join(int general)
        {
            if (GeneralManager.Instance.hasGeneral(general)) return false;
            GeneralManager.Instance.Welcome(general);
            given.Add(new(RewardType.TYPE_GENERAL, general, 1));
            return true;
        }

        void Raise(int pieces)
        {
            if (SpecialTroopManager.Instance.hasTroopPieces(pieces)) return;
            SpecialTroopManager.Instance.Welcome(pieces);
            given.Add(new(RewardType.TYPE_TROOP, pieces, 1));
        }
    }

    static bool Passes(int lesson)
    {
        if (PlayerData.isTeachPointChecked(lesson)) return false;
        PlayerData.addTeachPoint(lesson);
        return true;
    }
}
