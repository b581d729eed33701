using System.Numerics;
using System.Runtime.InteropServices;
using Native;

namespace Platform;

/// <summary>
/// The painted ground of a board, with its trees and hills, below everything else. The object stands in the middle of the first tile.
/// The ground is painted when it is first drawn, or in advance by <see cref="Paint"/>. Tests without pictures never paint it.
/// </summary>
public sealed class GroundView : BoardView
{
    GroundPlan? plan;
    GroundPicture? picture;
    TileLayout tiles;
    readonly List<(int Column, int Row)> stale = [];
    Task<Action>? renewal;

    /// <summary>Begins a board of plain land. Odd rows lie half a tile further to the right.</summary>
    /// <param name="tileWidth">The distance between the middles of two neighbouring tiles, in world units.</param>
    /// <param name="rowStep">The distance between two rows, in world units.</param>
    public void Lay(int columns, int rows, float tileWidth, float rowStep)
    {
        tiles = new(tileWidth, rowStep);
        plan = new(World.Current.GroundKinds, columns, rows);
        Free();
        stale.Clear();
        Changed();
    }

    /// <param name="terrain">The id of a terrain in the unit table, such as a forest, a road or the sea.</param>
    /// <param name="built">True when a building stands on the tile, so that no trees grow there.</param>
    public void SetTile(int column, int row, int terrain, bool built = false)
    {
        if (plan == null) throw new InvalidOperationException("lay the board before its tiles");
        if (!plan.Set(column, row, terrain, built)) return;
        // Tiles that change together are painted together, at the next drawing.
        if (picture != null) stale.Add((column, row));
        Changed();
    }

    /// <summary>Paints the ground now, on all processor cores. May run on a worker thread while nothing else touches the view.</summary>
    internal void Paint()
    {
        if (plan != null) picture ??= GroundPicture.Paint(plan, World.Current.Films);
    }

    /// <summary>Frees the painted ground at once, because the garbage collector would take its time with one of the largest pictures.</summary>
    void Free()
    {
        picture?.Free();
        (picture, renewal) = (null, null);
    }

    /// <summary>Draws the trees and hills of the painted ground in advance.</summary>
    /// <param name="scale">The size in pixels of a hundredth of a world unit, in the middle of the view.</param>
    internal void Prepare(float scale) => picture?.Prepare(scale);

    /// <summary>Paints changed tiles on a worker thread, because that takes longer than a frame. The player sees the change a moment later.</summary>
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

    protected override void DestroyStep()
    {
        base.DestroyStep();
        Free();
    }

    internal override float Reach => float.MaxValue;

    internal override void Draw(BoardPainter painter)
    {
        Paint();
        if (stale.Count > 0) Renew(picture!);
        // A view from high above shows more than the painted land, so the rest is filled with the colour of the mist.
        painter.Painter.Transform = Matrix3x2.Identity;
        painter.Painter.Rectangle(0, 0, painter.Painter.Screen.Width, painter.Painter.Screen.Height, Mist.Colour);
        picture?.Draw(painter.Painter, tiles.OnScreen(Place.Position, painter), tiles.TileWidth);
    }
}
