/// <summary>Shows the signs of a unit's buffs: for each buff an object below the unit, named after the buff.</summary>
static class BuffSigns
{
    const string Prefix = "buff ";

    /// <summary>Adds and removes signs so that they match the unit's buffs. A unit in the fog shows none.</summary>
    public static void Show(PiecesLogic unit)
    {
        Buff[] shown = unit.isInMiwu() || unit.State == pieces_state.die ? [] : [.. WithSign(unit).Distinct()];
        Hide(unit, except: shown);
        foreach (var buff in shown)
        {
            if (unit.Object.Find(Prefix + buff.Id) != null || World.Current.Create("Prefabs/" + buff.EffectPrefabName, unit.Object) is not { } sign) continue;
            sign.Name = Prefix + buff.Id;
            sign.Active = true;
        }
    }

    static IEnumerable<Buff> WithSign(PiecesLogic unit) => unit.bufflogic.Entries.Select(static entry => entry.Buff).OfType<Buff>().Where(static buff => buff.EffectPrefabName.Length > 0);

    public static void Hide(PiecesLogic unit, params Buff[] except)
    {
        for (var i = unit.Object.ChildCount - 1; i >= 0; i--)
            if (unit.Object.Child(i) is { } child && child.Name.StartsWith(Prefix, StringComparison.Ordinal) && !except.Any(buff => child.Name == Prefix + buff.Id)) child.Destroy();
    }
}
