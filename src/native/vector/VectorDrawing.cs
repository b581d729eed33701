using System.Collections.Concurrent;
using SkiaSharp;

namespace Native;

/// <summary>A vector drawing. Its point 0,0 is the joint by which it hangs on a figure, or the spot where it stands on the board.</summary>
/// <param name="Box">Left, top, width and height of the drawing, in its own units.</param>
sealed class VectorDrawing(string name, (float Left, float Top, float Width, float Height) box, Shape[] shapes)
{
    public string Name => name;
    public (float Left, float Top, float Width, float Height) Box => box;
    public Shape[] Shapes => shapes;

    static readonly uint dimmed = 0x2A1F17;
    readonly ConcurrentDictionary<float, SKPath> grown = [];
    SKRect? reach;
    SKPath?[]? paths;
    (float Width, SKPath Path)[]? outlines;

    /// <summary>The area that the drawing covers, including thick lines and the outline around figures.</summary>
    public SKRect Reach => reach ??= Outlines().Aggregate(SKRect.Empty, static (all, outline) =>
    {
        var own = SKRect.Inflate(outline.Path.Bounds, Math.Abs(outline.Width) + 4, Math.Abs(outline.Width) + 4);
        return all.IsEmpty ? own : SKRect.Union(all, own);
    });

    /// <param name="dim">How much all colours are darkened, from 0 to 1.</param>
    public void Paint(SKCanvas canvas, Palette palette, float dim = 0)
    {
        using var paint = new SKPaint { IsAntialias = true };
        for (var i = 0; i < Shapes.Length; i++)
        {
            var (shape, path) = (Shapes[i], PathOf(i));
            if (!shape.Fill.None)
            {
                paint.Style = SKPaintStyle.Fill;
                Colour(paint, shape.Fill, shape.Opacity, path, palette, dim);
                canvas.DrawPath(path, paint);
                paint.Shader = null;
            }
            if (shape.Stroke.None) continue;
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = shape.Width;
            (paint.StrokeCap, paint.StrokeJoin) = shape.Round ? (SKStrokeCap.Round, SKStrokeJoin.Round) : (SKStrokeCap.Butt, SKStrokeJoin.Miter);
            using var dash = shape.Dash.Length > 0 ? SKPathEffect.CreateDash(shape.Dash, 0) : null;
            paint.PathEffect = dash;
            Colour(paint, shape.Stroke, shape.Opacity, path, palette, dim);
            canvas.DrawPath(path, paint);
            paint.PathEffect = null;
        }
    }

    /// <summary>Paints the shapes of the drawing in one colour and a little larger: the outline that lies under the drawing itself.</summary>
    public void PaintOutline(SKCanvas canvas, SKPaint ink, float weight) => canvas.DrawPath(grown.GetOrAdd(weight, Grow), ink);

    /// <summary>
    /// Enlarges the shapes of the drawing for its outline. The result is kept: this takes longer than filling them, and many poses need the
    /// same weight.
    /// </summary>
    SKPath Grow(float weight)
    {
        using var paint = new SKPaint { StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round };
        using var whole = new SKPathBuilder();
        foreach (var (width, path) in Outlines())
        {
            paint.StrokeWidth = Math.Abs(width) + 2 * weight;
            // Lines without a filling are enlarged as lines, however thick they get.
            paint.Style = width < 0 ? SKPaintStyle.Stroke : SKPaintStyle.StrokeAndFill;
            using var filled = paint.GetFillPath(path);
            if (filled != null) whole.AddPath(filled);
        }
        return whole.Detach();
    }

    /// <summary>
    /// Joins all shapes with lines of one width into one path: a figure has hundreds of shapes, and each call of the drawing library costs
    /// time.
    /// </summary>
    (float Width, SKPath Path)[] Outlines() => outlines ??=
    [
        .. Enumerable.Range(0, Shapes.Length).GroupBy(i => (Shapes[i].Stroke.None ? 0 : Shapes[i].Width) * (Shapes[i].Fill.None ? -1 : 1)).Select(group =>
        {
            using var whole = new SKPathBuilder();
            foreach (var i in group) whole.AddPath(PathOf(i));
            return (group.Key, whole.Detach());
        })
    ];

    SKPath PathOf(int shape)
    {
        paths ??= new SKPath[Shapes.Length];
        return paths[shape] ??= SKPath.ParseSvgPathData(Shapes[shape].Path) ?? throw new InvalidDataException($"\"{Name}\" holds no path");
    }

    static void Colour(SKPaint paint, Tone tone, float opacity, SKPath path, Palette palette, float dim)
    {
        if (tone.Fades is { } fades)
        {
            var area = path.Bounds;
            paint.Color = SKColors.Black.WithAlpha((byte)(255 * opacity));
            using var shader = SKShader.CreateLinearGradient(new SKPoint(0, area.Top), new SKPoint(0, area.Bottom),
                [.. fades.Select(fade => new SKColor(fade.Argb))], [.. fades.Select(fade => fade.At)], SKShaderTileMode.Clamp);
            paint.Shader = shader;
            return;
        }
        var colour = tone.Name.Length > 0 ? palette[tone.Name] : tone.Argb;
        paint.Color = new SKColor(Part(16), Part(8), Part(0), (byte)((colour >> 24) * opacity));

        byte Part(int shift)
        {
            var (from, to) = ((byte)(colour >> shift), (byte)(dimmed >> shift));
            return (byte)(from + (to - from) * dim);
        }
    }
}
