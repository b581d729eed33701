namespace Platform;

/// <summary>A picture on the board. 100 of its units are one world unit, and its pivot lies on the object's place.</summary>
public sealed class SpriteView : BoardView
{
    string sprite = "";
    Sprite? picture;
    bool mirror;

    /// <summary>The sector of the picture that is shown: its angle in degrees from the top, and the point around which it opens. Null shows all.</summary>
    (float Degrees, System.Numerics.Vector2 Middle)? sector;

    public string Sprite
    {
        get => sprite;
        set
        {
            value ??= "";
            if (sprite == value) return;
            sprite = value;
            picture = null;
            Changed();
        }
    }

    public bool Mirror { get => mirror; set { mirror = value; Changed(); } }

    /// <summary>The picture's size in world units at a scale of 1.</summary>
    public System.Numerics.Vector2 Size => Picture is { } shown ? new System.Numerics.Vector2(shown.Width, shown.Height) / BoardPainter.UnitsPerWorldUnit : default;

    Sprite? Picture => picture ??= World.Current.Resources.Sprite(sprite);

    internal override void Draw(BoardPainter painter)
    {
        if (sprite.Length == 0 || Picture is not { } shown) return;
        painter.Stand(this);
        if (sector is var (degrees, middle))
        {
            var picture = shown.Picture;
            painter.Painter.PushSector(new((middle.X - picture.Pivot.X) * picture.Width, (picture.Pivot.Y - middle.Y) * picture.Height), picture.Width + picture.Height, degrees);
        }
        painter.Painter.Sprite(shown.Picture, Colour.Argb, mirror: mirror);
        if (sector != null) painter.Painter.PopClip();
    }

    internal void ShowSector(float degrees, System.Numerics.Vector2 middle)
    {
        sector = (degrees, middle);
        Changed();
    }
}
