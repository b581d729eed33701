/// <summary>Bringing tiles out from under the controls and the edges of the screen.</summary>
public sealed partial class MianCamera
{
    /// <summary>A way that nobody sees.</summary>
    const float Nothing = 0.01f;

    /// <summary>A click that comes so soon after another was aimed before the view moved.</summary>
    const float LiftSeconds = 0.25f, AimedSeconds = 0.8f;

    (Vector3 View, double Until) aimed;

    /// <summary>
    /// Moves no further than it must so that these tiles are seen whole, and not at all if they are.
    /// Where they lie too far apart the first ones count.
    /// </summary>
    /// <param name="tiles">Their middles, the most important first.</param>
    /// <param name="size">Of a tile, from left to right and from near to far.</param>
    public void Uncover(IEnumerable<Vector3> tiles, Vector2 size)
    {
        if (WayTo(tiles, size) is var way && way.Length() > Nothing) Object.Tween(MoveSeconds, Ease.SineInOut).Position(revisesPos(Place.Position + way));
    }

    /// <summary>The same after a click on a unit, but only if bars hide everybody whom it could strike. A map that stays still is easier to click on.</summary>
    /// <param name="tiles">Its own first, then those of its targets.</param>
    /// <param name="others">What had better be seen, too, if the map has to move anyway.</param>
    public void Lift(IReadOnlyList<Vector3> tiles, IEnumerable<Vector3> others, Vector2 size)
    {
        // Half a tile above the lower bar is enough to click on. Behind the upper one a head would be hidden.
        if (tiles.Count == 1 || tiles.Skip(1).Any(tile => IsClear(tile) && IsClear(tile with { Z = tile.Z + size.Y / 2 }))) return;
        var way = WayTo([.. tiles, .. others], size with { X = 0 }) with { X = 0 };
        if (way.Length() <= Nothing) return;
        aimed = (Place.Position, World.Current.Clock.Time + AimedSeconds);
        Object.Tween(LiftSeconds, Ease.SineInOut).Position(revisesPos(Place.Position + way));
    }

    bool IsClear(Vector3 place) => !IsUnderUpperBar(place) && !IsUnderLowerBar(place);

    /// <summary>A click on the map ends every flight, and means what the player saw when he aimed.</summary>
    public void HoldForClick()
    {
        StandStill();
        if (World.Current.Clock.Time < aimed.Until) Place.Position = aimed.View;
        aimed = default;
    }

    /// <summary>Whether it is within the screen, perhaps below the controls.</summary>
    public bool IsOnScreen(Vector3 place) => selfCamera?.ToScreen(place) is { } at && World.Current.Screen.Size is var screen && at.X > 0 && at.X < screen.X && at.Y > 0 && at.Y < screen.Y;

    /// <summary>Whether the player sees this place now, between the controls.</summary>
    public bool Shows(Vector3 place) => IsOnScreen(place) && IsClear(place);

    Vector3 WayTo(IEnumerable<Vector3> tiles, Vector2 size)
    {
        var (together, way) = (new List<Vector3>(), Vector3.Zero);
        if (Seen() is not { } seen) return way;
        foreach (var tile in tiles)
        {
            together.Add(tile);
            if (seen.WayTo(together, size / 2) is { } wider) way = wider;
            else together.RemoveAt(together.Count - 1);
        }
        return way;
    }

    View? Seen()
    {
        if (selfCamera is not { } camera) return null;
        var screen = World.Current.Screen.Size;
        return camera.ToGround(new(0, CoveredBelow)) is { } left && camera.ToGround(new(screen.X, CoveredBelow)) is { } right
            && camera.ToGround(new(0, screen.Y - CoveredAbove)) is { } farLeft && camera.ToGround(new(screen.X, screen.Y - CoveredAbove)) is { } farRight
            ? new(left, right, farLeft, farRight) : null;
    }

    /// <summary>What is seen of the ground between the controls: wider, the farther away it is.</summary>
    sealed record View(Vector3 Left, Vector3 Right, Vector3 FarLeft, Vector3 FarRight)
    {
        /// <summary>The shortest way after which all of them are seen whole; none if they have no room together.</summary>
        public Vector3? WayTo(List<Vector3> tiles, Vector2 half)
        {
            if (Within(tiles.Max(tile => tile.Z + half.Y - FarLeft.Z), tiles.Min(tile => tile.Z - half.Y - Left.Z)) is not { } z) return null;
            var (least, most) = (tiles.Max(tile => tile.X + half.X - Edge(Right, FarRight, tile)), tiles.Min(tile => tile.X - half.X - Edge(Left, FarLeft, tile)));
            return Within(least, most) is { } x ? new(x, 0, z) : null;

            // Where the tile's nearer side will lie then.
            float Edge(Vector3 near, Vector3 far, Vector3 tile) => near.X + (far.X - near.X) * (tile.Z - half.Y - z - near.Z) / (far.Z - near.Z);
        }

        static float? Within(float least, float most) => least > most ? null : Math.Clamp(0, least, most);
    }
}
