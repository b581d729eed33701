/// <summary>The present level's star tasks as rows: what each asks for, and its star once it is won.</summary>
static class StarTasks
{
    public const string Row = "Prefabs/battle/star_task";

    const string Won = "UI/common/combat_c/combat_star01", Open = "UI/common/combat_c/combat_star02", Missed = "menu/close";
    const float Faint = 0.6f;

    static readonly Colour gone = Colour.Parse("#F0806A");

    /// <summary>A task with this number alone is the level's objective itself.</summary>
    const int Headline = 99;

    public static IReadOnlyList<int> Ids => Battles.Chosen.EndlessRow?.mTaskIds ?? Battles.Chosen.Row?.mTaskIds ?? [];

    /// <summary>What wins the battle, in words; the first task if none is marked. The endless war asks for the same as the level on whose ground it is fought.</summary>
    public static int? HeadlineId => (Battles.Chosen.Row ?? BattleStart.On(Battles.Chosen.Board).Row)?.mTaskIds is { Count: > 0 } ids
        ? ids.FirstOrDefault(static id => GameConfigData.mLevelTasks[id].mValue is [Headline], ids[0]) : null;

    /// <summary>That task in words; the first lesson has its own, and where there is none the battle's name stands.</summary>
    public static string HeadlineWords => Battles.Chosen.IsLesson ? Msg.getMsgByKey("tutorial.objective") : HeadlineId is { } id ? GameConfigData.mLevelTasks[id].mDescrib : Battles.Chosen.Name;

    /// <summary>Words with the count behind them, quieter.</summary>
    public static string WithCount(string words, string count) => count.Length > 0 ? $"{words}  <color=#C9B48C>{count}</color>" : words;

    public static string Picture(bool isWon) => isWon ? Won : Open;

    public static string Picture(StarState state) => state switch { StarState.Won => Won, StarState.Missed => Missed, _ => Open };

    /// <param name="isElsewhere">Whether a task is shown somewhere else.</param>
    /// <param name="board">The battle, as long as it goes on: it counts.</param>
    public static void Show(SceneObject list, Func<int, StarState> stateOf, Predicate<int>? isElsewhere = null, BoardLogic? board = null)
    {
        list.DestroyChildren();
        // A battle without stars has its objective all the same.
        if (Ids.Count == 0 && isElsewhere == null) Add(list, HeadlineWords, StarState.Open, board?.CountOfGoals() ?? "")?.Find("star")!.Active = false;
        foreach (var id in Ids)
        {
            if (isElsewhere?.Invoke(id) == true) continue;
            var state = stateOf(id);
            Add(list, GameConfigData.mLevelTasks[id].mDescrib, state, board == null || state != StarState.Open ? "" : id == HeadlineId ? board.CountOfGoals() : board.CountOfStar(id));
        }
    }

    /// <summary>The tasks of a level that is not being fought.</summary>
    /// <param name="stateOf">By the place of the star.</param>
    public static void Show(SceneObject list, IReadOnlyList<int> ids, Func<int, StarState> stateOf)
    {
        list.DestroyChildren();
        for (var star = 0; star < ids.Count; star++) Add(list, GameConfigData.mLevelTasks[ids[star]].mDescrib, stateOf(star), "");
    }

    static SceneObject? Add(SceneObject list, string words, StarState state, string count)
    {
        if (World.Current.Create(Row, list) is not { } row) return null;
        row.Box!.Width = list.Box!.Width;
        row.Get<Text>("Text").Content = WithCount(words, count);
        row.Get<Image>("star").Sprite = Picture(state);
        if (state != StarState.Missed) return row;
        row.Get<Image>("star").Colour = gone;
        row.Get<Text>("Text").Alpha = Faint;
        return row;
    }
}
