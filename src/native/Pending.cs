using System.Numerics;

namespace Native;

// What the platform asks of this layer until the real classes stand. Whoever builds one removes it here.

public sealed class Speaker;

public static class Desktop
{
    public static string PreferredLanguage() => "en";
}

public sealed class Painter
{
    /// <summary>From the coordinates of what is drawn next to screen units, y downwards. Replaces the one before.</summary>
    public Matrix3x2 Transform { get; set; }

    public void PushClip(float left, float top, float width, float height, float radius = 0) { }
    public void PopClip() { }
    public void Rectangle(float left, float top, float width, float height, uint colour) { }

    /// <summary>Fills the area: nine parts where the picture has borders and <paramref name="whole"/> is not asked for.</summary>
    public void Picture(Picture picture, float left, float top, float width, float height, uint tint, bool whole = false, bool grey = false) { }

    public void Triangles(ReadOnlySpan<Vector2> corners, ReadOnlySpan<uint> colours, ReadOnlySpan<ushort> triangles, float alpha) { }
}
