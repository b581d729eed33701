using System.Text;

namespace vorn.Common;

public sealed partial class SkillConfig
{
    /// <summary>The values' colour, made for dark sheets.</summary>
    public const string Green = "#A9CF7C";

    /// <summary>The colour of the other levels' values.</summary>
    public const string Grey = "#5A5A5A";

    /// <summary>The description at a level: its values in green, with all data the other levels' values in grey.</summary>
    public string getDescrib(int level, bool allData) => Describe(values => values.Count == 1 ? values[0] : Levels(values, level, allData, Grey));

    /// <summary>The same, with everything in green.</summary>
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
