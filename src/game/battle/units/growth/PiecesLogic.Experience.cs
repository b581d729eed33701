/// <summary>Learning from battles. The player's own troops learn in a working copy, which the board hands to his roster.</summary>
public sealed partial class PiecesLogic
{
    /// <param name="source">Nobody asks who taught it.</param>
    /// <param name="isInit">It is being set up, not taught.</param>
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
        mPiecesState?.setLevelFlagVisiable(ShownLevel > 0);
    }

    /// <summary>The player's troops count levels from 1; other units show theirs when they have any.</summary>
    internal int ShownLevel => TroopId >= 0 ? Rank + 1 : Rank;

    void TeachTroop(int amount)
    {
        mBoardLogic.setPlayerNeedSave();
        if (!mBoardLogic.troopTmpDic.TryGetValue(TroopId, out var troop)) return;
        // At the level of a promotion, and at the player's own level, a troop learns nothing more.
        if (SpecialTroopManager.Instance.getTroopData(troop.m_id)?.getLevel() + 1 is { } level && level != PlayerData.mPromoteLevel && level < PlayerData.getPlayerLevel()) troop.m_exp += amount;
        var reached = getJunJieLevelByExp(troop.m_exp);
        if (reached <= Rank) return;
        troop.m_level = Rank = reached;
        SevenDayActivityManager.onTroopUpGrade(reached + 1);
        NovicePlayerTaskManager.OnTroopUpgrade();
    }

    /// <summary>0 when no level has so much experience.</summary>
    public static int getJunJieLevelByExp(int exp)
    {
        foreach (var level in GameConfigData.mTroopExpData.Values)
            if (level.m_totalExp <= exp && exp < level.m_totalExp + level.m_nextExp) return level.m_id;
        return 0;
    }

    public static int expByJunJieLevel(int level) => GameConfigData.mTroopExpData.GetValueOrDefault(level)?.m_totalExp ?? 0;

    /// <summary>Raises the rank by so much, with the experience that belongs to it.</summary>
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
