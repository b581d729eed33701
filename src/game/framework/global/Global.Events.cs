namespace vorn;

/// <summary>Marks that screens set at certain moments. Phones' attribution and push services do not exist on the desktop, so their marks go nowhere.</summary>
public static partial class Global
{
    /// <param name="parameters">Pairs such as "param,1;level,3".</param>
    public static void OnEventTDU(string key, string parameters) =>
        TASDK.Instance.Track(key, parameters.Split(';', StringSplitOptions.RemoveEmptyEntries)
            .Select(static pair => pair.Split(',', 2))
            .ToDictionary(static pair => pair[0], static pair => (object?)pair.ElementAtOrDefault(1)));
}
