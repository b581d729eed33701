using System.Numerics;
using Native;

namespace Platform;

/// <summary>
/// A piece of a battlefield on a canvas: its ground, with troops and buildings. First call <see cref="Lay"/>, then put troops on it and choose the <see cref="Middle"/>.
/// The ground is painted on a worker thread; until it is ready, nothing of the field shows.
/// </summary>
public sealed class FieldGraphic : Graphic, IPlaysFigures
{
    /// <summary>Height of the ground in parts of its width: it is seen at an angle, and so looks flatter.</summary>
    const float Slant = 0.665f;

    /// <summary>The size of figures and buildings in parts of their size on the board, which is seen from higher up.</summary>
    const float Size = 0.9f;

    /// <summary>TileUnits: the distance between neighbouring tiles, in the units of figures. RowStep: the distance between rows, in parts of that.</summary>
    const float TileUnits = 160, RowStep = 1.3875f / 1.6f;

    readonly List<FieldFigure> standing = [];
    GroundPlan? plan;
    GroundPicture? ground;
    Task<GroundPicture>? painting;
    Vector2 middle;
    float tile = 64;

    /// <summary>The distance between the middles of two neighbouring tiles, in units of the screen.</summary>
    public float Tile { get => tile; set { tile = value; Changed(); } }

    /// <summary>How many tiles outside the board may be shown.</summary>
    public float Beyond { get; set; } = 1;

    /// <summary>The column and row that are in the middle of the box. Fractions are places between two tiles.</summary>
    public Vector2 Middle { get => middle; set { middle = value; Changed(); } }

    /// <summary>All troops, buildings and marks on the field, from back to front.</summary>
    public IReadOnlyList<FieldFigure> Standing => standing;

    /// <summary>True when the ground can be seen. It is painted after the field was first drawn.</summary>
    public bool IsPainted => ground != null;

    /// <summary>Begins an empty field of this size.</summary>
    public void Lay(int columns, int rows)
    {
        Free();
        plan = new(World.Current.GroundKinds, columns, rows);
        standing.Clear();
        Changed();
    }

    /// <param name="terrain">The id of a terrain in the unit table.</param>
    /// <param name="built">True when a building stands on the tile, so that no trees grow there.</param>
    public void SetTile(int column, int row, int terrain, bool built = false) => plan!.Set(column, row, terrain, built);

    /// <param name="sign">The letter of the ground as in level files; "=" for a road, "|" for a river.</param>
    public void SetTile(int column, int row, char sign) => plan!.Set(column, row, sign);

    /// <summary>Puts a building on a tile, or a mark that lies on the ground, such as "buildings/town" or "markers/selected".</summary>
    public FieldFigure Put(int column, int row, string thing, string side = "grey") => Put(new(column, row, side) { Thing = thing });

    /// <summary>Puts a troop in formation on a tile.</summary>
    /// <param name="troop">The troop's id in the unit table.</param>
    /// <param name="clip">The clip that the troop repeats; empty to stand still.</param>
    public FieldFigure Put(int column, int row, int troop, string side, bool mirror = false, string clip = "")
    {
        var figure = new FieldFigure(column, row, side) { Mirror = mirror };
        figure.Player.Data = World.Current.Figures.OfTroop(troop);
        if (clip.Length > 0) figure.Player.Play(clip, loop: true);
        return Put(figure);
    }

    FieldFigure Put(FieldFigure figure)
    {
        // Marks lie below all figures, and a nearer figure hides one that is farther away.
        var place = standing.FindIndex(other => figure.Depth < other.Depth);
        standing.Insert(place < 0 ? standing.Count : place, figure);
        Changed();
        return figure;
    }

    /// <summary>The middle of a tile, measured from the middle of the box, with y upwards.</summary>
    public Vector2 PointOf(int column, int row) => new((column + (row & 1) * 0.5f - middle.X) * tile, (middle.Y - row) * tile * RowStep * Slant);

    /// <summary>True when the whole tile is in the picture.</summary>
    public bool Shows(int column, int row)
    {
        var (at, half) = (Vector2.Abs(PointOf(column, row)), Object.Box!.Size / 2);
        return at.X + tile / 2 <= half.X && at.Y + tile * RowStep * Slant <= half.Y;
    }

    /// <summary>Moves the view to a place of the board, without showing more than <see cref="Beyond"/> tiles outside the board.</summary>
    public void LookAt(Vector2 place)
    {
        if (plan == null) return;
        var half = Object.Box!.Size / 2 / new Vector2(tile, tile * RowStep * Slant);
        Middle = new(Within(place.X, half.X, plan.Columns - 0.5f), Within(place.Y, half.Y, plan.Rows - 1));

        float Within(float wish, float room, float last)
        {
            var (least, most) = (room - 0.5f - Beyond, last + 0.5f + Beyond - room);
            return least < most ? Math.Clamp(wish, least, most) : last / 2;
        }
    }

    protected override void WakeStep() => Object.World!.AddFigure(this);

    protected override void DestroyStep() => Free();

    /// <summary>Frees the painted ground, also one that a worker still paints.</summary>
    void Free()
    {
        ground?.Free();
        painting?.ContinueWith(static done => done.Result.Free(), TaskContinuationOptions.OnlyOnRanToCompletion);
        (ground, painting) = (null, null);
    }

    void IPlaysFigures.Step(float seconds)
    {
        var moves = false;
        if (On)
            foreach (var figure in standing)
            {
                if (!figure.Player.Moving) continue;
                figure.Player.Advance(seconds);
                moves = true;
            }
        if (moves) Object.World!.FigureMoved();
    }

    protected override void FrameStep()
    {
        if (painting is not { IsCompleted: true } done) return;
        painting = null;
        if (done.IsCompletedSuccessfully) ground = done.Result;
        else World.Current.Log.Error("a field could not be painted", done.Exception!);
        Changed();
    }

    /// <summary>The painted ground; null while it is still being painted. Only exact pictures and tests wait for it.</summary>
    GroundPicture? Ground(Painter painter)
    {
        if (ground != null || plan == null || painting != null) return ground;
        var (films, pixels) = (Object.World!.Films, tile * painter.Screen.PixelsPerUnit);
        if (films.Exact) return ground = GroundPicture.Paint(plan, films, tilePixels: pixels);
        var now = plan.Copy();
        painting = Task.Run(() => GroundPicture.Paint(now, films, tilePixels: pixels));
        return null;
    }

    internal override void Draw(Painter painter, in Area area, float alpha)
    {
        if (Ground(painter) is not { } painted) return;
        var before = painter.Transform;
        painter.PushClip(area.Left, area.Top, area.Width, area.Height);
        var (step, centre) = (tile * RowStep * Slant, new Vector2(area.Left + area.Width / 2, area.Top + area.Height / 2));
        var first = Vector2.Transform(centre - middle * new Vector2(tile, step), before);
        painted.Draw(painter, new(
            tile * before.M11, tile * before.M12, 0, 0,
            step * before.M21, step * before.M22, 0, 0,
            0, 0, 1, 0,
            first.X, first.Y, 0, 1));
        var films = Object.World!.Films;
        foreach (var figure in standing)
        {
            var at = PointOf(figure.Column, figure.Row);
            var size = tile / TileUnits * (figure.IsFlat ? 1 : Size);
            painter.Transform = Matrix3x2.CreateScale(size, size * (figure.IsFlat ? Slant : 1)) * Matrix3x2.CreateTranslation(centre.X + at.X, centre.Y - at.Y) * before;
            figure.Draw(painter, films, Tint(alpha));
        }
        painter.Transform = before;
        painter.PopClip();
    }
}
