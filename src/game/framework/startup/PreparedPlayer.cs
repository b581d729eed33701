/// <summary>Sample players for developers: with "--player" the game begins as if one of them had played it.</summary>
static class PreparedPlayer
{
    const int Won = 0b111;

    static readonly Dictionary<string, Action> players = new() { ["new"] = BecomeNew, ["chapter3"] = BecomeSeasoned, ["full"] = BecomeOld };

    public static IReadOnlyCollection<string> Names => players.Keys;

    public static void Become(string name)
    {
        PlayerData.mIsNewPlayer = false;
        players[name]();
        // No popup may open today: the developer wants to see something else.
        Global.WantNothingToday();
        PlayerData.saveToFile();
    }

    /// <summary>Makes a player who has won two battles, one of them with heavy losses.</summary>
    static void BecomeNew()
    {
        Win(chapters: 0, levels: 2);
        (PlayerData.Money, PlayerData.Medal, PlayerData.ProMedal) = (640, 45, 0);
        FirstArmy.Give();
        SpecialTroopManager.Instance.getTroopData(0)!.setHpPercent(0.62f);
    }

    /// <summary>Makes a player who has won three chapters.</summary>
    static void BecomeSeasoned()
    {
        Win(chapters: 3, levels: 1);
        (PlayerData.Money, PlayerData.Medal, PlayerData.ProMedal) = (5240, 310, 12);
        FirstArmy.Give();
        foreach (var science in GameConfigData.mScienceData.Keys.Take(24)) ScienceManager.addScience(science);
        Recruit([.. GameConfigData.mGeneralDatas.Keys.Where(IsForPlayers).Where(static id => id % 3 == 0).Take(12)], 16, highestLevel: 14);
        JoinLegions(4);
    }

    /// <summary>Makes a player who has won every battle and has every general.</summary>
    static void BecomeOld()
    {
        Win(chapters: 12, levels: 0);
        (PlayerData.Money, PlayerData.Medal, PlayerData.ProMedal) = (1284650, 12480, 236);
        FirstArmy.Give();
        foreach (var science in GameConfigData.mScienceData.Keys) ScienceManager.addScience(science);
        Recruit([.. GameConfigData.mGeneralDatas.Keys.Where(IsForPlayers)], 158, highestLevel: 40);
        JoinLegions(LegionManager.MostLegions);
    }

    static bool IsForPlayers(int general) => general is > 0 and < 900;

    static void Win(int chapters, int levels)
    {
        for (var chapter = 1; chapter <= chapters; chapter++)
        {
            Win((game_ChapterState)chapter, Global.getAllMissionCountInChapter((game_ChapterState)chapter));
            PlayerData.addChapter(chapter + 1);
        }
        if (levels > 0) Win((game_ChapterState)(chapters + 1), levels);
    }

    static void Win(game_ChapterState chapter, int levels)
    {
        PlayerData.finishLevel(chapter, levels);
        foreach (var level in GameConfigData.mLevelDatas[chapter].Take(levels)) PlayerData.startNum[level.mId] = Won;
    }

    /// <summary>Gives the player generals, and troops of all kinds and peoples. Levels, wounds and awakenings are random.</summary>
    static void Recruit(int[] generals, int troops, int highestLevel)
    {
        var dice = new Dice(troops);
        foreach (var id in generals)
        {
            GeneralManager.Instance.addGeneral(id);
            for (var level = dice.Within(1, highestLevel); GeneralManager.Instance.getGeneralById(id) is { } general && general.Level < level;)
            {
                general.addExp(general.NextExp - general.Exp);
                general.addCommandKillNum(ConstantData.PIECES_TYPE[general.Level % 5], id % 7);
            }
        }
        int[] kinds = [.. from row in GameConfigData.mPiecesConfig where row.Value.m_canShowInTroop select row.Key];
        for (var i = 0; i < troops; i++)
        {
            var troop = SpecialTroopManager.Instance.addSpecialTroop(dice.Pick(kinds));
            troop.setLevel(dice.Below(0, highestLevel));
            troop.setExp(GameConfigData.mTroopExpData[troop.getLevel()].m_totalExp + dice.Below(0, 40));
            if (dice.Below(0, 3) == 0) troop.setHpPercent(dice.Within(0, 99) / 100f);
            if (troop.getLevel() >= PlayerData.mPromoteLevel) TroopTrait.Draw().GiveTo(troop);
        }
    }

    static void JoinLegions(int count)
    {
        var (legions, generals) = (LegionManager.Instance, GeneralManager.Instance.getGeneralLsit());
        for (var legion = 0; legion < count; legion++)
        {
            legions.GetLegionByIdx(legion);
            for (var pos = LegionPositon.MainGeneralPos; pos < LegionPositon.Max; pos++)
            {
                var place = legion * 3 + (int)pos;
                // The last legion stays without its second deputy, as an example of one that is not complete.
                if (place >= generals.Count || legion == count - 1 && pos == LegionPositon.SecondViceGeneralPos) continue;
                legions.PlaceGeneral(legion, pos, generals[place]);
                legions.GoIntoBattleTroop(legion, pos, place);
            }
        }
    }
}
