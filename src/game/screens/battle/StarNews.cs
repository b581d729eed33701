/// <summary>Tells the player at once when he has won a star during a battle.</summary>
sealed class StarNews(BoardLogic board, RoundLine line)
{
    /// <summary>The stars that the player knows of. In a saved battle these are at first all that were won before. Null before the first check.</summary>
    HashSet<int>? known;

    public void Tell()
    {
        if (!GameUI.HasStars || board.IsDecided || board.RoundCount == 0) return;
        int[] won = [.. StarTasks.Ids.Where(id => board.getStarState(id) == StarState.Won)];
        known ??= [.. won];
        foreach (var id in won)
            if (known.Add(id)) line.TellStar(GameConfigData.mLevelTasks[id].mDescrib);
    }
}
