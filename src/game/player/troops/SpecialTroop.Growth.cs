/// <summary>How the troop becomes better between battles.</summary>
public sealed partial class SpecialTroop
{
    /// <summary>Levels, counted from 0, that the analysis hears of.</summary>
    static readonly int[] toldLevels = [2, 5, 8, 11];

    /// <summary>One level, with the experience that belongs to it.</summary>
    public void RaiseLevel()
    {
        if (GameConfigData.mTroopExpData[getLevel()] is not { m_nextExp: not -1 } row) return;
        setExp(row.m_totalExp + row.m_nextExp);
        setLevel(getLevel() + 1);
        SevenDayActivityManager.onTroopUpGrade(getLevel() + 1);
        NovicePlayerTaskManager.OnTroopUpgrade();
        TASDK.Instance.Track("troop_level_up", new Dictionary<string, object?> { ["troop_id"] = PiecesId, ["troop_level"] = getLevel() });
        if (toldLevels.Contains(getLevel())) Global.OnEventTDU($"tro_level_{getLevel() + 1}", "param," + PiecesId);
    }

    /// <summary>Becomes the unit to which its own advances. What it has learned and suffered stays.</summary>
    public void MoveForward()
    {
        if (Row.mRankupPieceId == -1) return;
        var before = PiecesId;
        PiecesId = Row.mRankupPieceId;
        SevenDayActivityManager.onFowardUnit();
        NovicePlayerTaskManager.OnOwnAdvancedTroop();
        Global.OnEventTDU("tro_levelup", "param," + before);
    }

    /// <summary>What the next level costs: of its price the part that the troop has not learned in battle.</summary>
    public int nextLevelPrice()
    {
        var next = GameConfigData.mTroopExpData[getLevel() + 1];
        var learned = Global.getCurLevelExp(getExp());
        return Row.m_upgradeMoneyBase * (int)MathF.Ceiling((next.m_nextExp - learned) / (float)next.m_nextExp * next.m_levelupCost);
    }
}
