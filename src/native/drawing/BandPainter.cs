using SkiaSharp;

namespace Native;

/// <summary>Records a frame once, then lets every core draw strips of it into memory that somebody else owns.</summary>
sealed class BandPainter : IDisposable
{
    // More strips than cores: who has a calm strip takes another one.
    static readonly int bands = Math.Max(1, Environment.ProcessorCount * 2);

    readonly Painter painter = new(onHardware: false);
    readonly SKPictureRecorder recorder = new();

    public void Draw(Action<Painter> draw, SKImageInfo info, nint pixels, int pitch)
    {
        painter.Begin(recorder.BeginRecording(new(0, 0, info.Width, info.Height)), ScreenSize.Of(info.Width, info.Height));
        SKPicture frame;
        try
        {
            draw(painter);
        }
        finally
        {
            painter.End();
            frame = recorder.EndRecording();
        }
        using (frame)
            Parallel.For(0, bands, band =>
            {
                int top = info.Height * band / bands, bottom = info.Height * (band + 1) / bands;
                if (top == bottom) return;
                using var strip = SKSurface.Create(info.WithSize(info.Width, bottom - top), pixels + top * pitch, pitch);
                strip.Canvas.Translate(0, -top);
                strip.Canvas.DrawPicture(frame);
            });
    }

    public void Dispose() => recorder.Dispose();
}
