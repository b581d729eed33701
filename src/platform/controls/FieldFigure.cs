using System.Numerics;
using Native;

namespace Platform;

/// <summary>A troop, a building or a mark on a tile of a <see cref="FieldGraphic"/>.</summary>
public sealed class FieldFigure(int column, int row, string side)
{
    public int Column => column;
    public int Row => row;

    /// <summary>The name of a building or a mark, such as "buildings/town"; empty for a troop.</summary>
    public string Thing { get; init; } = "";

    public bool Mirror { get; init; }

    /// <summary>Plays the clips of a troop.</summary>
    public FigurePlayer Player { get; } = new();

    internal bool IsFlat => Thing.StartsWith("markers/", StringComparison.Ordinal);

    internal int Depth => IsFlat ? -1 : row;

    internal void Draw(Painter painter, FilmStore films, uint tint)
    {
        if (Thing.Length > 0) films.Draw(painter, Thing, side, tint, mirror: Mirror);
        if (Player.Data is not { } data) return;
        painter.Transform = Matrix3x2.CreateTranslation(0, FigureView.FeetBelowMiddle) * painter.Transform;
        films.Draw(painter, data.Figure, side, Player.Pose, tint, Mirror);
    }
}
