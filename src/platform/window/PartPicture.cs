using Native;

namespace Platform;

/// <summary>One object of a canvas, with all that lies in it, as a picture of its own, sharper than the screen if need be.</summary>
public sealed class PartPicture : IDisposable
{
    readonly MemorySurface surface;

    /// <summary>Draws it as it is now.</summary>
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

    /// <summary>The file. Any thread may ask for it.</summary>
    public byte[] Png() => surface.Png();

    public void Dispose() => surface.Dispose();
}
