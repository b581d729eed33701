/// <summary>The mist gives way to whoever of the user's side walks through it. What he sees is counted when he arrives.</summary>
sealed class PartedMist(BoardLogic board)
{
    /// <summary>Tiles that somebody walks past. Nobody counts them as seen.</summary>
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

    /// <summary>The walk is over: the mist shows again what is seen and what is not.</summary>
    public void Close()
    {
        foreach (var tile in passed) tile.reflushMiWu();
        passed.Clear();
    }
}
