/// <summary>A troop that was destroyed recovers before it fights again.</summary>
public sealed partial class SpecialTroop
{
    public bool m_IsReCoverState { get; set; }

    /// <summary>When that began.</summary>
    public string m_OnPressReCoverTime { get; set; } = "1";

    /// <summary>What a full recovery costs: each missing hundredth has its price.</summary>
    public int RecoverCost => getHpPercent() == 1 ? 0 : (int)MathF.Ceiling((1 - getHpPercent()) * 100) * Row.mRecoverHpCost;
}
