/// <summary>Clears the drawn fog around a unit of the user's side while it moves. What the unit sees is counted for the rules only when it arrives.</summary>
sealed class PartedMist(BoardLogic board)
{
    /// <summary>The tiles where the fog was cleared only on the screen.</summary>
    readonly List<BoardTileLogic> passed = [];

    public void Part(BoardTileLogic tile)
    {
        if (board.Mist == null) return;
        foreach (var near in tile.Around.Append(tile))
        {
            if (near?.isInFog() != true) continue;
            near.ShowMist(false);
            passed.Add(near);
        }
    }

    /// <summary>Draws the fog again as the rules have it, after the unit has arrived.</summary>
    public void Close()
    {
        foreach (var tile in passed) tile.reflushMiWu();
        passed.Clear();
    }
}
