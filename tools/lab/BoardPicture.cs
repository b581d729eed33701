/*
 * Opens a level in a headless game, changes the scene for the picture, and saves one frame to a
 * file. StandBack measures tiles and screen, so it runs only once the battle is open.
 */
namespace Lab;

/// <summary>Draws a whole board, without fog and without the controls of the battle's screen.</summary>
static class BoardPicture
{
    const int Width = 1500, Height = 1000;

    public static void Draw(string level, string file)
    {
        using var game = new Headless();
        // StandBack tests the corners against this screen size, so it must match the size of the
        // picture.
        game.World.Resize(Width, Height);
        Battles.Open(game.World, level);
        game.Run(2);
        foreach (var tile in game.World.FindAll<BoardTileLogic>()) tile.ShowMist(false);
        foreach (var unit in PieceManager.mInstance!.Pieces.Values.SelectMany(static units => units)) unit.show();
        game.World.FindAll<GameUI>().First().Object.Active = false;
        StandBack(game.World);
        game.Frame();
        game.Picture(file, Width, Height);
    }

    /// <summary>Moves the camera away along its own line of sight until every tile is in the picture.</summary>
    static void StandBack(World world)
    {
        var camera = world.MainCamera!;
        var tiles = world.FindAll<BoardTileLogic>().Select(static tile => tile.Place.Position).ToArray();
        // Widens the bounds by one unit: tiles at X 0 to 9 give -1 to 10.
        var (left, right) = (tiles.Min(static tile => tile.X) - 1, tiles.Max(static tile => tile.X) + 1);
        var (near, far) = (tiles.Min(static tile => tile.Z) - 1, tiles.Max(static tile => tile.Z) + 1);
        Vector3[] corners = [new(left, 0, near), new(right, 0, near), new(left, 0, far), new(right, 0, far)];
        // The cap ends the loop after 400 steps even if a corner is still out of sight.
        for (var step = 0; step < 400 && !corners.All(IsInSight); step++)
        {
            var ground = camera.ToGround(world.Screen.Size / 2) ?? default;
            // Steps half a unit back, then shifts sideways by the gap between the board's middle
            // and the ground point at the screen's centre.
            camera.Place.Position = camera.ToWorld(world.Screen.Size / 2, -0.5f) + new Vector3((left + right) / 2 - ground.X, 0, (near + far) / 2 - ground.Z);
        }

        bool IsInSight(Vector3 corner) =>
            camera.ToScreen(corner) is { Z: > 0, X: > 0, Y: > 0 } point && point.X < world.Screen.Width && point.Y < world.Screen.Height;
    }
}
