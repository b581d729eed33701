/// <summary>Reads and writes the buffs of a unit in its part of a battle file.</summary>
public sealed partial class BuffLogic
{
    [Outside] public void SaveBuff(BinaryWriter writer) => Walk(BattleFileWalk.Writing(writer));
    [Outside] public static BuffLogic LoadBuff(BinaryReader reader) => new BuffLogic().Walk(BattleFileWalk.Reading(reader));

    /// <summary>
    /// The same calls serve reading and writing, so the lasting buffs must stay ahead of those from
    /// auras. Only the tables are filled; HandleBuff is not called here.
    /// </summary>
    internal BuffLogic Walk(BattleFileWalk file)
    {
        Walk(file, buffDic);
        Walk(file, auraBuffDic);
        return this;
    }

    static void Walk(BattleFileWalk file, OrderedDictionary<int, List<BuffData>> table)
    {
        var count = file.Count(table.Count, 2 * sizeof(int));
        for (var place = 0; place < count; place++)
        {
            var (effect, entries) = file.Sets ? new(0, []) : table.GetAt(place);
            file.Value(ref effect);
            // Five ints and one float of four bytes each make the 24 of FileSize, so another field
            // must raise it.
            file.Records(entries, BuffData.FileSize, static (file, entry) =>
            {
                file.Value(ref entry.Id);
                file.Value(ref entry.skillID);
                file.Value(ref entry.pos);
                file.Value(ref entry.Turn);
                file.Value(ref entry.BuffLevel);
                file.Value(ref entry.BuffStack);
            });
            // An effect without entries gets no key, as in Remove; a repeated effect number
            // replaces the earlier list.
            if (file.Sets && entries.Count > 0) table[effect] = entries;
        }
    }
}
