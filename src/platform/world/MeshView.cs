using System.Numerics;

namespace Platform;

/// <summary>A flat shape on the board, such as the outline of a tile: triangles in the object's own coordinates.</summary>
public sealed class MeshView : BoardView
{
    Vector3[] corners = [];
    ushort[] triangles = [];

    public void Set(Vector3[] corners, ushort[] triangles)
    {
        (this.corners, this.triangles) = (corners, triangles);
        Changed();
    }

    internal override void Draw(BoardPainter painter) => _ = (corners, triangles);
}
