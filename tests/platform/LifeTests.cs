/*
 * Checks the life of scene objects: when the steps of their components run, what destroying,
 * moving and copying them does, how paths find them and what survives a change of scene. Recorder
 * components write their steps into one static list, which the tests compare with an expected
 * order. Some effects show within the call and others only after game.Frame(), so the place of
 * each Frame call is part of what is tested.
 */
namespace Platform.Tests;

[Collection(Stage.Name)]
public sealed class LifeTests : IDisposable
{
    readonly Headless game = new("BareScene");

    /// <summary>
    /// Steps is static and outlives the test, while xunit makes a new instance for each test.
    /// Clearing it here keeps out the steps of the test before.
    /// </summary>
    public LifeTests() => Recorder.Steps.Clear();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Objects_wake_in_the_call_and_start_before_their_first_frame_in_the_order_of_the_file()
    {
        var template = Stage.Template("""
            <object>
              <Recorder label="a"/>
              <object name="off" active="false"><Recorder label="b"/></object>
              <object name="on"><Recorder label="c"/></object>
            </object>
            """);

        // Inactive objects wake too, but are not enabled. All wake steps come before the first
        // enable step, so a component can count on its neighbours in the template being awake when
        // it is enabled.
        var made = game.World.Create(template);
        Assert.Equal(["wake a", "wake b", "wake c", "enable a", "enable c"], Recorder.Steps);
        Recorder.Steps.Clear();

        game.Frame();
        Assert.Equal(["start a", "start c", "frame a", "frame c"], Recorder.Steps);
        Recorder.Steps.Clear();

        // The late object starts before any frame step of this frame, yet takes its frame step
        // last, although it stands between the other two in the template.
        made.Find("off")!.Active = true;
        game.Frame();
        Assert.Equal(["enable b", "start b", "frame a", "frame c", "frame b"], Recorder.Steps);
    }

    [Fact]
    public void A_destroyed_object_is_gone_at_once_and_hears_of_it_when_the_frame_settles()
    {
        var parent = game.World.New("parent");
        var child = game.World.New("child", parent);
        child.Add<Recorder>().label = "child";
        parent.Add<Recorder>().label = "parent";
        game.Frame();
        Recorder.Steps.Clear();

        // Alive and Find change within the call, for the children as well. The destroy steps wait
        // for the next frame and run from the parent down.
        parent.Destroy();
        Assert.False(parent.Alive());
        Assert.False(child.Alive());
        Assert.Null(game.World.Find("child"));
        Assert.Empty(Recorder.Steps);

        game.Frame();
        Assert.Equal(["destroy parent", "destroy child"], Recorder.Steps);
    }

    [Fact]
    public void What_is_made_in_a_destroyed_object_goes_with_it()
    {
        var list = game.World.New("list");
        list.Destroy();
        // Making an object below a destroyed one does not throw. The new object is dead from the
        // beginning but still gets its destroy step, here before that of the list.
        var cell = game.World.New("cell", list);
        cell.Add<Recorder>().label = "in a cell";
        list.Add<Recorder>().label = "of the list";
        Assert.False(cell.Alive());
        Recorder.Steps.Clear();
        game.Frame();
        Assert.Equal(["destroy in a cell", "destroy of the list"], Recorder.Steps);
    }

    [Fact]
    public void Lists_can_be_emptied_and_refilled_in_one_step()
    {
        var list = game.World.New("list");
        for (var i = 0; i < 3; i++) game.World.New("old", list);
        // The old children must leave Children within this call, without a frame between, or
        // Single would find four.
        list.DestroyChildren();
        game.World.New("new", list);
        Assert.Equal("new", Assert.Single(list.Children).Name);
    }

    [Fact]
    public void Moving_below_another_parent_keeps_the_place_in_the_world_unless_local_values_are_kept()
    {
        var tile = game.World.New("tile");
        tile.Place.LocalScale = new(100);
        tile.Place.LocalPosition = new(5, 0, 7);
        tile.Place.LocalTurn = new(0, 90, 0);
        var marker = game.World.New("marker");
        marker.Place.LocalPosition = new(1, 2, 3);
        marker.Place.LocalTurn = new(75, 0, 0);

        // Local values are worked out anew to keep the place in the world: a scale of 1 below a
        // tile of scale 100 becomes 0.01.
        marker.SetParent(tile);
        Assert.Equal(1, marker.Place.Position.X, 3);
        Assert.Equal(2, marker.Place.Position.Y, 3);
        Assert.Equal(3, marker.Place.Position.Z, 3);
        Assert.Equal(0.01f, marker.Place.LocalScale.X, 5);
        Assert.Equal(75, marker.Place.Turn.X, 2);

        // With keepLocal the 0.01 stays as it is and, without a parent, becomes the scale in the
        // world. The marker is now a hundredth of its first size.
        marker.SetParent(null, keepLocal: true);
        Assert.Equal(0.01f, marker.Place.Scale.X, 5);
    }

    [Fact]
    public void A_copy_takes_present_values_and_leads_to_its_own_parts()
    {
        var template = Stage.Template("""
            <object name="row"><Recorder label="a" other="@part" numbers="1, 2"/><object name="part"><Recorder label="b"/></object></object>
            """);
        var living = game.World.Create(template);
        living.Get<Recorder>()!.label = "changed";

        var copy = game.World.Copy(living).Get<Recorder>()!;
        // The list must be a copy of its own, or the living object would count three numbers
        // below.
        copy.numbers.Add(3);

        Assert.Equal("changed", copy.label);
        Assert.Same(copy.Object.Find("part"), copy.other!.Object);
        Assert.Equal(2, living.Get<Recorder>()!.numbers.Count);
        // Create and Copy each add "(Clone)". The root is named after the template, not after its
        // name attribute "row".
        Assert.Equal("template(Clone)(Clone)", copy.Name);
    }

    [Fact]
    public void A_copy_shows_the_same_figure()
    {
        var cell = game.World.New("cell").Add<FigureGraphic>();
        cell.Player.StartingClip = "standby3";
        cell.Player.Data = game.World.Figures.OfTroop(1001);
        var copy = game.World.Copy(cell.Object).Get<FigureGraphic>()!.Player;
        // The clip is there without a frame having run, so the copy takes it up within the call.
        Assert.Equal((cell.Player.Data, "standby3"), (copy.Data, copy.Clip));
    }

    [Fact]
    public void Paths_begin_at_any_object_of_the_name_and_lead_to_active_ones()
    {
        game.World.New("hidden", game.World.New("Canvas")).Active = false;
        // The first Canvas has no panel and this one is not at the top, so the search must try
        // further objects of the same name, at any depth.
        var second = game.World.New("Canvas", game.World.New("screen"));
        var panel = game.World.New("panel", second);
        Assert.Same(panel, game.World.Find("Canvas/panel"));
        Assert.Null(game.World.Find("Canvas/hidden"));
    }

    [Fact]
    public void A_new_scene_hears_of_itself_before_its_objects_start_and_kept_objects_stay()
    {
        var kept = game.World.New("kept");
        game.World.Keep(kept);
        var old = game.World.New("old");
        game.World.SceneLoaded += name => Recorder.Steps.Add($"{name}, old alive: {old.Alive()}");

        // Only asks for the scene. The change happens in the next frame, where the old objects are
        // gone before SceneLoaded is raised.
        game.World.LoadScene("BareScene");
        Assert.True(old.Alive());
        game.Frame();

        Assert.Equal(["BareScene, old alive: False"], Recorder.Steps);
        Assert.True(kept.Alive());
    }
}
