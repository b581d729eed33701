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

        // A click that does not count prolongs the series. A click in another place is an action of its own.
        game.Run(0.3f);
        game.Click(second, isHasty: true);
        game.Run(0.3f);
        game.Click(second, isHasty: true);
        first.Box!.Position = new(0, 200);
        game.Click(first, isHasty: true);
        Assert.Equal(["first", "first", "first"], heard);
        game.Click(second, isHasty: true);
        Assert.Equal(4, heard.Count);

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

    /// <summary>After the first press the same button stands for something else, as "End turn" does in the next turn. Only a pause reaches that.</summary>
    [Theory]
    [InlineData(Key.None, 0.3f, 1)]
    [InlineData(Key.None, 0.45f, 6)]
    [InlineData(Key.Enter, 0.3f, 1)]
    [InlineData(Key.Enter, 0.45f, 6)]
    public void A_series_goes_on_with_what_was_in_front(Key key, float pause, int counts)
    {
        var button = Show("""<KeyListener/><object name="end" size="200 50"><Image/><Button/></object>""").Find("end")!;
        var turn = 1;
        game.World.Input.InFront = () => turn;
        for (var press = 0; press < 6; press++)
        {
            if (key == Key.None) game.Click(button, isHasty: press > 0);
            else game.Press(key, isHasty: press > 0);
            Assert.Equal(press > 0 && pause < 0.4f, game.World.Input.IsAgain);
            turn = 2;
            game.Run(pause - 2 * game.FrameSeconds);
        }
        Assert.Equal(counts, heard.Count);
    }

    /// <summary>The first or the second click has to wait while the game hangs for half a second. For the player both happened at once.</summary>
    [Theory]
    [InlineData(0.5f, 0.01f)]
    [InlineData(0.01f, 0.5f)]
    public void A_slow_game_makes_no_double_click_slow(float first, float second)
    {
        var canvas = Show("""
            <object name="place" size="200 50"><Image/><Button/></object>
            <object name="fight" size="200 50" active="false"><Image/><Button/></object>
            """);
        var at = game.World.ToScreen(canvas.Find("place")!, default);
        canvas.Find("place")!.Get<Button>()!.Click.Add(() => canvas.Find("fight")!.Active = true);
        foreach (var frame in (float[])[first, second, second])
        {
            game.World.Input.Add(new(InputKind.PointerDown, at));
            game.World.Input.Add(new(InputKind.PointerUp, at));
            game.World.Frame(frame);
        }
        game.Run(1);
        Assert.Equal(["place"], heard);
        game.Click(at, isHasty: true);
        Assert.Equal(["place", "fight"], heard);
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
