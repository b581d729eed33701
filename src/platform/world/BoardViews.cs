/*
 * Keeps the views of a board and draws those that the camera sees. For each picture, Collect fills
 * two parallel arrays with sort keys and visible views, and Draw sorts both by key and draws them
 * in turn. The darkness comes last, over the views.
 */
using Native;

namespace Platform;

/// <summary>All views on the board of a world. They are drawn in their order, from back to front.</summary>
sealed class BoardViews
{
    readonly List<BoardView> views = [];
    readonly BoardPainter board = new();
    ulong[] keys = new ulong[1024];
    BoardView[] shown = new BoardView[1024];
    int ages;

    public int Count => views.Count;

    public int Add(BoardView view)
    {
        views.Add(view);
        return ++ages;
    }

    public void Remove(BoardView view) => views.Remove(view);

    public void Draw(Painter painter, Camera camera)
    {
        if (views.Count == 0) return;
        board.Begin(painter, camera);
        var count = Collect();
        Array.Sort(keys, shown, 0, count);
        for (var i = 0; i < count; i++)
        {
            try
            {
                shown[i].Draw(board);
            }
            catch (Exception exception) when (shown[i].Object.World!.CatchFaults)
            {
                shown[i].GiveUpDrawing(exception);
            }
        }
        // Without this the array could keep removed views in memory.
        Array.Clear(shown, 0, count);
        camera.Get<DarkEffect>()?.Draw(board);
    }

    int Collect()
    {
        if (keys.Length < views.Count) Array.Resize(ref keys, views.Count * 2);
        if (shown.Length < keys.Length) Array.Resize(ref shown, keys.Length);
        var count = 0;
        foreach (var view in views)
        {
            if (!view.On || view.Alpha <= 0) continue;
            var place = board.Camera.Project(view.Place.Position);
            if (!board.Shows(place, view.Reach)) continue;
            // One number by which the views are sorted: layer, order, distance with the farthest first, and age.
            var far = 0xFFFFFF - (ulong)Math.Clamp(place.Z * 10_000, 0, 0xFFFFFF);
            // Bits 62 and 63 hold the layer, 48 to 61 the order (clamped to -8192 to 8191), 24 to
            // 47 the distance, and the rest the age. At distance 5 far is 16777215 - 50000, at 8
            // it is 16777215 - 80000, which is smaller and so drawn first.
            keys[count] = (ulong)view.LayerIndex << 62 | (ulong)Math.Clamp(view.Order + 0x2000, 0, 0x3FFF) << 48 | far << 24 | (uint)view.Age & 0xFFFFFF;
            shown[count++] = view;
        }
        return count;
    }
}
