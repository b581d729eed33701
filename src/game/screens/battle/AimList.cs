/// <summary>What a battle asks for in single lines: what loses it, and its stars. With a battle they count.</summary>
static class AimList
{
    const string Line = "Prefabs/battle/aim_line", Kept = "value/defence", Time = "command/wait";

    /// <summary>A narrower list needs two lines for each.</summary>
    const float TwoLinesBelow = 400;

    static readonly Colour keeps = Colour.Parse("#9FCB7A"), hurries = Colour.Parse("#E2BE74"), isLost = Colour.Parse("#F0806A");

    /// <param name="board">None before the battle.</param>
    public static void AddConditions(SceneObject list, IEnumerable<LosingCondition> conditions, BoardLogic? board = null)
    {
        // A condition whose line cannot be created is passed over, and the next one is still
        // tried. Without a board the count stays empty, so only the words are shown.
        foreach (var condition in conditions)
            if (Add(list, condition.Words, board == null ? "" : condition.Count(board)) is { } line)
                (line.Get<Image>("Icon").Sprite, line.Get<Image>("Icon").Colour) = condition.IsTime ? (Time, hurries) : (Kept, keeps);
    }

    /// <summary>
    /// Adds a line for each star except the headline. Only an open star shows a count, since the
    /// others are decided. If a line cannot be created, the rest are left out too.
    /// </summary>
    public static void AddStars(SceneObject list, BoardLogic board)
    {
        foreach (var id in StarTasks.Ids)
        {
            if (id == StarTasks.HeadlineId) continue;
            var state = board.getStarState(id);
            if (Add(list, GameConfigData.mLevelTasks[id].mDescrib, state == StarState.Open ? board.CountOfStar(id) : "") is not { } line) return;
            line.Get<Image>("Icon").Sprite = StarTasks.Picture(state);
            if (state == StarState.Missed) line.Get<Image>("Icon").Colour = isLost;
        }
    }

    static SceneObject? Add(SceneObject list, string words, string count)
    {
        if (World.Current.Create(Line, list) is not { } line) return null;
        line.Box!.Width = list.Box!.Width;
        // A list 380 wide gets two lines of text and a height of 40; at exactly 400 the line keeps
        // the form of the template.
        if (list.Box.Width < TwoLinesBelow) (line.Get<Text>("Text").Lines, line.Box.Height) = (2, 40);
        line.Get<Text>("Text").Content = StarTasks.WithCount(words, count);
        // The hint gets the words without the count, which is worked out only once, when the line
        // is made.
        line.Get<HoverHint>()!.m_words = words;
        return line;
    }
}
