namespace vorn.popup;

/// <summary>A popup rule: what opens by itself, at which moment, under which conditions and how often.</summary>
public sealed class PopupConfigData
{
    public int mId;
    public popup_trigger m_trigger;
    public Dictionary<string, string> m_triggerParam = [];

    /// <summary>The conditions, and the parameters of each in the same order.</summary>
    public List<popup_condition> m_condition = [];
    public List<Dictionary<string, string>> m_conditionParams = [];
    public popup_conditionUseType m_conditionUseType = popup_conditionUseType.conditionUseType_and;

    /// <summary>The limits, and the parameters of each in the same order.</summary>
    public List<popup_limit> m_limit = [];
    public List<Dictionary<string, string>> m_limitParam = [];

    public popup_content m_content;
    public Dictionary<string, string> m_contentParam = [];

    public popup_exclusive m_exclusive;
    [Outside] public Dictionary<string, string> m_exclusiveParam = [];

    /// <summary>The chance that the popup is shown once everything else allows it, in percent.</summary>
    public int mRate;

    public bool HasLimit(popup_limit limit) => m_limit.Contains(limit);
}
