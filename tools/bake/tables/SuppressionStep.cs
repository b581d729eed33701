using System.Globalization;

namespace Bake.Tables;

/// <summary>
/// Makes the table that tells how well each kind of unit does against each other kind: a square of numbers, a row for each attacker. Pairs
/// that are not listed count 1.
/// </summary>
sealed class SuppressionStep() : Step("suppression")
{
    const string Kinds = "tables/typetree.tsv", Pairs = "tables/suppression.tsv";

    public override IEnumerable<string> Sources => [Kinds, Pairs];

    public override void Make(Kitchen kitchen)
    {
        var places = Sheet.Read(kitchen.Content, Kinds).Rows.Where(static row => row["suppressIdx"] != "-1")
            .ToDictionary(static row => row["id"], static row => row.Int("suppressIdx"));
        var size = places.Count;
        var factors = Enumerable.Repeat("1", size * size).ToArray();
        foreach (var pair in Sheet.Read(kitchen.Content, Pairs).Rows)
        {
            if (places.TryGetValue(pair["attacker"], out var attacker) && places.TryGetValue(pair["defender"], out var defender))
                factors[attacker * size + defender] = pair.Number("factor").ToString(CultureInfo.InvariantCulture);
            else kitchen.Fault(Pairs, pair.Line, "one of the two kinds has no place of its own in the type tree");
        }
        kitchen.Write("xmlData/suppression.txt", string.Join('\n', factors.Chunk(size).Select(static row => string.Join(' ', row))));
    }
}
