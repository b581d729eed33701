using System.Numerics;
using SkiaSharp;

namespace Native;

/// <summary>Draws a figure from its vector drawings. Sharp at any size, but much slower than copying a finished picture.</summary>
sealed class FigureArtist(DrawingBook parts)
{
    [ThreadStatic] static Pose? pose;

    /// <summary>The area that a pose covers, in figure units, arrows in flight included.</summary>
    public SKRect Room(Figure figure, FigureClip? clip, float time)
    {
        var view = figure.Views[clip?.View ?? 0];
        var now = pose ??= new Pose();
        now.Set(figure, view, clip, time);
        var room = SKRect.Empty;
        foreach (var layer in view.Layers)
            foreach (var part in layer)
            {
                if (now.Hidden[part.Bone]) continue;
                var place = PlaceOf(part, now).MapRect(parts[part.Art].Reach);
                room = room.IsEmpty ? place : SKRect.Union(room, place);
            }
        if (view.Mirror) room = new(-room.Right, room.Top, -room.Left, room.Bottom);
        return room;
    }

    /// <summary>Draws a figure with its feet at the canvas's origin, in figure units.</summary>
    /// <param name="scale">How many pixels a figure unit has. Small figures need thicker outlines than mere shrinking would leave them.</param>
    public void Draw(SKCanvas canvas, Figure figure, Palette side, FigureClip? clip, float time, float scale)
    {
        var view = figure.Views[clip?.View ?? 0];
        var now = pose ??= new Pose();
        now.Set(figure, view, clip, time);
        var palette = new Palette(figure.Colours, side);
        using var ink = new SKPaint { IsAntialias = true, Color = new(palette["ink"]) };
        var weight = (0.8f + 0.5f * scale) / scale;
        canvas.Save();
        if (view.Mirror) canvas.Scale(-1, 1);
        var start = canvas.TotalMatrix;
        foreach (var layer in view.Layers)
        {
            foreach (var part in layer)
                if (part.Outlined && Hang(part)) parts[part.Art].PaintOutline(canvas, ink, weight / part.Scale);
            foreach (var part in layer)
                if (Hang(part)) parts[part.Art].Paint(canvas, palette, part.Dim);
        }
        canvas.Restore();

        bool Hang(FigurePart part)
        {
            if (now.Hidden[part.Bone]) return false;
            canvas.SetMatrix(start.PreConcat(PlaceOf(part, now)));
            return true;
        }
    }

    static SKMatrix PlaceOf(FigurePart part, Pose now)
    {
        var place = Matrix3x2.CreateScale(part.Scale) * Matrix3x2.CreateRotation(part.Turn * (MathF.PI / 180)) * Matrix3x2.CreateTranslation(part.X, part.Y) * now.Bones[part.Bone];
        return new(place.M11, place.M21, place.M31, place.M12, place.M22, place.M32, 0, 0, 1);
    }
}
