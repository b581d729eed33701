namespace Platform;

/// <summary>A picture on the board, 100 of its units to a world unit, with its pivot on the object's place.</summary>
public sealed class SpriteView : BoardView
{
    string sprite = "";
    Sprite? picture;
    bool mirror;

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
        painter.Painter.Sprite(shown.Picture, Colour.Argb, mirror: mirror);
    }
}
