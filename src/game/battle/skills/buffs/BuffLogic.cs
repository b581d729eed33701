/// <summary>
/// The buffs of one unit: those that last some turns, and those of the auras around it. Whoever adds or removes some calls <see cref="HandleBuff"/>
/// afterwards: functions, lent skills and what is seen follow from what is here, so nothing ends that another buff still asks for.
/// </summary>
public sealed partial class BuffLogic
{
    /// <summary>A unit's turn counts at its beginning and at its end.</summary>
    internal const float HalfTurn = 0.5f;

    /// <summary>How long a buff lasts that nobody takes back before the battle's end.</summary>
    internal const int WholeBattle = 99;

    /// <summary>By effect: a function of units, or 1000 plus a formula.</summary>
    public readonly OrderedDictionary<int, List<BuffData>> buffDic = [], auraBuffDic = [];

    public static void init()
    {
        for (var kind = 0; kind < (int)FormulaType.Formula_max; kind++) PiecesLogic.addFormulaInterface((FormulaType)kind, getAttributeval);
    }

    /// <summary>The term of all buffs together in one of a unit's formulas.</summary>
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

    /// <summary>A buff that the unit has already lasts longer, grows to the higher level and stacks up to its limit.</summary>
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

    /// <summary>Puts what is here into effect and shows it.</summary>
    public void HandleBuff(PiecesLogic unit)
    {
        LendSkills(unit);
        GivenFunctions.Refresh(unit);
        BuffSigns.Show(unit);
        unit.Sight.MayHaveChanged();
    }

    /// <summary>Half a turn of the unit is over.</summary>
    public void TurnPass(PiecesLogic unit)
    {
        if (buffDic.Count == 0) return;
        foreach (var entries in buffDic.Values)
            foreach (var entry in entries) entry.Turn -= HalfTurn;
        if (Remove(static entry => entry.Turn <= 0)) HandleBuff(unit);
    }

    /// <summary>What the buffs do to the unit at the start of its turn. The dead do not burn.</summary>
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

    /// <summary>What may end the unit when its next turn begins, such as the cold; none if it is strong enough. Asked in its own turn.</summary>
    public Buff? Danger(PiecesLogic unit)
    {
        if (!buffDic.TryGetValue((int)Pfunction.Pfunction_beBurn, out var fires)) return null;
        // A half of a turn ends with this one, the other begins the next.
        BuffData[] lasting = [.. fires.Where(static fire => fire.Turn > 2 * HalfTurn)];
        return lasting.Sum(fire => fire.Frame?.At(0) ?? 0) * unit.getMaxHp() / 100 >= unit.getCurHp() ? lasting.FirstOrDefault()?.Buff : null;
    }

    /// <summary>The unit is in these auras now, and in no others.</summary>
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

    public void RemoveAllBuff() => Remove(static entry => entry.Buff?.IsGood == true);
    public void RemoveAllDeBuff() => Remove(static entry => entry.Buff?.IsBad == true);
    public void RemoveBuffAtId(int buffId) => Remove(entry => entry.Id == buffId);

    /// <summary>Hides what is seen of the buffs; they stay in force.</summary>
    public void ClearAllBuff(PiecesLogic unit) => BuffSigns.Hide(unit);

    /// <summary>Gives copies of the lasting buffs to another unit's table.</summary>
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

    /// <summary>The unit has these skills as long as a buff lends them.</summary>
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
