/// <summary>With nobody chosen, the bar tells what the battle is about.</summary>
public sealed partial class GameUI
{
    [Control("Canvas/Panel/dock/aims")] SceneObject aims = null!;

    /// <summary>The battle's name, what wins it and how far that is, and its stars.</summary>
    void ShowAims()
    {
        aims.Active = mBoardLogic.CurSelectedTile == null;
        if (!aims.Active || !dock.Active) return;
        var words = aims.Find("words")!;
        words.Get<Text>("name").Content = mBoardLogic.Start.Name;
        words.Get<Text>("goal").Content = StarTasks.WithCount(GoalText, mBoardLogic.CountOfGoals());
        flushTask(words.Find("stars")!, static id => id == StarTasks.HeadlineId);
    }

    static string GoalText => StarTasks.HeadlineId is { } id ? GameConfigData.mLevelTasks[id].mDescrib : Battles.Chosen.Name;
}
