using System.Numerics;
using SkiaSharp;

namespace Native;

/// <summary>
/// The painted ground of one board and what stands on it. It is painted once, in strips on all cores, and drawn in perspective from
/// then on. Points are in tiles: x counts tile widths from the middle of the first tile, y counts rows downwards.
/// </summary>
public sealed class GroundPicture
{
    /// <summary>The most pixels that the ground is painted with for each of its units. More detail would not be seen.</summary>
    const float MostDetail = 120;
    const int StripHeight = 512;

    readonly FilmStore films;
    readonly Strip[] strips;
    readonly SKRect area;
    readonly float detail;
    Growth[] standing;

    /// <summary>One strip of the painted ground. Strips lie one below the other and share a row of pixels, so that no seam shows.</summary>
    sealed record Strip(LivePage Live, int Top)
    {
        /// <summary>
        /// Copies a newly painted patch into this strip, as far as it lies there. The patch's corner is given in pixels of the whole
        /// ground.
        /// </summary>
        public void Take(SKBitmap patch, int left, int top)
        {
            var (first, end) = (Math.Max(top, Top), Math.Min(top + patch.Height, Top + Live.Info.Height));
            if (first >= end) return;
            for (var row = first; row < end; row++)
                patch.GetPixelSpan().Slice((row - top) * patch.RowBytes, patch.Width * 4).CopyTo(PixelsOf(Live.Pixels, left, row - Top));
            Live.Renew();
        }

        static unsafe Span<byte> PixelsOf(SKPixmap to, int left, int row) => new((byte*)to.GetPixels() + row * to.RowBytes + left * 4, (to.Width - left) * 4);
    }

    GroundPicture(GroundPlan plan, FilmStore films, long memory, float mostDetail)
    {
        this.films = films;
        area = plan.Area;
        detail = MathF.Min(mostDetail, MathF.Sqrt(memory / 4f / (area.Width * area.Height)));
        var (width, height) = ((int)(area.Width * detail), (int)(area.Height * detail));
        strips = [.. Enumerable.Range(0, (height + StripHeight - 1) / StripHeight)
            .Select(i => new Strip(new(width, Math.Min(StripHeight + 2, height - i * StripHeight)), i * StripHeight))];
        standing = [];
    }

    /// <summary>The bytes that the painted ground takes.</summary>
    public long Memory => strips.Sum(strip => strip.Live.Bytes);

    /// <param name="memory">Bytes that the ground may take. Large boards are painted with less detail.</param>
    /// <param name="tilePixels">The most pixels that a tile is ever wide on the screen. Finer painting would not be seen.</param>
    public static GroundPicture Paint(GroundPlan plan, FilmStore films, long memory = 96 << 20, float tilePixels = MostDetail * Hex.Width)
    {
        plan.Vary();
        var picture = new GroundPicture(plan, films, memory, MathF.Min(MostDetail, tilePixels / Hex.Width));
        picture.Paint(plan);
        return picture;
    }

    /// <summary>
    /// Frees the painted ground. It must not be drawn after this. A worker that still prepares a repaint or trees may go on: it needs none of
    /// these pixels.
    /// </summary>
    public void Free()
    {
        foreach (var strip in strips) strip.Live.Free();
    }

    /// <summary>Paints the ground around these tiles anew, after the plan has changed there.</summary>
    public void Repaint(GroundPlan plan, params ReadOnlySpan<(int Column, int Row)> tiles) => PrepareRepaint(plan, tiles)();

    /// <summary>
    /// Does the long part of <see cref="Repaint"/>. It changes nothing on the screen, so a worker thread may do it while frames are drawn.
    /// </summary>
    /// <returns>The rest of the repaint, which takes little time. Call it between two frames.</returns>
    public Action PrepareRepaint(GroundPlan plan, params ReadOnlySpan<(int Column, int Row)> tiles)
    {
        var part = SKRect.Empty;
        foreach (var (column, row) in tiles)
        {
            var centre = Hex.Centre(column, row);
            var around = SKRect.Create(centre.X - 2.5f, centre.Y - 2.5f, 5, 5);
            part = part.IsEmpty ? around : SKRect.Union(part, around);
        }
        part.Offset(-area.Left, -area.Top);
        part = SKRect.Create(part.Left * detail, part.Top * detail, part.Width * detail, part.Height * detail);
        var pixels = SKRectI.Intersect(SKRectI.Ceiling(part), new(0, 0, strips[0].Live.Info.Width, strips[^1].Top + strips[^1].Live.Info.Height));
        if (pixels.IsEmpty) return static () => { };

        var drawing = new GroundDrawing(plan, films.Board, films.Side("grey"));
        var (grown, patch) = (drawing.Standing(), new SKBitmap(strips[0].Live.Info.WithSize(pixels.Width, pixels.Height)));
        using (var steps = drawing.Record())
            Paint(patch.PeekPixels(), steps, pixels.Left, pixels.Top);
        return () =>
        {
            standing = grown;
            foreach (var strip in strips) strip.Take(patch, pixels.Left, pixels.Top);
            patch.Dispose();
        };
    }

    /// <summary>Draws trees, hills and rocks ahead of time in the sizes that a view needs, so that its first frame need not wait.</summary>
    /// <param name="scale">How many pixels a hundredth of a world unit has in the middle of the view.</param>
    public void Prepare(float scale) => films.Prepare(standing.Select(growth => growth.Art).Distinct().Select(art => (art, films.Side("grey"))), scale);

    void Paint(GroundPlan plan)
    {
        var drawing = new GroundDrawing(plan, films.Board, films.Side("grey"));
        standing = drawing.Standing();
        using var steps = drawing.Record();
        Parallel.ForEach(strips, strip =>
        {
            Paint(strip.Live.Pixels, steps, 0, strip.Top);
            strip.Live.Renew();
        });
    }

    /// <summary>Paints a part of the ground into a picture. The part begins at this pixel of the whole ground.</summary>
    void Paint(SKPixmap pixels, SKPicture steps, int left, int top)
    {
        using var surface = SKSurface.Create(pixels.Info, pixels.GetPixels(), pixels.RowBytes);
        var canvas = surface.Canvas;
        canvas.Translate(-left, -top);
        canvas.Scale(detail);
        canvas.Translate(-area.Left, -area.Top);
        canvas.DrawPicture(steps);
    }

    /// <summary>Draws the ground, then trees, hills and rocks from the back to the front.</summary>
    /// <param name="view">The matrix that takes points in tiles (x, y, 0, 1) to screen units with y downwards, after a division by w.</param>
    /// <param name="tileWidth">The width of a tile in world units. Trees are as large as their drawings say, whatever the tiles measure.</param>
    public void Draw(Painter painter, in Matrix4x4 view, float tileWidth = Hex.Width)
    {
        var fromUnits = Matrix4x4.CreateScale(1 / Hex.Width, 1 / Hex.RowStep, 1) * view;
        foreach (var strip in strips)
            painter.Ground(strip.Live.Page, area.Left, area.Top + strip.Top / detail, area.Width, strip.Live.Info.Height / detail, fromUnits);

        var side = films.Side("grey");
        foreach (var growth in standing)
        {
            var at = Vector4.Transform(new Vector4(growth.At.X, growth.At.Y, 0, 1), fromUnits);
            if (at.W <= 0) continue;
            var scale = view.M11 / tileWidth / at.W / 100;
            var (x, y, reach) = (at.X / at.W, at.Y / at.W, 250 * scale);
            if (x < -reach || y < -reach || x > painter.Screen.Width + reach || y > painter.Screen.Height + reach) continue;
            painter.Transform = new(scale, 0, 0, scale, x, y);
            films.Draw(painter, growth.Art, side, growth.Tint);
        }
        painter.Transform = Matrix3x2.Identity;
    }
}
