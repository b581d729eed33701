using System.Numerics;
using Native;

namespace Platform;

/// <summary>
/// A corner of a battlefield on a canvas: its ground, and who stands there. Lay the ground, put somebody on it, choose the <see cref="Middle"/>.
/// The ground is painted beside the game; until it is there, its colour shows.
/// </summary>
public sealed class FieldGraphic : Graphic, IPlaysFigures
{
    /// <summary>Seen from the side, ground is flatter than it is wide.</summary>
    const float Slant = 0.665f;

    /// <summary>How much smaller figures and buildings are than on a board, which is seen from higher up.</summary>
    const float Size = 0.9f;

    /// <summary>From tile to tile in the units of figures, and from row to row in parts of that.</summary>
    const float TileUnits = 160, RowStep = 1.3875f / 1.6f;

    const uint Bare = 0xFFB5BB72;

    readonly List<FieldFigure> standing = [];
    GroundPlan? plan;
    GroundPicture? ground;
    Task<GroundPicture>? painting;
    Vector2 middle;
    float tile = 64;

    /// <summary>From the middle of a tile to that of its neighbour, in units of the screen.</summary>
    public float Tile { get => tile; set { tile = value; Changed(); } }

    /// <summary>So many tiles beyond the edge of the board may be seen.</summary>
    public float Beyond { get; set; } = 1;

    /// <summary>The tile in the middle of the box: column and row, with parts.</summary>
    public Vector2 Middle { get => middle; set { middle = value; Changed(); } }

    /// <summary>Whoever stands on it.</summary>
    public IReadOnlyList<FieldFigure> Standing => standing;

    /// <summary>Begins an empty field.</summary>
    public void Lay(int columns, int rows)
    {
        (plan, ground, painting) = (new(World.Current.GroundKinds, columns, rows), null, null);
        standing.Clear();
        Changed();
    }

    /// <param name="terrain">The id of a terrain in the unit table.</param>
    /// <param name="built">A building stands here, so nothing grows.</param>
    public void SetTile(int column, int row, int terrain, bool built = false) => plan!.Set(column, row, terrain, built);

    /// <param name="sign">A letter of level files; "=" for a road, "|" for a river.</param>
    public void SetTile(int column, int row, char sign) => plan!.Set(column, row, sign);

    /// <summary>A building, or a mark that lies on the ground, such as "buildings/town" or "markers/selected".</summary>
    public FieldFigure Put(int column, int row, string thing, string side = "grey") => Put(new(column, row, side) { Thing = thing });

    /// <summary>A troop in formation.</summary>
    /// <param name="troop">Its id in the unit table.</param>
    /// <param name="clip">What it does all the time; empty to stand still.</param>
    public FieldFigure Put(int column, int row, int troop, string side, bool mirror = false, string clip = "")
    {
        var figure = new FieldFigure(column, row, side) { Mirror = mirror };
        figure.Player.Data = World.Current.Figures.OfTroop(troop);
        if (clip.Length > 0) figure.Player.Play(clip, loop: true);
        return Put(figure);
    }

    FieldFigure Put(FieldFigure figure)
    {
        // Marks lie below everybody, and who is farther away is hidden by who is nearer.
        var place = standing.FindIndex(other => figure.Depth < other.Depth);
        standing.Insert(place < 0 ? standing.Count : place, figure);
        Changed();
        return figure;
    }

    /// <summary>Where the middle of a tile lies: from the middle of the box, y upwards.</summary>
    public Vector2 PointOf(int column, int row) => new((column + (row & 1) * 0.5f - middle.X) * tile, (middle.Y - row) * tile * RowStep * Slant);

    /// <summary>True when a tile is in the picture, with whoever stands on it.</summary>
    public bool Shows(int column, int row)
    {
        var (at, half) = (Vector2.Abs(PointOf(column, row)), Object.Box!.Size / 2);
        return at.X + tile / 2 <= half.X && at.Y + tile * RowStep * Slant <= half.Y;
    }

    /// <summary>Looks at this place of the board, without showing more than <see cref="Beyond"/> of what lies outside.</summary>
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

    /// <summary>The painted ground, if it is there. Pictures and tests wait for it, players need not.</summary>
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
        var before = painter.Transform;
        painter.PushClip(area.Left, area.Top, area.Width, area.Height);
        var (step, centre) = (tile * RowStep * Slant, new Vector2(area.Left + area.Width / 2, area.Top + area.Height / 2));
        if (Ground(painter) is { } painted)
        {
            var first = Vector2.Transform(centre - middle * new Vector2(tile, step), before);
            painted.Draw(painter, new(
                tile * before.M11, tile * before.M12, 0, 0,
                step * before.M21, step * before.M22, 0, 0,
                0, 0, 1, 0,
                first.X, first.Y, 0, 1));
        }
        else painter.Rectangle(area.Left, area.Top, area.Width, area.Height, Bare);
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
