using System.Numerics;
using Native;

namespace Platform;

public enum TextAlign { Left, Center, Right }
public enum TextStand { Top, Middle, Bottom }

/// <summary>Words on a canvas. The role gives font, size and colour; a size or colour that is set here replaces that of the role.</summary>
public sealed class Text : Graphic
{
    string content = "", role = "body";
    int size, lines;
    TextAlign align;
    TextStand stand = TextStand.Middle;

    /// <summary>The words that are shown. They may contain colour tags.</summary>
    public string Content
    {
        get => content;
        set
        {
            value ??= "";
            if (content == value) return;
            content = value;
            Reshape();
        }
    }

    /// <summary>The role of the text in the interface kit, such as "title", "label" or "reading". It decides font, size and colour.</summary>
    public string Role { get => role; set { role = value; Reshape(); } }

    /// <summary>The size of the letters; 0 is that of the role.</summary>
    public int Size { get => size; set { size = value; Reshape(); } }

    public TextAlign Align { get => align; set { align = value; Changed(); } }
    public TextStand Stand { get => stand; set { stand = value; Changed(); } }

    /// <summary>The most lines that the text may take; 0 is as many as it needs.</summary>
    public int Lines { get => lines; set { lines = value; Reshape(); } }

    /// <summary>True when the text has another colour than its role.</summary>
    public bool HasOwnColour { get; private set; }

    /// <summary>The colour of the text. It is that of the role until another one is set.</summary>
    public override Colour Colour
    {
        get => HasOwnColour ? base.Colour : TextRoles.Of(role).Colour;
        set
        {
            if (value == Colour) return;
            HasOwnColour = true;
            base.Colour = value;
        }
    }

    /// <summary>The width that the text needs in one line. It is right at once after any change.</summary>
    public float PreferredWidth => SizeAt(0).X;
    /// <summary>The height that the text needs at the present width of its box. It is right at once after any change.</summary>
    public float PreferredHeight => SizeAt(lines == 1 ? 0 : Object.Box?.Width ?? 0).Y;

    /// <summary>The size of the text when its lines are at most this wide. With 0 it has line breaks only where the text itself has them.</summary>
    public Vector2 SizeAt(float width)
    {
        var block = World.Current.Shaper.Lay(content, Style, new(width, Wrap: width > 0));
        // Rounded up, so that a box of this size never breaks or shrinks the text.
        return new(MathF.Ceiling(block.Width), MathF.Ceiling(block.Height));
    }

    /// <summary>True when the text fits into its box, if need be with smaller letters.</summary>
    public bool Fits => content.Length == 0 || Field.Alive() || Object.Box is not { } box || LaidInto(box.Width, box.Height).Fits;

    /// <summary>The part of its box that the lines take up: the lower left corner, in the object's own coordinates, and the size.</summary>
    public (Vector2 Corner, Vector2 Size) Written
    {
        get
        {
            var box = Object.Box!;
            var block = LaidInto(box.Width, box.Height);
            var size = Vector2.Min(new(block.Width, block.Height), box.Size);
            return (box.Corner + (box.Size - size) * new Vector2((int)align, 2 - (int)stand) / 2, size);
        }
    }

    TextBlock LaidInto(float width, float height) =>
        Object.World!.Shaper.Lay(content, Style, new(width, height, Wrap: lines != 1, Shrink: true, Even: align == TextAlign.Center));

    TextStyle Style
    {
        get
        {
            var style = TextRoles.Of(role).Style;
            return size > 0 ? style with { Size = size } : style;
        }
    }

    void Reshape()
    {
        Object?.Box?.ContentChanged();
        Changed();
    }

    /// <summary>The text field that shows its words here, and draws them itself; null for any other text.</summary>
    internal TextInput? Field { get; set; }

    /// <summary>The words of a text field, laid out in one line. Tags are shown as they were typed.</summary>
    internal TextBlock Typed() => Object.World!.Shaper.Lay(content, Style, tags: false);

    internal override void Draw(Painter painter, in Area area, float alpha)
    {
        var tint = Tint(alpha);
        if (Field.Alive())
        {
            Field.Draw(painter, Typed(), area, tint);
            return;
        }
        if (content.Length == 0 || tint >> 24 == 0) return;
        var block = LaidInto(area.Width, area.Height);
        painter.Text(block, area.Left, area.Top, area.Width, area.Height, tint, (Across)align, (Upright)stand, Object.World!.TextRoles[role].Shadow);
    }
}
