/// <summary>Improves the troop between battles.</summary>
public sealed partial class SpecialTroop
{
    /// <summary>The levels that are reported to the event log, counted from 0.</summary>
    static readonly int[] toldLevels = [2, 5, 8, 11];

    /// <summary>Raises the troop by one level, and gives it the experience for that.</summary>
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

    /// <summary>Turns the troop into the next better kind. It keeps its experience and its wounds.</summary>
    public void MoveForward()
    {
        if (Row.mRankupPieceId == -1) return;
        var before = PiecesId;
        PiecesId = Row.mRankupPieceId;
        SevenDayActivityManager.onFowardUnit();
        NovicePlayerTaskManager.OnOwnAdvancedTroop();
        Global.OnEventTDU("tro_levelup", "param," + before);
    }

    /// <summary>The price of the troop's next level. What it has already learned in battles for this level makes it cheaper.</summary>
    public int nextLevelPrice()
    {
        var next = GameConfigData.mTroopExpData[getLevel() + 1];
        var learned = Global.getCurLevelExp(getExp());
        return Row.m_upgradeMoneyBase * (int)MathF.Ceiling(Math.Max(next.m_nextExp - learned, 0) / (float)next.m_nextExp * next.m_levelupCost);
    }
}
