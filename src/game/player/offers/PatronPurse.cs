/// <summary>A rich senator pays for the young commander. Each star and each victory fills his purse; what he has paid is gone from it.</summary>
public static class PatronPurse
{
    /// <summary>What each star and each victory is worth to him.</summary>
    const int Worth = 4;

    public static int Holds => Math.Max(0, Worth * (PlayerData.getStarNum() + PlayerData.mWinTimes) - PlayerData.m_payCount);

    /// <summary>How many stars or victories are missing until he can pay.</summary>
    public static int DeedsTo(int price) => (Math.Max(0, price - Holds) + Worth - 1) / Worth;
}
