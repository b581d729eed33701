/// <summary>Powers of a unit in rows: what each is, and what it would be after the next step.</summary>
static class ValueNow
{
    const string Row = "Prefabs/parts/value_now";

    /// <param name="then">Null where the next step changes nothing.</param>
    public static void Add(SceneObject list, string name, string sprite, string textKey, string now, string? then = null)
    {
        var row = list.Find(name) ?? World.Current.Create(Row, list)!;
        row.Name = name;
        row.Get<Image>("Icon").Sprite = sprite;
        row.Get<Text>("name").Content = Msg.getMsgByKey(textKey);
        row.Get<HoverHint>()!.m_msgTextKey = textKey + "Tip";
        row.Get<Text>("value").Content = Compare(now, then);
    }

    public static string Compare(string now, string? then) => then == null || then == now ? now : $"{now} <color=#A9CF7C>› {then}</color>";

    /// <summary>All values of a kind of unit at a level, beside those at another level or of another kind.</summary>
    /// <param name="withStrength">Not where a bar tells it.</param>
    public static void ShowAll(SceneObject list, PiecesConfig row, int level, PiecesConfig? otherRow = null, int? otherLevel = null, bool withStrength = true)
    {
        const int thePlayer = -1;
        var (other, next) = (otherRow ?? row, otherLevel ?? level);
        Rounded("atk", "value/attack", "key_attack", SpecialTroop.getAtkOfConfigData(row, level, thePlayer), SpecialTroop.getAtkOfConfigData(other, next, thePlayer));
        Rounded("def", "value/defence", "key_defend", SpecialTroop.getDefOnConfig(row, level, thePlayer), SpecialTroop.getDefOnConfig(other, next, thePlayer));
        if (withStrength) Rounded("hp", "value/hit-points", "key_hp", SpecialTroop.getHpOfConfigData(row, thePlayer), SpecialTroop.getHpOfConfigData(other, thePlayer));
        Rounded("move", "value/movement", "key_move", row.mMoveDistance, other.mMoveDistance);
        Add(list, "range", "value/range", "key_AttackRange", RangeOf(row), RangeOf(other));
        Rounded("view", "value/sight", "key_View", row.mShiye, other.mShiye);
        Add(list, "morale", "value/morale", "key_morale", NumberText.Of(Global.GetScatterParamWhole(ScatterParamType.default_morale_value)));

        void Rounded(string name, string sprite, string textKey, float now, float then) =>
            Add(list, name, sprite, textKey, NumberText.Of(MathF.Ceiling(now)), NumberText.Of(MathF.Ceiling(then)));
    }

    static string RangeOf(PiecesConfig row) => row.mDamage > 0 ? $"{row.m_minAtkDis}-{row.mAttackDistance}" : "-";
}
