/// <summary>The troop's wounds, and how they heal.</summary>
public sealed partial class SpecialTroop
{
    /// <summary>The decimal places of a percentage that count. With all of them, a tenth of the strength would be a little more than ten hundredths.</summary>
    const int ExactDigits = 3;

    /// <summary>True when the troop was destroyed in a battle and is recovering.</summary>
    public bool m_IsReCoverState { get; set; }

    /// <summary>When the troop began to recover, as text.</summary>
    public string m_OnPressReCoverTime { get; set; } = "1";

    /// <summary>The price of healing the troop completely. Each hundredth of its strength that is missing costs something.</summary>
    public int RecoverCost => getHpPercent() >= 1 ? 0 : (int)MathF.Ceiling(MathF.Round((1 - getHpPercent()) * 100, ExactDigits)) * Row.mRecoverHpCost;

    /// <summary>Heals the troop completely.</summary>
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
