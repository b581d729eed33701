using Native;

namespace Platform;

public enum TextAlign { Left, Center, Right }
public enum TextStand { Top, Middle, Bottom }

/// <summary>Words on a canvas. A role gives face, size and colour; what is set beside it wins.</summary>
public sealed class Text : Graphic
{
    string content = "", role = "body";
    int size, lines;
    TextAlign align;
    TextStand stand = TextStand.Middle;

    /// <summary>What is shown, with colour tags.</summary>
    public string Content { get => content; set { content = value ?? ""; Reshape(); } }

    /// <summary>A text role of the interface kit, such as "title", "label" or "reading".</summary>
    public string Role { get => role; set { role = value; Reshape(); } }

    /// <summary>0: that of the role.</summary>
    public int Size { get => size; set { size = value; Reshape(); } }

    public TextAlign Align { get => align; set { align = value; Reshape(); } }
    public TextStand Stand { get => stand; set { stand = value; Reshape(); } }

    /// <summary>How many lines it may take; 0 is as many as it needs.</summary>
    public int Lines { get => lines; set { lines = value; Reshape(); } }

    /// <summary>The width of the text in one line, and its height at the present width. Right at once after any change.</summary>
    public float PreferredWidth => 0;
    public float PreferredHeight => 0;

    void Reshape()
    {
        Object?.Box?.ContentChanged();
        Changed();
    }

    internal override void Draw(Painter painter, in Area area, float alpha) { }
}
