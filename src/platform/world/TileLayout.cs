using System.Numerics;

namespace Platform;

/// <summary>Where the tiles of a board lie in the world, for those who paint it as a whole. Odd rows lie half a tile further right.</summary>
/// <param name="TileWidth">From the middle of a tile to that of its neighbour, in world units.</param>
/// <param name="RowStep">From row to row, in world units.</param>
readonly record struct TileLayout(float TileWidth, float RowStep)
{
    /// <summary>From points in tiles (x, y downwards, 0, 1) to the screen, y downwards, after a division by w.</summary>
    /// <param name="first">The middle of the first tile.</param>
    public Matrix4x4 OnScreen(Vector3 first, BoardPainter painter)
    {
        var (camera, height) = (painter.Camera, painter.Painter.Screen.Height);
        var toWorld = new Matrix4x4(
            TileWidth, 0, 0, 0,
            0, 0, -RowStep, 0,
            0, 0, 0, 0,
            first.X, first.Y, first.Z, 1);
        var toScreen = new Matrix4x4(
            camera.Factor, 0, 0, 0,
            0, -camera.Factor, 0, 0,
            camera.Middle.X, height - camera.Middle.Y, 0, 1,
            0, 0, 0, 0);
        return toWorld * camera.ToCamera * toScreen;
    }
}
