using Native;

namespace Platform;

/// <summary>What a window of this size would show, in memory. Drawn again and again it is also how drawing is measured.</summary>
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

    /// <summary>Draws what has changed, as the window does.</summary>
    public void DrawNews() => shown.Renew(onlyFigures => surface.Draw(draw, onlyFigures));

    public byte[] Png() => surface.Png();

    public void Dispose() => surface.Dispose();
}
