/// <summary>
/// The buffs of one unit: those that last some turns, and those of auras around it. They are kept and saved here;
/// their effects come with the skills.
/// </summary>
public sealed partial class BuffLogic
{
    /// <summary>By effect: a function of units, or 1000 plus a formula.</summary>
    public readonly OrderedDictionary<int, List<BuffData>> buffDic = [], auraBuffDic = [];

    public static void init() { }

    public void AddBuff(Buff buff, int level, float turns, int skillId) => Add(buffDic, buff, level, turns, skillId);

    public void AddAuraBuff(Buff buff, int level, float turns, int skillId) => Add(auraBuffDic, buff, level, turns, skillId);

    /// <summary>A buff that the unit has already lasts longer, grows to the higher level and stacks up to its limit.</summary>
    static void Add(OrderedDictionary<int, List<BuffData>> table, Buff buff, int level, float turns, int skillId)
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

    /// <summary>Puts the buffs into effect and shows them.</summary>
    public void HandleBuff(PiecesLogic unit) { }

    /// <summary>Hides what is seen of the buffs; they stay in force.</summary>
    public void ClearAllBuff(PiecesLogic unit) { }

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
}
