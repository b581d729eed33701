namespace Native;

/// <summary>
/// The first picture of a process takes a fifth of a second: libraries are loaded, and Skia looks through all fonts of the system
/// before it opens one of the game's. So a tiny one is drawn on another thread while the game reads its tables.
/// </summary>
public static class FirstPicture
{
    static int begun;

    /// <param name="fonts">The folder with the game's font files.</param>
    public static void Prepare(string fonts)
    {
        if (Interlocked.Exchange(ref begun, 1) == 0) Task.Run(() => Draw(fonts));
    }

    static void Draw(string fonts)
    {
        using var surface = new MemorySurface(16, 9);
        var text = new TextShaper(fonts).Lay("a", new(Face.Text, 17), new(100, 20, Wrap: true, Shrink: true));
        surface.Draw(painter => painter.Text(text, 0, 0, 100, 20, Painter.White));
    }
}
