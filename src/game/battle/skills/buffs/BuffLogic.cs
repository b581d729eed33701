/// <summary>
/// The buffs of one unit: those that last some turns, and those from auras of units nearby. After any change <see cref="HandleBuff"/> must be called.
/// It computes the unit's functions, lent skills and signs from all buffs that are left, so that nothing ends while another buff still gives it.
/// </summary>
public sealed partial class BuffLogic
{
    /// <summary>The part of a turn that is counted at its beginning, and again at its end.</summary>
    internal const float HalfTurn = 0.5f;

    /// <summary>The number of turns for a buff that lasts to the end of the battle.</summary>
    internal const int WholeBattle = 99;

    /// <summary>The active effects by their number: that of a function, or 1000 plus that of a formula. auraBuffDic holds those from auras.</summary>
    public readonly OrderedDictionary<int, List<BuffData>> buffDic = [], auraBuffDic = [];

    public static void init()
    {
        for (var kind = 0; kind < (int)FormulaType.Formula_max; kind++) PiecesLogic.addFormulaInterface((FormulaType)kind, getAttributeval);
    }

    /// <summary>What all buffs together add to one value of a unit.</summary>
    public static float getAttributeval(FormulaType kind, PiecesLogic unit, PiecesLogic? other, float current, in Fight fight)
    {
        var sum = Sum(unit.bufflogic.buffDic, kind) + Foresight.AurasOn(unit, kind, fight) + Foresight.BuffsToCome(unit, kind, fight);
        return sum == 0 ? 0 : SkillEffect.Of(kind)?.IsPercent == true ? sum / 100 : sum;
    }

    internal static float Sum(OrderedDictionary<int, List<BuffData>> table, FormulaType kind)
    {
        if (table.Count == 0 || !table.TryGetValue(HeldSkills.FirstAttribute + (int)kind, out var entries)) return 0;
        var sum = 0f;
        foreach (var entry in entries) sum += entry.Value;
        return sum;
    }

    public void AddBuff(Buff buff, int level, float turns, int skillId) => Add(buffDic, buff, level, turns, skillId);

    [Outside] public void AddAuraBuff(Buff buff, int level, float turns, int skillId) => Add(auraBuffDic, buff, level, turns, skillId);

    /// <summary>Adds a buff. If the unit has it already, the longer time and the higher level count, and it becomes stronger up to its limit.</summary>
    internal static void Add(OrderedDictionary<int, List<BuffData>> table, Buff buff, int level, float turns, int skillId)
    {
        for (var i = 0; i < buff.BuffFramConfigList.Count; i++)
        {
            var effect = buff.BuffFramConfigList[i].Effect;
            if (!table.TryGetValue(effect, out var entries)) table.Add(effect, entries = []);
            if (entries.Find(entry => entry.Id == buff.Id) is { } known)
            {
                known.Turn = Math.Max(known.Turn, turns);
                known.BuffStack = Math.Max(known.BuffStack, Math.Min(known.BuffStack + 1, buff.MaxStack));
                known.BuffLevel = Math.Max(known.BuffLevel, level);
            }
            else
            {
                entries.Add(new() { Id = buff.Id, skillID = skillId, pos = i, Turn = turns, BuffLevel = level, BuffStack = 1 });
            }
        }
    }

    /// <summary>Updates the unit's functions, lent skills and signs after its buffs have changed.</summary>
    public void HandleBuff(PiecesLogic unit)
    {
        LendSkills(unit);
        GivenFunctions.Refresh(unit);
        BuffSigns.Show(unit);
        unit.Sight.MayHaveChanged();
    }

    /// <summary>Counts half a turn of the unit, and removes buffs whose time is up.</summary>
    public void TurnPass(PiecesLogic unit)
    {
        if (buffDic.Count == 0) return;
        foreach (var entries in buffDic.Values)
            foreach (var entry in entries) entry.Turn -= HalfTurn;
        if (Remove(static entry => entry.Turn <= 0)) HandleBuff(unit);
    }

    /// <summary>Applies the damage of buffs such as fire at the start of the unit's turn.</summary>
    public void HandleBuffEffect(PiecesLogic unit)
    {
        const int ofFullStrength = 1;
        if (!buffDic.TryGetValue((int)Pfunction.Pfunction_beBurn, out var fires)) return;
        foreach (var fire in fires.ToArray())
        {
            if (unit.State == pieces_state.die || fire.Frame is not { } frame) return;
            if (frame.Kind != ofFullStrength) World.Current.Log.Warning("数值的计算方法错误");
            unit.excuteDamage(frame.Kind == ofFullStrength ? frame.At(0) * unit.getMaxHp() / 100 : frame.At(0), null, false, cause: fire.Buff?.Name ?? "");
        }
    }

    /// <summary>
    /// The buff, such as cold, that will kill the unit when its next turn begins; null if the unit is strong enough. Call it during the unit's own
    /// turn.
    /// </summary>
    public Buff? Danger(PiecesLogic unit)
    {
        if (!buffDic.TryGetValue((int)Pfunction.Pfunction_beBurn, out var fires)) return null;
        // The buff must last longer than the end of this turn and the beginning of the next, which count half a turn each.
        BuffData[] lasting = [.. fires.Where(static fire => fire.Turn > 2 * HalfTurn)];
        return lasting.Sum(fire => fire.Frame?.At(0) ?? 0) * unit.getMaxHp() / 100 >= unit.getCurHp() ? lasting.FirstOrDefault()?.Buff : null;
    }

    /// <summary>Replaces the buffs that the unit has from auras of units nearby.</summary>
    internal void SetAuras(PiecesLogic unit, OrderedDictionary<int, List<BuffData>> auras)
    {
        if (AreSame(auraBuffDic, auras)) return;
        auraBuffDic.Clear();
        foreach (var (effect, entries) in auras) auraBuffDic.Add(effect, entries);
        HandleBuff(unit);
    }

    static bool AreSame(OrderedDictionary<int, List<BuffData>> one, OrderedDictionary<int, List<BuffData>> other) =>
        one.Count == other.Count && one.Zip(other).All(static pair => pair.First.Key == pair.Second.Key && pair.First.Value.Select(Content).SequenceEqual(pair.Second.Value.Select(Content)));

    static (int, int, int, int, int) Content(BuffData entry) => (entry.Id, entry.skillID, entry.pos, entry.BuffLevel, entry.BuffStack);

    public void clearAuraBuffDIc(PiecesLogic unit)
    {
        if (auraBuffDic.Count == 0) return;
        auraBuffDic.Clear();
        HandleBuff(unit);
    }

    /// <summary>Removes only the good buffs, despite its name. Call <see cref="HandleBuff"/> afterwards.</summary>
    public void RemoveAllBuff() => Remove(static entry => entry.Buff?.IsGood == true);
    public void RemoveAllDeBuff() => Remove(static entry => entry.Buff?.IsBad == true);
    public void RemoveBuffAtId(int buffId) => Remove(entry => entry.Id == buffId);

    /// <summary>Hides the signs of the buffs. Despite the name, the buffs stay active.</summary>
    public void ClearAllBuff(PiecesLogic unit) => BuffSigns.Hide(unit);

    /// <summary>Copies the lasting buffs into another unit's table.</summary>
    public void CopyBuffDic(OrderedDictionary<int, List<BuffData>> destination)
    {
        foreach (var (effect, entries) in buffDic)
            destination.TryAdd(effect, entries.ConvertAll(static entry =>
            {
                var copy = new BuffData();
                entry.Copy(copy);
                return copy;
            }));
    }

    internal IEnumerable<BuffData> Entries => buffDic.Values.Concat(auraBuffDic.Values).SelectMany(static entries => entries);

    bool Remove(Predicate<BuffData> ends)
    {
        var removed = 0;
        for (var i = buffDic.Count - 1; i >= 0; i--)
        {
            var entries = buffDic.GetAt(i).Value;
            removed += entries.RemoveAll(ends);
            if (entries.Count == 0) buffDic.RemoveAt(i);
        }
        return removed > 0;
    }

    /// <summary>Gives the unit the skills that its buffs lend, and takes back those that none of them lends any more.</summary>
    void LendSkills(PiecesLogic unit)
    {
        var lent = unit.addSkillDic;
        if (lent.Count == 0 && !buffDic.ContainsKey((int)Pfunction.Pfunction_addSkillToSelf) && !auraBuffDic.ContainsKey((int)Pfunction.Pfunction_addSkillToSelf)) return;
        var before = lent.ToArray();
        lent.Clear();
        foreach (var entry in Entries)
            if (entry.Frame is { Effect: (int)Pfunction.Pfunction_addSkillToSelf } frame)
            {
                var skill = (int)frame.At(0);
                lent[skill] = Math.Max(lent.GetValueOrDefault(skill), entry.BuffLevel);
            }
        HeldSkills.Forget(unit);
        if (lent.Any(skill => !before.Contains(skill))) PiecesEventManager.onPiecesEvent(PEvent.PEvent_AddBuff, DataBundle.getDefaultBundle().setValue(EventKey.Unit, unit));
    }
}
