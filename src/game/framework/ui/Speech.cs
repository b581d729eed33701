/// <summary>
/// Decides when somebody who speaks to the player, in a dialogue or in a lesson, takes clicks and keys: not before his words have stood there for a moment.
/// Clicks beside them may be orders, so as long as these follow one another, none closes a line that nobody can have read.
/// </summary>
/// <param name="words">The panel with the words; null where only a button leads on.</param>
/// <param name="next">The arrow at their end. A click on it counts as soon as a key does, for whoever knows the story.</param>
sealed class Speech(SceneObject? words = null, SceneObject? next = null)
{
    /// <summary>Seconds from the first picture of a speech, and of each later line, until clicks count.</summary>
    const float First = 0.6f, Later = 0.2f;

    /// <summary>
    /// Seconds. Clicks within this time follow one another. An order takes two or three, and somebody may begin to speak in between: on his first line, all clicks wait
    /// so long that may belong to one.
    /// </summary>
    const float Pace = 2;

    /// <summary>Seconds that it takes to read a line: to begin with, for each letter, and at most.</summary>
    const float Glance = 1, Letter = 0.05f, Longest = 6;

    /// <summary>Chinese and Japanese characters begin here. Each says as much as three letters.</summary>
    const char FirstCharacter = '\u2E80';

    /// <summary>Seconds. Words that follow others within this time belong to the same speech.</summary>
    const float Breath = 0.25f;

    /// <summary>Clicks are at one place if they are less far apart, in points of the screen. A finger does not meet the same point twice.</summary>
    const float Fingertip = 30;

    /// <summary>When words that the player could have read were last on the screen, and when his last click was that may have been an order.</summary>
    static double lastHeard = double.NegativeInfinity, lastOrder = double.NegativeInfinity;

    /// <summary>The player's latest clicks in a row at one place, while somebody has been speaking, and where the last one was.</summary>
    static (int Count, Vector2 At) taps;

    double begunAt, seenAt;
    float needed, reading;

    static void Reset() => (lastHeard, lastOrder, taps) = (double.NegativeInfinity, double.NegativeInfinity, default);

    static double Now => World.Current.Clock.RealTime;

    /// <summary>True when the present line has stood there long enough for a click to be meant for it.</summary>
    public bool TakesClicks => Now - seenAt >= needed;

    /// <summary>True when the player taps on at one place. He gives no orders then, but wants to be rid of the words.</summary>
    public static bool IsTappedAway => taps.Count >= 3;

    /// <summary>Takes a click. True when it leads on; otherwise the words stir a little, so that it is seen.</summary>
    /// <param name="beside">Called with the click's place if it may have been an order. Null where nobody can give orders.</param>
    /// <param name="isMeant">True when the click counts as one on the words, wherever it was.</param>
    /// <param name="isAgain">True for a later click of a quick series that must not put the words away unread.</param>
    public bool IsLedOn(Vector2 at, Action<Vector2>? beside, bool isMeant = false, bool isAgain = false)
    {
        var (isBeside, follows) = (!isMeant && !IsAt(words!, at), Now - lastOrder < Pace);
        var givesOrders = beside != null && follows && !IsAt(next!, at);
        taps = (follows && Vector2.Distance(at, taps.At) < Fingertip ? taps.Count + 1 : 1, at);
        var mayBeOrder = needed == First ? givesOrders || isBeside : givesOrders && isBeside;
        var patience = givesOrders && isBeside && !IsTappedAway ? Longest : mayBeOrder || isAgain ? Pace : 0;
        var leadsOn = TakesClicks && Now - seenAt >= Math.Min(reading, patience);
        if (leadsOn && !isBeside) return true;
        if (givesOrders || !leadsOn) beside?.Invoke(at);
        lastOrder = Now;
        if (!leadsOn) Stir();
        return leadsOn;
    }

    public static bool IsAt(SceneObject thing, Vector2 point) => thing.ActiveInScene && thing.Box!.Contains(World.Current.ScreenToLocal(thing, point));

    /// <summary>Shows that a click on or beside the words was seen, but does not lead on.</summary>
    void Stir() => Nudge(words!, 1.04f);

    /// <summary>Lets something grow for a moment.</summary>
    public static void Nudge(SceneObject thing, float scale)
    {
        thing.Place.LocalScale = new(scale);
        thing.Tween(0.35f).Scale(1);
    }

    /// <summary>Called when the player has pressed something instead of reading on. What is said next begins a new speech.</summary>
    public static void BreakOff() => lastHeard = double.NegativeInfinity;

    /// <summary>Begins a new line.</summary>
    public void Begin(string line = "")
    {
        (begunAt, seenAt, needed) = (Now, double.PositiveInfinity, Now - lastHeard <= Breath ? Later : First);
        reading = Math.Min(Longest, Glance + Letter * line.Sum(static letter => letter < FirstCharacter ? 1 : 3));
        if (needed == Later) return;
        taps.Count = 0;
        if (World.Current.Input.LastPressed > lastHeard) lastOrder = World.Current.Input.LastPressed;
    }

    /// <summary>Called in each frame in which the words are there. The line is drawn at the end of the frame in which it began, and counts as seen from the next one on.</summary>
    public void Step()
    {
        if (Now > begunAt) seenAt = Math.Min(seenAt, Now);
        if (TakesClicks) lastHeard = Now;
    }
}
