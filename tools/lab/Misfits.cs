namespace Lab;

/// <summary>Opens every screen in every form, and names the texts that are too large for their area, even when shrunk.</summary>
static class Misfits
{
    const float Opening = 1.5f;

    /// <summary>Texts on screens that show one of many names or sentences. Each of these has to fit.</summary>
    static readonly (string Screen, string Place, Func<IEnumerable<string>> Names)[] nameplates =
    [
        ("GameUI", "aims/words/goal", Aims), ("GameUI", "txt_MissionGoalDetail", Aims), ("GameUI", "list/aim_line(Clone)/Text", Stars),
        ("ui_MissionDetail", "star_task(Clone)/Text", Goals), ("ui_MissionDetail", "star_task(Clone)/Text", Stars), ("ui_MissionDetail", "balance/Text", Balances),
        ("GameUI", "unitCard/txt_type", Bearers), ("GameUI", "panel_unitWords/Text_name", Units), ("ui_troop", "ui_troopCell(Clone)/Text", Units),
        ("ui_settlement.Many", "troop/name", Units), ("ui_settlement.Many", "leader/name", Generals), ("ui_general", "general_card(Clone)/Text", Generals),
    ];

    /// <summary>
    /// All names that the card of a unit may show: those of units, and those that levels give to some of them. Names for several units
    /// stand in sentences, so they do not count.
    /// </summary>
    static IEnumerable<string> Bearers() => Units().Concat(Msg.getAllKeys().Where(IsNameOfOne).Select(Msg.getMsgByKey));

    static bool IsNameOfOne(string key) => key.StartsWith("name.", StringComparison.Ordinal) && !key.EndsWith(".kept", StringComparison.Ordinal);

    static IEnumerable<string> Units() => GameConfigData.mPiecesConfig.Values.Select(static row => row.mName);

    static IEnumerable<string> Goals() =>
        from row in GameConfigData.mLevelDatas.Values.SelectMany(static rows => rows)
        from task in row.mTaskIds
        where StarTasks.IsHeadline(GameConfigData.mLevelTasks[task])
        let record = Battles.Rehearse(World.Current, row.mPrefab)
        select record == null ? GameConfigData.mLevelTasks[task].mDescrib : HoldOut.Words(GameConfigData.mLevelTasks[task].mDescrib, record, row.mPrefab);

    static IEnumerable<string> Aims() => Goals().Select(static goal => StarTasks.WithCount(goal, Msg.getMsgByKey("key_count_round", 12, 14)));

    static IEnumerable<string> Stars() =>
        from task in GameConfigData.mLevelTasks.Values
        where !StarTasks.IsHeadline(task)
        select StarTasks.WithCount(task.mDescrib, Msg.getMsgByKey("key_count_beaten", 12, 14));

    static IEnumerable<string> Balances() => Msg.getAllKeys().Where(static key => key.StartsWith("key_balance", StringComparison.Ordinal) && key != "key_balanceHint").Select(Msg.getMsgByKey);

    static IEnumerable<string> Generals() => GameConfigData.mGeneralDatas.Values.Select(static row => row.m_name);

    /// <param name="wishes">The languages and screens to look at. Without any language all are taken, and so it is with screens.</param>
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
        // The full player has all generals, so nobody could be offered to him.
        Entrance.Open(game.World, new StartWish(View: screen, Language: language, Player: screen.EndsWith(".Offered", StringComparison.Ordinal) ? "chapter3" : "full"));
        game.Run(Opening);
        game.World.Find<GameUI>()?.OpenObjectives(true);
        Text[] texts = [.. game.World.Roots.SelectMany(static root => root.GetAllBelow<Text>())];
        var misfits = texts.Where(static text => text.Object.ActiveInScene && !text.Fits).Select(static text => (text.Object.FullPath, text.Content)).ToList();
        foreach (var (_, place, names) in nameplates.Where(plate => plate.Screen == screen))
        {
            var text = texts.First(text => text.Object.FullPath.EndsWith(place, StringComparison.Ordinal));
            misfits.AddRange(names().Where(name => !Fits(text, name)).Select(name => (place, name)));
        }
        foreach (var (place, words) in misfits) Console.WriteLine($"{language}  {screen}  {place}: {words.ReplaceLineEndings("\\n")}");
        return misfits.Count;
    }

    static bool Fits(Text text, string words)
    {
        text.Content = words;
        return text.Fits;
    }

    static string[] Screens()
    {
        using var game = new Headless();
        GameLoader.initData();
        return [.. Enum.GetValues<View_Id>().Where(UIManager.hasView).SelectMany(static id => ScreenSamples.FormsOf(id).Select(form => $"{id}.{form}").Prepend($"{id}"))];
    }
}
