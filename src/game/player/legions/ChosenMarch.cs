using System.Globalization;

/// <summary>
/// The legions that the player has chosen by hand, and the one battle for which he did so. They are chosen again when he prepares that battle once more, until he
/// chooses legions for another battle. They only count in their own line-up, because in another one the same numbers are other legions.
/// </summary>
static class ChosenMarch
{
    const string Key = "last_march";

    /// <summary>
    /// The legions that the player chose for this battle, by their places; -1 for an empty place. Null when his last choice was for another battle or in another line-up.
    /// </summary>
    public static int[]? For(LevelData battle) => World.Current.Preferences.Get(Key, "").Split(':') is [var id, var lineUp, var legions] && (id, lineUp) == (IdOf(battle), LineUp)
        ? [.. legions.Split(',').Select(static legion => int.TryParse(legion, CultureInfo.InvariantCulture, out var number) ? number : Global.invalid)] : null;

    /// <param name="legions">The ids of the legions, by their places; -1 for an empty place.</param>
    public static void Remember(LevelData battle, IEnumerable<int> legions)
    {
        World.Current.Preferences.Set(Key, $"{IdOf(battle)}:{LineUp}:{string.Join(',', legions)}");
        World.Current.Preferences.Save();
    }

    /// <summary>Adds legions at the places that the player's choice for this battle has left empty. Without such a choice the game proposes the best legions anyway.</summary>
    public static void Add(LevelData battle, IEnumerable<int> legions)
    {
        if (For(battle) is not { } chosen) return;
        foreach (var legion in legions.Except(chosen))
            if (Array.IndexOf(chosen, Global.invalid) is >= 0 and var empty) chosen[empty] = legion;
        Remember(battle, chosen);
    }

    static string LineUp => LegionManager.Instance.GetCurUseSchemeId().ToString(CultureInfo.InvariantCulture);

    static string IdOf(LevelData battle) => battle.mId.ToString(CultureInfo.InvariantCulture);
}
