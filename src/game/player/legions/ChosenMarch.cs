using System.Globalization;

/// <summary>
/// The legions that the player chose by hand, and the one battle for which he did so. They stand there again when he prepares that battle once more, until he
/// chooses for another.
/// </summary>
static class ChosenMarch
{
    const string Key = "last_march";

    /// <summary>By their places, -1 in an empty one. Null when the last choice was for another battle.</summary>
    public static int[]? For(LevelData battle) => World.Current.Preferences.Get(Key, "").Split(':') is [var id, var legions] && id == IdOf(battle)
        ? [.. legions.Split(',').Select(static legion => int.TryParse(legion, CultureInfo.InvariantCulture, out var number) ? number : Global.invalid)] : null;

    /// <param name="legions">By their places, -1 in an empty one.</param>
    public static void Remember(LevelData battle, IEnumerable<int> legions)
    {
        World.Current.Preferences.Set(Key, $"{IdOf(battle)}:{string.Join(',', legions)}");
        World.Current.Preferences.Save();
    }

    /// <summary>Puts legions into the places that his choice for the battle has left empty. A battle without one opens with the best anyway.</summary>
    public static void Add(LevelData battle, IEnumerable<int> legions)
    {
        if (For(battle) is not { } chosen) return;
        foreach (var legion in legions.Except(chosen))
            if (Array.IndexOf(chosen, Global.invalid) is >= 0 and var empty) chosen[empty] = legion;
        Remember(battle, chosen);
    }

    static string IdOf(LevelData battle) => battle.mId.ToString(CultureInfo.InvariantCulture);
}
