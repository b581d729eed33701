using System.Numerics;

/// <summary>
/// Decides when somebody who speaks to the player, in a dialogue or in a lesson, takes clicks and keys: not before his words have stood there for a moment.
/// Earlier ones were meant for something else, because nobody can have read a word by then.
/// </summary>
sealed class Speech
{
    /// <summary>Seconds from the first picture of a speech, and of each later line, until clicks count.</summary>
    const float First = 0.6f, Later = 0.2f;

    /// <summary>Seconds from the first picture of a line until clicks count that may be part of an order. An order takes two or three, and somebody may begin to speak in between.</summary>
    const float AfterOrder = 2;

    /// <summary>Seconds before a speech in which a click counts as part of an order: the player may have chosen a unit while the last blow was still shown.</summary>
    const float Haste = 1.5f;

    /// <summary>Seconds. Words that follow others within this time belong to the same speech.</summary>
    const float Breath = 0.25f;

    /// <summary>When words that the player could have read were last on the screen.</summary>
    static double lastHeard = double.NegativeInfinity;

    /// <summary>True when the present speech has found the player in the middle of an order. Then the click that closes the words may belong to an order, too.</summary>
    static bool isGivingOrders;

    double begunAt, seenAt;
    float needed;

    public Speech() => Begin();

    static void Reset() => (lastHeard, isGivingOrders) = (double.NegativeInfinity, false);

    static double Now => World.Current.Clock.RealTime;

    /// <summary>True when the present line has stood there long enough for a click to be meant for it.</summary>
    public bool TakesClicks => Now - seenAt >= needed;

    /// <summary>Takes a click. True when it leads on. Whoever is giving orders closes no first line with it for a while, and no later one beside the words.</summary>
    /// <param name="beside">Called with the click's place if it was not meant for the words, or not only for them. Null where nobody can give orders.</param>
    public bool IsLedOn(bool isOnWords, Vector2 at, Action<Vector2>? beside)
    {
        var (isFirst, isEarly) = (needed == First, Now - seenAt < AfterOrder);
        isGivingOrders = beside != null && (isGivingOrders || isFirst && isEarly && !(isOnWords && TakesClicks));
        var mayBeOrder = isFirst ? isGivingOrders || !isOnWords : isGivingOrders && !isOnWords;
        var leadsOn = TakesClicks && !(isEarly && mayBeOrder);
        if (isGivingOrders && !(isOnWords && leadsOn)) beside!(at);
        return leadsOn;
    }

    /// <summary>Called when the player has pressed something instead of reading on. What is said next begins a new speech.</summary>
    public static void BreakOff() => lastHeard = double.NegativeInfinity;

    /// <summary>Begins a new line.</summary>
    public void Begin()
    {
        (begunAt, seenAt, needed) = (Now, double.PositiveInfinity, Now - lastHeard <= Breath ? Later : First);
        if (needed == First) isGivingOrders = World.Current.Input.LastPressed > Math.Max(lastHeard, Now - Haste);
    }

    /// <summary>Called in each frame in which the words are there. The line is drawn at the end of the frame in which it began, and counts as seen from the next one on.</summary>
    public void Step()
    {
        if (Now > begunAt) seenAt = Math.Min(seenAt, Now);
        if (TakesClicks) lastHeard = Now;
    }
}
