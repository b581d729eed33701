using SkiaSharp;

namespace Native;

/// <summary>Records a frame once, then lets every core draw strips of it into memory that somebody else owns.</summary>
sealed class BandPainter : IDisposable
{
    // More strips than cores: who has a calm strip takes another one.
    static readonly int count = Math.Max(1, Environment.ProcessorCount * 2);

    readonly Painter painter = new(onHardware: false);
    readonly SKPictureRecorder recorder = new();
    readonly SKSurface?[] strips = new SKSurface[count];
    readonly Action<int> drawStrip;
    (SKImageInfo, nint, int) memory;
    SKPicture? frame;

    public BandPainter() => drawStrip = number => strips[number]?.Canvas.DrawPicture(frame!);

    public void Draw(Action<Painter> draw, SKImageInfo info, nint pixels, int pitch)
    {
        if (memory != (info, pixels, pitch)) Cut(info, pixels, pitch);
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
        Parallel.For(0, count, drawStrip);
    }

    void Cut(SKImageInfo info, nint pixels, int pitch)
    {
        memory = (info, pixels, pitch);
        for (var i = 0; i < count; i++)
        {
            int top = info.Height * i / count, bottom = info.Height * (i + 1) / count;
            strips[i]?.Dispose();
            strips[i] = top == bottom ? null : SKSurface.Create(info.WithSize(info.Width, bottom - top), pixels + top * pitch, pitch);
            strips[i]?.Canvas.Translate(0, -top);
        }
    }

    public void Dispose()
    {
        foreach (var strip in strips) strip?.Dispose();
        frame?.Dispose();
        recorder.Dispose();
    }
}
