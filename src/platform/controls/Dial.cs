using Native;

namespace Platform;

/// <summary>A picture of which only a sector is shown, clockwise from the top, such as a ring that shows the time left.</summary>
public sealed class Dial : Graphic
{
    string sprite = "";
    Sprite? picture;
    float part = 1;

    public string Sprite
    {
        get => sprite;
        set
        {
            (sprite, picture) = (value, null);
            Changed();
        }
    }

    /// <summary>How much of the picture is shown: 0 is nothing, 1 all of it.</summary>
    public float Part
    {
        get => part;
        set
        {
            part = value;
            Changed();
        }
    }

    internal override void Draw(Painter painter, in Area area, float alpha)
    {
        if (sprite.Length == 0 || part <= 0 || (picture ??= Object.World!.Resources.Sprite(sprite)) is not { } shown) return;
        painter.PushSector(new(area.Left + area.Width / 2, area.Top + area.Height / 2), area.Width + area.Height, 360 * part);
        painter.Picture(shown.Picture, area.Left, area.Top, area.Width, area.Height, Tint(alpha), whole: true);
        painter.PopClip();
    }
}
