/// <summary>The buttons for packs and passes at the right edge, with their red dots. A button is hidden if the game does not have its page.</summary>
public sealed partial class bigMap
{
    const int LabourDay = 11, EasterOne = 17, EnemyOfRome = 40;
    const float RightWay = 50;

    [Control("Canvas/bg/rightPanel")] SceneObject mRightPanel = null!;

    void WireGifts()
    {
        Gift("warPassBtn", null, View_Id.ui_starGift, "大地图，战令按钮", "click_pass", static () => null);
        Gift("ChapterGiftBtn", MapSign.Supplies, View_Id.ui_chapterGiftPack, "大地图，章节礼包按钮", "", static () => null);
        Gift("vipBtn", MapSign.Pay, View_Id.ui_weekvipDialog, "大地图，VIP礼包按钮", "", static () => null);
        Gift("firstChargeBtn", MapSign.Offers, View_Id.ui_giftDialog, "大地图，首充礼包按钮", "click_firstcharge", () => Pack(ShopEntries.AfterFirstPurchase, refreshFirstChargeBtn));
        HintAt("firstChargeBtn", ShopEntries.AfterFirstPurchase);
        Offer("EnemyForRome", EnemyOfRome);
        Offer("LabourdayBtn", LabourDay);
        Offer("mEastarGiftBtn", EasterOne);
        refreshStarGiftDot();
        refChapterGiftRedDot();
        RefreshTurnGift();
        refreshFirstChargeBtn();
    }

    void refChapterGiftRedDot(string key = "", DataBundle? bundle = null) => mRightPanel.Find("ChapterGiftBtn/redDot")!.Active = RedMark.Supplies.IsShown;

    void refreshStarGiftDot() => mRightPanel.Find("warPassBtn/img_redpoint")!.Active = RedMark.Stars.IsShown;

    /// <summary>Connects a button at the right edge with an entry of the shop.</summary>
    void Offer(string name, int entry)
    {
        var button = mRightPanel.Get<Button>(name);
        HintAt(name, entry);
        button.Click.Clear();
        button.Click.Add(() => Counter.Open(GameConfigData.mShopData[entry], () =>
        {
            if (this.Alive()) RefreshTurnGift();
        }));
    }

    void HintAt(string button, int entry) => mRightPanel.Get<HoverHint>(button).m_words = GameConfigData.mShopData[entry].m_name;

    static uiParam Pack(int shopEntry, Action closed) => uiParam.Of(new PackPage(shopEntry, closed));

    /// <param name="sign">Decides since when the button is shown; null shows it always.</param>
    void Gift(string name, MapSign? sign, View_Id page, string label, string told, Func<uiParam?> param)
    {
        var button = mRightPanel.Get<Button>(name);
        button.Object.Active = sign is not { IsThere: false } && UIManager.hasView(page);
        button.Click.Clear();
        button.Click.Add(() =>
        {
            if (label.Length > 0) TAEvents.ButtonClick("buttton_click", label);
            AudioManager.playAudio("click_button");
            if (told.Length > 0) Global.OnEventTDU(told, "param,1");
            UIManager.LoadDialg(page, param());
        });
    }

    public void refreshFirstChargeBtn()
    {
        if (PlayerData.IsGetFirstChargeReward) RefreshTurnGift();
        else mRightPanel.Find("firstChargeBtn/img_redpoint")!.Active = RedMark.Thanks.IsShown;
    }

    /// <summary>Shows the first of four packs that the player can still get, because they share one place. A gift that he has earned is always shown.</summary>
    public void RefreshTurnGift()
    {
        (string Button, bool IsWanted)[] turns =
        [
            ("firstChargeBtn", !PlayerData.IsGetFirstChargeReward && UIManager.hasView(View_Id.ui_giftDialog)),
            ("EnemyForRome", IsWanted(EnemyOfRome)), ("LabourdayBtn", IsWanted(LabourDay)), ("mEastarGiftBtn", IsWanted(EasterOne)),
        ];
        // A player may earn a gift before the offers begin for him. The offers still come at their own time.
        var isTaken = !MapSign.Offers.IsThere && !RedMark.Thanks.Waits;
        foreach (var (button, isWanted) in turns)
        {
            mRightPanel.Find(button)!.Active = !isTaken && isWanted;
            isTaken |= isWanted;
        }

        static bool IsWanted(int entry) => GameConfigData.mShopData[entry] is var row && ShopEntries.IsOffered(row) && !ShopEntries.IsSoldOut(row) && Counter.HasPage(row);
    }

    void refreshBuySuccess(string key, DataBundle? bundle)
    {
        RefreshTurnGift();
        refreshStarGiftDot();
        refreshFirstChargeBtn();
    }

    void rightButtonAnime(bool isEnter) => mRightPanel.Tween(Slide, Ease.SineOut).AnchoredX(isEnter ? -RightWay : RightWay);

    internal void refreshActivityRedDot(string key = "", DataBundle? bundle = null)
    {
        mBtnDaily.Object.Find("img_redpoint")!.Active = ui_daily.HasNews;
        RefreshActiveChapterUI();
    }
}
