namespace vorn.Common;

/// <summary>A page of the help.</summary>
public sealed class HelpData
{
    [Outside] public int m_id { get; init; }

    /// <summary>The number of the tab on which the page is shown.</summary>
    public int m_groupId { get; init; }
    public string m_tabName { get; init; } = "";

    public string m_title { get; init; } = "";
    public string m_des { get; init; } = "";
}

/// <summary>A question in the questionnaire for players.</summary>
public sealed class QuestionnaireConfig
{
    public int mId { get; init; }
    public string mQuestion { get; init; } = "";
    [Outside] public int mOptionCount { get; init; }
    public IReadOnlyList<string> mOptionList { get; init; } = [];
    public string mPoint { get; init; } = "";
    public bool mAllowSwitchOff { get; init; }
}
