/// <summary>Powers of a unit in rows: what each is, and what it would be after the next step.</summary>
static class ValueNow
{
    const string Row = "Prefabs/parts/value_now";

    /// <summary>A power as its row tells it.</summary>
    /// <param name="HintKey">What it is good for. Written out like every key, so that the build finds a text that is missing.</param>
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

    /// <param name="then">Null where the next step changes nothing.</param>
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

    /// <summary>All values of a kind of unit at a level, beside those at another level or of another kind.</summary>
    /// <param name="withStrength">Not where a bar tells it.</param>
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

    static string RangeOf(PiecesConfig row) => row.mDamage > 0 ? $"{row.m_minAtkDis}-{row.mAttackDistance}" : "-";
}
