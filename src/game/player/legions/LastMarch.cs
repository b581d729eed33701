using System.Globalization;

/// <summary>
/// The legions that the player led into a battle last, or had chosen for one. They stand ready in every preparation, so that nobody sets out alone by
/// mistake, and whoever tries a lost battle again does it with the same people.
/// </summary>
static class LastMarch
{
    const string Key = "last_march";

    /// <summary>In the order of their places. Some may be away or dead by now.</summary>
    public static IReadOnlyList<int> Legions =>
        [.. World.Current.Preferences.Get(Key, "").Split(',', StringSplitOptions.RemoveEmptyEntries).Select(static id => int.TryParse(id, CultureInfo.InvariantCulture, out var legion) ? legion : Global.invalid)];

    /// <param name="places">So many had room. Those who stood behind them are not forgotten by a smaller battle.</param>
    public static void Remember(IEnumerable<int> legions, int places)
    {
        int[] chosen = [.. legions.Where(static id => id >= 0)];
        World.Current.Preferences.Set(Key, string.Join(',', chosen.Length < places ? chosen : chosen.Union(Legions)));
        World.Current.Preferences.Save();
    }
}
