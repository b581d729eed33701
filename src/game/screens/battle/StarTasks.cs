/// <summary>The tasks for the stars of a level, and which of the stars are won.</summary>
static class StarTasks
{
    public const string Row = "Prefabs/battle/star_task";

    const string Won = "UI/common/combat_c/combat_star01", Open = "UI/common/combat_c/combat_star02", Missed = "menu/close";

    /// <summary>A task whose only value is this number is the main objective of the level.</summary>
    const int Headline = 99;

    public static IReadOnlyList<int> Ids => Battles.Chosen.EndlessRow?.mTaskIds ?? Battles.Chosen.Row?.mTaskIds ?? [];

    /// <summary>
    /// The task that is the main objective, or the first task if none is marked. Null if there are none. The endless war takes it from the level on whose field
    /// it is fought.
    /// </summary>
    public static int? HeadlineId => HeadlineOf((Battles.Chosen.Row ?? BattleStart.On(Battles.Chosen.Board).Row)?.mTaskIds ?? []);

    static int? HeadlineOf(IReadOnlyList<int> ids) => ids.Count > 0 ? ids.FirstOrDefault(static id => IsHeadline(GameConfigData.mLevelTasks[id]), ids[0]) : null;

    public static bool IsHeadline(levelStarTast task) => task.mValue is [Headline];

    /// <summary>The main objective in words. The first lesson has a text of its own. Battles without an objective show their name instead.</summary>
    public static string HeadlineWords => Battles.Chosen.IsLesson ? Msg.getMsgByKey("tutorial.objective") : HeadlineId is { } id ? GameConfigData.mLevelTasks[id].mDescrib : Battles.Chosen.Name;

    /// <summary>Adds the progress to a text, in a quieter colour.</summary>
    public static string WithCount(string words, string count) => count.Length > 0 ? $"{words}  <color=#C9B48C>{count}</color>" : words;

    public static string Picture(StarState state) => state switch { StarState.Won => Won, StarState.Missed => Missed, _ => Open };

    /// <summary>Lists the tasks for the stars before a battle.</summary>
    /// <param name="isWon">Tells whether a star is won, by its index in the list.</param>
    /// <param name="inFull">Completes the text of the main objective.</param>
    public static void Show(SceneObject list, IReadOnlyList<int> ids, Predicate<int> isWon, Func<string, string> inFull)
    {
        list.DestroyChildren();
        for (var star = 0; star < ids.Count; star++)
        {
            if (World.Current.Create(Row, list) is not { } row) return;
            row.Box!.Width = list.Box!.Width;
            var words = GameConfigData.mLevelTasks[ids[star]].mDescrib;
            row.Get<Text>("Text").Content = ids[star] == HeadlineOf(ids) ? inFull(words) : words;
            row.Get<Image>("star").Sprite = Picture(isWon(star) ? StarState.Won : StarState.Open);
        }
    }
}
