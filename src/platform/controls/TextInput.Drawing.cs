using System.Numerics;
using Native;

namespace Platform;

/// <summary>Draws the words of a text field as they were typed, without tags, in one line that moves along with the cursor.</summary>
public sealed partial class TextInput
{
    const float CursorWidth = 1.5f;

    /// <summary>Background of selected text: the colour of the text, a quarter as strong.</summary>
    const uint Marked = 0x40FFFFFF;

    int CursorShown => cursor + composition.Length;

    /// <summary>Where the field is, in screen units, so that the window's input method can show its list beside it. Cursor is the distance from the left side.</summary>
    internal (Vector2 Corner, Vector2 Size, float Cursor) Area
    {
        get
        {
            var box = shown.Object.Box!;
            var low = Object.World!.ToScreen(shown.Object, new(box.Corner, 0));
            var high = Object.World!.ToScreen(shown.Object, new(box.Corner + box.Size, 0));
            var words = shown.Typed();
            return (low, high - low, (LeftOf(words, box.Width) + words.CaretAt(CursorShown)) * (high.X - low.X) / Math.Max(1, box.Width));
        }
    }

    internal void Draw(Painter painter, TextBlock words, in Area area, uint colour)
    {
        var left = area.Left + LeftOf(words, area.Width);
        var top = area.Top + (area.Height - words.Height) / 2;
        painter.PushClip(area.Left - CursorWidth, area.Top, area.Width + CursorWidth * 2, area.Height);
        if (whole && Focused) painter.Rectangle(left, top, words.Width, words.Height, colour & Marked);
        painter.Text(words, left, top, words.Width, words.Height, colour);
        if (Focused)
        {
            var (begun, at) = (left + words.CaretAt(cursor), left + words.CaretAt(CursorShown));
            // A word that the input method is still composing is underlined, as in other programs.
            painter.Rectangle(begun, top + words.Height - 1, at - begun, 1, colour);
            if ((int)(blink * 2) % 2 == 0) painter.Rectangle(at - CursorWidth / 2, top, CursorWidth, words.Height, colour);
        }
        painter.PopClip();
    }

    /// <summary>The distance from the left side of the field to the first letter. It is less than 0 when a long text is moved to keep the cursor in sight.</summary>
    float LeftOf(TextBlock words, float width)
    {
        if (words.Width <= width) return shown.Align switch { TextAlign.Left => 0, TextAlign.Center => (width - words.Width) / 2, _ => width - words.Width };
        return Focused ? Math.Min(0, width - words.CaretAt(CursorShown)) : 0;
    }

    int CharacterAt(float x)
    {
        var (words, box) = (shown.Typed(), shown.Object.Box!);
        return words.CharacterAt(x - box.Corner.X - LeftOf(words, box.Width));
    }
}
