/// <summary>A line in a list of objectives.</summary>
/// <param name="Look">Shows the place of this objective on the map; null if it has none.</param>
/// <param name="Rule">A further explanation at the pointer; empty if there is none.</param>
sealed record ObjectiveLine(string Words, string Count, string Icon, Colour Colour, Action? Look = null, string Rule = "");

/// <summary>
/// Lists what a battle asks for, one line each: what would lose it, what its stars are given for, and side objectives without a star. During a battle each line
/// also shows the progress.
/// </summary>
static class ObjectiveList
{
    const string Line = "Prefabs/battle/aim_line", Kept = "value/defence", Time = "command/wait", Goal = "command/objectives", Done = "menu/check";

    /// <summary>In a window's list that is narrower than this, each line gets two rows.</summary>
    const float TwoLinesBelow = 400;

    /// <summary>The most rows of objectives that can be read in the bar.</summary>
    const int MostRows = 5;

    /// <summary>A line that is up to this much too long gets smaller letters instead of a second row: among few lines, and among many.</summary>
    const float Shrunk = 1.08f, ShrunkMost = 1.2f;

    const float Row = 24, Icon = 32, Eye = 24;

    static readonly Colour keeps = Colour.Parse("#9FCB7A"), hurries = Colour.Parse("#E2BE74"), isLost = Colour.Parse("#F0806A");

    /// <summary>The line for the main objective. It is used where that has no place of its own on the screen.</summary>
    public static ObjectiveLine GoalOf(BoardLogic board, Action? look) => new(board.Goal, board.CountOfGoal(), Goal, hurries, look);

    /// <param name="board">The battle; null before it begins, and then no progress is shown.</param>
    public static IEnumerable<ObjectiveLine> Of(IEnumerable<LosingCondition> conditions, BoardLogic? board = null) =>
        conditions.Select(condition => new ObjectiveLine(condition.Words, board == null ? "" : condition.Count(board), condition.IsTime ? Time : Kept, condition.IsTime ? hurries : keeps));

    /// <param name="wayTo">Returns what shows the place of a side objective on the map, or null if it has none.</param>
    /// <param name="inFull">True to add where one of several places is enough. The short text of a star does not say that.</param>
    public static IEnumerable<ObjectiveLine> OfStars(BoardLogic board, Func<BranchTaskData, Action?> wayTo, bool inFull)
    {
        var alone = board.mBoardData.mBranchTask.ToList();
        foreach (var id in StarTasks.Ids)
        {
            if (id == StarTasks.HeadlineId) continue;
            var (state, side) = (board.getStarState(id), board.SideTaskOf(id));
            if (side != null) alone.Remove(side);
            var words = inFull && side is { m_taskType: BranchTask.BranchTask_SaveOneInTurn } ? WordsOf(side) : GameConfigData.mLevelTasks[id].mDescrib;
            yield return new(words, state == StarState.Open ? board.CountOfStar(id) : "", StarTasks.Picture(state),
                state == StarState.Missed ? isLost : Colour.White, state == StarState.Open && side != null ? wayTo(side) : null,
                state == StarState.Open && side != null && SideObjective.Of(side.m_taskType) is { Lasts: true } ? Msg.getMsgByKey("key_victoryCounts") : "");
        }
        foreach (var task in alone)
        {
            yield return board.mBoardData.IsMissed(task) ? new(WordsOf(task), "", StarTasks.Picture(StarState.Missed), isLost)
                : new(WordsOf(task), board.CountOf(task), task.iscomplete ? Done : Goal, task.iscomplete ? keeps : hurries, wayTo(task));
        }
    }

    /// <summary>What the player learns in this battle. Each line is ticked off when he has done it.</summary>
    public static IEnumerable<ObjectiveLine> OfLessons() => TeachManager.Taught.Select(static deed =>
        deed.IsDone ? new ObjectiveLine(deed.Words + Msg.getMsgByKey("key_teachtask_cmpt"), "", Done, keeps) : new(deed.Words, "", Goal, hurries));

    static string WordsOf(BranchTaskData task) => SideObjective.Of(task.m_taskType) is { } kind ? Msg.getMsgByKey(kind.Words, task.m_TurnNum, task.mTargetNum) : "";

    /// <summary>Shows lines below the first rows of a list. Each is as high as its text.</summary>
    public static void Show(SceneObject list, IEnumerable<ObjectiveLine> lines, int below = 0)
    {
        foreach (var line in lines)
            if (Write(list, below++, line) is { } row && list.Box!.Width < TwoLinesBelow) (row.Get<Text>("Text").Lines, row.Box!.Height) = (2, 40);
        list.DestroyChildren(from: below);
    }

    /// <summary>
    /// Fills a list in the bar. If there are many lines they stand closer together, and long ones take two rows. If not all fit, the last row says how many
    /// more there are.
    /// </summary>
    /// <returns>True when all lines fitted into the list, none of them in more than two rows.</returns>
    public static bool Fill(SceneObject list, ObjectiveLine[] lines, float height)
    {
        var (rows, told, isWhole) = (0, 0, true);
        var longest = lines.Length < MostRows - 1 ? Shrunk : ShrunkMost;
        for (; told < lines.Length; told++)
        {
            if (Write(list, told, lines[told]) is not { } line) return false;
            var text = line.Get<Text>("Text");
            if (text.PreferredWidth > text.Object.Box!.Width * longest) text.Lines = 2;
            isWhole &= text.Lines < 2 || text.PreferredHeight < 3 * text.SizeAt(0).Y;
            rows += RowsOf(line);
            // Keep a row free for the number of lines that do not fit.
            if (rows <= (told == lines.Length - 1 ? MostRows : MostRows - 1)) continue;
            rows -= RowsOf(line);
            break;
        }
        list.DestroyChildren(from: Math.Min(told + 1, lines.Length));
        if (told < lines.Length && Write(list, told, new(Msg.getMsgByKey("key_moreAims", lines.Length - told), "", Goal, hurries)) is { } rest)
        {
            rest.Get<HoverHint>()!.m_words = string.Join("\n", lines[told..].Select(static line => line.Words));
            rows++;
        }
        foreach (var line in list.Children) line.Box!.Height = Math.Min(Row, MathF.Floor(height / rows)) * RowsOf(line);
        return isWhole && told == lines.Length;
    }

    static int RowsOf(SceneObject line) => Math.Max(line.Get<Text>("Text").Lines, 1);

    /// <summary>Writes a line into a row of the list. A row that is there is used again, because the player may be pressing its eye at this moment.</summary>
    static SceneObject? Write(SceneObject list, int row, ObjectiveLine aim)
    {
        if ((row < list.ChildCount ? list.Child(row) : World.Current.Create(Line, list)) is not { } line) return null;
        line.Box!.Width = list.Box!.Width;
        var (text, button, eye) = (line.Get<Text>("Text"), line.Get<Button>()!, aim.Look == null ? 0 : Eye);
        (text.Content, text.Lines) = (StarTasks.WithCount(aim.Words, aim.Count), 1);
        (line.Get<Image>("Icon").Sprite, line.Get<Image>("Icon").Colour) = (aim.Icon, aim.Colour);
        line.Get<HoverHint>()!.m_words = aim.Rule.Length > 0 ? aim.Words + "\n" + aim.Rule : aim.Words;
        button.Enabled = line.Find("look")!.Active = aim.Look != null;
        button.Click.Clear();
        if (aim.Look != null) button.Click.Add(aim.Look);
        // The eye stands behind the last word.
        var words = text.Object.Box!;
        (words.Width, words.Position) = (line.Box.Width - Icon - eye, new((Icon - eye) / 2, 0));
        line.Find("look")!.Box!.Position = new(Icon + Math.Min(text.PreferredWidth, words.Width) + Eye / 4, 0);
        return line;
    }
}
