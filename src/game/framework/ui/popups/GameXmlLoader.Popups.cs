/*
 * Turns the popup table of the current language into rule objects and the two share numbers.
 * ParserPopupConfig walks the rows and gets a finished rule for each from ReadPopupRule, which
 * leaves the packed attributes to three small parsers. In those attributes a comma separates list
 * entries, a bar separates pairs within an entry, and the first equals sign separates key from
 * value. A malformed pair or a repeated id or key throws, while lists of unequal length are only
 * logged.
 */
using vorn.popup;

namespace vorn.Common;

public static partial class GameXmlLoader
{
    /// <summary>Reads the popup rules, by their ids, and two numbers that stand above them in the table.</summary>
    public static void ParserPopupConfig(OrderedDictionary<int, PopupConfigData> rules, out int shareCount, out int shareDayLimit)
    {
        // A lambda cannot assign out parameters, so these locals carry the numbers out. Both stay
        // 0 if the callback never runs.
        var (count, days) = (0, 0);
        rules.Clear();
        Each($"{Language.getLanguageCode()}/popupConfig_ios", "Config", "info", info =>
        {
            (count, days) = (info.Int("shareCount"), info.Int("shareDayLimit"));
            foreach (var row in info.Children("item"))
            {
                var rule = ReadPopupRule(row);
                if (!rules.TryAdd(rule.mId, rule)) throw row.Fault("Id", $"{rule.mId} stands there twice");
            }
        });
        (shareCount, shareDayLimit) = (count, days);
    }

    static PopupConfigData ReadPopupRule(TableRow row)
    {
        var rule = new PopupConfigData
        {
            mId = row.Int("Id"),
            m_trigger = (popup_trigger)row.Int("trigger"),
            m_triggerParam = Pairs(row, "triggerParam", row.Text("triggerParam")),
            m_condition = [.. Numbers(row, "condition").Select(static n => (popup_condition)n)],
            m_conditionParams = Groups(row, "conditionParam"),
            m_conditionUseType = (popup_conditionUseType)row.Int("conditionUseType"),
            m_limit = [.. Numbers(row, "limit").Select(static n => (popup_limit)n)],
            m_limitParam = Groups(row, "limitParam"),
            m_content = (popup_content)row.Int("content"),
            m_contentParam = Pairs(row, "contentParam", row.Text("contentParam")),
            m_exclusive = (popup_exclusive)row.Int("exclusive"),
            m_exclusiveParam = Pairs(row, "exclusiveParam", row.Text("exclusiveParam")),
            mRate = row.Int("rate"),
        };
        // A rule with a wrong number of parameters is never shown. All other rules are.
        if (rule.m_conditionParams.Count != rule.m_condition.Count)
            World.Current.Log.Error("parser popupConfig error case arrs.Length != pcf.m_condition.Count id=" + rule.mId);
        if (rule.m_limitParam.Count != rule.m_limit.Count)
            World.Current.Log.Error("parser popupConfig error case arrs.Length != pcf.limit.Count id=" + rule.mId);
        return rule;
    }

    static IEnumerable<int> Numbers(TableRow row, string attribute) => row.Text(attribute).Split(',').Select(text => row.ToInt(attribute, text));

    /// <summary>
    /// Empty entries are kept so that positions still match the conditions or limits: "a=1,,b=2"
    /// gives three groups, the middle one empty. An empty attribute gives one empty group, not
    /// none.
    /// </summary>
    static List<Dictionary<string, string>> Groups(TableRow row, string attribute) =>
        [.. row.Text(attribute).Split(',').Select(group => Pairs(row, attribute, group))];

    static Dictionary<string, string> Pairs(TableRow row, string attribute, string text)
    {
        var pairs = new Dictionary<string, string>();
        // Splitting an empty text would yield one empty piece, which would then throw for its
        // missing "=".
        if (text.Length == 0) return pairs;
        foreach (var pair in text.Split('|'))
        {
            // Only the first "=" separates, so "a=b=c" gives the key "a" and the value "b=c".
            var equals = pair.IndexOf('=');
            if (equals < 0) throw row.Fault(attribute, $"\"{pair}\" has no \"=\"");
            if (!pairs.TryAdd(pair[..equals], pair[(equals + 1)..])) throw row.Fault(attribute, $"\"{pair[..equals]}\" stands there twice");
        }
        return pairs;
    }
}
