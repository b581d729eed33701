/*
 * Turns the finished OGG files in the "audios" folder into a printed table and one PNG picture, to
 * compare sounds by eye and number. Each file is decoded and measured in parallel, and the results
 * are kept in memory until the table is printed. The picture is then laid out from the same clips,
 * short sounds in a grid above and long ones in full rows below, with each spectrum drawn column
 * by column.
 */
using SkiaSharp;

namespace Bake.Sound;

/// <summary>
/// Draws one picture with the spectrum of every finished sound, and prints a table of what can be measured. Time runs right, pitch runs up
/// from 60 Hz to 16 kHz.
/// </summary>
static class SoundSheet
{
    const int Wide = 230, High = 100, Label = 18, Columns = 8, Gap = 6;

    public static void Write(string resources, string file)
    {
        // AsOrdered keeps the order of the names although the files are decoded in parallel, so
        // table and picture stay comparable between runs.
        var clips = Directory.GetFiles(Path.Combine(resources, "audios"), "*.ogg").Order(StringComparer.Ordinal).AsParallel().AsOrdered().Select(path =>
        {
            var (name, clip) = (Path.GetFileNameWithoutExtension(path), Read(path));
            var shares = string.Join(" ", Measure.Balance(clip).Select(share => $"{share,4:0%}"));
            return (Name: name, Clip: clip, Row: $"{name,-30} {clip.Seconds,7:0.00} {Measure.Loudness(clip),9:0.0} {Measure.Peak(clip),5:0.0}   {shares}");
        }).ToList();
        Console.WriteLine("clip                           seconds  loudness  peak   share below 300 Hz, to 2 kHz, to 5 kHz, above");
        foreach (var (_, _, row) in clips) Console.WriteLine(row);

        // Repeated music takes a whole row of the picture, every other sound one cell.
        var small = clips.Where(baked => baked.Clip.Kind != ClipKind.Loop).ToList();
        var loops = clips.Where(baked => baked.Clip.Kind == ClipKind.Loop).ToList();
        // Rounds up, so that a last row that is only partly filled still gets its space: 9 sounds
        // need (9 + 7) / 8 = 2 rows.
        var smallRows = (small.Count + Columns - 1) / Columns;
        using var sheet = new SKBitmap(new SKImageInfo(Columns * Wide, (smallRows + loops.Count) * (High + Label)));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColors.Black);
        using var font = new SKFont(SKTypeface.Default, 11);
        using var ink = new SKPaint { Color = SKColors.Wheat, IsAntialias = true };
        for (var i = 0; i < clips.Count; i++)
        {
            // Negative while the small sounds last, then the row among the loops: with 9 small
            // sounds, i = 10 gives loop 1.
            var loop = i - small.Count;
            var (name, clip, _) = loop < 0 ? small[i] : loops[loop];
            var place = loop < 0 ? new SKPointI(i % Columns * Wide, i / Columns * (High + Label)) : new SKPointI(0, (smallRows + loop) * (High + Label));
            using var picture = Draw(clip, (loop < 0 ? Wide : Columns * Wide) - Gap);
            canvas.DrawBitmap(picture, place.X, place.Y, new SKSamplingOptions(SKFilterMode.Nearest));
            canvas.DrawText($"{name} {clip.Seconds:0.00}", place.X, place.Y + High + 12, SKTextAlign.Left, font, ink);
        }
        using var png = sheet.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, png.ToArray());
    }

    static Clip Read(string path)
    {
        using var file = File.OpenRead(path);
        var clip = new Clip(ClipKind.Effect, 0, OggFile.Read(file));
        // Decoding yields only samples, so the length decides the kind, which in turn sets how
        // loudness is measured and how wide the picture is.
        return clip with { Kind = clip.Seconds < 2 ? ClipKind.Effect : clip.Seconds < 10 ? ClipKind.Sting : ClipKind.Loop };
    }

    static SKBitmap Draw(Clip clip, int wide)
    {
        var size = clip.Seconds < 0.35 ? 512 : 2048; // short sounds need a finer division of time
        var pixels = new SKColor[wide * High];
        Parallel.For(0, wide, x =>
        {
            // The window is centred on the column's moment, so it starts before the sound at x =
            // 0. The long keeps length times column from overflowing in long pieces.
            var power = Spectrum.Of(clip.Channels[0], (int)((long)clip.Length * x / wide) - size / 2, size);
            for (var y = 0; y < High; y++)
            {
                var bin = 60 * Math.Pow(16000 / 60.0, (double)y / High) * size / Clip.Rate;
                // Takes the strongest bin within about one row's step of pitch, so narrow tones
                // between rows aren't missed; low rows still get one bin.
                var most = power[(int)bin..Math.Min(power.Length, Math.Max((int)bin, (int)(bin * 1.056)) + 1)].Max();
                // Maps -90 dB to 0 and -20 dB to 1, so -55 dB gives 0.5. The tiny addend keeps the
                // logarithm of silence finite.
                var light = Math.Clamp((10 * Math.Log10(most + 1e-12) + 90) / 70, 0, 1);
                pixels[(High - 1 - y) * wide + x] = new SKColor((byte)(255 * Math.Min(1, light * 1.5)), (byte)(235 * light * light), (byte)(60 + 120 * light * light * light - 40 * light));
            }
        });
        return new SKBitmap(wide, High) { Pixels = pixels };
    }
}
