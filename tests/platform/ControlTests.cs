/*
 * Checks controls, layout and input by playing a user without a window. Show wraps a piece of
 * template in a root with a TestScreen, an InputSwitch and a Canvas, and tests then click, drag or
 * queue raw input events and run frames. Results are read from counters such as pressed, from the
 * state of the controls, or from drawn pixels. Input and changes made by hand often need a Frame
 * before they can be seen, while layout is expected to be right at once. The screen is 1280 by 720
 * with its middle at 640, 360, and y grows upwards for touches but downwards for drawn pixels.
 */
using System.Numerics;

namespace Platform.Tests;

/// <summary>A screen with a method that a template names.</summary>
public sealed class TestScreen : Component
{
    public int pressed;
    /// <summary>
    /// Templates reach this method by its name, through click="keyOk" or change="keyOk", so
    /// renaming it breaks them.
    /// </summary>
    public void keyOk() => pressed++;
}

[Collection(Stage.Name)]
public sealed class ControlTests : IDisposable
{
    readonly Headless game = new("BareScene");

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Returns the Canvas, whose parent is the root with the TestScreen. The frame that runs first
    /// lets the new objects start before a test touches them.
    /// </summary>
    SceneObject Show(string inside)
    {
        var made = game.World.Create(Stage.Template($"<object><TestScreen/><object name=\"EventSystem\"><InputSwitch/></object><object name=\"Canvas\"><Canvas/>{inside}</object></object>"));
        game.Frame();
        return made.Find("Canvas")!;
    }

    [Fact]
    public void A_click_calls_the_screen_and_the_listeners_of_code_and_a_covered_button_cannot_be_clicked()
    {
        // The Text object fills the whole button, but its image has touch="false", so the press
        // must go through to the button below.
        var canvas = Show("""
            <object name="ok" size="200 50" at="100 -50"><Image/><Button click="keyOk"/><object name="Text" anchor="fill"><Image touch="false"/></object></object>
            <object name="cover" size="50 50" active="false"><Image/></object>
            """);
        var button = canvas.Get<Button>("ok");
        var heard = 0;
        button.Click.Add(() => heard++);
        game.Click(button);
        Assert.Equal((1, 1), (canvas.Parent!.Get<TestScreen>()!.pressed, heard));

        // Clear drops the listeners that code has added. The method named in the template stays,
        // so pressed rises to 2 while heard remains 1.
        button.Click.Clear();
        game.Click(button);
        Assert.Equal((2, 1), (canvas.Parent!.Get<TestScreen>()!.pressed, heard));

        canvas.Find("cover")!.Active = true;
        // The cover comes after the button in the canvas and so lies above it. Click refuses to
        // press through it and names the object in the way.
        canvas.Find("cover")!.Box!.Position = new(100, -50);
        Assert.Contains("cover", Assert.Throws<InvalidOperationException>(() => game.Click(button)).Message, StringComparison.Ordinal);
    }

    /// <summary>The button could not be used when the player pressed it. What it does when he lets go is not what he meant.</summary>
    [Fact]
    public void A_press_on_a_dull_button_is_no_click_on_what_it_becomes()
    {
        var button = Show("""<object name="ok" size="200 50"><Image/><Button/></object>""").Get<Button>("ok");
        var (heard, at) = (0, game.World.ToScreen(button.Object, default));
        button.Click.Add(() => heard++);
        // The button is off during the press and on again before the release, so a check made only
        // at the release would wrongly count a click.
        button.Interactable = false;
        game.World.Input.Add(new(InputKind.PointerDown, at));
        game.Frame();
        button.Interactable = true;
        game.World.Input.Add(new(InputKind.PointerUp, at));
        game.Frame();
        Assert.Equal(0, heard);
        // A full click still works, which shows that the 0 above did not come from a button that
        // is dead.
        game.Click(button);
        Assert.Equal(1, heard);
    }

    /// <summary>
    /// A dialog closes and leaves a button below the pointer. The button is pressed before the pointer has moved, and must not stay lit
    /// afterwards.
    /// </summary>
    [Fact]
    public void A_button_below_a_resting_pointer_does_not_keep_its_glow()
    {
        var canvas = Show("""
            <object name="ok" size="200 50" at="0 100"><Image/><Button/></object>
            <object name="other" size="200 50" at="0 -100"><Image/><Button/></object>
            <object name="dialog" size="400 400"><Image/></object>
            """);
        var button = canvas.Get<Button>("ok");
        var rest = game.World.ToScreen(button.Object, default);
        // The pointer comes to rest while the dialog still covers the button.
        game.Point(rest);
        canvas.Find("dialog")!.Destroy();
        // Presses and lets go at the same point without steps between, so the button gets its
        // press with no move of the pointer before it.
        game.Drag(rest, rest, frames: 0);
        game.Point(game.World.ToScreen(canvas.Find("other")!, default));
        Assert.Equal((ControlState.Normal, ControlState.Hover), (button.State, canvas.Get<Button>("other").State));
    }

    [Fact]
    public void A_drag_in_a_scroll_view_is_no_click_and_moves_the_content()
    {
        var canvas = Show("""
            <object name="view" size="200 200"><Image/><Mask/><ScrollView/>
              <object name="Content" anchor="fill top" size="0 0"><Column/><FitContent width="false"/>
                <object name="a" size="200 300"><Image/><Button click="keyOk"/></object>
                <object name="b" size="200 300"><Image/></object>
              </object>
            </object>
            """);
        var view = canvas.Get<ScrollView>("view");
        Assert.Equal(600, view.Content!.Box!.Height);
        Assert.Equal(1, view.Relative.Y);

        // The content is 600 high in a view of 200, which leaves 400 to scroll. Pulling up by 100
        // takes Y from 1 to about 0.75. The press begins and ends on the button "a", and still
        // must not click it.
        game.Drag(new(640, 300), new(640, 400));
        // Stops the view before it is measured, so that movement after the release cannot shift
        // the result.
        view.Stop();
        Assert.Equal(0, canvas.Parent!.Get<TestScreen>()!.pressed);
        Assert.InRange(view.Relative.Y, 0.7f, 0.76f);

        view.Relative = new(0, 0);
        Assert.Equal(0, view.Relative.Y, 3);
    }

    [Fact]
    public void A_scroll_bar_leads_to_where_it_is_pressed_and_goes_along_when_pulled()
    {
        var canvas = Show("""
            <object name="view" size="200 200"><Image/><Mask/><ScrollView/><object name="Content" anchor="fill top" size="0 600"/></object>
            <object name="bar" at="150 0" size="20 200"><Image/><ScrollBar/><object name="Thumb" anchor="fill" active="false"><Image touch="false"/></object></object>
            """);
        var (view, bar) = (canvas.Get<ScrollView>("view"), canvas.Get<ScrollBar>("bar"));
        bar.View = view;
        // The bar has just been given its view, and a frame passes before it is used.
        game.Frame();
        // The bar reaches from 260 to 460 on the screen, so 265 is close to its lower end, where Y
        // is 0.
        game.Click(new Vector2(790, 265));
        Assert.Equal(0, view.Relative.Y, 3);
        // Drags the thumb of the scroll bar by its middle, from the lower end to the middle of the list.
        game.Drag(new(790, 293), new(790, 360));
        Assert.Equal(0.5f, view.Relative.Y, 0.02f);

        // When the content itself is moved, the thumb moves, too.
        view.Content!.Box!.Position = Vector2.Zero;
        game.Frame();
        Assert.Equal(1, bar.Object.Find("Thumb")!.Box!.AnchorMax.Y, 3);
    }

    [Fact]
    public void A_scroll_bar_that_lies_flat_is_pulled_sideways()
    {
        var canvas = Show("""
            <object name="view" size="200 200"><Image/><Mask/><ScrollView horizontal="true" vertical="false"/><object name="Content" anchor="left fill" size="600 0"/>
              <object name="bar" anchor="fill bottom" size="0 20"><Image/><ScrollBar/><object name="Thumb" anchor="fill" active="false"><Image touch="false"/></object></object>
            </object>
            """);
        var view = canvas.Get<ScrollView>("view");
        canvas.Get<ScrollBar>("view/bar").View = view;
        game.Frame();
        // The thumb is about 67 wide in a bar of 200, so it can travel 133. A pull of 67 is half
        // of that.
        game.Drag(new(570, 270), new(637, 270));
        Assert.Equal(0.5f, view.Relative.X, 0.02f);
        // The bar ends at 740, so a press at 735 leads to the far right.
        game.Click(new Vector2(735, 270));
        Assert.Equal(1, view.Relative.X, 3);
    }

    [Fact]
    public void Values_of_a_template_call_nobody_and_may_stand_in_any_order()
    {
        // The value 300 stands before the high of 500. It must not be cut by a limit that has not
        // been read yet, and neither it nor isOn may call keyOk.
        var canvas = Show("<object name=\"a\" size=\"200 20\"><Slider change=\"keyOk\" value=\"300\" high=\"500\"/></object><object name=\"b\"><Toggle change=\"keyOk\" isOn=\"true\"/></object>");
        Assert.Equal(300, canvas.Get<Slider>("a").Value);
        Assert.Equal(0, canvas.Parent!.Get<TestScreen>()!.pressed);
        // A value set by code is cut to the high of 500 and, unlike one from the template, does
        // call the screen.
        canvas.Get<Slider>("a").Value = 800;
        Assert.Equal((500, 1), (canvas.Get<Slider>("a").Value, canvas.Parent!.Get<TestScreen>()!.pressed));
    }

    [Fact]
    public void Toggles_of_a_group_switch_each_other_off_and_tell_of_both_changes()
    {
        var group = Show("""
            <object name="group" size="300 50"><ToggleGroup/><Row/>
              <object name="a" size="100 50"><Image/><Toggle/></object>
              <object name="b" size="100 50"><Image/><Toggle/></object>
            </object>
            """).Find("group")!;
        var heard = new List<string>();
        // The listeners write into one list, so the order between the toggles is checked, too.
        foreach (var toggle in group.GetAllBelow<Toggle>()) toggle.Change.Add(on => heard.Add($"{toggle.Name} {on}"));
        game.Click(group.Get<Toggle>("a"));
        game.Click(group.Get<Toggle>("b"));
        // A click on the toggle that is already on changes nothing and tells nobody, so the group
        // keeps one toggle on.
        game.Click(group.Get<Toggle>("b"));
        Assert.Equal(["a True", "a False", "b True"], heard);
    }

    /// <summary>A shape that covers the left half of its box. Only that half reacts to touch.</summary>
    sealed class Half : MeshGraphic
    {
        /// <summary>
        /// Counts the calls of Build, which shows whether a draw used the mesh that was already
        /// there.
        /// </summary>
        public int Built;

        protected override void Build(Mesh mesh)
        {
            Built++;
            // One triangle that narrows towards the top. At half its height it reaches from -50 to
            // -25.
            mesh.Triangle(mesh.Corner(-50, -50, Colour.White), mesh.Corner(0, -50, Colour.White), mesh.Corner(-50, 50, Colour.White));
        }

        /// <summary>
        /// The point is relative to the middle of the box. This answer decides about touches, not
        /// the mesh: a click at 620, 360 is the point (-20, 0), which lies outside the triangle and
        /// still counts.
        /// </summary>
        protected override bool IsMine(Vector2 point) => point.X < 0;
    }

    [Fact]
    public void A_shape_is_asked_for_when_it_is_marked_and_decides_which_touches_are_its_own()
    {
        var canvas = Show("<object name=\"shape\" size=\"100 100\"><Button click=\"keyOk\"/></object>");
        // The shape joins an object that already has its Button, and the button must take its
        // touches from the shape all the same.
        var half = canvas.Find("shape")!.Add<Half>();
        game.Click(new Vector2(660, 360));
        Assert.Equal(0, canvas.Parent!.Get<TestScreen>()!.pressed);
        game.Click(new Vector2(620, 360));
        Assert.Equal(1, canvas.Parent!.Get<TestScreen>()!.pressed);

        using var surface = new Native.MemorySurface(1280, 720);
        surface.Draw(game.World.Draw);
        // The second draw must reuse the mesh, so Built stays at 1 until Mark asks for a new one.
        surface.Draw(game.World.Draw);
        Assert.Equal((1, 0xFFFFFFFF, 0xFF000000), (half.Built, surface.Pixel(600, 390), surface.Pixel(660, 390)));
        half.Mark();
        surface.Draw(game.World.Draw);
        Assert.Equal(2, half.Built);
    }

    [Fact]
    public void What_overlaps_in_a_fading_group_does_not_shine_through()
    {
        var canvas = Show("""
            <object name="group"><FadeGroup alpha="0.5"/>
              <object size="50 50"><Image colour="#FF0000"/></object>
              <object size="50 50"><Image colour="#0000FF"/></object>
            </object>
            """);
        using var surface = new Native.MemorySurface(1280, 720);
        surface.Draw(game.World.Draw);
        // The group is drawn as a whole and then faded, so half of the blue over black gives 0x80
        // and no red. Were each image faded alone, a quarter of the red would show through.
        Assert.Equal(0xFF000080, surface.Pixel(640, 360));
        canvas.Child(0).Get<FadeGroup>()!.Alpha = 1;
        surface.Draw(game.World.Draw);
        Assert.Equal(0xFF0000FF, surface.Pixel(640, 360));
    }

    [Fact]
    public void Layout_is_up_to_date_in_the_frame_of_the_change()
    {
        var row = Show("<object name=\"row\" size=\"400 50\"><Row spacing=\"10\" from=\"Start\"/><object name=\"a\" size=\"100 50\"/><object name=\"b\" size=\"100 50\"/></object>").Find("row")!;
        // The row reaches from -200 to 200 and fills from its start, so the middle of the first
        // box is at -200 + 50 = -150.
        Assert.Equal(-150, row.Child(0).Place.LocalPosition.X);
        row.Child(0).Destroy();
        // No frame runs between the changes and the reads in this test. The second box has become
        // the first child and has already moved up.
        Assert.Equal(-150, row.Child(0).Place.LocalPosition.X);
        var made = game.World.New("c", row);
        made.AddBox();
        // The new box is 100 wide: after 100 for the first box and 10 of spacing it begins at -90,
        // and its middle is at -40.
        Assert.Equal(-40, made.Place.LocalPosition.X);

        var inside = game.World.New("without a box", made);
        // An object without a box follows the one that holds it: 640 - 40 = 600. A wider spacing
        // moves it by 20, so reading a place deep inside must also bring the row above it up to
        // date.
        Assert.Equal(600, inside.Place.Position.X);
        row.Get<Row>()!.Spacing = 30;
        Assert.Equal(620, inside.Place.Position.X);
    }

    [Fact]
    public void Every_row_of_a_long_list_is_laid_out()
    {
        var list = Show("<object name=\"list\" size=\"400 50\"><Column/><FitContent/></object>").Find("list")!;
        // The template is read once and then used for all 1500 rows.
        var row = Stage.Template("<object size=\"400 20\"><Row/><object name=\"a\" size=\"100 20\"/><object name=\"b\" size=\"100 20\"/></object>");
        for (var i = 0; i < 1500; i++) game.World.Create(row, list);
        Assert.Equal(30_000, list.Box!.Height);
        // In a row of 400 the box "b" begins at -200 + 100, so its middle is at -50. Checking all
        // rows finds one whose layout was skipped, which the height of the list alone would not
        // show.
        Assert.All(list.Children, static made => Assert.Equal(-50, made.Find("b")!.Box!.LocalPosition.X));
    }

    [Theory, InlineData(CanvasMode.Overlay), InlineData(CanvasMode.Camera)]
    public void Points_go_to_the_screen_and_back(CanvasMode mode)
    {
        var camera = game.World.New("camera").Add<Camera>();
        // The camera is moved and tilted so that a canvas in camera mode gets no right answer by
        // chance.
        camera.Place.LocalPosition = new(3, 10, -2);
        camera.Place.LocalTurn = new(75, 0, 0);
        var canvas = Show("<object name=\"thing\" at=\"200 100\" size=\"10 10\"/>");
        canvas.Get<Canvas>()!.Mode = mode;
        // Lets the new mode take effect before points are converted.
        game.Frame();

        var thing = canvas.Find("thing")!;
        var screen = game.World.ToScreen(thing);
        // Both modes must agree: the middle of the screen plus the place of the thing, 640 + 200
        // and 360 + 100.
        Assert.Equal(840, screen.X, 1);
        Assert.Equal(460, screen.Y, 1);
        var back = game.World.ScreenToLocal(canvas, screen);
        Assert.Equal(200, back.X, 1);
        Assert.Equal(100, back.Y, 1);
    }

    /// <summary>Two clicks come in one long frame, and the mouse moves on after each of them.</summary>
    [Fact]
    public void Every_click_of_a_quick_hand_is_seen()
    {
        foreach (var x in new[] { 100, 200 })
        {
            // All six events wait before the first frame. Press and release have to be handed out
            // in separate frames, or a click would begin and end unseen.
            game.World.Input.Add(new(InputKind.PointerDown, new(x, 100)));
            game.World.Input.Add(new(InputKind.PointerUp, new(x, 100)));
            game.World.Input.Add(new(InputKind.PointerMove, new(x + 50, 100)));
        }
        var seen = new List<(TouchPhase, float)>();
        for (var i = 0; i < 6; i++)
        {
            game.Frame();
            seen.AddRange(game.World.Input.Touches.Select(static touch => (touch.Phase, touch.Position.X)));
        }
        // Moves of the mouse with no button down make no touch, so the list holds just four
        // entries.
        Assert.Equal([(TouchPhase.Began, 100), (TouchPhase.Ended, 100), (TouchPhase.Began, 200), (TouchPhase.Ended, 200)], seen);
    }

    [Fact]
    public void Who_pulls_at_once_takes_hold_where_he_pressed()
    {
        game.World.Input.Add(new(InputKind.PointerDown, new(100, 100)));
        game.World.Input.Add(new(InputKind.PointerMove, new(180, 100)));
        game.Frame();
        // Press and move come in the same batch. If the touch began at 180, a drag would take hold
        // of whatever lies there instead of what was pressed.
        Assert.Equal((TouchPhase.Began, 100f), (game.World.Input.Touches[0].Phase, game.World.Input.Touches[0].Position.X));
        game.Frame();
        Assert.Equal((TouchPhase.Moved, 180f), (game.World.Input.Touches[0].Phase, game.World.Input.Touches[0].Position.X));
    }

    [Fact]
    public void One_press_of_escape_is_used_once()
    {
        game.World.Input.Add(new(InputKind.KeyDown, Key: Key.Escape));
        game.World.Input.Add(new(InputKind.KeyUp, Key: Key.Escape));
        var seen = new List<bool>();
        var first = game.World.New("a").Add<BackWatcher>();
        var second = game.World.New("b").Add<BackWatcher>();
        game.Frame();
        // The first watcher takes the key, and the second finds nothing left in the same frame. A
        // key that is down and up again before the frame still counts.
        Assert.Equal((1, 0), (first.closed, second.closed));
    }

    /// <summary>A key that is held goes on through a list, but presses a button only once.</summary>
    [Fact]
    public void A_held_key_steps_on()
    {
        var watcher = game.World.New("a").Add<StepWatcher>();
        for (var i = 0; i < 2; i++)
        {
            // The key is not let go between the two rounds, so the second KeyDown is a repeat even
            // though IsRepeated is not set.
            game.World.Input.Add(new(InputKind.KeyDown, Key: Key.Down));
            game.Frame();
        }
        // A frame without a new event adds neither a press nor a step.
        game.Frame();
        Assert.Equal((1, 2), (watcher.pressed, watcher.steps));
    }

    /// <summary>Each part of the sign reaches beyond the others, so that one whose place is not drawn anew leaves a trace.</summary>
    [Fact]
    public void A_picture_that_is_drawn_in_part_equals_one_that_is_drawn_whole()
    {
        // The pane comes after the sign and lies over part of it, so drawing the place of the sign
        // anew must include what is above and below it.
        var canvas = Show("""
            <object name="ground" anchor="fill"><Image colour="#708090"/></object>
            <object name="sign" size="30 30"><Image colour="#FF0000"/>
              <object name="words" at="0 60" size="90 20"><Text role="title" lines="1"/></object>
              <object name="man" at="0 -120" size="80 80"><FigureGraphic/></object>
              <object name="late" at="80 0" size="20 20"><Image colour="#FFFF00"/></object>
            </object>
            <object name="pane" at="40 0" size="90 300"><Image colour="#0000FF80"/></object>
            """);
        var sign = canvas.Find("sign")!;
        sign.Get<Text>("words").Content = "Ave, Ågypte!";
        sign.Get<FigureGraphic>("man").Troop = 1001;
        sign.MovesAlone = true;
        game.World.Films.Exact = true;
        using var picture = new WindowlessPicture(game.World, 1600, 900);
        picture.DrawNews();
        // Taken after the first drawing. The sign has MovesAlone set, so none of the moves,
        // scalings and fadings below may raise the count of the world.
        var changes = game.World.ChangeCount;
        // Each step changes one or two things: place, size, then alpha. Shrinking and fading to 0
        // matter because the old, larger picture of the sign must be wiped away.
        foreach (var (place, size, alpha) in ((float, float, float)[])[(20, 1, 1), (-150, 1, 1), (-150, 1.7f, 1), (-150, 1.7f, 0.4f), (90, 0.8f, 0.4f), (90, 0.8f, 0)])
        {
            (sign.Place.LocalPosition, sign.Place.LocalScale) = (new(place, 10, 0), new(size));
            sign.Get<Image>()!.Alpha = sign.Get<Text>("words").Alpha = sign.Get<FigureGraphic>("man").Alpha = sign.Get<Image>("late").Alpha = alpha;
            picture.DrawNews();
            // The partly drawn picture has to be kept before Draw paints over it. Draw also leaves
            // a complete picture as the start of the next step.
            var inPart = picture.Png();
            picture.Draw();
            Assert.Equal(picture.Png(), inPart);
        }
        Assert.Equal(changes, game.World.ChangeCount);
    }
}

/// <summary>
/// Counts how often this object gets the press of Escape or back. TakeBack uses the press up, so of
/// several watchers in a frame one gets it. The tests of text fields use it as the screen behind
/// the field.
/// </summary>
public sealed class BackWatcher : Component
{
    public int closed;
    protected override void FrameStep() { if (World.Current.Input.TakeBack()) closed++; }
}

/// <summary>
/// Puts the two ways to ask for a key side by side: KeyDown is true for the first press, KeyStep
/// also for the repeats while the key is held.
/// </summary>
public sealed class StepWatcher : Component
{
    public int pressed, steps;

    protected override void FrameStep()
    {
        if (World.Current.Input.KeyDown(Key.Down)) pressed++;
        if (World.Current.Input.KeyStep(Key.Down)) steps++;
    }
}

/// <summary>
/// Holds the two Key enums together. GetNames sorts by value, so a key that is added or moved in
/// one of them alone breaks the match. The first name of each is left out, and RightButton is
/// allowed to exist in the platform's enum alone.
/// </summary>
public sealed class KeyTests
{
    [Fact]
    public void Keys_have_the_numbers_of_the_window() =>
        Assert.Equal(Enum.GetNames<Native.Key>().Skip(1), Enum.GetNames<Key>().Skip(1).Except([nameof(Key.RightButton)]));
}

[Collection(Stage.Name)]
public sealed class WorldCanvasTests
{
    [Fact]
    public void A_canvas_can_stand_on_the_board_and_be_pressed_there()
    {
        using var game = new Headless("BareScene");
        // The scale of 0.01 turns canvas units into board units: the sign of 60 by 30 is 0.6 by
        // 0.3 on the board, half a unit from the canvas's middle.
        var made = game.World.Create(Stage.Template("""
            <object at="1 0 2" turn="75 0 0" scale="0.01"><Canvas mode="World"/><object name="sign" at="50 0" size="60 30"><Image/><Button/></object></object>
            """));
        game.Frame();
        var pressed = false;
        made.Get<Button>("sign").Click.Add(() => pressed = true);

        // The camera gives the screen point of the sign, and the click has to find its way back
        // from there to the tilted canvas.
        var screen = game.World.MainCamera!.ToScreen(made.Find("sign")!.Place.Position);
        game.Click(new System.Numerics.Vector2(screen.X, screen.Y));
        Assert.True(pressed);
    }
}

[Collection(Stage.Name)]
public sealed class FieldTests : IDisposable
{
    readonly Headless game = new("BareScene");
    readonly TextInput field;
    /// <summary>
    /// Sits on the root, outside the field, and so counts each Escape that the field has not kept
    /// for itself.
    /// </summary>
    readonly BackWatcher screen;

    public FieldTests()
    {
        var made = game.World.Create(Stage.Template("""
            <object><BackWatcher/><object name="EventSystem"><InputSwitch/></object><object name="Canvas"><Canvas/>
              <object name="field" size="200 40"><Image/><TextInput/><object name="Text" anchor="fill"><Text lines="1" touch="false"/></object></object>
            </object></object>
            """));
        game.Frame();
        field = made.Get<TextInput>("Canvas/field");
        screen = made.Get<BackWatcher>()!;
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void What_is_typed_stays_as_it_is_and_goes_where_the_cursor_stands()
    {
        game.Click(field);
        // The tag must stay in the value as plain letters. After Home the cursor stands before it,
        // so the x comes first.
        game.Type("<color=#FF0000>凯撒·");
        game.Press(Key.Home);
        game.Type("x");
        Assert.Equal("x<color=#FF0000>凯撒·", field.Value);
        Assert.Equal(field.Value, field.Object.Get<Text>("Text").Content);

        // A press places the text cursor. Beyond the last letter the cursor goes to the end.
        field.Value = "ab";
        // The field is 200 wide, so 90 from its middle is near the right edge, well beyond "ab".
        game.Click(game.World.ToScreen(field.Object, new(90, 0, 0)));
        game.Type("c");
        Assert.Equal("abc", field.Value);
    }

    [Fact]
    public void Keys_in_a_field_are_for_nobody_else()
    {
        game.Click(field);
        game.World.Input.Add(new(InputKind.KeyDown, Key: Key.N));
        game.Frame();
        // The key did arrive in this frame, but the field has the focus and hides it from the rest
        // of the game.
        Assert.False(game.World.Input.KeyDown(Key.N));
        // Escape is held so long that it repeats.
        foreach (var isRepeated in (bool[])[false, true]) game.World.Input.Add(new(InputKind.KeyDown, Key: Key.Escape, IsRepeated: isRepeated));
        game.World.Input.Add(new(InputKind.KeyUp, Key: Key.Escape));
        game.Frame();
        Assert.Equal((false, 0), (field.Focused, screen.closed));
        // A new press finds no field with the focus and reaches the screen.
        game.Press(Key.Escape);
        Assert.Equal(1, screen.closed);
    }

    [Fact]
    public void A_field_that_is_switched_off_no_longer_takes_what_is_typed()
    {
        game.Click(field);
        // The field still had the focus when it was switched off. It must give it up, or it would
        // go on taking letters and swallow the Escape below.
        field.Object.Active = false;
        game.Type("lost");
        Assert.Equal("", field.Value);
        game.Press(Key.Escape);
        Assert.Equal(1, screen.closed);
    }
}
