/// <summary>A line below the upper bar that tells of a star which the player has won. It disappears by itself.</summary>
public sealed class StarNews : Component
{
    const float Seconds = 2.2f, Fade = 0.25f;

    /// <summary>The stars that the player knows of. In a saved battle these are at first all that were won before. Null before the first check.</summary>
    HashSet<int>? known;

    /// <summary>The tasks of the stars that he has won and has not been told of.</summary>
    readonly Queue<string> won = [];

    /// <summary>The position of the line below the counter of rounds. It stands there unless something else does.</summary>
    Vector2 usual;

    protected override void WakeStep() => usual = Object.Box!.Position;

    /// <summary>Notes which stars were won since the last call.</summary>
    public void Look(BoardLogic board)
    {
        if (!GameUI.HasStars || board.IsDecided || board.RoundCount == 0) return;
        int[] now = [.. StarTasks.Ids.Where(id => board.getStarState(id) == StarState.Won)];
        known ??= [.. now];
        foreach (var id in now)
            if (known.Add(id)) won.Enqueue(GameConfigData.mLevelTasks[id].mDescrib);
    }

    /// <summary>Tells of the next star, unless the line is still shown.</summary>
    public void Tell()
    {
        if (Object.Active || !won.TryDequeue(out var words)) return;
        Object.Get<Text>("words/title").Content = words;
        Object.Active = true;
        Room.Put(Object, Rank.Reading, usual);
        var fade = Object.Get<FadeGroup>()!;
        fade.Alpha = 0;
        Object.Tween(Fade).Alpha(1).Then(() => Object.Tween(Fade).Delay(Seconds - 2 * Fade).Alpha(0).Then(PutAway));
    }

    public void PutAway()
    {
        Object.StopTweens();
        Object.Active = false;
    }
}
