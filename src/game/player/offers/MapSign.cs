/// <summary>
/// What waits for the player on his map and needs no battle. A new player meets one of them after each victory, when he knows generals, legions, science and his first pay day.
/// </summary>
/// <param name="Since">So many battles of the campaign are won then.</param>
/// <param name="Before">The same for players who began when nearly all came at once: nobody loses what he has.</param>
public sealed record MapSign(int Since, int Before)
{
    /// <summary>Stands among the guides that a player has passed: his signs come one by one.</summary>
    const int OneByOne = 22000;

    public static readonly MapSign Tasks = new(5, 3), Story = new(6, 0), Supplies = new(7, 3), Pay = new(8, 3), Offers = new(9, 3);

    /// <summary>A new player begins.</summary>
    internal static void Begin() => PlayerData.addTeachPoint(OneByOne);

    /// <summary>Somebody else's state is taken up. Where it comes from a new player, it says so itself.</summary>
    internal static void Forget() => PlayerData.teachedPoint.Remove(OneByOne);

    static int Won => PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne) + PlayerData.getOpenLevel(game_ChapterState.game_ChapterTwo);

    int From => PlayerData.isTeachPointChecked(OneByOne) ? Since : Before;

    public bool IsThere => Won >= From;

    /// <summary>The last victory has brought it.</summary>
    public bool IsNew => Won == From;
}
