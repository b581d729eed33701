/// <summary>Rows with the values of a unit: each with its present value, and the one after the next step.</summary>
static class ValueNow
{
    const string Row = "Prefabs/parts/value_now";

    /// <summary>A value of a unit, with the picture and the texts of its row.</summary>
    /// <param name="HintKey">The key of the text that says what the value is good for. It is written out in full, so that the build notices missing texts.</param>
    public sealed record Power(string Name, string Sprite, string TextKey, string HintKey);

    public static readonly Power
        Attack = new("atk", "value/attack", "key_attack", "key_attackTip"),
        Defence = new("def", "value/defence", "key_defend", "key_defendTip"),
        Strength = new("hp", "value/hit-points", "key_hp", "key_hpTip"),
        RecruitLevel = new("level", "value/rank", "key_recruitLevel", "key_recruitLevelTip");

    static readonly Power movement = new("move", "value/movement", "key_move", "key_moveTip"),
        range = new("range", "value/range", "key_AttackRange", "key_AttackRangeTip"),
        sight = new("view", "value/sight", "key_View", "key_ViewTip"),
        morale = new("morale", "value/morale", "key_morale", "key_moraleTip");

    /// <param name="then">The value after the next step; null if it does not change.</param>
    public static void Add(SceneObject list, Power power, string now, string? then = null)
    {
        var row = list.Find(power.Name) ?? World.Current.Create(Row, list)!;
        row.Name = power.Name;
        row.Get<Image>("Icon").Sprite = power.Sprite;
        row.Get<Text>("name").Content = Msg.getMsgByKey(power.TextKey);
        row.Get<HoverHint>()!.m_msgTextKey = power.HintKey;
        row.Get<Text>("value").Content = Compare(now, then);
    }

    public static string Compare(string now, string? then) => then == null || then == now ? now : $"{now} <color=#A9CF7C>› {then}</color>";

    /// <summary>Shows all values of a kind at a level, beside those of another level or another kind.</summary>
    /// <param name="withStrength">False when a bar on the screen already shows the strength.</param>
    public static void ShowAll(SceneObject list, PiecesConfig row, int level, PiecesConfig? otherRow = null, int? otherLevel = null, bool withStrength = true)
    {
        const int thePlayer = -1;
        var (other, next) = (otherRow ?? row, otherLevel ?? level);
        Rounded(Attack, SpecialTroop.getAtkOfConfigData(row, level, thePlayer), SpecialTroop.getAtkOfConfigData(other, next, thePlayer));
        Rounded(Defence, SpecialTroop.getDefOnConfig(row, level, thePlayer), SpecialTroop.getDefOnConfig(other, next, thePlayer));
        if (withStrength) Rounded(Strength, SpecialTroop.getHpOfConfigData(row, thePlayer), SpecialTroop.getHpOfConfigData(other, thePlayer));
        Rounded(movement, row.mMoveDistance, other.mMoveDistance);
        Add(list, range, RangeOf(row), RangeOf(other));
        Rounded(sight, row.mShiye, other.mShiye);
        Add(list, morale, NumberText.Of(Global.GetScatterParamWhole(ScatterParamType.default_morale_value)));

        void Rounded(Power power, float now, float then) => Add(list, power, NumberText.Grouped(now), NumberText.Grouped(then));
    }

    internal static string RangeOf(PiecesConfig row) => row.mDamage > 0 ? NumberText.Range(row.m_minAtkDis, row.mAttackDistance) : "-";
}
