/// <summary>Reports the end of a battle to the event log.</summary>
public static partial class BattleEnd
{
    /// <summary>The levels whose first victory is reported as an event of its own, by chapter and index.</summary>
    static readonly HashSet<(int Chapter, int Level)> milestones = [(1, 0), (1, 2), (1, 3), (1, 4), (2, 0), (2, 2), (3, 0), (3, 2), (3, 4)];

    /// <summary>How many levels of the first chapters are reported to the service that counts where players come from.</summary>
    static readonly int[] attributed = [6, 3, 1];

    static void ReportFrontier(game_ChapterState chapter, int index)
    {
        var name = $"{(int)chapter}_{index + 1}";
        if (milestones.Contains(((int)chapter, index))) Global.onFireBaseEvent("f_level_" + name);
        if (index < attributed.ElementAtOrDefault((int)chapter - 1)) SDKSendEventManager.AFLevelAchievedEvent("af_level_achieved_" + name, name);
    }

    static void ReportStars(BattleResult result, int levelId, int before)
    {
        var prefix = result.Chapter == game_ChapterState.game_ActivityChapter ? "event_getstar_" : "";
        for (var star = before + 1; star <= result.Stars; star++)
        {
            Global.OnEventTDU($"getstar_{star}", "levelId," + levelId);
            if (prefix.Length > 0) Global.OnEventTDU($"{prefix}{star}", "levelId," + levelId);
        }
    }

    static void Report(BattleResult result) => TASDK.Instance.Track("mission_break", new Dictionary<string, object?>
    {
        ["level_id"] = $"1{result.Level}",
        ["difficulty"] = $"关卡模式{result.Mode}",
        ["is_win"] = result.IsWon,
        ["fail_reason"] = "",
        ["round_number"] = result.Rounds,
        ["kill_number"] = result.Kills,
        ["loss_number"] = result.Losses,
        ["finish_task_number"] = result.Stars,
        ["task_detail_is_finish"] = true,
    });
}
