namespace Platform;

/// <summary>Draws what a board will show before anybody sees it, so that its first frames need not wait.</summary>
public static class BoardRehearsal
{
    /// <summary>Lists what stands on the board. The work itself may run on a worker.</summary>
    /// <param name="marks">Things that are not there yet but soon will be, such as "markers/selected".</param>
    /// <param name="clips">What the figures will do.</param>
    public static Action Of(SceneObject board, IEnumerable<string> marks, IReadOnlyCollection<string> clips)
    {
        var world = World.Current;
        if (Scale(world) is not { } scale) return static () => { };
        var figures = board.GetAllBelow<FigureView>().Where(static view => view.Player.Data != null).Select(static view => (view.Player.Data!.Figure, view.Side)).Distinct().ToArray();
        var things = board.GetAllBelow<ThingView>().Where(static view => view.Thing.Length > 0).Select(static view => (view.Thing, view.Side)).Concat(marks.Select(static mark => (mark, "grey"))).Distinct().ToArray();
        world.PreparePictures(board.GetAllBelow<SpriteView>().Select(static view => view.Sprite).Where(static sprite => sprite.Length > 0).Distinct());
        return () =>
        {
            world.Films.Prepare(things, scale);
            world.Films.Prepare(figures, clips, scale);
        };
    }

    /// <summary>Pixels of a hundredth of a world unit in the middle of the view.</summary>
    internal static float? Scale(World world) =>
        world.MainCamera is { } camera ? camera.View().Factor * world.Screen.Density / Math.Max(1, camera.Place.Position.Y) / BoardPainter.UnitsPerWorldUnit : null;
}
