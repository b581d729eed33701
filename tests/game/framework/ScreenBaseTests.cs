/*
 * Checks what BaseUI gives to a screen: toasts, the entrance movement and functions that are
 * called by name. The constructor opens one test screen, for which TestScreen.Offer must have
 * added its loader first. The tests then work on the Canvas below that screen and let time pass by
 * running frames.
 */
namespace Game.Tests.Framework;

[Collection(Worlds.Name)]
public sealed class ScreenBaseTests : IDisposable
{
    readonly Headless game = new();
    readonly BaseUI screen;
    readonly SceneObject canvas;

    public ScreenBaseTests()
    {
        TestScreen.Offer();
        screen = UIManager.loadView((View_Id)901)!;
        canvas = screen.Object.Find("Canvas")!;
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_toast_rises_and_goes_even_while_the_game_stands_still()
    {
        game.Frame();
        // With the scale at 0 game time stands still, so the toast can rise and go only by real
        // time.
        game.World.Clock.Scale = 0;
        screen.ShowToast(canvas, "", Colour.White, "", 20);
        Assert.Equal(0, canvas.ChildCount);

        screen.ShowToast(canvas, "Too few medals", Colour.White, "", 20, showInTop: true);
        Assert.All(canvas.Children, part => Assert.Equal(99, part.Get<Canvas>()!.Order));
        var start = canvas.Child(0).Place.LocalPosition.Y;
        game.Run(1.1f);
        Assert.Equal(start + 200, canvas.Child(0).Place.LocalPosition.Y, 0.1f);
        game.Run(1.2f);
        Assert.Equal(0, canvas.ChildCount);
    }

    /// <summary>
    /// The movement is set before the first frame, which puts the scale at 0. It is still running
    /// after 0.4 seconds and over by 0.6.
    /// </summary>
    [Fact]
    public void The_entrance_begins_after_a_frame_and_says_when_it_is_over()
    {
        var over = false;
        screen.m_tweenTransform = canvas;
        screen.m_tweenType = dotweenType.dotweenType_sale;
        screen.m_initTweenerCallback = () => over = true;
        game.Frame();
        Assert.Equal(0, canvas.Place.LocalScale.X);
        game.Run(0.4f);
        Assert.False(over);
        game.Run(0.2f);
        Assert.True(over);
        Assert.Equal(1, canvas.Place.LocalScale.X);
    }

    /// <summary>
    /// A function that finds nothing and a name that nobody added both give null, but adding a name
    /// twice throws.
    /// </summary>
    [Fact]
    public void Guides_reach_into_a_screen_by_name()
    {
        screen.addExposeFun("canvas", () => canvas);
        screen.addExposeFun("child", names => canvas.Find((string)names[0]!));
        Assert.Same(canvas, screen.invokExposeFun<SceneObject>("canvas"));
        Assert.Null(screen.invokExposeFun<SceneObject>("child", ["none"]));
        Assert.Null(screen.invokExposeFun<SceneObject>("unknown"));
        Assert.Throws<ArgumentException>(() => screen.addExposeFun("canvas", () => { }));
    }
}
