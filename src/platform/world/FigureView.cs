namespace Platform;

/// <summary>
/// A soldier, rider, engine or ship on the board. It plays whether or not anybody sees it, unless it is switched off.
/// So far there is no figure to play, only what code may ask of it.
/// </summary>
public sealed class FigureView : BoardView
{
    /// <summary>Plays the clips of the figure and reports what happens in them.</summary>
    public SilentPlayer Player { get; } = new();

    public bool Mirror { get; set; }

    internal override void Draw(BoardPainter painter) { }
}

/// <summary>Stands in for the player of figures: it knows no clip and reports nothing.</summary>
public sealed class SilentPlayer
{
    public Clips? Data => null;
    public string StartingClip { get; set; } = "";
    public bool StartingLoop { get; set; }
    public float Speed { get; set; } = 1;
    public string Clip => "";
    public Action<string>? Happened { get; set; }
    public Action? Completed { get; set; }
    public bool Play(string name, bool loop = false) => false;
    public void Initialise() { }

    public abstract class Clips
    {
        public abstract bool Has(string clip);
        public abstract float Length(string clip);
        public abstract float? TimeOf(string clip, string happening);
    }
}
