using System.Numerics;

namespace Platform.Tests;

/// <summary>Counts how often it sees Enter pressed, and presses the button that is there.</summary>
public sealed class KeyListener : Component
{
    public int heard;

    protected override void FrameStep()
    {
        if (!World.Current.Input.KeyDown(Key.Enter)) return;
        heard++;
        foreach (var button in Object.GetAllBelow<Button>()) button.PressByKey();
    }
}

/// <summary>Presses that follow each other quickly count as one action: the later ones reach only what the first one reached.</summary>
[Collection(Stage.Name)]
public sealed class HastyHandTests : IDisposable
{
    readonly Headless game = new("BareScene");
    readonly List<string> heard = [];

    public void Dispose() => game.Dispose();

    SceneObject Show(string inside)
    {
        var made = game.World.Create(Stage.Template($"<object><object name=\"EventSystem\"><InputSwitch/></object><object name=\"Canvas\"><Canvas/>{inside}</object></object>"));
        game.Frame();
        foreach (var button in made.GetAllBelow<Button>()) button.Click.Add(() => heard.Add(button.Object.Name));
        return made.Find("Canvas")!;
    }

    [Fact]
    public void A_second_click_reaches_nothing_new()
    {
        var canvas = Show("""
            <object name="first" size="200 50"><Image/><Button/></object>
            <object name="second" size="200 50" active="false"><Image/><Button/></object>
            """);
        var (first, second) = (canvas.Find("first")!, canvas.Find("second")!);
        game.Click(first);
        game.Click(first, isHasty: true);
        second.Active = true;
        game.Click(second, isHasty: true);
        Assert.Empty(game.World.Input.Touches);
        Assert.Equal(["first", "first"], heard);

        // A click that does not count does not extend the time in which others are ignored. A click in another place is an action of its own.
        game.Run(0.375f);
        game.Click(second, isHasty: true);
        first.Box!.Position = new(0, 200);
        game.Click(first, isHasty: true);
        Assert.Equal(["first", "first", "second", "first"], heard);

        // The first of these clicks went to the empty board.
        first.Active = false;
        var board = game.World.ToScreen(first, default);
        game.Click(board);
        game.Click(board, isHasty: true);
        first.Active = true;
        game.Click(first, isHasty: true);
        Assert.Equal(4, heard.Count);
    }

    /// <summary>After a swipe another row lies under the pointer. The next swipe from the same point moves the list all the same.</summary>
    [Fact]
    public void Quick_swipes_move_a_list()
    {
        var canvas = Show("""
            <object name="list" size="200 200"><Image/><Mask/><ScrollView/>
              <object name="Content" anchor="fill top" size="0 2000"><Column/></object>
            </object>
            """);
        var content = canvas.Find("list/Content")!;
        for (var row = 0; row < 40; row++) game.World.Create(Stage.Template($"<object name=\"row{row}\" size=\"200 50\"><Image/><Button/></object>"), content);
        game.Frame();
        var from = game.World.ToScreen(canvas.Find("list")!, default);
        game.Drag(from, from + new Vector2(0, 70), frames: 4);
        var before = content.Box!.Position.Y;
        game.Drag(from, from + new Vector2(0, 70), frames: 4);
        Assert.True(content.Box.Position.Y > before + 50, $"{before} {content.Box.Position.Y}");
    }

    [Theory]
    [InlineData("row", 0, true)]
    [InlineData("row", 5, false)]
    [InlineData("other", 0, false)]
    public void A_row_that_was_made_anew_is_the_same_control(string name, float up, bool isSame)
    {
        var canvas = Show("""<object name="row" size="200 50"><Image/><Button/></object>""");
        game.Click(canvas.Find("row")!);
        canvas.Find("row")!.Destroy();
        var row = game.World.Create(Stage.Template("""<object size="200 50"><Image/><Button/></object>"""), canvas);
        (row.Name, row.Box!.Position) = (name, new(0, up));
        row.Get<Button>()!.Click.Add(() => heard.Add("again"));
        game.Frame();
        game.Click(game.World.ToScreen(canvas, new Vector3(canvas.Box!.Corner + canvas.Box.Size / 2, 0)), isHasty: true);
        Assert.Equal(isSame, heard.Contains("again"));
    }

    /// <summary>
    /// The first tap opens something else at the same place. The number tells which of the next taps reaches it; 0 is none of them.
    /// </summary>
    [Theory]
    [InlineData(0.2f, false, 4)]
    [InlineData(0.3f, false, 3)]
    [InlineData(0.45f, false, 1)]
    [InlineData(0.2f, true, 0)]
    [InlineData(0.45f, true, 1)]
    public void A_tapped_key_goes_on_with_what_was_in_front(float pause, bool isQuestion, int counts)
    {
        var listener = Show("<KeyListener/>").Get<KeyListener>()!;
        var front = "screen";
        game.World.Input.InFront = () => (front, isQuestion && front != "screen");
        var second = 0;
        for (var tap = 0; tap < 8; tap++)
        {
            game.Press(Key.Enter, isHasty: tap > 0);
            if (second == 0 && listener.heard == 2) second = tap;
            front = "dialog";
            game.Run(pause - 2 * game.FrameSeconds);
        }
        Assert.Equal(counts, second);
    }

    [Fact]
    public void A_tapped_key_presses_one_button()
    {
        var canvas = Show("""
            <KeyListener/>
            <object name="place" size="200 50"><Image/><Button/></object>
            <object name="fight" size="200 50" active="false"><Image/><Button/></object>
            """);
        game.Press(Key.Enter);
        game.Press(Key.Enter, isHasty: true);
        canvas.Find("place")!.Active = false;
        canvas.Find("fight")!.Active = true;
        game.Press(Key.Enter, isHasty: true);
        Assert.Equal(["place", "place"], heard);
        game.Run(0.5f);
        game.Press(Key.Enter, isHasty: true);
        Assert.Equal("fight", heard[^1]);
    }
}
