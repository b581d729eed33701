namespace vorn.popup;

/// <summary>How often a moment has come at which popup rules are checked, in total and today.</summary>
public readonly record struct TriggerCount(int m_allNum, int m_dailyNum)
{
    public TriggerCount Increased() => new(m_allNum + 1, m_dailyNum + 1);
}
