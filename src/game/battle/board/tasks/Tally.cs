/// <summary>The progress of an objective, as in "2 of 5".</summary>
/// <param name="IsRest">True when only the missing part is counted, as in "3 left".</param>
public readonly record struct Tally(int Done, int Goal, bool IsRest = false)
{
    /// <summary>True when the player should read the count. "0 of 1" says nothing new, but "1 left" does.</summary>
    public bool IsWorthTelling => Goal > (IsRest ? 0 : 1);

    public bool IsFull => Done >= Goal;

    public static Tally Of<T>(IReadOnlyCollection<T> all, Func<T, bool> isDone) => new(all.Count(isDone), all.Count);

    public static implicit operator Tally(bool isDone) => new(isDone ? 1 : 0, 1);

    /// <summary>The count in words, from a text with places for both numbers. It never shows more than is wanted, and no line break can part the words.</summary>
    public string Words(string key) => Msg.getMsgByKey(key, NumberText.Of(Math.Min(Done, Goal)), NumberText.Of(Goal)).Replace(' ', '\u00A0');
}
