using System.Numerics;
using Native;
using static System.Runtime.InteropServices.CollectionsMarshal;

namespace Platform;

/// <summary>A shape of triangles on a canvas. <see cref="Build"/> makes them, and is called again only after <see cref="Mark"/>.</summary>
public abstract class MeshGraphic : Graphic
{
    readonly List<Vector2> corners = [];
    readonly List<uint> colours = [];
    readonly List<ushort> triangles = [];
    bool marked = true;

    /// <summary>Tells that the shape has changed, so that it is built again.</summary>
    public void Mark()
    {
        marked = true;
        Changed();
    }

    /// <summary>Fills the mesh; x to the right and y up in the object's own coordinates.</summary>
    protected abstract void Build(Mesh mesh);

    /// <summary>True when a touch at this point is on the shape. The point is in the object's own coordinates.</summary>
    protected virtual bool IsMine(Vector2 point) => true;

    internal override bool Takes(Vector2 point) => IsMine(point);

    internal override void Draw(Painter painter, in Area area, float alpha)
    {
        if (marked)
        {
            marked = false;
            corners.Clear();
            colours.Clear();
            triangles.Clear();
            Build(new Mesh(corners, colours, triangles));
        }
        if (triangles.Count == 0) return;
        painter.Triangles(AsSpan(corners), AsSpan(colours), AsSpan(triangles), Math.Min(Colour.A, 1) * alpha);
    }
}

/// <summary>Collects the corners and triangles of a shape.</summary>
public readonly struct Mesh
{
    readonly List<Vector2> corners;
    readonly List<uint> colours;
    readonly List<ushort> triangles;

    internal Mesh(List<Vector2> corners, List<uint> colours, List<ushort> triangles) => (this.corners, this.colours, this.triangles) = (corners, colours, triangles);

    public int Corner(float x, float y, Colour colour)
    {
        corners.Add(new(x, -y));
        colours.Add(colour.Argb);
        return corners.Count - 1;
    }

    public void Triangle(int a, int b, int c)
    {
        triangles.Add((ushort)a);
        triangles.Add((ushort)b);
        triangles.Add((ushort)c);
    }
}
