/// <summary>A rectangle on the screen, from its lower left to its upper right corner.</summary>
readonly record struct ScreenArea(Vector2 Low, Vector2 High)
{
    /// <summary>Half the width of a tile, in world units.</summary>
    const float HalfTile = 0.8f;

    public Vector2 Size => High - Low;
    public Vector2 Middle => (Low + High) / 2;

    /// <summary>How much of another rectangle lies inside this one, in square units of the screen.</summary>
    public float Covers(ScreenArea other)
    {
        var common = Vector2.Max(default, Vector2.Min(High, other.High) - Vector2.Max(Low, other.Low));
        return common.X * common.Y;
    }

    public ScreenArea Moved(Vector2 way) => new(Low + way, High + way);

    /// <summary>This rectangle, moved just as far as is needed to lie inside another one.</summary>
    public ScreenArea Within(ScreenArea around) => Moved(Vector2.Clamp(Low, around.Low, Vector2.Max(around.Low, around.High - Size)) - Low);

    /// <summary>A rectangle next to this one, with a gap between them.</summary>
    /// <param name="way">The side on which it lies, such as (1, 0) for the right.</param>
    public ScreenArea Beside(Vector2 way, Vector2 size, float gap) => Around(Middle + way * ((Size + size) / 2 + new Vector2(gap)), size);

    public static ScreenArea Around(Vector2 middle, Vector2 size) => new(middle - size / 2, middle + size / 2);

    /// <summary>The part of the screen that a control, or a picture on the board, takes up.</summary>
    public static ScreenArea Of(SceneObject thing)
    {
        var (corner, size) = thing.Box is { } box ? (box.Corner, box.Size) : thing.Get<SpriteView>() is { } picture ? (-picture.Size / 2, picture.Size) : default;
        return Of(thing, corner, size);
    }

    /// <summary>The part of the screen that the lines of a text take up. Its box may be much larger.</summary>
    public static ScreenArea OfLines(Text text) => text.Written is var (corner, size) ? Of(text.Object, corner, size) : default;

    static ScreenArea Of(SceneObject thing, Vector2 corner, Vector2 size)
    {
        // A control may be turned, so all four corners count.
        Vector2[] corners = [corner, corner + size, corner + size with { X = 0 }, corner + size with { Y = 0 }];
        var seen = Array.ConvertAll(corners, at => World.Current.ToScreen(thing, new(at, 0)));
        return new(seen.Aggregate(Vector2.Min), seen.Aggregate(Vector2.Max));
    }

    /// <summary>The part of the screen that a unit on this tile takes up.</summary>
    public static ScreenArea OfUnit(SceneObject tile) => OnBoard(tile, (0.95f, 1.4f, 0.95f));

    /// <summary>The part of the screen where a unit on this tile has its strength bar.</summary>
    public static ScreenArea OfBar(SceneObject tile) => OnBoard(tile, (0.9f, -0.5f, 0.95f));

    /// <summary>The part of the screen that a mark on a tile takes up.</summary>
    public static ScreenArea OfMark(SceneObject mark) => OnBoard(mark, (0.4f, 0.3f, 0.3f));

    /// <param name="reach">How far it reaches around the middle of its tile, in halves of the tile's width.</param>
    public static ScreenArea OnBoard(SceneObject thing, (float Side, float Above, float Below) reach)
    {
        if (World.Current.MainCamera is not { } camera) return default;
        var (middle, side) = (camera.ToScreen(thing.Place.Position), camera.ToScreen(thing.Place.Position + new Vector3(HalfTile, 0, 0)));
        var (place, half) = (new Vector2(middle.X, middle.Y), side.X - middle.X);
        return new(place - new Vector2(reach.Side, reach.Below) * half, place + new Vector2(reach.Side, reach.Above) * half);
    }
}
