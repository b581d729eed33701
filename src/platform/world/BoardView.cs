using System.Numerics;

namespace Platform;

/// <summary>
/// Something that stands on the board and is seen through the main camera. The order of drawing, from back to front: the lower layer
/// ("Default", "Unit", "UI", "Effect"), then the lower order, then the farther row, then the older one.
/// </summary>
public abstract class BoardView : Component, IHasAlpha
{
    static readonly string[] layers = ["Default", "Unit", "UI", "Effect"];

    Colour colour = Colour.White;
    string layer = "Default";
    int order;
    Vector2 shift;

    public Colour Colour { get => colour; set { if (colour != value) { colour = value; Changed(); } } }

    /// <summary>How opaque the view is. The value is kept exactly as it was set, because the fog compares it with 0.</summary>
    public float Alpha { get => colour.A; set => Colour = colour.WithAlpha(value); }

    public string Layer
    {
        get => layer;
        set { layer = value; LayerIndex = Math.Max(0, Array.IndexOf(layers, value)); Changed(); }
    }

    /// <summary>Moves the picture away from its place, in world units to the right and up, as for a blow or a step aside. For the rules the unit stays where it is.</summary>
    public Vector2 Shift { get => shift; set { if (shift != value) { shift = value; Changed(); } } }

    public int Order { get => order; set { order = value; Changed(); } }

    internal int LayerIndex { get; private set; }
    internal int Age { get; private set; }

    protected override void WakeStep() => Age = Object.World!.Board.Add(this);
    protected override void DestroyStep() => World.Current.Board.Remove(this);

    protected void Changed() => Object?.World?.Changed();

    /// <summary>How far the picture reaches from its place, in world units. If its place lies further than this outside the screen, it is not drawn.</summary>
    internal virtual float Reach => 2;

    internal abstract void Draw(BoardPainter painter);
}
