/// <summary>What the stars of a level are given for, and which of them are won.</summary>
static class StarTasks
{
    public const string Row = "Prefabs/battle/star_task";

    const string Won = "UI/common/combat_c/combat_star01", Open = "UI/common/combat_c/combat_star02", Missed = "menu/close";

    /// <summary>A task with this number alone is the level's objective itself.</summary>
    const int Headline = 99;

    public static IReadOnlyList<int> Ids => Battles.Chosen.EndlessRow?.mTaskIds ?? Battles.Chosen.Row?.mTaskIds ?? [];

    /// <summary>What wins the battle, in words; the first task if none is marked. The endless war asks for the same as the level on whose ground it is fought.</summary>
    public static int? HeadlineId => HeadlineOf((Battles.Chosen.Row ?? BattleStart.On(Battles.Chosen.Board).Row)?.mTaskIds ?? []);

    static int? HeadlineOf(IReadOnlyList<int> ids) => ids.Count > 0 ? ids.FirstOrDefault(static id => IsHeadline(GameConfigData.mLevelTasks[id]), ids[0]) : null;

    public static bool IsHeadline(levelStarTast task) => task.mValue is [Headline];

    /// <summary>That task in words; the first lesson has its own, and where there is none the battle's name stands.</summary>
    public static string HeadlineWords => Battles.Chosen.IsLesson ? Msg.getMsgByKey("tutorial.objective") : HeadlineId is { } id ? GameConfigData.mLevelTasks[id].mDescrib : Battles.Chosen.Name;

    /// <summary>Words with the count behind them, quieter.</summary>
    public static string WithCount(string words, string count) => count.Length > 0 ? $"{words}  <color=#C9B48C>{count}</color>" : words;

    public static string Picture(StarState state) => state switch { StarState.Won => Won, StarState.Missed => Missed, _ => Open };

    /// <summary>Before the battle.</summary>
    /// <param name="isWon">By the place of the star.</param>
    /// <param name="inFull">Completes what wins the battle.</param>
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
