/// <summary>What battles took from the troop, and how it comes back.</summary>
public sealed partial class SpecialTroop
{
    /// <summary>It was destroyed and recovers.</summary>
    public bool m_IsReCoverState { get; set; }

    /// <summary>When that began.</summary>
    public string m_OnPressReCoverTime { get; set; } = "1";

    /// <summary>What its full strength costs: every hundredth that was begun counts.</summary>
    public int RecoverCost => getHpPercent() >= 1 ? 0 : (int)MathF.Ceiling((1 - getHpPercent()) * 100) * Row.mRecoverHpCost;

    /// <summary>Back at full strength.</summary>
    public void Heal()
    {
        if (getHpPercent() >= 1) return;
        setHpPercent(1);
        m_IsReCoverState = false;
        Global.OnEventTDU("tro_cure", "id," + PiecesId);
        SevenDayActivityManager.onCureTroop();
        NovicePlayerTaskManager.CureSpecialTroop();
    }
}
