namespace Platform;

/// <summary>Draws the pictures of a board in advance, while the loading screen is shown, so that its first frames need not wait.</summary>
public static class BoardRehearsal
{
    /// <summary>Lists what stands on the board, and returns the work that draws it. That work may run on a worker thread while nothing else touches the board.</summary>
    /// <param name="marks">Things that are not on the board yet but soon will be, such as "markers/selected".</param>
    /// <param name="clips">The clips that the figures will play first.</param>
    public static Action Of(SceneObject board, IEnumerable<string> marks, IReadOnlyCollection<string> clips)
    {
        var world = World.Current;
        var (ground, mist) = (board.GetBelow<GroundView>(), board.GetBelow<MistView>());
        var figures = board.GetAllBelow<FigureView>().Where(static view => view.Player.Data != null).Select(static view => (view.Player.Data!.Figure, view.Side)).Distinct().ToArray();
        var onBoard = board.GetAllBelow<ThingView>().Where(static view => view.Thing.Length > 0).Select(static view => (view.Thing, view.Side));
        var things = onBoard.Concat(marks.Select(static mark => (mark, "grey"))).Distinct().ToArray();
        world.PreparePictures(board.GetAllBelow<SpriteView>().Select(static view => view.Sprite).Where(static sprite => sprite.Length > 0).Distinct());
        // The camera is asked now and not on the worker thread: reading its place arranges layouts, which the frames do at that time, too.
        var seen = Scale(world);
        return () =>
        {
            ground?.Paint();
            mist?.Paint();
            if (seen is not { } scale) return;
            ground?.Prepare(scale);
            world.Films.Prepare(things, scale);
            world.Films.Prepare(figures, clips, scale);
        };
    }

    /// <summary>The size in pixels of a hundredth of a world unit, in the middle of the view. Null when there is no camera.</summary>
    static float? Scale(World world) =>
        world.MainCamera is { } camera ? camera.View().Factor * world.Screen.Density / Math.Max(1, camera.Place.Position.Y) / BoardPainter.UnitsPerWorldUnit : null;
}
