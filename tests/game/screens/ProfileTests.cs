/*
 * Drives the player's info panel in a headless game and checks the choice of portraits, the
 * turning of their pages and the count of time played. The constructor opens the panel and waits
 * until it is the active dialog; xUnit builds a new instance for each test, so each starts from
 * there with its own game. Sheet, and with it Pages and Slots, goes through the active dialog on
 * each use, so these helpers work only while the panel is on top. The two tests of time leave it
 * for the map.
 */
using System.Numerics;

namespace Game.Tests.Screens;

/// <summary>
/// xUnit does not run tests of one collection in parallel, and these share static state such as
/// PlayerData and UIManager.
/// </summary>
[Collection(Worlds.Name)]
public sealed class ProfileTests : IDisposable
{
    const int Own = 101;
    readonly Headless game = new();

    public ProfileTests()
    {
        Entrance.Open(game.World, new StartWish(nameof(View_Id.UI_PlayerInfoPanel), Player: "chapter3"));
        game.RunUntil(static () => UIManager.getCurActiveDialog() is UI_PlayerInfoPanel);
        game.Run(0.5f);
    }

    SceneObject Sheet => UIManager.getCurActiveDialog()!.Object.Find("Canvas/Panel/bg")!;
    PageStrip Pages => Sheet.Get<PageStrip>("rightPanel/ScrollRect");
    SceneObject[] Slots => [.. Sheet.Find("rightPanel/ScrollRect/ViewPort/content")!.Children.SelectMany(static page => page.Children).Where(static slot => slot.Active)];
    /// <summary>
    /// Single throws if no active slot, or more than one, shows the portrait "general/101.head" for
    /// general 101.
    /// </summary>
    SceneObject SlotOf(int general) => Slots.Single(slot => slot.Get<Image>("head").Sprite == $"general/{general}.head");
    static bool IsWorn(SceneObject slot) => slot.Find("head_using")!.Active;

    /// <summary>The player can use the portrait of any general who serves him, and go back to his own.</summary>
    [Fact]
    public void Whoever_serves_the_player_lends_him_his_face()
    {
        const int other = General.PlayersOwn;
        // Own comes last, because the check after the locked portrait expects him to be still in
        // use.
        foreach (var general in new[] { other, Own })
        {
            game.Click(SlotOf(general));
            Assert.Equal(general, PlayerData.mPlayerHeadIconId);
            // Comparing the whole list of worn slots also proves that the mark has left the slot
            // chosen before.
            Assert.Equal([SlotOf(general)], Slots.Where(IsWorn));
        }
        var locked = Slots.First(static slot => slot.Find("image_lock")!.Active);
        Assert.False(GeneralManager.Instance.hasGeneral(int.Parse(locked.Get<Image>("head").Sprite.Split('/', '.')[1], System.Globalization.CultureInfo.InvariantCulture)));
        locked.Get<Button>()!.DoClick();
        Assert.Equal(Own, PlayerData.mPlayerHeadIconId);
    }

    [Fact]
    public void Pages_turn_whole()
    {
        var middle = game.World.ToScreen(Pages.Object, default) is var at ? new Vector2(at.X, at.Y) : default;
        void Turns(int to, Action deed)
        {
            deed();
            game.Run(0.5f);
            // The content moves left by one viewport width a page, so a strip that stops between
            // two pages fails.
            Assert.Equal((to, -to * Pages.Object.Find("ViewPort")!.Box!.Width), (Pages.Page, Pages.Object.Find("ViewPort/content")!.Box!.Position.X));
        }
        // Each step starts on the page where the last one ended. A drag of 3 is too short to turn
        // back from page 1, and the last drag finds page 0 to be the end.
        Turns(1, () => game.Drag(middle, middle - new Vector2(90, 0)));
        Turns(1, () => game.Drag(middle, middle + new Vector2(3, 0)));
        Turns(2, () => game.Wheel(middle, -1));
        Turns(1, () => game.Click(Sheet.Find("rightPanel/btn_previous")!));
        Turns(0, () => game.Drag(middle, middle + new Vector2(200, 0)));
        Turns(0, () => game.Drag(middle, middle + new Vector2(200, 0)));
    }

    /// <summary>After forty hours of play, even the very short frames of a fast screen must still add to the time played.</summary>
    [Fact]
    public void The_time_played_goes_on()
    {
        UIManager.loadView(View_Id.bigMap);
        game.Run(2);
        // 40 hours are 144,000 seconds, where neighbouring float values lie 1/64 s apart. A frame
        // of 1/240 s is less than half of that, so a sum kept as a float would stand still.
        PlayerData.m_playTime = 40 * 3600;
        game.FrameSeconds = 1 / 240f;
        game.Run(1);
        Assert.Equal(40 * 3600 + 1, PlayerData.m_playTime, 0.1);
    }

    /// <summary>Time does not count as played from two minutes after the last input, nor while the title is open.</summary>
    [Fact]
    public void Only_time_that_is_played_counts()
    {
        UIManager.loadView(View_Id.bigMap);
        game.Run(2);
        game.FrameSeconds = 0.5f;
        game.Press(Key.Tab);
        PlayerData.m_playTime = 0;
        game.Run(600);
        Assert.Equal(120, PlayerData.m_playTime, 2.0);
        UIManager.loadView(View_Id.ui_campSelect);
        game.Run(5);
        // Fresh input, so that the title alone, and not the two idle minutes, keeps the time from
        // counting.
        game.Press(Key.Tab);
        game.Run(60);
        Assert.Equal(120, PlayerData.m_playTime, 2.0);
        Battles.Open(game.World, "Level_101");
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
        var before = PlayerData.m_playTime;
        game.Press(Key.Tab);
        game.Run(30);
        Assert.Equal(before + 30, PlayerData.m_playTime, 2.0);
    }

    public void Dispose() => game.Dispose();
}
