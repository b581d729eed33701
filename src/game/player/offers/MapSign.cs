/// <summary>
/// Signs on the player's map that need no battle, such as tasks and offers. A new player gets them one by one after victories, when he knows generals, legions, science and pay day.
/// </summary>
/// <param name="Since">The number of victories in the campaign after which the sign appears.</param>
/// <param name="Before">The number for players who began when most signs appeared together. They must not lose a sign that they have.</param>
public sealed record MapSign(int Since, int Before)
{
    /// <summary>Is kept among the guides that a player has passed. It says that he gets his signs one by one.</summary>
    const int OneByOne = 22000;

    public static readonly MapSign Tasks = new(5, 3), Story = new(6, 0), Supplies = new(7, 3), Pay = new(8, 3), Offers = new(9, 3);

    /// <summary>Called for a new player, who gets his signs one by one.</summary>
    internal static void Begin() => PlayerData.addTeachPoint(OneByOne);

    /// <summary>Called before the state of another player is read. If he gets his signs one by one, his own file says so.</summary>
    internal static void Forget() => PlayerData.teachedPoint.Remove(OneByOne);

    static int Won => PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne) + PlayerData.getOpenLevel(game_ChapterState.game_ChapterTwo);

    int From => PlayerData.isTeachPointChecked(OneByOne) ? Since : Before;

    public bool IsThere => Won >= From;

    /// <summary>True when the player's last victory has brought the sign.</summary>
    public bool IsNew => Won == From;
}
