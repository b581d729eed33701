using System.Numerics;
using Native;

namespace Platform;

/// <summary>How the words of a field look: as they were typed, without tags, in one line that moves along with the cursor.</summary>
public sealed partial class TextInput
{
    const float CursorWidth = 1.5f;

    /// <summary>Behind marked letters lies their own colour, a quarter as strong.</summary>
    const uint Marked = 0x40FFFFFF;

    int CursorShown => cursor + composition.Length;

    /// <summary>Where the window's input method should show its list, in screen units. The cursor counts from the left side.</summary>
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
            // What the input method still works on is underlined, as everywhere.
            painter.Rectangle(begun, top + words.Height - 1, at - begun, 1, colour);
            if ((int)(blink * 2) % 2 == 0) painter.Rectangle(at - CursorWidth / 2, top, CursorWidth, words.Height, colour);
        }
        painter.PopClip();
    }

    /// <summary>From the left side of the field to the first letter: less than 0 where the cursor would else lie beyond the right side.</summary>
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
