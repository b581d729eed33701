/// <summary>A star that is won while the battle goes on is told at once.</summary>
public sealed partial class GameUI
{
    /// <summary>Whom the player has read of; a battle that is taken up again begins with those that it had.</summary>
    HashSet<int>? knownStars;

    internal void TellOfStars()
    {
        if (!HasStars || mBoardLogic.IsDecided || mBoardLogic.RoundCount == 0) return;
        int[] won = [.. StarTasks.Ids.Where(id => mBoardLogic.getStarState(id) == StarState.Won)];
        knownStars ??= [.. won];
        foreach (var id in won)
            if (knownStars.Add(id)) roundLine.TellStar(GameConfigData.mLevelTasks[id].mDescrib);
    }
}
