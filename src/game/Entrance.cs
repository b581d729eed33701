/// <summary>Where the program and the tests come into the game.</summary>
public static partial class Entrance
{
    /// <summary>Makes the game's components known to templates. Called once, before the first world.</summary>
    public static void Register() => ComponentTypes.Add(typeof(Entrance).Assembly);

    /// <summary>Opens what was asked for; without a wish, the game from its beginning.</summary>
    /// <exception cref="ArgumentException">There is no such language, screen, page or level; the message is a sentence for the person who asked.</exception>
    public static void Open(World world, StartWish wish)
    {
        GameLoader.tellsTale = wish.Tale;
        if (wish.Language is { } language) GameLoader.languageOfThisRun = LanguageOf(language);
        if (wish.Player is { } player && !PreparedPlayer.Names.Contains(player))
            throw new ArgumentException($"There is no prepared player \"{player}\". There are {string.Join(", ", PreparedPlayer.Names)}.");
        GameLoader.playerOfThisRun = wish.Player;
        if (wish.Gallery)
        {
            Gallery.Open(world, wish.View);
            return;
        }
        // The screen over the battle comes with one.
        if (wish is { View: nameof(View_Id.GameUI), Level: null }) wish = wish with { Level = Battles.Names(world).First() };
        else if (wish.View is { } view)
        {
            GuideManager.beginsByItself = false;
            var isTool = false;
            OpenTool(view, ref isTool);
            if (!isTool) BeginWith(view);
        }
        world.Reloaded += ReadAgain;
        if (wish.Level is { } level)
        {
            var start = BattleStart.On(level) with { PlaysForUser = wish.Auto };
            // A prepared player brings as many legions as the level takes.
            if (wish.Player != null)
            {
                var legions = LegionManager.Instance.GetCanUseLegion().Take(start.Row?.mMaxLegionNum ?? BoardData.TroopSlots / 3).ToArray();
                foreach (var legion in legions) LegionManager.Instance.AddUseLegion(legion.mId, start.Chapter, start.Level);
                start = start.With(legions);
            }
            Battles.Open(world, start);
            return;
        }
        // Ready when the tables are read.
        world.PreparePictures("picture/title", "panel-walnut");
        world.LoadScene("UIScene");
    }

    /// <summary>Opens what is there for developers alone. Only their builds have it.</summary>
    static partial void OpenTool(string name, ref bool opened);

    /// <summary>A developer changed something and wants to see it.</summary>
    static void ReadAgain()
    {
        GameLoader.parserConfig();
        World.Current.Find<BoardLogic>()?.ReadScriptsAgain();
        UIManager.openAgain();
    }

    /// <summary>A view opens in place of the title, a dialog on top of it.</summary>
    /// <param name="name">The screen's name; one with several forms may be followed by a dot and the form.</param>
    static void BeginWith(string name)
    {
        var form = name.Contains('.') ? name[(name.IndexOf('.') + 1)..] : "";
        if (!Enum.TryParse<View_Id>(name.Split('.')[0], ignoreCase: true, out var id) || !UIManager.hasView(id) || form.Length > 0 && !ScreenSamples.FormsOf(id).Contains(form))
            throw new ArgumentException($"There is no screen \"{name}\".");
        if (UIManager.isFullView(id)) GameLoader.firstView = id;
        UIManager.firstViewOpened = first =>
        {
            UIManager.firstViewOpened = null;
            if ((first.m_uiId == id ? first : UIManager.LoadDialg(id)) is { } screen) ScreenSamples.Fill(screen, form);
        };
    }

    static SystemLanguage LanguageOf(string code)
    {
        foreach (var language in Language.getSupportLanguage())
            if (Language.getLanguageCode(language) == code) return language;
        throw new ArgumentException($"There is no language \"{code}\". The game speaks {string.Join(", ", Language.getSupportLanguage().Select(Language.getLanguageCode).Distinct())}.");
    }
}

/// <summary>How the game is to begin.</summary>
/// <param name="View">One screen alone, or one page of the gallery.</param>
/// <param name="Language">A language code, for this start.</param>
/// <param name="Level">A level to fight at once.</param>
/// <param name="Auto">The computer plays the user's side, too.</param>
/// <param name="Player">One of the <see cref="PreparedPlayer"/>s in place of the player's own state.</param>
/// <param name="Tale">Somebody sits before the window: the first time he is told what the rolls are.</param>
public sealed record StartWish(string? View = null, string? Language = null, string? Level = null, bool Auto = false, bool Gallery = false, string? Player = null, bool Tale = false);
