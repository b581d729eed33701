using Native;

namespace Platform;

/// <summary>Draws in memory what a window of this size would show. It is also used to measure how fast drawing is.</summary>
public sealed class WindowlessPicture : IDisposable
{
    readonly MemorySurface surface;
    readonly Action<Painter> draw;
    readonly LastPicture shown;

    public WindowlessPicture(World world, int width, int height)
    {
        surface = new MemorySurface(width, height);
        draw = world.Draw;
        shown = new(world);
        world.Resize(width, height);
    }

    public void Draw() => surface.Draw(draw);

    /// <summary>Draws the picture again if something has changed, as the window does.</summary>
    public void DrawNews() => shown.Renew(onlyFigures => surface.Draw(draw, onlyFigures));

    public byte[] Png() => surface.Png();

    public void Dispose() => surface.Dispose();
}
