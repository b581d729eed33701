using System.Numerics;
using Native;

namespace Platform;

/// <summary>
/// Something that is seen on the board through the main camera. What is drawn first: the lower layer
/// ("Default", "Unit", "UI", "Effect"), then the lower order, then the farther row, then the older one.
/// </summary>
public abstract class BoardView : Component, IHasColour, IHasAlpha
{
    static readonly string[] layers = ["Default", "Unit", "UI", "Effect"];

    Colour colour = Colour.White;
    string layer = "Default";
    int order;

    public Colour Colour { get => colour; set { if (colour != value) { colour = value; Changed(); } } }

    /// <summary>Kept exactly as it was set: fog compares it with 0.</summary>
    public float Alpha { get => colour.A; set => Colour = colour.WithAlpha(value); }

    public string Layer
    {
        get => layer;
        set { layer = value; LayerIndex = Math.Max(0, Array.IndexOf(layers, value)); Changed(); }
    }

    public int Order { get => order; set { order = value; Changed(); } }

    internal int LayerIndex { get; private set; }
    internal int Age { get; private set; }

    protected override void WakeStep() => Age = Object.World!.Board.Add(this);
    protected override void DestroyStep() => World.Current.Board.Remove(this);

    protected void Changed() => Object?.World?.Changed();

    internal abstract void Draw(BoardPainter painter);
}

/// <summary>A component that wants to know when its object comes into the main camera's view and leaves it, also without a window.</summary>
public interface ISeen
{
    void CameIntoView();
    void LeftView();
}

/// <summary>All that stands on the board of a world.</summary>
sealed class BoardViews
{
    readonly List<BoardView> views = [];
    int ages;

    public IReadOnlyList<BoardView> All => views;

    public int Add(BoardView view)
    {
        views.Add(view);
        return ++ages;
    }

    public void Remove(BoardView view) => views.Remove(view);

    public void Draw(Painter painter, Camera camera)
    {
        var board = new BoardPainter(painter, camera.View());
        foreach (var view in views)
            if (view.On) view.Draw(board);
    }
}

/// <summary>Draws the views of one frame through the camera as it stands.</summary>
sealed class BoardPainter(Painter painter, CameraView camera)
{
    public Painter Painter => painter;
    public CameraView Camera => camera;
}
