/// <summary>What a level that teaches has taught so far.</summary>
public sealed partial class GameUI
{
    static readonly Colour learnt = Colour.Parse("#96F18F");

    [Control("Canvas/Panel/teachTask")] SceneObject mTeachTaskPanel = null!;

    /// <summary>Each star task of such a level begins with the number of the lesson that fulfils it.</summary>
    public void flushTeachTaskPanel()
    {
        mTeachTaskPanel.Active = IsLessonRunning && StarTasks.Ids.Count > 0;
        if (!mTeachTaskPanel.Active) return;
        foreach (var id in StarTasks.Ids)
        {
            var task = GameConfigData.mLevelTasks[id];
            if ((mTeachTaskPanel.Find("task_" + id) ?? World.Current.Create(SideTask, mTeachTaskPanel)) is not { } row) return;
            var isDone = task.mValue.Count > 0 && TeachManager.getTeachIndex() >= task.mValue[0];
            row.Name = "task_" + id;
            row.Find("btn_check")!.Active = false;
            row.Get<Text>("txt_detail").Content = task.mDescrib + (isDone ? Msg.getMsgByKey("key_teachtask_cmpt") : "");
            if (isDone) row.Get<Text>("txt_detail").Colour = learnt;
            row.Get<Image>("check").State = isDone ? ControlState.Selected : ControlState.Normal;
        }
    }
}
