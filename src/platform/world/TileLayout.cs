using System.Numerics;

namespace Platform;

/// <summary>Where the tiles of a board lie in the world, for views that draw the whole board. Odd rows lie half a tile further to the right.</summary>
/// <param name="TileWidth">The distance between the middles of two neighbouring tiles, in world units.</param>
/// <param name="RowStep">The distance between two rows, in world units.</param>
readonly record struct TileLayout(float TileWidth, float RowStep)
{
    /// <summary>The matrix that converts points in tiles (x, y downwards, 0, 1) into points of the screen, y downwards. Divide the result by its w.</summary>
    /// <param name="first">The middle of the first tile, in the world.</param>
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
