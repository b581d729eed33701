/// <summary>Darkens the map except for the tiles that are being shown to the player.</summary>
sealed class Dusk(BoardLogic board)
{
    const float Seconds = 0.3f, Depth = 0.5f;
    const int LightRadius = 70;

    Tween? falling;

    /// <param name="tiles">The tiles to keep bright. If empty, the whole map becomes bright again.</param>
    public void LightUp(IReadOnlyCollection<BoardTileLogic> tiles)
    {
        if (World.Current.MainCamera?.Get<DarkEffect>() is not { } dark || tiles.Count == 0 && !dark.HasLights) return;
        falling?.Stop();
        var before = dark.Alpha;
        if (tiles.Count > 0) dark.clearLightItem();
        foreach (var tile in tiles) dark.addLightItem(tile.Object, LightRadius);
        falling = board.Object.Tween(Seconds).Number(before, tiles.Count == 0 ? 0 : Depth, alpha => dark.Alpha = alpha);
        if (tiles.Count == 0) falling.Then(dark.clearLightItem);
    }
}
