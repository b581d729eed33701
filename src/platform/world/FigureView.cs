using System.Numerics;

namespace Platform;

/// <summary>A soldier, rider, engine or ship on the board. Its clips go on when it is not in sight, too, but not while it is switched off.</summary>
public sealed class FigureView : BoardView, IPlaysFigure
{
    /// <summary>How far the feet stand below the middle of the tile, in figure units, so that the whole figure is seen on its tile.</summary>
    internal const float FeetBelowMiddle = 24;

    bool mirror;
    string side = "grey";

    /// <summary>Plays the clips of the figure and reports their events.</summary>
    public FigurePlayer Player { get; } = new();

    public bool Mirror { get => mirror; set { mirror = value; Changed(); } }

    /// <summary>The colour of the figure's clothes, by its side: "red", "blue", "green", "purple", "gold", "white" or "grey".</summary>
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
