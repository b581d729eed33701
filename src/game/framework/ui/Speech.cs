/// <summary>
/// Decides when somebody who speaks to the player, in a dialogue or in a lesson, takes clicks and keys: not before his words have stood there for a moment.
/// A click beside them is an order, so it closes no line that nobody can have read. Clicks on the words and keys lead on at once.
/// </summary>
/// <param name="words">The panel with the words; null where only a button leads on.</param>
/// <param name="next">The arrow at their end, which is hidden while nothing but an order leads on; null where only a button leads on.</param>
sealed class Speech(SceneObject? words = null, SceneObject? next = null)
{
    /// <summary>Seconds from the first picture of a speech, and of each later line, until clicks and keys count.</summary>
    const float First = 0.6f, Later = 0.2f;

    /// <summary>Seconds in which a click on a first line is still an order: the player has aimed at what the words have just covered.</summary>
    const float Aimed = 1;

    /// <summary>Seconds after which the player is rid of the words if he presses on, whatever his first press was meant for.</summary>
    const float Patience = 2;

    /// <summary>Seconds that it takes to read a line: to begin with, and for each letter.</summary>
    const float Glance = 0.5f, Letter = 0.04f;

    /// <summary>Chinese and Japanese characters begin here. Each says as much as three letters.</summary>
    const char FirstCharacter = '\u2E80';

    /// <summary>Seconds. Words that follow others within this time belong to the same speech.</summary>
    const float Breath = 0.25f;

    /// <summary>When words that the player could have read were last on the screen.</summary>
    static double lastHeard = double.NegativeInfinity;

    /// <summary>The player's latest clicks in a row at one place while the present line has stood there, and where the last one was.</summary>
    (int Count, Vector2 At) taps;

    double begunAt, seenAt;
    float needed, reading;

    static void Reset() => lastHeard = double.NegativeInfinity;

    static double Now => World.Current.Clock.RealTime;

    /// <summary>True when the present line has stood there long enough for a click to be meant for it.</summary>
    public bool TakesClicks => Now - seenAt >= needed;

    bool CanBeLedOn => next?.ActiveInScene != false;

    /// <summary>Takes a click. True when it leads on; otherwise the words stir a little, so that it is seen.</summary>
    /// <param name="beside">Called with the click's place if it is an order. Null where nobody can give orders.</param>
    /// <param name="isMeant">True when the click counts as one on the words, wherever it was.</param>
    /// <param name="isAgain">True for a later click of a quick series that must not put the words away unread.</param>
    public bool IsLedOn(Vector2 at, Action<Vector2>? beside, bool isMeant = false, bool isAgain = false)
    {
        taps = (Vector2.Distance(at, taps.At) < Input.Fingertip ? taps.Count + 1 : 1, at);
        var (isBeside, age) = (!isMeant && !IsAt(words!, at), Now - seenAt);
        var isAimed = !isMeant && !isBeside && needed == First && age < Aimed;
        if (isBeside || isAimed) beside?.Invoke(at);
        var wait = isBeside && taps.Count < 3 ? reading : isBeside || isAgain ? Math.Min(reading, Patience) : 0;
        if (!isAimed && age >= wait && LeadsOn()) return true;
        Nudge(words!, 1.04f);
        return false;
    }

    /// <summary>True when a key, or a button for it, leads on now. Until others are said, one press too many still means these words.</summary>
    public bool LeadsOn()
    {
        // Words that have been led on may still stand there for a few frames. Their time is over: they must let no press begin a new series.
        if (TakesClicks) (begunAt, World.Current.Input.MeansWords) = (double.PositiveInfinity, true);
        return TakesClicks;
    }

    public static bool IsAt(SceneObject thing, Vector2 point) => thing.ActiveInScene && thing.Box!.Contains(World.Current.ScreenToLocal(thing, point));

    /// <summary>Lets something grow for a moment, because a click on or beside it was seen, but does not lead on.</summary>
    public static void Nudge(SceneObject thing, float scale)
    {
        thing.FinishTweens();
        thing.Place.LocalScale = new(scale);
        thing.Tween(0.35f).Scale(1);
    }

    /// <summary>Called when the player has pressed something instead of reading on. What is said next begins a new speech.</summary>
    public static void BreakOff() => (lastHeard, World.Current.Input.MeansWords) = (double.NegativeInfinity, false);

    /// <summary>Begins a new line.</summary>
    public void Begin(string line = "")
    {
        (begunAt, seenAt, needed, taps) = (Now, double.PositiveInfinity, Now - lastHeard <= Breath ? Later : First, default);
        reading = Glance + Letter * line.Sum(static letter => letter < FirstCharacter ? 1 : 3);
        if (CanBeLedOn) World.Current.Input.MeansWords = false;
    }

    /// <summary>Called in each frame in which the words are there. The line is drawn at the end of the frame in which it began, and counts as seen from the next one on.</summary>
    public void Step()
    {
        if (Now > begunAt) seenAt = Math.Min(seenAt, Now);
        if (TakesClicks) lastHeard = Now;
        if (!CanBeLedOn || Now - begunAt < Patience) return;
        // Presses that have followed one another since before the words have not reached them until now.
        var input = World.Current.Input;
        if (input.IsAgain && Now - input.LastPressed < Aimed) taps = (2, input.Pointer);
        begunAt = double.PositiveInfinity;
        input.BeginSeries();
    }
}
