using SkiaSharp;

namespace Native;

public sealed partial class FilmStore
{
    /// <summary>
    /// Draws a thing on the board with its foot on the painter's origin, 100 units to a world unit: "buildings/city", "terrain/oak-1",
    /// "markers/hit-1". Throws when there is no such picture.
    /// </summary>
    /// <param name="damaged">True to draw the thing with scars on it and rubble before it.</param>
    public void Draw(Painter painter, string thing, string side = "grey", uint tint = Painter.White, bool damaged = false, bool mirror = false) =>
        Draw(painter, Board[thing], Side(side), tint, damaged, mirror);

    /// <summary>The area that a thing on the board covers around its foot, y downwards, 100 units to a world unit.</summary>
    public (float Left, float Top, float Width, float Height) RoomOf(string thing) => Board[thing].Box;

    /// <summary>Draws buildings and marks ahead of time on all cores, in all sizes that a slanted view needs.</summary>
    /// <param name="scale">How many pixels a unit of the drawings has in the middle of the view.</param>
    public void Prepare(IEnumerable<(string Thing, string Side)> things, float scale) => Prepare(things.Select(thing => (Board[thing.Thing], Side(thing.Side))), scale);

    internal void Prepare(IEnumerable<(VectorDrawing Thing, Palette Side)> things, float scale)
    {
        var shots = from thing in things from size in SizesAround(SizeFor(scale)) select (thing.Thing, thing.Side, Size: size);
        Parallel.ForEach(shots, besideFrames, shot => HandOver(new(shot.Thing, shot.Side, 0, 0, shot.Size), Shoot(shot.Thing, shot.Side, false, shot.Size)));
    }

    internal void Draw(Painter painter, VectorDrawing thing, Palette side, uint tint = Painter.White, bool damaged = false, bool mirror = false)
    {
        var size = SizeFor(painter);
        if (size == int.MinValue || tint >> 24 == 0) return;
        var key = new Key(thing, side, damaged ? 1 : 0, 0, size);
        if (!pictures.TryGetValue(key, out var picture)) picture = Keep(key, Shoot(thing, side, damaged, size));
        Show(painter, picture, 0, 0, 1, tint, mirror);
    }

    Shot Shoot(VectorDrawing thing, Palette side, bool damaged, int size) => Darkroom.Shoot(canvas => Paint(canvas, thing, side, damaged),
        ScaleOf(size), SKRect.Create(thing.Box.Left, thing.Box.Top, thing.Box.Width, thing.Box.Height));

    void Paint(SKCanvas canvas, VectorDrawing thing, Palette side, bool damaged)
    {
        if (!damaged)
        {
            thing.Paint(canvas, side);
            return;
        }
        using var onlyOnIt = new SKPaint { BlendMode = SKBlendMode.SrcATop };
        canvas.SaveLayer();
        thing.Paint(canvas, side);
        canvas.SaveLayer(onlyOnIt);
        Board["markers/scars"].Paint(canvas, side);
        canvas.Restore();
        canvas.Restore();
        Board["markers/rubble"].Paint(canvas, side);
    }
}
