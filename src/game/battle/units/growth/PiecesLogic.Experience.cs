/// <summary>The experience of units in battle. For the player's own troops it is counted separately, and the troops get it at the user's next turn.</summary>
public sealed partial class PiecesLogic
{
    /// <param name="source">Not used: the unit that caused the experience.</param>
    /// <param name="isInit">Not used: true while the unit is being set up.</param>
    public void addExp(PiecesLogic? source, int amount, bool isInit)
    {
        if (ConfigData.mMoveDistance <= 0) return;
        var before = Rank;
        if (TroopId >= 0)
        {
            TeachTroop(amount);
        }
        else
        {
            Exp += amount;
            Rank = Math.Max(Rank, getJunJieLevelByExp(Exp));
        }
        if (IsUnderOwnedGeneral) lessons.Learn(amount);
        if (Rank > before && IsWatched) AudioManager.playAudio("unit_levelup");
        Display?.setLevelFlagVisiable(WearsLevel);
    }

    /// <summary>The level that the player reads, for every unit and everywhere. It counts from 1, the rank from 0.</summary>
    internal int ShownLevel => Rank + 1;

    /// <summary>True when the unit has a badge with its level. Level 1 needs none, except on the player's own troops.</summary>
    internal bool WearsLevel => TroopId >= 0 || Rank > 0;

    void TeachTroop(int amount)
    {
        mBoardLogic.setPlayerNeedSave();
        if (!mBoardLogic.troopTmpDic.TryGetValue(TroopId, out var troop)) return;
        // A troop that needs an awakening first, or has reached the player's level, learns nothing more.
        if (SpecialTroopManager.Instance.getTroopData(troop.m_id)?.getLevel() + 1 is { } level && level != PlayerData.mPromoteLevel && level < PlayerData.getPlayerLevel()) troop.m_exp += amount;
        var reached = getJunJieLevelByExp(troop.m_exp);
        if (reached <= Rank) return;
        troop.m_level = Rank = reached;
        SevenDayActivityManager.onTroopUpGrade(reached + 1);
        NovicePlayerTaskManager.OnTroopUpgrade();
    }

    /// <summary>The level of a troop with this experience; 0 if no level fits.</summary>
    public static int getJunJieLevelByExp(int exp)
    {
        foreach (var level in GameConfigData.mTroopExpData.Values)
            if (level.m_totalExp <= exp && exp < level.m_totalExp + level.m_nextExp) return level.m_id;
        return 0;
    }

    public static int expByJunJieLevel(int level) => GameConfigData.mTroopExpData.GetValueOrDefault(level)?.m_totalExp ?? 0;

    /// <summary>Despite its name it adds to the rank, and sets the experience that belongs to the new one.</summary>
    public void setRank(int increase)
    {
        if (ConfigData.mMoveDistance <= 0) return;
        var rank = Rank + increase;
        if (GameConfigData.isTroopLevelMax(rank))
        {
            Rank = Math.Min(rank, Global.GetScatterParamWhole(ScatterParamType.max_troop_level_limit));
        }
        else
        {
            Rank = rank;
            Exp = expByJunJieLevel(rank);
        }
        flushPieceState();
    }
}
