/// <summary>A rich senator is the player's patron and pays for offers in his place. Each star and each victory fills his purse; what he has paid is gone from it.</summary>
public static class PatronPurse
{
    /// <summary>How much each star and each victory adds to the purse.</summary>
    const int Worth = 4;

    public static int Holds => Math.Max(0, Worth * (PlayerData.getStarNum() + PlayerData.mWinTimes) - PlayerData.m_payCount);

    /// <summary>How many stars or victories the player still needs before the patron can pay this price.</summary>
    public static int DeedsTo(int price) => (Math.Max(0, price - Holds) + Worth - 1) / Worth;
}
