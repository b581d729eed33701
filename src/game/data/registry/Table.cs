using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace vorn.Common;

/// <summary>
/// The rows of a table by their key, a whole number or an enumeration, in the order of the file. Only the code that reads tables changes them.
/// Inside are only collections of whole numbers and references: the runtime contains them ready compiled, and any others would delay the start of the game.
/// </summary>
public sealed class Table<TKey, TRow> : IReadOnlyDictionary<TKey, TRow>, ITable where TKey : struct
{
    List<int> keys = [];
    List<TRow> rows = [];
    Dictionary<int, TRow> byKey = [];

    public int Count => rows.Count;

    /// <summary>The rows in the order of the file.</summary>
    public IReadOnlyList<TRow> Values => rows;

    public IEnumerable<TKey> Keys
    {
        get
        {
            foreach (var key in keys) yield return ToKey(key);
        }
    }

    public TRow this[TKey key] => byKey.TryGetValue(ToInt(key), out var row) ? row
        : throw new KeyNotFoundException($"there is no {typeof(TRow).Name} {ToInt(key)}");

    public bool ContainsKey(TKey key) => byKey.ContainsKey(ToInt(key));

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TRow row) => byKey.TryGetValue(ToInt(key), out row);

    public IEnumerator<KeyValuePair<TKey, TRow>> GetEnumerator()
    {
        for (var i = 0; i < rows.Count; i++) yield return new(ToKey(keys[i]), rows[i]);
    }

    /// <summary>Adds a row. False when there is already one with this key, which then stays.</summary>
    internal bool TryAdd(TKey key, TRow row)
    {
        if (!byKey.TryAdd(ToInt(key), row)) return false;
        keys.Add(ToInt(key));
        rows.Add(row);
        return true;
    }

    internal void Add(TKey key, TRow row)
    {
        if (!TryAdd(key, row)) throw new ArgumentException($"there are two {typeof(TRow).Name} {ToInt(key)}");
    }

    internal void Clear() => TakeOver(new());

    void ITable.Clear() => Clear();

    /// <summary>Replaces all rows by those of another table.</summary>
    internal void TakeOver(Table<TKey, TRow> other) => (keys, rows, byKey) = (other.keys, other.rows, other.byKey);

    static int ToInt(TKey key) => Unsafe.BitCast<TKey, int>(key);

    static TKey ToKey(int key) => Unsafe.BitCast<int, TKey>(key);

    IEnumerable<TRow> IReadOnlyDictionary<TKey, TRow>.Values => rows;

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

/// <summary>A table whose type of rows does not matter.</summary>
interface ITable
{
    void Clear();
}
