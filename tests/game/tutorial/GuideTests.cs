using System.Numerics;
using Game.Tests.Screens;

namespace Game.Tests.Tutorial;

[Collection(Worlds.Name)]
public sealed class GuideTests
{
    /// <summary>
    /// After each of the first three battles a guide shows something new. A player who presses what it points at comes to its end and back
    /// to the map.
    /// </summary>
    [Theory]
    [InlineData(1, new[] { 8 }, 4)]
    [InlineData(2, new[] { 311, 401 }, 7)]
    [InlineData(3, new[] { 204 }, 4)]
    [InlineData(5, new[] { 205 }, 1)]
    public void Who_presses_what_he_is_shown_has_seen_everything(int won, int[] marks, int steps)
    {
        using var game = new Headless();
        game.OpenMap(() => WinBattles(won), isGuided: true);
        var pupil = new Pupil(game);
        for (var step = 0; step < steps; step++) Assert.True(pupil.Follow(), string.Join("\n", [.. pupil.Told, game.World.Describe()]));
        game.Run(2);
        Assert.Equal(steps, pupil.Told.Distinct().Count());
        Assert.All(marks, static mark => Assert.True(PlayerData.isTeachPointChecked(mark)));
        Assert.False(GuideManager.isRunning);
        Assert.Empty(game.World.Log.Errors);
    }

    /// <summary>Enter presses what a guide points at. Whoever has only a keyboard need not end the guide to go on.</summary>
    [Fact]
    public void Enter_alone_leads_through_a_guide()
    {
        using var game = new Headless();
        game.OpenMap(static () => WinBattles(3), isGuided: true);
        game.RunUntil(() =>
        {
            game.Run(1);
            game.Press(Key.Enter);
            return FirstGuide.Science.IsPassed;
        });
        Assert.IsType<UI_TechnologyPanel>(UIManager.GetCurrView());
    }

    /// <summary>
    /// While the next page of a guide fades in, keys and clicks do nothing. Otherwise the player could buy something that he has not seen,
    /// or get to a screen that takes no click.
    /// </summary>
    [Fact]
    public void Hasty_keys_and_clicks_wait_for_the_guide()
    {
        using var game = new Headless();
        game.OpenMap(static () => WinBattles(3), isGuided: true);
        var pupil = new Pupil(game);
        Assert.True(pupil.Follow());
        var money = PlayerData.Money;
        game.RunUntil(() =>
        {
            game.Press(Key.Enter);
            return UIManager.GetCurrView() is UI_TechnologyPanel && game.World.Find<GuidView>() != null;
        });
        Assert.Equal(money, PlayerData.Money);

        // The page below the guide keeps what the guide speaks of.
        string Title() => UIManager.GetCurrView()!.Object.Get<Text>("Canvas/Panel/InfoPanel/SelectIcon/name").Content;
        var title = Title();
        game.Press(Key.Right);
        Assert.Equal(title, Title());

        UIManager.loadView(View_Id.bigMap)!.fadeIn(0.5f);
        game.Run(0.2f);
        game.Press(Key.Escape);
        game.Run(1);
        Assert.True(UIManager.GetCurrView() is bigMap && GuideManager.isRunning);
    }

    /// <summary>A guide speaks the language that was chosen last. Where it shows the way back without the dark, the player may ask for help.</summary>
    [Fact]
    public void A_guide_gives_way_to_a_new_language_and_to_a_call_for_help()
    {
        using var game = new Headless();
        game.OpenMap(static () => WinBattles(1), isGuided: true);
        game.RunUntil(() => game.World.Find<GuidView>() != null);
        Assert.True(GameLoader.changeLanguage(SystemLanguage.German));
        MyEvent.Broadcast(EventId.NotifyFlushCampSelectFromChangeLanguage);
        var pupil = new Pupil(game);
        for (var step = 0; step < 3; step++) Assert.True(pupil.Follow());
        Assert.Equal(TextNumbers.Fill(Msg.getMsgByKey("guide.0")), pupil.Told[0]);
        game.Run(2);

        game.Press(Key.F1);
        Assert.True(ui_tipsView.IsOpen);
        game.Press(Key.Escape);
        game.Run(1);
        game.Click(UIManager.GetCurrView()!.Object.Find("Canvas/Panel/ui_topComp/btn_help")!);
        Assert.Equal(1001, GuideManager.Instance!.CurGuideId);
    }

    /// <summary>
    /// The guide for troops begins when their page is first opened. The map's own guide does not come in between. A bright button does what it
    /// says, once, and the guide goes on.
    /// </summary>
    [Fact]
    public void Troops_are_explained_when_they_are_first_opened()
    {
        using var game = new Headless();
        game.OpenMap(static () => WinBattles(2));
        SpecialTroopManager.Instance.getTroopData(0)!.setHpPercent(0.5f);
        GuideManager.beginsByItself = true;
        ui_troopPage.showView();
        var pupil = new Pupil(game);
        var troop = SpecialTroopManager.Instance.getTroopData(0)!;
        for (var step = 0; step < 5; step++) Assert.True(pupil.Follow());
        Assert.Equal((1f, 1), (troop.getHpPercent(), troop.getLevel()));
        game.Run(2);
        Assert.True(FirstGuide.Troops.IsPassed && !GuideManager.isRunning && UIManager.GetCurrView() is ui_troopPage);
        Assert.Equal(5, pupil.Told.Distinct().Count());
    }

    /// <summary>The player presses the bright button a second time, to buy more. He has not read yet what is said next, so it stays.</summary>
    [Fact]
    public void Who_presses_a_bright_button_again_puts_no_words_away()
    {
        using var game = new Headless();
        game.OpenMap(static () => WinBattles(2));
        GuideManager.beginsByItself = true;
        ui_troopPage.showView();
        var pupil = new Pupil(game);
        var (troop, at) = (SpecialTroopManager.Instance.getTroopData(0)!, Vector2.Zero);
        while (troop.getLevel() == 0) Assert.True(pupil.Follow(() => at = game.World.Find<GuidView>()!.PointsAt));
        game.RunUntil(static () => World.Current.Find<GuidView>() is { Words.Length: > 0 });
        var next = game.World.Find<GuidView>()!.Words;
        for (var i = 0; i < 3; i++)
        {
            game.Run(0.35f);
            game.Click(at);
        }
        Assert.Equal((next, 1), (game.World.Find<GuidView>()?.Words, troop.getLevel()));
    }

    /// <summary>Where a guide darkens nothing, every button of the screen does what it says at once.</summary>
    [Fact]
    public void A_guide_without_the_dark_takes_no_click_away()
    {
        using var game = new Headless();
        game.OpenMap(static () => WinBattles(1), isGuided: true);
        var pupil = new Pupil(game);
        for (var step = 0; step < 3; step++) Assert.True(pupil.Follow());
        game.RunUntil(static () => World.Current.Find<GuidView>() is { LocksScreen: false });
        var medals = PlayerData.Medal;
        game.Click("btn_upgrade");
        game.Run(0.1f);
        Assert.True(PlayerData.Medal < medals);
    }

    /// <summary>Where every written line is to stay free, there is hardly any room for the words. They find it before they are shown, and do not wander about.</summary>
    [Fact]
    public void Words_stay_where_they_have_appeared()
    {
        using var game = new Headless();
        game.OpenMap(static () => WinBattles(1), isGuided: true);
        var pupil = new Pupil(game);
        for (var step = 0; step < 3; step++) Assert.True(pupil.Follow());
        game.RunUntil(static () => World.Current.Find<GuidView>() is { LocksScreen: false, Words.Length: > 0 });
        Vector2 Place() => ScreenArea.Of(game.World.Find<GuidView>()!.Object.Find("txtPanel")!).Middle;
        game.Frame();
        var first = Place();
        for (var i = 0; i < 15; i++)
        {
            game.Run(0.1f);
            Assert.InRange(Vector2.Distance(first, Place()), 0, 1);
        }
    }

    /// <summary>
    /// A saved battle waits on the map. So its page has no legions to choose and no Start button, and the guide finds nothing to show.
    /// </summary>
    [Fact]
    public void A_guide_that_finds_nothing_to_show_leaves_the_player_alone()
    {
        using var game = new Headless();
        game.OpenMap(static () => WinBattles(2));
        game.Click("level2", 2);
        var preparation = UIManager.getCurActiveDialog()!;
        foreach (var part in new[] { "leftPanel", "rightPanel/ways" }) preparation.Object.Find("Canvas/Panel/" + part)!.Active = false;
        GuideManager.beginsByItself = true;
        game.Run(3);
        for (var i = 0; i < 100; i++)
        {
            Assert.False(GuideManager.isRunning);
            game.Frame();
        }
    }

    /// <summary>
    /// Escape ends the guide, and the screen below stays open. The guide does not come back by itself, but the screen's question mark shows
    /// it again.
    /// </summary>
    [Fact]
    public void Escape_ends_a_guide_and_nothing_else()
    {
        using var game = new Headless();
        game.OpenMap(static () => WinBattles(1), isGuided: true);
        game.RunUntil(static () => GuideManager.HasKeys && World.Current.Find<GuidView>() is { TakesClicks: true });
        game.Press(Key.Escape);
        game.Run(2);
        Assert.True(!GuideManager.isRunning && UIManager.GetCurrView() is bigMap && FirstGuide.Generals.IsPassed);

        game.Click("btn1", 2);
        game.Click("btn_help");
        Assert.Equal(1001, GuideManager.Instance!.CurGuideId);
        game.Press(Key.Escape);
        game.Run(1);
        Assert.True(!GuideManager.isRunning && UIManager.GetCurrView() is ui_general);
    }

    static void WinBattles(int count)
    {
        (PlayerData.Money, PlayerData.Medal) = (1000, 20);
        PlayerData.m_curOpenLevelIdx[0] = count;
    }
}
