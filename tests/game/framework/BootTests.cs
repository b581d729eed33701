/*
 * Opens the game in a Headless world through Entrance.Open and drives it by simulated time, keys
 * and clicks, as a player would. Preferences and the desktop's language are set before opening,
 * because the start reads them. Each wait with Run gives views and dialogs time to appear or go
 * before the test looks at UIManager, Global or the saved preferences.
 */
namespace Game.Tests.Framework;

/// <summary>The game as it ships, from its start to the settings.</summary>
[Collection(Worlds.Name)]
public sealed class BootTests : IDisposable
{
    readonly Headless game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("en"), InlineData("de"), InlineData("fr"), InlineData("it"), InlineData("sp"), InlineData("jp"), InlineData("zh_CN"), InlineData("zh_TW")]
    public void The_title_stands_in_every_language(string language)
    {
        Entrance.Open(game.World, new StartWish(Language: language));
        game.Run(0.5f);

        Assert.IsType<ui_campSelect>(UIManager.GetCurrView());
        // Goes through all members of Msg_Key, so a new key without a text in one of the languages
        // fails here.
        Assert.DoesNotContain(Enum.GetNames<Msg_Key>(), key => !Msg.hasKey(key));
        // Relies on the order of LogKind: whatever ranks above Info counts as a complaint.
        Assert.DoesNotContain(game.World.Log.Lines, line => line.Kind > LogKind.Info);
    }

    /// <summary>
    /// A region is dropped where only the language exists (fr-CA becomes fr) and kept where it
    /// matters (zh-TW becomes zh_TW). A language the game lacks falls back to English.
    /// </summary>
    [Theory]
    [InlineData("fr-CA", "fr"), InlineData("zh-TW", "zh_TW"), InlineData("pt-BR", "en")]
    public void A_new_game_speaks_as_the_desktop_does_and_looking_at_the_settings_chooses_nothing(string desktop, string language)
    {
        game.World.Host.Language = desktop;
        Entrance.Open(game.World, new StartWish());
        game.Run(0.5f);
        Assert.Equal(language, Global.getLanguageCode());

        ui_changLanguage.showDialog();
        game.Run(0.5f);
        game.Press(Key.Escape);
        game.Run(0.5f);

        Assert.Null(UIManager.getCurActiveDialog());
        Assert.Equal(language, Global.getLanguageCode());
        // Opening and leaving the settings must save no language, or the game would stop following
        // the desktop.
        Assert.False(game.World.Preferences.Has("mUserSetingSystemLanguage"));
    }

    [Fact]
    public void Music_at_nothing_stays_off_until_the_player_wants_it_back()
    {
        game.World.Preferences.Set("musicVolume", 0f);
        Entrance.Open(game.World, new StartWish(View: "ui_changLanguage"));
        game.Run(0.5f);
        Assert.False(AudioManager.m_musicEnable);
        var panel = (ui_changLanguage)UIManager.getCurActiveDialog()!;

        panel.keyReturn();
        // The fallback is 1, so a lost preference would show up here as well as a changed one.
        Assert.Equal(0f, game.World.Preferences.Get("musicVolume", 1f));

        // Moving the slider above 0 is what switches the music on again; the player must then
        // really be playing.
        panel.Object.Get<Slider>("Canvas/Panel/bg/img_music_bg/slider").Value = 0.5f;
        Assert.True(AudioManager.m_musicEnable);
        Assert.True(AudioManager.m_defaultPlayer!.IsPlaying);
    }

    [Fact]
    public void A_gate_that_the_start_arguments_name_has_its_goal()
    {
        Entrance.Open(game.World, new StartWish(Level: "Level_20003", Player: "full"));
        // Waits for the view itself and not for a fixed time, since the start leads through the
        // loading of a level.
        game.RunUntil(() => game.World.Find<ui_deployTroop>() != null);

        Assert.Contains("Mindarus", StarTasks.HeadlineWords);
    }

    [Fact]
    public void Leaving_asks_first()
    {
        Entrance.Open(game.World, new StartWish());
        game.Run(0.5f);
        game.Press(Key.Escape);
        game.Run(0.2f);
        // Cancel only closes the question. The second Escape has to open a new one, whose OK
        // button ends the game.
        game.Click(((MsgDialog)UIManager.getCurActiveDialog()!).getCancelBtn());
        game.Run(0.3f);
        Assert.False(game.World.Quitting);

        game.Press(Key.Escape);
        game.Run(0.2f);
        game.Click(((MsgDialog)UIManager.getCurActiveDialog()!).getOkBtn());
        game.Run(0.3f);
        Assert.True(game.World.Quitting);
    }

    [Fact]
    public void Who_taps_the_title_41_times_may_go_everywhere()
    {
        Entrance.Open(game.World, new StartWish());
        game.Run(0.5f);
        var title = UIManager.GetCurrView()!.Object.Get<Button>("Canvas/Panel/img_title_click");
        var level = PlayerData.getPlayerLevel();
        // Forty clicks must change nothing yet; the single click after the check is the 41st.
        for (var i = 0; i < 40; i++) game.Click(title);
        Assert.False(PlayerData.isUnlockChapter(2));

        game.Click(title);

        Assert.True(PlayerData.isUnlockChapter(12));
        Assert.True(Global.GetMissionOpen(GameConfigData.mLevelDatas[game_ChapterState.game_ChapterTwelve][0].mId));
        Assert.True(PlayerData.getPlayerLevel() > level);
    }
}
