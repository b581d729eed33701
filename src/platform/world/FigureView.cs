namespace Platform;

/// <summary>A soldier, rider, engine or ship on the board. It plays whether or not anybody sees it, unless it is switched off.</summary>
public sealed class FigureView : BoardView
{
    bool mirror;

    /// <summary>Plays the clips of the figure and reports what happens in them.</summary>
    public FigurePlayer Player { get; } = new();

    public bool Mirror { get => mirror; set { mirror = value; Changed(); } }

    protected override void WakeStep()
    {
        base.WakeStep();
        Object.World!.AddFigure(this);
    }

    internal void Step(float seconds)
    {
        if (!On || !Player.Playing) return;
        Player.Advance(seconds);
        Changed();
    }

    internal override void Draw(BoardPainter painter) { }
}
