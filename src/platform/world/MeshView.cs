using System.Numerics;

namespace Platform;

/// <summary>A flat shape on the board, such as the outline of a tile: triangles in the object's own coordinates.</summary>
public sealed class MeshView : BoardView
{
    Vector3[] corners = [];
    ushort[] triangles = [];
    Vector2[] onScreen = [];
    uint[] colours = [];

    public void Set(Vector3[] corners, ushort[] triangles)
    {
        (this.corners, this.triangles) = (corners, triangles);
        onScreen = new Vector2[corners.Length];
        colours = new uint[corners.Length];
        Changed();
    }

    internal override void Draw(BoardPainter painter)
    {
        if (triangles.Length == 0) return;
        var world = Place.World;
        for (var i = 0; i < corners.Length; i++) onScreen[i] = painter.Point(Vector3.Transform(corners[i], world));
        colours.AsSpan().Fill(Colour.Argb);
        painter.Painter.Transform = Matrix3x2.Identity;
        painter.Painter.Triangles(onScreen, colours, triangles);
    }
}
