/*
 * Checks what the camera shows of the board: which mesh lies on top, how screen and ground points
 * match, how lights and progress change pixels, and when objects hear that they come into view.
 * Each test builds its objects in a bare scene without a window. It then either draws the world
 * into a MemorySurface of 1280 by 720 and reads single pixels, or runs frames and looks at what
 * was told. The constructor places the camera so that the middle of the board falls on pixel 640,
 * 360.
 */
using System.Numerics;

namespace Platform.Tests;

[Collection(Stage.Name)]
public sealed class BoardTests : IDisposable
{
    readonly Headless game = new("BareScene");

    // From this position the camera looks at the middle of the board.
    public BoardTests() => game.World.MainCamera!.Place.Position = new(0, 10, -2.68f);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Makes a flat square of 2 by 2 around its place, from two triangles that share the corners 0
    /// and 2. It is named after its colour.
    /// </summary>
    MeshView Sheet(string colour, string layer = "Default", int order = 0, float z = 0)
    {
        var sheet = game.World.New(colour).Add<MeshView>();
        sheet.Place.Position = new(0, 0, z);
        sheet.Set([new(-1, 0, -1), new(1, 0, -1), new(1, 0, 1), new(-1, 0, 1)], [0, 1, 2, 0, 2, 3]);
        (sheet.Colour, sheet.Layer, sheet.Order) = (Colour.Parse(colour), layer, order);
        return sheet;
    }

    [Theory]
    [InlineData("Unit", 0, 0, "Default", 99, 0, "the layer comes before the order")]
    [InlineData("Default", 1, 0.5f, "Default", 0, 0, "the order comes before the row")]
    [InlineData("Default", 0, -0.2f, "Default", 0, 0, "the nearer row lies over the farther one")]
    [InlineData("UI", -3, 0, "UI", -4, -0.2f, "orders may be negative")]
    public void What_lies_on_top_is_decided_by_layer_order_and_row(string layer, int order, float z, string otherLayer, int otherOrder, float otherZ, string rule)
    {
        // Both sheets cover the middle pixel, and they are made in both orders, so the result
        // cannot come from which one was made first.
        foreach (var isFirst in (bool[])[true, false])
        {
            var made = new List<MeshView>();
            if (isFirst) made.Add(Sheet("#00FF00", layer, order, z));
            made.Add(Sheet("#FF0000", otherLayer, otherOrder, otherZ));
            if (!isFirst) made.Add(Sheet("#00FF00", layer, order, z));
            using var surface = new Native.MemorySurface(1280, 720);
            surface.Draw(game.World.Draw);
            // The rule is part of the compared pair so that a failure names it.
            Assert.Equal((rule, 0xFF00FF00), (rule, surface.Pixel(640, 360)));
            // Sheets left from the first round would cover those of the second.
            foreach (var sheet in made) sheet.Object.Destroy();
        }
    }

    [Fact]
    public void The_ground_under_a_point_of_the_screen_is_seen_at_that_point()
    {
        var camera = game.World.MainCamera!;
        foreach (var point in (Vector2[])[new(640, 360), new(30, 20), new(1200, 700)])
        {
            // ToGround gives null where the line of sight misses the ground, so Value also checks
            // that there is a hit.
            var ground = camera.ToGround(point)!.Value;
            Assert.Equal(0, ground.Y, 4);
            var seen = camera.ToScreen(ground);
            Assert.InRange(Vector2.Distance(point, new(seen.X, seen.Y)), 0, 0.05f);
        }
        // The camera now looks slightly upwards, and a point near the top of the screen has no
        // ground behind it.
        camera.Place.LocalTurn = new(-10, 0, 0);
        Assert.Null(camera.ToGround(new(640, 700)));
    }

    /// <summary>A light follows its object. There can be nine lights, one for each object.</summary>
    [Fact]
    public void Only_what_lies_in_a_light_keeps_its_colour()
    {
        var sheet = Sheet("#00FF00");
        // Twenty times larger, the sheet fills both pixels that are read, so black can come only
        // from the darkness.
        sheet.Place.LocalScale = new(20);
        var dark = game.World.MainCamera!.Object.Add<DarkEffect>();
        var (lamp, thing) = (game.World.New("lamp"), game.World.New("thing"));
        lamp.Place.Position = sheet.Place.Position;
        Assert.Equal((0xFF00FF00, 0xFF00FF00), Pixels());
        dark.addLightItem(lamp, 50);
        Assert.Equal((0xFF00FF00, 0xFF000000), Pixels());
        // The light was added at the old place. Both pixels turn black because its place is read
        // anew when the world is drawn.
        lamp.Place.Position = new(100, 0, 0);
        Assert.Equal((0xFF000000, 0xFF000000), Pixels());
        // The lamp holds one of the nine lights, so eight of these twelve find room. The thing
        // that comes after them is turned away without an error.
        for (var i = 0; i < 12; i++) dark.addLightItem(game.World.New("other"), 1);
        dark.addLightItem(thing, 1);
        Assert.False(dark.continuesLightItem(thing));
        // All objects named "other" lose their lights in one call. With the lamp gone as well, the
        // darkness itself must end, not cover everything.
        dark.removeLightItemById("other");
        dark.removeLightItem(lamp);
        Assert.False(dark.HasLights);
        Assert.Equal((0xFF00FF00, 0xFF00FF00), Pixels());

        (uint Middle, uint Edge) Pixels()
        {
            using var surface = new Native.MemorySurface(1280, 720);
            surface.Draw(game.World.Draw);
            return (surface.Pixel(640, 360), surface.Pixel(640, 100));
        }
    }

    [Theory]
    [InlineData(0, false, false)]
    [InlineData(0.5f, true, false)]
    [InlineData(1, true, true)]
    public void Progress_uncovers_a_sprite_with_the_clock(float progress, bool right, bool left)
    {
        var sprite = game.World.New("sprite").Add<SpriteView>();
        (sprite.Sprite, sprite.Place.LocalTurn, sprite.Place.LocalScale) = ("emblem-disc", new(90, 0, 0), new(5));
        var clock = sprite.Object.Add<CircleProgress>();
        // The progress is set while the object is off, and must still hold once it is on.
        sprite.Object.Active = false;
        clock.updatePecent(progress);
        sprite.Object.Active = true;
        using var surface = new Native.MemorySurface(1280, 720);
        surface.Draw(game.World.Draw);
        // The two pixels lie 40 to the right and left of the middle. At one half the clock has
        // passed over the right side and has not yet reached the left.
        Assert.Equal((right, left), (surface.Pixel(680, 360) != 0xFF000000, surface.Pixel(600, 360) != 0xFF000000));
    }

    sealed class Watchman : Component, ISeen
    {
        /// <summary>
        /// Keeps the calls in their order, so a call that comes twice would show.
        /// </summary>
        public readonly List<string> Told = [];
        public void CameIntoView() => Told.Add("came");
        public void LeftView() => Told.Add("left");
    }

    [Fact]
    public void Things_hear_when_the_camera_finds_and_loses_them_unless_they_are_off()
    {
        var watchman = game.World.New("a").Add<Watchman>();
        var sleeper = game.World.New("b").Add<Watchman>();
        sleeper.Object.Active = false;
        game.Frame();
        game.World.MainCamera!.Place.Position += new Vector3(100, 0, 0);
        game.Frame();
        // A second frame with the camera away must not tell the watchman again that he left view.
        game.Frame();
        Assert.Equal(["came", "left"], watchman.Told);
        Assert.Empty(sleeper.Told);
    }
}
