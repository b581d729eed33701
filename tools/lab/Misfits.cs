namespace Lab;

/// <summary>Opens every screen in every form, and names the texts that are larger than their place, even shrunk.</summary>
static class Misfits
{
    const float Opening = 1.5f;

    /// <param name="wishes">Languages and screens; without any of a kind, all of them.</param>
    public static int Print(string[] wishes)
    {
        string[] all = [.. Language.getSupportLanguage().Select(Language.getLanguageCode).Distinct()];
        string[] screens = [.. wishes.Except(all)];
        if (screens.Length == 0) screens = Screens();
        var found = all.Where(language => !wishes.Intersect(all).Any() || wishes.Contains(language)).Sum(language => screens.Sum(screen => LookAt(screen, language)));
        Console.WriteLine($"{found} texts do not fit.");
        return found > 0 ? 1 : 0;
    }

    static int LookAt(string screen, string language)
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish(View: screen, Language: language, Player: "full"));
        game.Run(Opening);
        Text[] misfits = [.. game.World.Roots.SelectMany(static root => root.GetAllBelow<Text>()).Where(static text => text.Object.ActiveInScene && !text.Fits)];
        foreach (var text in misfits) Console.WriteLine($"{language}  {screen}  {text.Object.FullPath}: {text.Content.ReplaceLineEndings("\\n")}");
        return misfits.Length;
    }

    static string[] Screens()
    {
        using var game = new Headless();
        GameLoader.initData();
        return [.. Enum.GetValues<View_Id>().Where(UIManager.hasView).SelectMany(static id => ScreenSamples.FormsOf(id).Select(form => $"{id}.{form}").Prepend($"{id}"))];
    }
}
