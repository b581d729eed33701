namespace Platform;

/// <summary>A picture on the board, 100 of its units to a world unit.</summary>
public sealed class SpriteView : BoardView
{
    string sprite = "";

    public string Sprite { get => sprite; set { sprite = value ?? ""; Changed(); } }
    public bool Mirror { get; set; }

    internal override void Draw(BoardPainter painter) { }
}
