using Native;

namespace Platform;

/// <summary>Words on the board. They lie in the plane of their object.</summary>
public sealed class WorldText : BoardView
{
    string content = "";

    public string Content { get => content; set { content = value ?? ""; Changed(); } }

    /// <summary>The size of the letters: a line is CharacterSize times FontSize / 10 high, in world units.</summary>
    public float CharacterSize { get; set; } = 0.2f;
    public int FontSize { get; set; } = 20;
    public bool Bold { get; set; }

    /// <summary>True draws a dark plate behind the words, so that they can be read over everything that stands on the board.</summary>
    public bool Plated { get; set; }

    public TextAlign Align { get; set; } = TextAlign.Center;
    public TextStand Stand { get; set; } = TextStand.Middle;

    internal override void Draw(BoardPainter painter)
    {
        if (content.Length == 0) return;
        painter.Stand(Place);
        var size = CharacterSize * FontSize * 0.1f * BoardPainter.UnitsPerWorldUnit;
        var block = Object.World!.Shaper.Lay(content, new(Bold ? Face.Strong : Face.Text, size));
        var left = Align switch { TextAlign.Left => 0, TextAlign.Center => -block.Width / 2, _ => -block.Width };
        var top = Stand switch { TextStand.Top => 0, TextStand.Middle => -block.Height / 2, _ => -block.Height };
        var ink = Colour.Black.WithAlpha(Alpha * 0.8f).Argb;
        var rim = size * 0.3f;
        if (Plated) painter.Painter.Rectangle(left - rim, top, block.Width + 2 * rim, block.Height, ink, rim);
        painter.Painter.Text(block, left, top, block.Width, block.Height, Colour.Argb, (Across)Align, shadow: ink);
    }
}
