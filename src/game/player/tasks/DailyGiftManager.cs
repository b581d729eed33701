/// <summary>The gift of the day in the shop. It is drawn each day, and can be bought once.</summary>
public sealed class DailyGiftManager
{
    static readonly DateTime firstDay = new(2023, 1, 1);

    public static DailyGiftManager Instance { get; private set; } = new();

    int todayGiftId, giftLeftCount = 1;

    /// <summary>The date on which a gift was last drawn.</summary>
    DateTime giftLastBoughtTime = firstDay;

    DailyGiftManager() { }

    static void Reset() => Instance = new();

    public static List<int> GetAllDailyGift() => [.. from entry in GameConfigData.mShopData where entry.Value.mIsDailyGift select entry.Key];

    /// <summary>Draws the gift of the day, but not the last one again. Returns its id; -1 if there are no gifts.</summary>
    public int RandomDailyGift()
    {
        if (GetAllDailyGift() is not { Count: > 0 } gifts) return Global.invalid;
        if (gifts.Count > 1) gifts.Remove(todayGiftId);
        todayGiftId = World.Current.Dice.Pick(gifts);
        return todayGiftId;
    }

    public int GetTodayGiftId() => todayGiftId;

    public bool CanBuyGift() => giftLeftCount > 0;

    public void BuyGift() => giftLeftCount--;

    public int GetLeftCount() => giftLeftCount;

    /// <summary>Draws another gift on a new day. If the clock was set back, the present gift stays.</summary>
    public void RefreshDailyGift()
    {
        var now = Global.IsDateKnown ? Global.m_serverTime : World.Current.Clock.Now;
        if (now.Date <= giftLastBoughtTime.Date) return;
        RandomDailyGift();
        giftLeftCount = 1;
        giftLastBoughtTime = now;
        PlayerData.saveToFile();
    }

    internal void BringBackFuture(DateTime today)
    {
        if (giftLastBoughtTime.Date > today) (giftLastBoughtTime, giftLeftCount) = (today, 0);
    }

    public void ClearData() => (todayGiftId, giftLeftCount, giftLastBoughtTime) = (0, 1, firstDay);

    public void SaveData(BinaryWriter writer)
    {
        writer.Write(giftLeftCount);
        writer.WriteDate(giftLastBoughtTime);
        writer.Write(todayGiftId);
    }

    public void ReadData(BinaryReader reader) => (giftLeftCount, giftLastBoughtTime, todayGiftId) = Read(reader);

    public static void ReadDataWithoutSet(BinaryReader reader) => Read(reader);

    static (int, DateTime, int) Read(BinaryReader reader) => (reader.ReadInt32(), reader.ReadDate(), reader.ReadInt32());
}
