using System.Numerics;

namespace Platform;

/// <summary>A soldier, rider, engine or ship on the board. It plays whether or not anybody sees it, unless it is switched off.</summary>
public sealed class FigureView : BoardView, IPlaysFigure
{
    /// <summary>Feet stand below the middle of the tile, so that the whole figure is seen on it. In figure units.</summary>
    internal const float FeetBelowMiddle = 24;

    bool mirror;
    string side = "grey";

    /// <summary>Plays the clips of the figure and reports what happens in them.</summary>
    public FigurePlayer Player { get; } = new();

    public bool Mirror { get => mirror; set { mirror = value; Changed(); } }

    /// <summary>Whose cloth it wears: "red", "blue", "green", "purple", "gold", "white" or "grey".</summary>
    public string Side { get => side; set { side = value; Changed(); } }

    protected override void WakeStep()
    {
        base.WakeStep();
        Object.World!.AddFigure(this);
    }

    void IPlaysFigures.Step(float seconds)
    {
        if (!On || !Player.Moving) return;
        Player.Advance(seconds);
        Object.World!.FigureMoved();
    }

    internal override void Draw(BoardPainter painter)
    {
        if (Player.Data is not { } data) return;
        painter.Stand(this);
        var to = painter.Painter;
        to.Transform = Matrix3x2.CreateTranslation(0, FeetBelowMiddle) * to.Transform;
        World.Current.Films.Draw(to, data.Figure, side, Player.Pose, Colour.Argb, mirror);
    }
}
