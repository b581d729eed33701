/// <summary>
/// Decides when somebody who speaks to the player, in a dialogue, in a lesson or on the page of results, takes clicks and keys: not before his words have stood
/// there for a moment. Earlier ones were meant for something else, because nobody can have read a word by then.
/// </summary>
sealed class Speech
{
    /// <summary>Seconds from the first picture of a speech, and of each later line, until clicks count.</summary>
    const float First = 0.6f, Later = 0.2f;

    /// <summary>Seconds from the first picture of a speech until clicks beside the words count, too. An order takes two or three clicks, and somebody may begin to speak in between.</summary>
    const float Beside = 2;

    /// <summary>Seconds. Words that follow others within this time belong to the same speech.</summary>
    const float Breath = 0.25f;

    /// <summary>When words that the player could have read were last on the screen.</summary>
    static double lastHeard = double.NegativeInfinity;

    readonly bool isPage;

    /// <summary>True when the player has gone on giving orders while somebody speaks. Then the click that closes the words belongs to an order, too.</summary>
    bool isGivingOrders;

    double begunAt, seenAt;
    float needed;

    /// <param name="isPage">True for a page that is no part of what others say before and after it.</param>
    public Speech(bool isPage = false)
    {
        this.isPage = isPage;
        Begin();
    }

    static void Reset() => BreakOff();

    static double Now => World.Current.Clock.RealTime;

    /// <summary>True when the present line has stood there long enough for a click to be meant for it.</summary>
    public bool TakesClicks => Now - seenAt >= needed;

    /// <summary>True when a click that is not on the words may be meant for them all the same.</summary>
    bool TakesClicksBeside => Now - seenAt >= (needed == First ? Beside : needed);

    /// <summary>Takes a click. True when it leads on.</summary>
    /// <param name="isMeant">True for a click on the words. One beside them may be part of an order.</param>
    /// <param name="beside">Called if it was not meant for the words, or not only for them.</param>
    public bool IsLedOn(bool isMeant, Action beside)
    {
        isGivingOrders |= !isMeant && !TakesClicksBeside;
        if (!isMeant && isGivingOrders) beside();
        return TakesClicks && (isMeant || TakesClicksBeside);
    }

    /// <summary>Called when the player has pressed something instead of reading on. What is said next begins a new speech.</summary>
    public static void BreakOff() => lastHeard = double.NegativeInfinity;

    /// <summary>Begins a new line.</summary>
    public void Begin() => (begunAt, seenAt, needed) = (Now, double.PositiveInfinity, !isPage && Now - lastHeard <= Breath ? Later : First);

    /// <summary>Called in each frame in which the words are there. The line is drawn at the end of the frame in which it began, and counts as seen from the next one on.</summary>
    public void Step()
    {
        if (Now > begunAt) seenAt = Math.Min(seenAt, Now);
        if (TakesClicks && !isPage) lastHeard = Now;
    }
}
