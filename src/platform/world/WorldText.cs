namespace Platform;

/// <summary>Words on the board. They turn with their object.</summary>
public sealed class WorldText : BoardView
{
    string content = "";

    public string Content { get => content; set { content = value ?? ""; Changed(); } }

    /// <summary>A letter is about a hundredth of character size times font size high, in world units.</summary>
    public float CharacterSize { get; set; } = 0.2f;
    public int FontSize { get; set; } = 20;
    public bool Bold { get; set; }
    public TextAlign Align { get; set; } = TextAlign.Center;
    public TextStand Stand { get; set; } = TextStand.Middle;

    internal override void Draw(BoardPainter painter) { }
}
