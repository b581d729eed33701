using SkiaSharp;

namespace Native;

/// <summary>
/// Draws everything that lies flat on a board. From the bottom: sea, shallows and foam, land, a patch for each kind of ground, beach,
/// flat objects, rivers, roads. Units are those of <see cref="Hex"/>.
/// </summary>
sealed class GroundDrawing
{
    readonly GroundPlan plan;
    readonly DrawingBook art;
    readonly Palette colours;
    readonly Outlines outlines;
    readonly Growths growths;
    readonly Growth[] flat;
    readonly SKPath land, rivers, roads, trails;

    public GroundDrawing(GroundPlan plan, DrawingBook art, Palette colours)
    {
        (this.plan, this.art, this.colours, outlines) = (plan, art, colours, new Outlines(plan));
        land = outlines.Region((column, row) => !plan.IsWater(column, row));
        rivers = outlines.Ways(Runs.River);
        roads = outlines.Ways(Runs.Road);
        trails = outlines.Trails();
        growths = new(plan, art, land, [rivers, roads, outlines.Ends(0)]);
        flat = [.. growths.Objects(flat: true)];
    }

    /// <summary>All trees, hills and rocks, from the back to the front.</summary>
    public Growth[] Standing() => [.. growths.Objects(flat: false).Where(growth => plan.Area.Contains(growth.At)).OrderBy(growth => growth.At.Y)];

    /// <summary>The drawing as a list of steps that several threads may carry out at once, each for its own part of the ground.</summary>
    public SKPicture Record()
    {
        using var recorder = new SKPictureRecorder();
        Paint(recorder.BeginRecording(plan.Area, true));
        return recorder.EndRecording();
    }

    void Paint(SKCanvas canvas)
    {
        canvas.Save();
        canvas.ClipRect(plan.Area);
        canvas.Clear(plan.Kinds.All.First(k => k.Water).Colour);
        foreach (var kind in plan.Kinds.All.Where(k => k.Water)) PaintPatch(canvas, kind);

        // The sea grows lighter towards the land and ends in a broken line of foam.
        // All these lines run along the coast; the land then covers their inner half.
        Stroke(canvas, land, "#328FC4CF", 1.5f);
        Stroke(canvas, land, "#468FC4CF", 0.95f);
        Stroke(canvas, land, "#969ACDD2", 0.5f);
        Stroke(canvas, land, "#DCF4F4EA", 0.32f, dash: 0.9f, gap: 0.22f);
        Stroke(canvas, land, "#8FC4CC", 0.23f);
        PaintObjects(canvas, water: true);

        canvas.ClipPath(land, antialias: true);
        canvas.Clear(plan.Kinds.All.First(k => !k.Water).Colour);
        foreach (var kind in plan.Kinds.All.Where(k => !k.Water)) PaintPatch(canvas, kind);
        Stroke(canvas, land, "#78E6D29C", 0.5f); // the beach along the coast
        Stroke(canvas, land, "#EBDAAA", 0.26f);
        PaintObjects(canvas, water: false);

        Stroke(canvas, trails, "#60A98F5A", 0.085f);
        Stroke(canvas, trails, "#A0D8C48C", 0.05f, dash: 0.5f, gap: 0.09f);

        Stroke(canvas, rivers, "#70707F48", 0.46f); // rivers, from the outside in: damp grass, sand, shade of the bank, water, glints
        Stroke(canvas, rivers, "#DCCB95", 0.36f);
        Stroke(canvas, rivers, "#4A86A8", 0.28f);
        canvas.Translate(0.02f, 0.025f);
        Stroke(canvas, rivers, "#6BA9C1", 0.2f);
        Stroke(canvas, rivers, "#A0A6D2D8", 0.03f, dash: 0.16f, gap: 0.5f);
        canvas.Translate(-0.02f, -0.025f);
        // Roads, from the outside in: worn edge, earth, trodden middle.
        foreach (var (colour, width) in ((string, float)[])[("#508A6A42", 0.23f), ("#C9AA74", 0.16f), ("#E2CB96", 0.11f)])
        {
            Stroke(canvas, roads, colour, width);
            using var ends = outlines.Ends(width);
            Fill(canvas, ends, SKColor.Parse(colour));
        }

        foreach (var (column, row) in plan.Tiles())
            if (plan.WayAt(column, row) is var way and (Runs.Bridge or Runs.Ford))
            {
                var (at, turn) = outlines.Crossing(column, row);
                PaintFlat(canvas, art[way == Runs.Bridge ? "terrain/bridge" : "terrain/ford"], at, turn);
            }
        canvas.Restore();
    }

    void PaintPatch(SKCanvas canvas, GroundKind kind)
    {
        bool Fits(int column, int row) => plan.GroundAt(column, row) == kind;
        // Each patch of ground is first a thin wash whose edge wanders in its own way, then its full colour.
        using (var wash = outlines.Region(Fits, salt: 50))
        {
            Stroke(canvas, wash, kind.Colour.WithAlpha(110).ToString(), 0.34f);
            Fill(canvas, wash, kind.Colour.WithAlpha(110));
        }
        using var region = outlines.Region(Fits);
        Stroke(canvas, region, kind.Colour.ToString(), 0.1f);
        Fill(canvas, region, kind.Colour);

        // Brush marks in the light and the shade of the colour; they run across the tile borders.
        canvas.Save();
        canvas.ClipPath(region, antialias: true);
        foreach (var (column, row) in plan.Tiles(margin: GroundPlan.Beyond).Where(t => Fits(t.Column, t.Row)))
            for (int mark = 0; mark < 4; mark++)
                using (var shape = BrushMark(Chance.Nudge(Hex.Centre(column, row), column, row, 0.8f, mark * 7), column, row, mark))
                    Fill(canvas, shape, (mark % 2 == 0 ? kind.Light : kind.Shade).WithAlpha(120));
        canvas.Restore();
    }

    static SKPath BrushMark(SKPoint centre, int column, int row, int mark)
    {
        var points = Enumerable.Range(0, 7).Select(i =>
        {
            float turn = i * MathF.Tau / 7, reach = 0.25f + 0.4f * Chance.Of(column * 7 + i, row, mark + 40);
            return new SKPoint(centre.X + MathF.Cos(turn) * reach * 1.5f, centre.Y + MathF.Sin(turn) * reach * 0.6f);
        }).ToArray();
        var path = new SKPathBuilder();
        path.MoveTo(Outlines.Between(points[6], points[0]));
        for (int i = 0; i < 7; i++) path.QuadTo(points[i], Outlines.Between(points[i], points[(i + 1) % 7]));
        return path.Detach();
    }

    void PaintObjects(SKCanvas canvas, bool water)
    {
        foreach (var growth in flat)
            if (growth.Kind.Water == water) PaintFlat(canvas, growth.Art, growth.At, 0);
    }

    void PaintFlat(SKCanvas canvas, VectorDrawing picture, SKPoint at, float turn)
    {
        canvas.Save();
        canvas.Translate(at.X, at.Y);
        canvas.RotateDegrees(turn);
        canvas.Scale(0.01f);
        picture.Paint(canvas, colours);
        canvas.Restore();
    }

    static void Fill(SKCanvas canvas, SKPath path, SKColor colour)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        canvas.DrawPath(path, paint);
    }

    /// <param name="colour">The line's colour as #RRGGBB, or #AARRGGBB with the opacity first.</param>
    static void Stroke(SKCanvas canvas, SKPath path, string colour, float width, float dash = 0, float gap = 0)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true, Style = SKPaintStyle.Stroke, Color = SKColor.Parse(colour), StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
        };
        if (dash > 0) paint.PathEffect = SKPathEffect.CreateDash([dash, gap], 0);
        canvas.DrawPath(path, paint);
    }
}
