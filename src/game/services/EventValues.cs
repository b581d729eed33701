/// <summary>The values of an event as many screens write them: "param,1;level,3".</summary>
static class EventValues
{
    /// <summary>What lacks a value has an empty one; of two with the same name the first counts.</summary>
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
