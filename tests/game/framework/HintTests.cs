/*
 * Builds a canvas with one button that carries a HoverHint and moves the pointer over it, looking
 * up the hint in the scene after each step.
 */
namespace Game.Tests.Framework;

[Collection(Worlds.Name)]
public sealed class HintTests
{
    /// <summary>A click hides the hint, unless the control is dull: then the player wants to know why.</summary>
    [Fact]
    public void A_hint_comes_to_a_resting_pointer_and_goes_with_its_control()
    {
        using var game = new Headless("UIScene");
        GameLoader.initData();
        var canvas = game.World.New("Canvas");
        canvas.Add<Canvas>();
        var control = game.World.New("control", canvas);
        control.AddBox();
        control.Add<Image>();
        control.Add<HoverHint>().m_msgTextKey = "key_pause";
        var button = control.Add<Button>();
        game.Run(0.1f);

        game.Point(game.World.ToScreen(control));
        // The pointer has only just arrived; the hint appears after it has rested for a while.
        Assert.Null(Hint);
        game.Run(0.6f);
        Assert.Equal(Msg.getMsgByKey("key_pause"), Hint!.Get<Text>("Text").Content);
        control.Active = false;
        game.Run(0.1f);
        Assert.Null(Hint);

        control.Active = true;
        game.Click(control);
        // Waits longer than the delay, so the hint must not return while the pointer stays after a
        // click.
        game.Run(0.6f);
        Assert.Null(Hint);

        button.Interactable = false;
        game.Click(control);
        // On a dull control the click shows the hint at once, without the delay, and a second
        // click leaves it.
        Assert.NotNull(Hint);
        game.Click(control);
        Assert.NotNull(Hint);
        game.Point(default);
        game.Run(0.1f);
        Assert.Null(Hint);
    }

    /// <summary>
    /// Finds the hint by a text whose parent's name begins with "hint" and returns that parent, or
    /// null when there is none.
    /// </summary>
    static SceneObject? Hint => World.Current.Roots.SelectMany(static root => root.GetAllBelow<Text>())
        .FirstOrDefault(static text => text.Object.Parent!.Name.StartsWith("hint", StringComparison.Ordinal))?.Object.Parent;
}
