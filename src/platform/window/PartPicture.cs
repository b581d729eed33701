using Native;

namespace Platform;

/// <summary>A picture of a single object on a canvas with everything inside it. It can be sharper than the screen.</summary>
public sealed class PartPicture : IDisposable
{
    readonly MemorySurface surface;

    /// <summary>Draws the object as it looks now.</summary>
    public PartPicture(SceneObject part, int pixelWidth)
    {
        var (world, size) = (part.World!, part.Box!.Size);
        surface = new(pixelWidth, (int)MathF.Round(pixelWidth * size.Y / size.X));
        try
        {
            surface.Draw(painter => world.Draw(painter, part, pixelWidth / size.X));
        }
        finally
        {
            world.FitToScreen();
        }
    }

    /// <summary>The picture as a PNG file. Safe to call from any thread.</summary>
    public byte[] Png() => surface.Png();

    public void Dispose() => surface.Dispose();
}
