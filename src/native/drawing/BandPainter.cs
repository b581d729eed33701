using SkiaSharp;

namespace Native;

/// <summary>
/// Draws a frame with all cores: records it once, then each core draws strips of it into the caller's memory. Where only figures have moved
/// since the last frame, only their surroundings are drawn.
/// </summary>
sealed class BandPainter : IDisposable
{
    // More strips than cores: a core that has finished an easy strip takes another one.
    static readonly int count = Math.Max(1, Environment.ProcessorCount * 2);

    sealed record Strip(SKSurface Surface, int Top, int Bottom);

    readonly Painter painter = new(onHardware: false);
    readonly SKPictureRecorder recorder = new();
    readonly Strip?[] strips = new Strip[count];
    readonly Action<int> drawStrip;
    readonly List<SKRectI> changed = [];
    readonly SKRegion region = new();
    (SKImageInfo, nint, int) memory;
    SKPicture? frame;
    bool isWhole;

    public BandPainter() => drawStrip = DrawStrip;

    /// <param name="onlyFigures">True when everything but the figures looks as in the last frame, which is still in this memory.</param>
    /// <returns>The areas that were drawn, in pixels; <c>null</c> if the whole frame was drawn.</returns>
    public IReadOnlyList<SKRectI>? Draw(Action<Painter> draw, SKImageInfo info, nint pixels, int pitch, bool onlyFigures = false)
    {
        isWhole = !onlyFigures || memory != (info, pixels, pitch);
        if (memory != (info, pixels, pitch)) Cut(info, pixels, pitch);
        changed.Clear();
        // The places where figures stood in the last frame must be drawn anew, too.
        changed.AddRange(painter.Figures);
        painter.Begin(recorder.BeginRecording(new(0, 0, info.Width, info.Height)), ScreenSize.Of(info.Width, info.Height));
        try
        {
            draw(painter);
        }
        finally
        {
            painter.End();
            frame?.Dispose();
            frame = recorder.EndRecording();
        }
        changed.AddRange(painter.Figures);
        // Cuts the areas to the picture: a figure at its edge may lie only partly inside, or not at all.
        var all = new SKRectI(0, 0, info.Width, info.Height);
        for (var i = changed.Count - 1; i >= 0; i--)
        {
            var inside = SKRectI.Intersect(changed[i], all);
            if (inside.Width > 0 && inside.Height > 0) changed[i] = inside;
            else changed.RemoveAt(i);
        }
        region.SetEmpty();
        if (!isWhole)
            foreach (var area in changed) region.Op(area, SKRegionOperation.Union);
        Parallel.For(0, count, drawStrip);
        return isWhole ? null : changed;
    }

    void DrawStrip(int number)
    {
        if (strips[number] is not { } strip) return;
        var canvas = strip.Surface.Canvas;
        if (isWhole)
        {
            canvas.DrawPicture(frame!);
            return;
        }
        if (!region.Intersects(new SKRectI(0, strip.Top, int.MaxValue, strip.Bottom))) return;
        using var part = new SKRegion(region);
        part.Translate(0, -strip.Top);
        canvas.Save();
        canvas.ClipRegion(part);
        canvas.DrawPicture(frame!);
        canvas.Restore();
    }

    void Cut(SKImageInfo info, nint pixels, int pitch)
    {
        memory = (info, pixels, pitch);
        for (var i = 0; i < count; i++)
        {
            int top = info.Height * i / count, bottom = info.Height * (i + 1) / count;
            strips[i]?.Surface.Dispose();
            strips[i] = top == bottom ? null : new(SKSurface.Create(info.WithSize(info.Width, bottom - top), pixels + top * pitch, pitch), top, bottom);
            strips[i]?.Surface.Canvas.Translate(0, -top);
        }
    }

    public void Dispose()
    {
        foreach (var strip in strips) strip?.Surface.Dispose();
        frame?.Dispose();
        region.Dispose();
        recorder.Dispose();
    }
}
