/// <summary>Bringing tiles out from under the controls and the edges of the screen.</summary>
public sealed partial class MianCamera
{
    /// <summary>The board's camera, if the battle has one.</summary>
    public static MianCamera? Main => World.Current.MainCamera?.Get<MianCamera>();

    /// <summary>A way that nobody sees.</summary>
    const float Nothing = 0.01f;

    /// <summary>
    /// Moves no further than it must so that these tiles are seen whole, and not at all if they are.
    /// Where they lie too far apart the first ones count.
    /// </summary>
    /// <param name="tiles">Their middles, the most important first.</param>
    /// <param name="size">Of a tile, from left to right and from near to far.</param>
    /// <returns>Whether the map moves.</returns>
    public bool Uncover(IEnumerable<Vector3> tiles, Vector2 size)
    {
        if (Seen(CoveredAbove) is not { } seen) return false;
        var (_, way) = seen.Gather(tiles.Select(static tile => new[] { tile }), size / 2);
        if (way.Length() <= Nothing) return false;
        FlyTo(KeepOnMap(Place.Position + way));
        return true;
    }

    /// <summary>Puts those who have room together into the middle of the picture, at once, unless all of them are seen whole already.</summary>
    /// <param name="choices">Several orders; the one after which most have room counts. Each has the middles of tiles that only count together, the most important first.</param>
    /// <param name="size">Of a tile, from left to right and from near to far.</param>
    /// <param name="covered">So much of the upper edge will lie below controls.</param>
    public void LookAt(IEnumerable<IEnumerable<Vector3[]>> choices, Vector2 size, float covered)
    {
        if (Seen(covered) is not { } seen) return;
        var (together, way) = choices.Select(groups => seen.Gather(groups, size / 2)).DefaultIfEmpty(([], default)).MaxBy(static choice => choice.Together.Distinct().Count());
        if (way.Length() > Nothing) Place.Position = KeepOnMap(Place.Position + (seen.WayTo(together, size / 2, toMiddle: true) ?? way));
    }

    /// <summary>Whether the player sees this place now, between the controls.</summary>
    public bool Shows(Vector3 place) =>
        selfCamera?.ToScreen(place) is { } at && World.Current.Screen.Size is var screen && at.X > 0 && at.X < screen.X && at.Y > CoveredBelow && at.Y < screen.Y - CoveredAbove;

    View? Seen(float coveredAbove)
    {
        if (selfCamera is not { } camera) return null;
        var screen = World.Current.Screen.Size;
        return camera.ToGround(new(0, CoveredBelow)) is { } left && camera.ToGround(new(screen.X, CoveredBelow)) is { } right
            && camera.ToGround(new(0, screen.Y - coveredAbove)) is { } farLeft && camera.ToGround(new(screen.X, screen.Y - coveredAbove)) is { } farRight
            ? new(left, right, farLeft, farRight) : null;
    }

    /// <summary>What is seen of the ground between the controls: wider, the farther away it is.</summary>
    sealed record View(Vector3 Left, Vector3 Right, Vector3 FarLeft, Vector3 FarRight)
    {
        /// <summary>All that have room together when the first ones count, and the shortest way to see them.</summary>
        public (List<Vector3> Together, Vector3 Way) Gather(IEnumerable<Vector3[]> groups, Vector2 half)
        {
            var (together, way) = (new List<Vector3>(), Vector3.Zero);
            foreach (var group in groups)
            {
                together.AddRange(group);
                if (WayTo(together, half) is { } wider) way = wider;
                else together.RemoveRange(together.Count - group.Length, group.Length);
            }
            return (together, way);
        }

        /// <summary>A way after which all of them are seen whole; none if they have no room together.</summary>
        /// <param name="toMiddle">They will lie in the middle. Otherwise the way is the shortest one.</param>
        public Vector3? WayTo(List<Vector3> tiles, Vector2 half, bool toMiddle = false)
        {
            if (Within(tiles.Max(tile => tile.Z + half.Y - FarLeft.Z), tiles.Min(tile => tile.Z - half.Y - Left.Z)) is not { } z) return null;
            var (least, most) = (tiles.Max(tile => tile.X + half.X - Edge(Right, FarRight, tile)), tiles.Min(tile => tile.X - half.X - Edge(Left, FarLeft, tile)));
            return Within(least, most) is { } x ? new(x, 0, z) : null;

            // Where the tile's nearer side will lie then.
            float Edge(Vector3 near, Vector3 far, Vector3 tile) => near.X + (far.X - near.X) * (tile.Z - half.Y - z - near.Z) / (far.Z - near.Z);

            float? Within(float least, float most) => least > most ? null : toMiddle ? (least + most) / 2 : Math.Clamp(0, least, most);
        }
    }
}
