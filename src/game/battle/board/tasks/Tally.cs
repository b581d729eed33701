/// <summary>How far something is: so many of so many.</summary>
/// <param name="IsRest">Only what is still missing is counted.</param>
public readonly record struct Tally(int Done, int Goal, bool IsRest = false)
{
    /// <summary>That one of one is missing goes without saying, unless it is the last of many.</summary>
    public bool IsWorthTelling => Goal > (IsRest ? 0 : 1);

    public bool IsFull => Done >= Goal;

    public static Tally Of<T>(IReadOnlyCollection<T> all, Func<T, bool> isDone) => new(all.Count(isDone), all.Count);

    public static implicit operator Tally(bool isDone) => new(isDone ? 1 : 0, 1);

    /// <summary>In the words of a text with places for both numbers. They stay together in one line.</summary>
    public string Words(string key) => Msg.getMsgByKey(key, NumberText.Of(Done), NumberText.Of(Goal)).Replace(' ', '\u00A0');
}
