using Native;

namespace Platform;

/// <summary>The mist over tiles that the player does not see, drawn as one soft sheet. The object stands in the middle of the first tile.</summary>
public sealed class MistView : BoardView
{
    TileLayout tiles;
    Mist? mist;

    /// <summary>Begins a board without mist. The parameters are those of <see cref="GroundView.Lay"/>.</summary>
    public void Lay(int columns, int rows, float tileWidth, float rowStep)
    {
        tiles = new(tileWidth, rowStep);
        mist = new(columns, rows);
        Changed();
    }

    public void Hide(int column, int row, bool hidden)
    {
        if (mist == null) throw new InvalidOperationException("lay the board before its tiles");
        if (mist[column, row] == hidden) return;
        mist[column, row] = hidden;
        Changed();
    }

    /// <summary>Paints the mist in advance; otherwise the first picture does it. May run on a worker thread while nothing else touches the view.</summary>
    internal void Paint() => mist?.Paint();

    protected override void FrameStep()
    {
        if (mist != null && mist.Fade(World.Current.Clock.FrameSeconds)) Changed();
    }

    internal override float Reach => float.MaxValue;

    internal override void Draw(BoardPainter painter) => mist?.Draw(painter.Painter, tiles.OnScreen(Place.Position, painter));
}
