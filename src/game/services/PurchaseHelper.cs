/// <summary>Purchases for real money. There is no shop on the desktop: a request is noted, and nobody answers it.</summary>
public static class PurchaseHelper
{
    /// <summary>The shop entry that was asked for last, and its product code; -1 and empty before.</summary>
    public static int mCurRequestId { get; private set; } = Global.invalid;
    public static string mCurRequestSku { get; private set; } = "";

    static void Reset() => (mCurRequestId, mCurRequestSku) = (Global.invalid, "");

    public static void Pay(int shopId, string sku) => (mCurRequestId, mCurRequestSku) = (shopId, sku);
}
