/*
 * Reads skills and buffs, each a row with child rows for its effects. A skill's children pass
 * through ReadFrame, which leaves out groups of columns when the column that governs them is
 * missing, and reads "key=value" columns into dictionaries with a reader chosen for each column. A
 * buff's children keep their values as text, which BuffFramConfig takes apart itself.
 */
namespace vorn.Common;

public static partial class GameXmlLoader
{
    public static void ParserSkillConfigData(Table<int, SkillConfig> skills) =>
        Fill(skills, Translated("skill"), "Skills", "Info", "ID", (row, id) =>
        {
            // The skill and its frames refer to each other, so the list is created empty, handed
            // to the skill, and filled once the skill exists. m_frameList is this same list, so
            // the frames added later show up in it. While ReadFrame runs, the skill's list is
            // still incomplete.
            var frames = new List<SkillFramConfig>();
            var skill = new SkillConfig
            {
                m_id = id,
                m_name = row.Text("name"),
                m_des = row.Text("describe"),
                m_desVal = DescriptionValues(row),
                m_icon = row.Text("icon"),
                m_maxLv = row.Int("maxLv"),
                m_upgradePrice = row.IntsOrNone("UpgradePrice"),
                mNeedAction = row.Int("needAction"),
                m_customSkillSlot = row.OptionalInts("CustomSkillSlot"),
                m_customSkillType = row.OptionalInts("CustomSkillType"),
                m_customSkillUnlockType = row.FilledInt("CustomSkillUnlockType", otherwise: -1),
                m_customSkillUnlockValue = row.OptionalInts("CustomSkillUnlockValue") ?? [],
                mActionType = row.FilledInt("actionType", otherwise: -1),
                m_useCondition = row.Int("UseCondition"),
                m_coolDown = row.Int("Cooldown"),
                m_selfType = row.IntsOrNone("selfType"),
                m_frameList = frames,
            };
            foreach (var frame in row.Children("Data")) frames.Add(ReadFrame(frame, skill));
            return skill;
        });

    /// <summary>Reads values for a description, written as "label:10/20/30, …". The label only helps the person who edits the table; the values are kept.</summary>
    static string[][] DescriptionValues(TableRow row)
    {
        // "damage:10/20/30" gives 10, 20 and 30, one for each level. Text after a second ":" is
        // dropped, and an entry without ":" is a fault. ToArray runs the query at once, so the
        // fault comes up while the row is being read.
        const string attribute = "describeValue";
        return row.OptionalTexts(attribute)?.Select(entry => entry.Split(':') is [_, var values, ..] ? values.Split('/')
            : throw row.Fault(attribute, $"\"{entry}\" should be a label and values with \":\" between them")).ToArray() ?? [];
    }

    static SkillFramConfig ReadFrame(TableRow row, SkillConfig skill)
    {
        // The other three performer columns are read only when there is a performer type;
        // otherwise they stay 0, whatever the row holds.
        var hasPerformer = row.Filled("PerformerType") != null;
        var hasCondition = row.Has("effectCondition");
        // Missing columns get different defaults, such as -1 for targetCamp but -1000 for
        // targetCondition, so code that tests for "not set" must compare with the right one.
        // Condition and trigger values can be null even when their governing column is there, but
        // param and paramUp need an entry once they are present. IsAura depends on the presence of
        // its column, not on its text.
        return new()
        {
            m_parent = skill,
            m_performerType = row.OptionalInts("PerformerType"),
            m_performerCamp = hasPerformer ? row.Int("PerformerCamp") : 0,
            m_performerCondition = hasPerformer ? row.Int("PerformerCondition") : 0,
            m_performerConditionValue = hasPerformer ? row.Int("PerformerConditionValue") : 0,
            m_turn = row.OptionalInts("Turn"),
            m_targetType = row.OptionalInts("targetType"),
            m_targetID = row.OptionalInts("targetID"),
            m_targetCamp = row.OptionalInt("targetCamp", whenAbsent: -1),
            m_targetCondition = row.OptionalInt("targetCondition", whenAbsent: -1000),
            m_targetConditionValue = row.OptionalFloat("targetConditionValue", whenAbsent: 0),
            m_effectCondition = row.OptionalInt("effectCondition", whenAbsent: -1),
            m_conditionValue = hasCondition ? Values(row, "ConditionValue", WholeOrList) : null,
            m_conditionValueUp = hasCondition ? Values(row, "ConditionValueUp", Whole) : null,
            m_effectTrigger = row.OptionalInt("effectTrigger", whenAbsent: -1),
            m_effectTriggerParam = row.Has("effectTrigger") ? Values(row, "TriggerValue", WholeOrList) : null,
            m_effectType = row.OptionalInt("effectType", whenAbsent: 0),
            m_effectId = row.OptionalInt("effectID", whenAbsent: 0),
            m_effectParam = row.Has("param") ? FilledValues(row, "param", NumberOrList) : null,
            m_effectParamUp = row.Has("paramUp") ? FilledValues(row, "paramUp", Number) : null,
            IsAura = row.Has("isAura") ? 1 : -1,
        };
    }

    /// <summary>
    /// Row and attribute are passed along with the text so that a reader can report where a bad
    /// value stands.
    /// </summary>
    delegate SkillValue ReadValue(TableRow row, string attribute, string text);

    /// <summary>
    /// Null, not an empty dictionary, stands for a column that is not filled, so users of the
    /// result must check for it.
    /// </summary>
    static Dictionary<string, SkillValue>? Values(TableRow row, string attribute, ReadValue read) =>
        row.Filled(attribute) == null ? null : FilledValues(row, attribute, read);

    /// <summary>Reads entries of the form "key=value". There must be at least one.</summary>
    static Dictionary<string, SkillValue> FilledValues(TableRow row, string attribute, ReadValue read) =>
        row.ToParameters(attribute, row.Text(attribute), text => read(row, attribute, text));

    static SkillValue Whole(TableRow row, string attribute, string text) => new(row.ToInt(attribute, text));

    static SkillValue Number(TableRow row, string attribute, string text) => new(row.ToFloat(attribute, text));

    /// <summary>
    /// The bracket decides: "3" becomes one whole number, "[3,4]" a list. The columns for growth
    /// per level use Whole or Number directly and so take no lists.
    /// </summary>
    static SkillValue WholeOrList(TableRow row, string attribute, string text) =>
        text.Contains('[') ? List(row, attribute, text) : Whole(row, attribute, text);

    /// <summary>
    /// Only a single value can have a fraction here, as in "0.5"; lists go through ToInts. List
    /// cuts off the first and last character, so "[3,4]" is read as "3,4".
    /// </summary>
    static SkillValue NumberOrList(TableRow row, string attribute, string text) =>
        text.Contains('[') ? List(row, attribute, text) : Number(row, attribute, text);

    /// <summary>Reads a list in brackets, such as "[3,4]".</summary>
    static SkillValue List(TableRow row, string attribute, string text) =>
        text.Length > 1 ? new(row.ToInts(attribute, text.AsSpan(1, text.Length - 2))) : throw row.Fault(attribute, $"\"{text}\" is no list");

    /// <summary>
    /// Setting EffectValue and EffectValueUp also works out their numbers. With "a=2|b=0.5" and
    /// "b=0.1", Kind is 2 and At(3) is 0.5 + 0.1 * 3 = 0.8. A missing or unreadable number counts
    /// as 0 there and raises no fault.
    /// </summary>
    public static void ParserBUffParamConfig(Table<int, Buff> buffs) =>
        Fill(buffs, Translated("buff"), "Buff", "Info", "id", (row, id) => new()
        {
            Id = id,
            Name = row.Text("name"),
            EffectPrefabName = row.Text("prefab"),
            MaxStack = row.Int("maxStack"),
            CanRemove = row.OptionalText("canRemove") ?? "",
            IsPositive = row.Text("isPositive"),
            BuffFramConfigList = [.. row.Children("Data").Select(frame => new BuffFramConfig
            {
                BuffType = frame.OptionalText("effectType"),
                Effect = frame.OptionalInt("effect", whenAbsent: 0),
                EffectValue = frame.OptionalText("effectValue"),
                EffectValueUp = frame.OptionalText("effectValueUp"),
            })],
        });
}
