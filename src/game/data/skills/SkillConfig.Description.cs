using System.Text;

namespace vorn.Common;

public sealed partial class SkillConfig
{
    /// <summary>The colour of values in descriptions. It is chosen for dark backgrounds.</summary>
    public const string Green = "#A9CF7C";

    /// <summary>The colour for the values of other levels than the present one.</summary>
    public const string Grey = "#5A5A5A";

    /// <summary>The description of the skill at a level, with its values in green. <c>allData</c> adds the values of all other levels, in grey.</summary>
    public string getDescrib(int level, bool allData) => Describe(values => values.Count == 1 ? values[0] : Levels(values, level, allData, Grey));

    /// <summary>The description of the skill at a level, with all values in green. <c>allData</c> adds the values of all other levels.</summary>
    [Outside] public string getGreenDescrib(int level, bool allData) => Describe(values => values.Count == 1 ? Coloured(values[0], Green) : Levels(values, level, allData, Green));

    string Describe(Func<IReadOnlyList<string>, string> text)
    {
        var description = m_des;
        for (var i = 0; i < m_desVal.Count; i++) description = description.Replace($"{{{i}}}", text(m_desVal[i]));
        return description;
    }

    static string Levels(IReadOnlyList<string> values, int level, bool allData, string otherColour)
    {
        var text = new StringBuilder();
        for (var i = 0; i < values.Count; i++)
        {
            if (i == level) text.Append(Coloured(values[i], Green));
            else if (allData) text.Append(Coloured(values[i], otherColour));
            if (allData && i < values.Count - 1) text.Append(Coloured("/", otherColour));
        }
        return text.ToString();
    }

    static string Coloured(string text, string colour) => $"<color={colour}>{text}</color>";
}
