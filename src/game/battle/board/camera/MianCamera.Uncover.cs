/// <summary>Moves tiles out from under the controls and the edges of the screen.</summary>
public sealed partial class MianCamera
{
    /// <summary>The board's camera, if the battle has one.</summary>
    public static MianCamera? Main => World.Current.MainCamera?.Get<MianCamera>();

    /// <summary>A movement so short that it cannot be seen. The camera then stays where it is.</summary>
    const float Nothing = 0.01f;

    /// <summary>Shows the player something: moves the camera just far enough to show these tiles completely. If they do not fit together, the first ones are shown.</summary>
    /// <param name="tiles">The middle points of the tiles, the most important first.</param>
    /// <param name="size">The width and depth of a tile.</param>
    /// <param name="free">The depth of the ground that stays free below the upper controls, so that they cut off no heads.</param>
    /// <returns>True when the camera moves.</returns>
    public bool Uncover(IEnumerable<Vector3> tiles, Vector2 size, float free) => Show(() =>
    {
        if (Seen(CoveredAbove, free)?.Gather(tiles.Select(static tile => new[] { tile }), size / 2).Way is { } way && way.Length() > Nothing) Place.Position = KeepOnMap(Place.Position + way);
    }) != null;

    /// <summary>Puts as many of these tiles as fit into the middle of the screen, without animation. If all are visible already, nothing moves.</summary>
    /// <param name="groups">The tiles in order of importance. Tiles in one array are only shown together.</param>
    /// <param name="size">The width and depth of a tile.</param>
    /// <param name="above">The height that controls will cover at the upper edge of the screen.</param>
    /// <param name="free">The depth of the ground that stays free below these controls, so that they cut off no heads.</param>
    /// <param name="left">The width that controls will cover at the left edge.</param>
    public void LookAt(IEnumerable<Vector3[]> groups, Vector2 size, float above, float free, float left = 0)
    {
        if (Seen(above, free, left) is not { } seen) return;
        var (together, way) = seen.Gather(groups, size / 2);
        // Where no tile fits completely, at least the middle of the first one is shown.
        if (together.Count == 0 && size != default) LookAt(groups, default, above, 0, left);
        if (way.Length() > Nothing) Place.Position = KeepOnMap(Place.Position + (seen.WayTo(together, size / 2, toMiddle: true) ?? way));
    }

    /// <summary>How far a position is from the middle between the controls, in pixels of the screen.</summary>
    public float FromMiddle(Vector3 place) => selfCamera?.ToScreen(place) is { } at && World.Current.Screen.Size is var screen
        ? Vector2.Distance(new(at.X, at.Y), new(screen.X / 2, (screen.Y - CoveredAbove + CoveredBelow) / 2)) : 0;

    /// <summary>How far units and their life bars may reach from the middle of their tile, in tiles. The corner in front of them is empty, and elephants are high.</summary>
    const float InFront = 0.42f, Upwards = 0.75f;

    /// <summary>True when the player sees whoever stands on a tile completely, with head and life bar.</summary>
    /// <param name="size">The width and depth of a tile.</param>
    /// <param name="above">The height that controls cover at the upper edge of the screen.</param>
    public bool ShowsWhole(Vector3 tile, Vector2 size, float above) =>
        Seen(above, size.Y * (Upwards - InFront))?.WayTo([tile], size * new Vector2(0.5f, InFront)) is { } way && way.Length() <= Nothing;

    /// <param name="free">The depth of the ground below the upper controls that does not count as seen.</param>
    View? Seen(float above, float free, float left = 0)
    {
        if (selfCamera is not { } camera) return null;
        var screen = World.Current.Screen.Size;
        return camera.ToGround(new(left, CoveredBelow)) is { } nearLeft && camera.ToGround(new(screen.X, CoveredBelow)) is { } nearRight
            && camera.ToGround(new(left, screen.Y - above)) is { } farLeft && camera.ToGround(new(screen.X, screen.Y - above)) is { } farRight
            ? new(nearLeft, nearRight, Nearer(farLeft, nearLeft), Nearer(farRight, nearRight)) : null;

        Vector3 Nearer(Vector3 far, Vector3 near) => Vector3.Lerp(far, near, free / (far.Z - near.Z));
    }

    /// <summary>The part of the ground that is visible between the controls. It is wider at the far side.</summary>
    sealed record View(Vector3 Left, Vector3 Right, Vector3 FarLeft, Vector3 FarRight)
    {
        /// <summary>Collects as many tiles as fit on the screen, the first ones first, and finds the shortest camera movement that shows them.</summary>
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

        /// <summary>The camera movement that shows all these tiles completely; null if they do not fit on the screen together.</summary>
        /// <param name="toMiddle">True to put the tiles in the middle, false for the shortest movement.</param>
        public Vector3? WayTo(List<Vector3> tiles, Vector2 half, bool toMiddle = false)
        {
            if (Within(tiles.Max(tile => tile.Z + half.Y - FarLeft.Z), tiles.Min(tile => tile.Z - half.Y - Left.Z)) is not { } z) return null;
            var (least, most) = (tiles.Max(tile => tile.X + half.X - Edge(Right, FarRight, tile)), tiles.Min(tile => tile.X - half.X - Edge(Left, FarLeft, tile)));
            return Within(least, most) is { } x ? new(x, 0, z) : null;

            // The left or right edge of the view at the near side of the tile, after the camera has moved.
            float Edge(Vector3 near, Vector3 far, Vector3 tile) => near.X + (far.X - near.X) * (tile.Z - half.Y - z - near.Z) / (far.Z - near.Z);

            float? Within(float least, float most) => least > most ? null : toMiddle ? (least + most) / 2 : Math.Clamp(0, least, most);
        }
    }
}
