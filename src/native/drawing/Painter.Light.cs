using System.Numerics;
using SkiaSharp;

namespace Native;

public sealed partial class Painter
{
    /// <summary>Covers the whole screen with a colour, except for circles of light. Needs no copy of the screen.</summary>
    /// <param name="lights">The middle of each circle in screen units, then its radius.</param>
    /// <param name="edge">How far outside the radius the darkness is complete, in screen units.</param>
    public void Darken(uint colour, ReadOnlySpan<Vector3> lights, float edge)
    {
        if (colour >> 24 == 0) return;
        Transform = Matrix3x2.Identity;
        Flush();
        var whole = SKRect.Create(0, 0, Screen.Width, Screen.Height);
        var lit = lights.Length == 0 ? SKRect.Empty : Around(lights[0]);
        foreach (var light in lights) lit.Union(Around(light));
        lit.Intersect(whole);
        // Outside the reach of all lights a plain colour is enough, and far cheaper.
        var canvas = At(pixels);
        fill.Color = new(colour);
        canvas.Save();
        canvas.ClipRect(lit, SKClipOperation.Difference);
        canvas.DrawRect(whole, fill);
        canvas.Restore();
        if (lit.IsEmpty) return;

        var dark = SKShader.CreateColor(new(colour));
        foreach (var light in lights)
        {
            var reach = Math.Max(light.Z + edge, 0.5f);
            // All light up to its inner rim, then less and less.
            SKColor[] shades = [SKColors.Transparent, SKColors.Transparent, SKColors.Black];
            float[] rims = [0, Math.Clamp(light.Z / reach, 0, 1), 1];
            using var circle = SKShader.CreateRadialGradient(new(light.X, light.Y), reach, shades, rims, SKShaderTileMode.Clamp);
            var before = dark;
            dark = SKShader.CreateCompose(before, circle, SKBlendMode.DstIn);
            before.Dispose();
        }
        using var paint = new SKPaint { Shader = dark };
        dark.Dispose();
        canvas.DrawRect(lit, paint);

        SKRect Around(Vector3 light) => SKRect.Create(light.X - light.Z - edge, light.Y - light.Z - edge, 2 * (light.Z + edge), 2 * (light.Z + edge));
    }

    /// <summary>Limits drawing to a sector of a circle until <see cref="PopClip"/>.</summary>
    /// <param name="degrees">The angle of the sector, clockwise from the top.</param>
    public void PushSector(Vector2 middle, float radius, float degrees)
    {
        const float whole = 359.99f;
        Flush();
        Open.Save();
        using var way = new SKPathBuilder();
        if (degrees > 0)
        {
            way.MoveTo(middle.X, middle.Y);
            way.ArcTo(SKRect.Create(middle.X - radius, middle.Y - radius, 2 * radius, 2 * radius), -90, Math.Min(degrees, whole), forceMoveTo: false);
            way.Close();
        }
        using var part = way.Detach();
        At(pixels).ClipPath(part, antialias: true);
    }
}
