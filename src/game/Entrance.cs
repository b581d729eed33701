using vorn.UI;

/// <summary>Where the program and the tests come into the game.</summary>
public static class Entrance
{
    /// <summary>Makes the game's components known to templates. Called once, before the first world.</summary>
    public static void Register() => ComponentTypes.Add(typeof(Entrance).Assembly);

    /// <summary>Opens what was asked for; without a wish, the game from its beginning.</summary>
    /// <exception cref="ArgumentException">There is no such screen, page or level; the message is a sentence for the person who asked.</exception>
    public static void Open(World world, StartWish wish)
    {
        if (wish.Language is { } language) world.Preferences.Set("mUserSetingSystemLanguage", language);
        if (wish.Gallery) Gallery.Open(world, wish.View);
        else world.LoadScene("UIScene");
    }
}

/// <summary>How the game is to begin.</summary>
/// <param name="View">One screen alone, or one page of the gallery.</param>
/// <param name="Language">A language code, for this start.</param>
/// <param name="Level">A level to fight at once.</param>
/// <param name="Auto">The computer plays the user's side, too.</param>
public sealed record StartWish(string? View = null, string? Language = null, string? Level = null, bool Auto = false, bool Gallery = false);
