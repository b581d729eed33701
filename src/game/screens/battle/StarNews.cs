/// <summary>A star that is won while the battle goes on is told at once.</summary>
sealed class StarNews(BoardLogic board, RoundLine line)
{
    /// <summary>Whom the player has read of; a battle that is taken up again begins with those that it had.</summary>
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
