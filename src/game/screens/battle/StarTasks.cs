/// <summary>The present level's star tasks as rows: what each asks for, and its star once it is won.</summary>
static class StarTasks
{
    const string Row = "Prefabs/battle/star_task", Won = "UI/common/combat_c/combat_star01", Open = "UI/common/combat_c/combat_star02", Missed = "menu/close";
    const float Faint = 0.6f;

    static readonly Colour gone = Colour.Parse("#F0806A");

    /// <summary>A task with this number alone is the level's objective itself.</summary>
    const int Headline = 99;

    public static IReadOnlyList<int> Ids => BoardLogic.Level?.mTaskIds ?? [];

    /// <summary>What wins the battle, in words; the first task if none is marked.</summary>
    public static int? HeadlineId => Ids.Count == 0 ? null : Ids.FirstOrDefault(static id => GameConfigData.mLevelTasks[id].mValue is [Headline], Ids[0]);

    /// <param name="without">A task that is shown elsewhere.</param>
    public static void Show(SceneObject list, Func<int, StarState> stateOf, int? without = null)
    {
        list.DestroyChildren();
        foreach (var id in Ids)
        {
            if (id == without || World.Current.Create(Row, list) is not { } row) continue;
            row.Box!.Width = list.Box!.Width;
            row.Get<Text>("Text").Content = GameConfigData.mLevelTasks[id].mDescrib;
            var state = stateOf(id);
            row.Get<Image>("star").Sprite = state switch { StarState.Won => Won, StarState.Missed => Missed, _ => Open };
            if (state != StarState.Missed) continue;
            row.Get<Image>("star").Colour = gone;
            row.Get<Text>("Text").Alpha = Faint;
        }
    }
}
