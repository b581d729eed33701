/// <summary>A general or a troop, for pages that can show either.</summary>
/// <param name="Closed">Called when the player closes the page.</param>
public sealed record Somebody(RewardType Type, int Id, Action? Closed = null)
{
    /// <param name="id">The number as the tables write it. For troops more values may follow, which are ignored here.</param>
    public static Somebody Of(RewardType type, string? id) => new(type, int.TryParse(id?.Split('|')[0], out var number) ? number : Global.invalid);
}
