/// <summary>Starts the game, for the program and for tests.</summary>
public static partial class Entrance
{
    /// <summary>Makes the game's components known to templates. Called once, before the first world.</summary>
    public static void Register() => ComponentTypes.Add(typeof(Entrance).Assembly);

    /// <summary>Opens what the start arguments ask for; without any, the game from its beginning.</summary>
    /// <exception cref="ArgumentException">There is no such language, screen, page or level. The message is a sentence for the person who asked for it.</exception>
    public static void Open(World world, StartWish wish)
    {
        Heed(wish);
        if (wish.Gallery)
        {
            Gallery.Open(world, wish.View);
            return;
        }
        // The screen of a battle cannot open without one, so the first battle is opened.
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
            Battles.Open(world, BattleOn(level, wish));
            return;
        }
        // The pictures of the title are loaded while the tables are read.
        world.PreparePictures("picture/title", "panel-walnut");
        world.LoadScene("UIScene");
    }

    /// <summary>Lets the computer fight the level that the start arguments name, without showing it.</summary>
    /// <inheritdoc cref="Open"/>
    public static AutoBattleResult FightOut(World world, StartWish wish)
    {
        Heed(wish);
        return AutoBattle.Play(world, BattleOn(wish.Level!, wish));
    }

    /// <summary>Keeps what the start arguments say about the whole run.</summary>
    static void Heed(StartWish wish)
    {
        (GameLoader.tellsTale, GameLoader.playsForUser) = (wish.Tale, wish.Auto);
        if (wish.Language is { } language) GameLoader.languageOfThisRun = LanguageOf(language);
        if (wish.Player is { } player && !PreparedPlayer.Names.Contains(player))
            throw new ArgumentException($"There is no prepared player \"{player}\". There are {string.Join(", ", PreparedPlayer.Names)}.");
        GameLoader.playerOfThisRun = wish.Player;
    }

    /// <summary>
    /// The battle of a level. The computer goes on with the player's saved battle. If there is none, it takes as many of his legions as the level allows, and so does
    /// a prepared player.
    /// </summary>
    static BattleStart BattleOn(string level, StartWish wish)
    {
        var (start, manager) = (BattleStart.OfChallengeOn(level, difficulty: 1) ?? BattleStart.On(level), LegionManager.Instance);
        if (wish.Auto && PlayerData.HasBattle(start.SaveFile)) return start with { GoesOn = true };
        if (!wish.Auto && wish.Player == null) return start;
        var legions = manager.GetCanUseLegion().Where(legion => !manager.JudgeLegionIsUsed(legion.mId)).Take(start.Row?.mMaxLegionNum ?? BoardData.TroopSlots / 3).ToArray();
        foreach (var legion in legions) manager.AddUseLegion(legion.mId, start.Chapter, start.Level);
        return start.With(legions);
    }

    /// <summary>Opens a tool that only developers have. In other builds this method does not exist.</summary>
    static partial void OpenTool(string name, ref bool opened);

    /// <summary>Reads tables, scripts and texts again, because a developer has changed them.</summary>
    static void ReadAgain()
    {
        GameLoader.parserConfig();
        World.Current.Find<BoardLogic>()?.ReadScriptsAgain();
        UIManager.openAgain();
    }

    /// <summary>Opens a single screen: a view in place of the title, or a dialog on top of it.</summary>
    /// <param name="name">The name of the screen. For a screen with several forms, a dot and the form may follow.</param>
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

/// <summary>What the start arguments ask for.</summary>
/// <param name="View">The name of a single screen to open, or of a page of the gallery.</param>
/// <param name="Language">The code of the language, for this run only.</param>
/// <param name="Level">The level of a battle that begins at once.</param>
/// <param name="Auto">True when the computer also plays the player's side.</param>
/// <param name="Player">The name of a <see cref="PreparedPlayer"/> who replaces the player's own state.</param>
/// <param name="Tale">True when a new player may see the opening story. It is false for tests and pictures, which nobody watches.</param>
public sealed record StartWish(string? View = null, string? Language = null, string? Level = null, bool Auto = false, bool Gallery = false, string? Player = null, bool Tale = false);
