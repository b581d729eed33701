/// <summary>How far something is: so many of so many.</summary>
public readonly record struct Tally(int Done, int Goal)
{
    public bool IsFull => Done >= Goal;

    public static Tally Of<T>(IReadOnlyCollection<T> all, Func<T, bool> isDone) => new(all.Count(isDone), all.Count);

    public static implicit operator Tally(bool isDone) => new(isDone ? 1 : 0, 1);

    /// <summary>In the words of a text with places for both numbers. They stay together in one line.</summary>
    public string Words(string key) => Msg.getMsgByKey(key, NumberText.Of(Done), NumberText.Of(Goal)).Replace(' ', '\u00A0');
}
