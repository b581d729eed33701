/// <summary>A general or a troop, for pages that show one of either.</summary>
/// <param name="Closed">Done when the player has seen enough.</param>
public sealed record Somebody(RewardType Type, int Id, Action? Closed = null)
{
    /// <param name="id">As tables write it: what follows the first part of a troop's is for others.</param>
    public static Somebody Of(RewardType type, string? id) => new(type, int.TryParse(id?.Split('|')[0], out var number) ? number : Global.invalid);
}
