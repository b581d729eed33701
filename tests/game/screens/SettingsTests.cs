/*
 * Checks the settings dialog: language, volume, full screen, the speed of the others' turns, and
 * registering with a real name and an identity number. Most tests that need a game get it from
 * Open and reach the controls through Settings and Click. Settings casts the active dialog, so it
 * throws while a list or another dialog lies on top. The two tests that change the language open a
 * view themselves, because the change must reach the screen below as well. Results are read from
 * the dialog and also from Preferences and PlayerData, where the choices are kept.
 */
namespace Game.Tests.Screens;

[Collection(Worlds.Name)]
public sealed class SettingsTests
{
    /// <summary>
    /// Common start of the paths to the controls, with the slash at its end, so that callers only
    /// append the rest.
    /// </summary>
    const string Sheet = "Canvas/Panel/bg/";

    /// <summary>After a change of language the settings stay open, and the screen below them has the new language, too.</summary>
    [Theory]
    [InlineData(View_Id.ui_campSelect, "Canvas/Panel/bg/btn_enter/Text")]
    [InlineData(View_Id.bigMap, "Canvas/bg/bottomPanel/btn1/Text")]
    public void A_language_counts_at_once(View_Id below, string words)
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish(below.ToString()));
        game.RunUntil(() => UIManager.GetCurrView()?.m_uiId == below);
        game.Run(1);
        // The words are kept as a string and looked up again through GetCurrView after the change,
        // because the view may have been built anew by then.
        var before = UIManager.GetCurrView()!.Object.Get<Text>(words).Content;
        ui_changLanguage.showDialog();
        game.Run(0.5f);
        // The open list hears the keys first: Escape closes it, and not the settings.
        Click(game, "btn_switchLanguage");
        game.Press(Key.Escape);
        game.Run(0.5f);
        // Click needs the settings as the active dialog, so this also fails if Escape left the
        // list open or closed both.
        Click(game, "btn_switchLanguage");
        game.Run(0.5f);
        string[] languages = [.. UIManager.getCurActiveDialog()!.Object.Find("Canvas/Panel/Box/Rows")!.Children.Select(static row => row.Get<Text>("Text").Content)];
        Assert.Equal(8, languages.Length);
        // The index is the number of steps down from the first row, where the list is expected to
        // open: index 3 takes three presses. If the name is missing, IndexOf gives -1, no key is
        // pressed, and the German title below is not found.
        for (var steps = Array.IndexOf(languages, "Deutsch"); steps > 0; steps--) game.Press(Key.Down);
        game.Press(Key.Enter);
        game.Run(0.5f);

        Assert.NotEqual(before, UIManager.GetCurrView()!.Object.Get<Text>(words).Content);
        Assert.Equal("Einstellungen", Settings.Object.Get<Text>(Sheet + "img_title/Text").Content);
        // The fallback of -1 makes the check fail if nothing was stored.
        Assert.Equal((int)SystemLanguage.German, game.World.Preferences.Get("mUserSetingSystemLanguage", -1));
        game.Press(Key.Escape);
        game.Run(0.5f);
        Assert.Null(UIManager.getCurActiveDialog());
    }

    /// <summary>
    /// A change of language builds the map anew. The new map must not lead the player to the place where he was led when the old one
    /// opened.
    /// </summary>
    [Fact]
    public void A_language_leaves_the_player_where_he_is()
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish(nameof(View_Id.bigMap), Player: "chapter3"));
        game.RunUntil(static () => UIManager.GetCurrView() is bigMap);
        // Leads the player to a level of the second chapter, which opens its preparation. This is
        // the visit that the new map must not repeat.
        bigMap.showView(new uiParam().setValue("Chapter", game_ChapterState.game_ChapterTwo).setValue("LevelIndex", 1));
        game.RunUntil(static () => UIManager.getCurActiveDialog() is ui_missionDetail);
        // Closing one dialog can let another one come up, so each gets two seconds to appear
        // before the loop looks again. The language is changed only when none is left.
        while (UIManager.getCurActiveDialog() is { } open)
        {
            UIManager.DestoryView(open);
            game.Run(2);
        }
        ui_changLanguage.showDialog()!.keyChangeLanguage(SystemLanguage.French);
        game.Run(3);
        // A repeated visit would put ui_missionDetail on top of the settings.
        Assert.IsType<ui_changLanguage>(UIManager.getCurActiveDialog());
        Assert.Equal(game_ChapterState.game_ChapterTwo, Global.m_curSelectChapter);
    }

    [Fact]
    public void Closed_without_a_change_it_has_changed_nothing()
    {
        using var game = Open();
        game.Press(Key.Escape);
        game.Run(0.5f);
        Assert.Null(UIManager.getCurActiveDialog());
        // Has is asked instead of Get, because even a stored default would count as a change here.
        Assert.False(game.World.Preferences.Has("mUserSetingSystemLanguage"));
        Assert.Equal(OthersTurns.Watch, PlayerData.m_othersTurns);
    }

    /// <summary>Music or sound that was switched off stays off after the next start, too.</summary>
    [Fact]
    public void A_muted_channel_stays_muted()
    {
        using var game = Open();
        foreach (var channel in new[] { "img_music_bg", "img_sound_bg" })
        {
            var slider = Settings.Object.Find(Sheet + channel + "/slider")!;
            var (left, middle) = (game.World.ToScreen(slider, new(slider.Box!.Corner.X + 1, 0, 0)), game.World.ToScreen(slider, default));
            // The drag runs level from the middle to 20 beyond the left end. Stopping at the end
            // itself could leave a small rest of volume, and the check below wants exactly 0.
            game.Drag(new(middle.X, left.Y), new(left.X - 20, left.Y));
        }
        // The fallback of 1 tells a stored 0 from a missing entry.
        Assert.Equal((0, 0), (game.World.Preferences.Get("musicVolume", 1f), game.World.Preferences.Get("soundVolume", 1f)));
        // Loading the player again takes the place of the next start. The switches must then come
        // out as off.
        PlayerData.loadFromFile();
        Assert.False(AudioManager.m_musicEnable || AudioManager.m_soundEnable);
    }

    [Fact]
    public void The_full_screen_follows_the_window()
    {
        using var game = Open();
        // This variable plays the window: the host's two delegates below read and write it.
        var fills = false;
        (game.World.Host.FillsScreen, game.World.Host.FillScreen) = (() => fills, wish => fills = wish);
        Click(game, "btn_fullScreen");
        Assert.True(fills && Settings.Object.Find(Sheet + "btn_fullScreen/txt_on")!.Active);
        // The window leaves the full screen by itself, without the button. The dialog has to
        // notice this within one frame.
        fills = false;
        game.Frame();
        Assert.False(Settings.Object.Find(Sheet + "btn_fullScreen/txt_on")!.Active);
    }

    [Fact]
    public void The_others_have_three_speeds()
    {
        using var game = Open();
        // Watch is the speed at the start, so it comes last; that way each of the three clicks
        // makes a real change.
        foreach (var (step, speed) in new[] { ("skip", OthersTurns.Skip), ("fast", OthersTurns.Fast), ("watch", OthersTurns.Watch) })
        {
            Click(game, "speed/steps/" + step);
            Assert.Equal((speed, speed == OthersTurns.Skip), (PlayerData.m_othersTurns, PlayerData.mIsAutoSkip));
        }
    }

    /// <summary>
    /// The dot between two parts of a name counts as well: 阿凡提·李雷 has 3 + 1 + 2 = 6 characters and
    /// just fits, while seven are too many. Latin letters and spaces are refused.
    /// </summary>
    [Theory]
    [InlineData("李雷", true), InlineData("阿凡提·李雷", true), InlineData("李", false), InlineData("李雷李雷李雷李", false), InlineData("Li", false), InlineData("李 雷", false)]
    public void A_real_name_has_two_to_six_characters(string name, bool isRight) => Assert.Equal(isRight, ui_changLanguage.checkSmrzName(name));

    /// <summary>Wrong identity numbers: with a wrong check digit, region, day or length, or with letters in place of digits.</summary>
    [Theory]
    [InlineData("11010519491231002X", true), InlineData("11010519491231002x", true), InlineData("110105194912310021", false), InlineData("920105194912310020", false)]
    [InlineData("11010519490229002X", false), InlineData("1101051949123100", false), InlineData("1101051949123100２X", false), InlineData("", false)]
    public void An_identity_number_proves_itself(string number, bool isRight) => Assert.Equal(isRight, ui_changLanguage.checkSfz(number));

    [Fact]
    public void Registering_keeps_neither_name_nor_number()
    {
        using var game = Open();
        Settings.keySmrz();
        game.Run(1);
        // The first input is the name and the second the number. The array is kept, because the
        // fields are read again after the form has closed.
        var form = Settings.Object.GetAllBelow<TextInput>().ToArray();
        (form[0].Value, form[1].Value) = ("李雷", "11010519491231002X");
        game.Click(form[0].Object.Parent!.Find("btn_confirm")!);
        game.Run(0.5f);
        Assert.Equal((1, "", ""), (PlayerData.mIsHadSmrz, form[0].Value, form[1].Value));
        // Each file directly in the data folder is searched as text, so the number may not turn up
        // in the player's file either.
        foreach (var file in Directory.GetFiles(game.World.Folders.Data)) Assert.DoesNotContain("11010519491231002X", File.ReadAllText(file), StringComparison.Ordinal);
        // Whoever is registered is not asked again, so the same key must leave the form hidden.
        Settings.keySmrz();
        game.Run(1);
        Assert.False(form[0].Object.ActiveInScene);
    }

    static ui_changLanguage Settings => (ui_changLanguage)UIManager.getCurActiveDialog()!;

    /// <summary>
    /// The caller owns the game and has to dispose of it.
    /// </summary>
    static Headless Open()
    {
        var game = new Headless();
        Entrance.Open(game.World, new StartWish(nameof(View_Id.ui_changLanguage)));
        game.RunUntil(() => UIManager.getCurActiveDialog() is ui_changLanguage);
        game.Run(0.5f);
        return game;
    }

    /// <summary>
    /// The extra frame lets the dialog show the effect of the click before the test reads it.
    /// </summary>
    static void Click(Headless game, string control)
    {
        game.Click(Settings.Object.Find(Sheet + control)!);
        game.Frame();
    }
}
