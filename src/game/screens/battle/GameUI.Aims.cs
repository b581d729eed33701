/// <summary>With nobody chosen, the bar tells what the battle is about.</summary>
public sealed partial class GameUI
{
    /// <summary>More have no room in the bar. The window with the objectives has all of them.</summary>
    const int AimLines = 4;

    [Control("Canvas/Panel/dock/aims")] SceneObject aims = null!;
    [Control("Canvas/Panel/dock/aims/frame")] Button lookAtGoals = null!;

    /// <summary>The battle's name, what wins it and how far that is; beside it what loses it, and its stars.</summary>
    void ShowAims()
    {
        aims.Active = mBoardLogic.CurSelectedTile == null;
        if (!aims.Active || !dock.Active) return;
        var hasPlaces = mBoardLogic.MainTasksToShow().Count > 0;
        lookAtGoals.Object.Find("look")!.Active = lookAtGoals.Enabled = lookAtGoals.Get<HoverHint>()!.Enabled = hasPlaces;
        var words = aims.Find("words")!;
        words.Get<Text>("name").Content = mBoardLogic.Start.Name;
        words.Get<Text>("goal").Content = StarTasks.WithCount(StarTasks.HeadlineWords, mBoardLogic.CountOfGoals());
        var list = words.Find("stars")!;
        list.DestroyChildren();
        AimList.AddConditions(list, mBoardLogic.Conditions, mBoardLogic);
        if (HasStars) AimList.AddStars(list, mBoardLogic);
        while (list.Children.Count > AimLines) list.Children[^1].Destroy();
    }
}
