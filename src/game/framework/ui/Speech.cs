/// <summary>
/// Decides when somebody who speaks to the player, in a dialogue or in a lesson, takes clicks and keys: not before his words have stood there for a moment.
/// Earlier ones were meant for something else, because nobody can have read a word by then.
/// </summary>
sealed class Speech
{
    /// <summary>Seconds from the first picture of a speech, and of each later line, until clicks count.</summary>
    const float First = 0.6f, Later = 0.2f;

    /// <summary>Seconds. Words that follow others within this time belong to the same speech.</summary>
    const float Breath = 0.25f;

    /// <summary>When words that the player could have read were last on the screen.</summary>
    static double lastHeard = double.NegativeInfinity;

    double begunAt, seenAt;
    float needed;

    public Speech() => Begin();

    static void Reset() => lastHeard = double.NegativeInfinity;

    static double Now => World.Current.Clock.RealTime;

    /// <summary>True when the present line has stood there long enough for a click to be meant for it.</summary>
    public bool TakesClicks => Now - seenAt >= needed;

    /// <summary>Begins a new line.</summary>
    public void Begin() => (begunAt, seenAt, needed) = (Now, double.PositiveInfinity, Now - lastHeard <= Breath ? Later : First);

    /// <summary>Called in each frame in which the words are there. The line is drawn at the end of the frame in which it began, and counts as seen from the next one on.</summary>
    public void Step()
    {
        if (Now > begunAt) seenAt = Math.Min(seenAt, Now);
        if (TakesClicks) lastHeard = Now;
    }
}
