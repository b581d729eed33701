using System.Numerics;
using System.Runtime.InteropServices;
using Native;

namespace Platform;

/// <summary>
/// The painted ground of a board, with its trees and hills, below everything else. The object's place is the middle of the first tile.
/// It is painted when it is first drawn, or ahead of time by <see cref="Paint"/>; without a window it costs nothing.
/// </summary>
public sealed class GroundView : BoardView
{
    GroundPlan? plan;
    GroundPicture? picture;
    TileLayout tiles;
    readonly List<(int Column, int Row)> stale = [];
    Task<Action>? renewal;

    /// <summary>Begins a board of plain land. Odd rows lie half a tile further right.</summary>
    /// <param name="tileWidth">From the middle of a tile to that of its neighbour, in world units.</param>
    /// <param name="rowStep">From row to row, in world units.</param>
    public void Lay(int columns, int rows, float tileWidth, float rowStep)
    {
        tiles = new(tileWidth, rowStep);
        plan = new(World.Current.GroundKinds, columns, rows);
        picture = null;
        renewal = null;
        stale.Clear();
        Changed();
    }

    /// <param name="terrain">The id of a terrain in the unit table: forest, road, sea.</param>
    /// <param name="built">A building stands here, so nothing grows.</param>
    public void SetTile(int column, int row, int terrain, bool built = false)
    {
        if (plan == null) throw new InvalidOperationException("lay the board before its tiles");
        if (!plan.Set(column, row, terrain, built)) return;
        // What changes together is painted together, when somebody looks.
        if (picture != null) stale.Add((column, row));
        Changed();
    }

    /// <summary>Paints the ground now, on all cores. May run on a worker while nothing else touches the view.</summary>
    internal void Paint()
    {
        if (plan != null) picture ??= GroundPicture.Paint(plan, World.Current.Films);
    }

    /// <summary>Draws trees and hills of the painted ground ahead of time.</summary>
    /// <param name="scale">Pixels of a hundredth of a world unit in the middle of the view.</param>
    internal void Prepare(float scale) => picture?.Prepare(scale);

    /// <summary>A worker paints what has changed, which takes longer than a frame may; the player sees it a moment later.</summary>
    void Renew(GroundPicture painted)
    {
        var world = World.Current;
        if (world.Films.Exact)
        {
            painted.Repaint(plan!, CollectionsMarshal.AsSpan(stale));
            stale.Clear();
            return;
        }
        if (renewal != null) return;
        var (now, tiles) = (plan!.Copy(), stale.ToArray());
        stale.Clear();
        renewal = Task.Run(() => painted.PrepareRepaint(now, tiles));
    }

    protected override void FrameStep()
    {
        if (renewal is not { IsCompleted: true } done) return;
        renewal = null;
        done.Result();
        Changed();
    }

    protected override void WakeStep()
    {
        base.WakeStep();
        Order = int.MinValue / 2;
    }

    internal override float Reach => float.MaxValue;

    internal override void Draw(BoardPainter painter)
    {
        Paint();
        if (stale.Count > 0) Renew(picture!);
        // A view from high above reaches beyond the painted land.
        painter.Painter.Transform = Matrix3x2.Identity;
        painter.Painter.Rectangle(0, 0, painter.Painter.Screen.Width, painter.Painter.Screen.Height, Mist.Colour);
        picture?.Draw(painter.Painter, tiles.OnScreen(Place.Position, painter), tiles.TileWidth);
    }
}
