using SkiaSharp;

namespace Native;

/// <summary>
/// Records a frame once, then lets every core draw strips of it into memory that somebody else owns. Where only figures have moved
/// since the frame before, only their surroundings are drawn.
/// </summary>
sealed class BandPainter : IDisposable
{
    // More strips than cores: who has a calm strip takes another one.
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

    /// <param name="onlyFigures">Everything but figures looks as in the frame before, which is still in this memory.</param>
    /// <returns>The areas that were drawn; none: all.</returns>
    public IReadOnlyList<SKRectI>? Draw(Action<Painter> draw, SKImageInfo info, nint pixels, int pitch, bool onlyFigures = false)
    {
        isWhole = !onlyFigures || memory != (info, pixels, pitch);
        if (memory != (info, pixels, pitch)) Cut(info, pixels, pitch);
        changed.Clear();
        // Where they were must be drawn, too.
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
        // Of a figure at the edge only a part lies in the picture, or nothing.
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
