namespace vorn.Common;

/// <summary>What the game uses of the computer around it: clipboard, browser and short messages.</summary>
public static class mobileMethd
{
    static MsgDialog? progress;

    static void Reset() => progress = null;

    public static void copyTextToClipboar(string text) => World.Current.Host.CopyText(text);

    /// <summary>Opens a page in the player's browser. Web addresses only.</summary>
    public static void openWeb(string url) => World.Current.Host.OpenPage(url);

    /// <summary>Opens the web page on which players can rate the game.</summary>
    public static void Rate() => openWeb(ServiceAddresses.Rating);

    /// <summary>Shows a short message over the open screen.</summary>
    public static void showMobileToast(string text)
    {
        if ((UIManager.getCurActiveDialog() ?? UIManager.GetCurrView()) is { } screen && screen.getCanvas() is { } canvas)
            screen.ShowToast(canvas.Object, text, Colour.White, "UI/common/box_c/box_bg01", 20, showInTop: true);
    }

    /// <summary>Begins the purchase of a shop entry for which the patron pays.</summary>
    /// <param name="sku">The product code of the entry.</param>
    /// <param name="granted">Gives the player what belongs to the purchase besides the entry; see <see cref="PurchaseHelper.Pay"/>.</param>
    public static void Pauches(int shopIndex, string sku, string name, float price, Action? granted = null)
    {
        PurchaseHelper.Pay(shopIndex, sku, granted);
        TAEvents.PurchaseStart(sku, name, price);
    }

    /// <summary>Tells the player what he is waiting for, and blocks all other input until <see cref="DisProgress"/>.</summary>
    /// <param name="giveUp">Called when the player no longer wants to wait. If it is null, he has to wait.</param>
    public static void showProgress(string message, Action? giveUp = null)
    {
        DisProgress();
        progress = MsgDialog.showDialog();
        if (progress == null) return;
        progress.m_showMessage = message;
        if (giveUp == null) return;
        progress.m_dialogType = DialogType.Choose;
        progress.getOkBtn().Object.Active = false;
        var cancel = progress.getCancelBtn().Object.Place;
        cancel.LocalPosition = cancel.LocalPosition with { X = 0 };
        progress.m_righttext.m_msgTextKey = "key_cancel";
        progress.m_ClickYes = giveUp;
    }

    public static void DisProgress()
    {
        if (progress.Alive()) UIManager.DestoryView(progress);
        progress = null;
    }
}
