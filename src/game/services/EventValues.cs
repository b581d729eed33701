/// <summary>Reads the values of an event, which many screens write as "param,1;level,3".</summary>
static class EventValues
{
    /// <summary>The values by their names. A name without a value gets an empty one, and the first of two equal names counts.</summary>
    public static Dictionary<string, object?> Read(string? text)
    {
        var values = new Dictionary<string, object?>();
        foreach (var pair in (text ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = pair.Split(',');
            values.TryAdd(parts[0], parts.ElementAtOrDefault(1) ?? "");
        }
        return values;
    }
}
