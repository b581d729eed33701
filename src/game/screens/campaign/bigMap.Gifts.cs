/// <summary>Packs and passes at the right edge, and the red dots that call for a look. Each waits until its page exists.</summary>
public sealed partial class bigMap
{
    const int LabourDay = 11, EasterOne = 17, EasterTwo = 18, EnemyOfRome = 40;
    const float RightWay = 50;

    [Control("Canvas/bg/rightPanel")] SceneObject mRightPanel = null!;

    /// <summary>Taps on the pack while its page opens.</summary>
    int clickGiftCount;

    static int FirstCharge => Global.GetScatterParamWhole(ScatterParamType.first_charge_gift_id);

    void WireGifts()
    {
        Gift("warPassBtn", View_Id.ui_starGift, "大地图，战令按钮", "click_pass", static () => null);
        Gift("ChapterGiftBtn", View_Id.ui_chapterGiftPack, "大地图，章节礼包按钮", "", static () => null);
        Gift("vipBtn", View_Id.ui_weekvipDialog, "大地图，VIP礼包按钮", "", static () => new uiParam().setValue("closeEvent", (Action)(static () => { })));
        Gift("firstChargeBtn", View_Id.ui_giftDialog, "大地图，首充礼包按钮", "click_firstcharge", () => Pack(FirstCharge, refreshFirstChargeBtn));
        Gift("mEastarGiftBtn", View_Id.ui_doubleGift, "", "", () =>
        {
            Seen("mEastarGiftBtn", "hadClickGiftBtn17");
            return new uiParam().setValue("shopIdx", EasterOne);
        });
        ShowNews("mEastarGiftBtn", "hadClickGiftBtn17");
        refreshLaborAndRomeEnemyBtn();
        RefreshTurnGift();
        refreshFirstChargeBtn();
        // Who has just begun has other things to look at.
        if (Won <= 2)
            foreach (var button in mRightPanel.Children.Skip(1)) button.Active = false;
    }

    static uiParam Pack(int shopEntry, Action closed) => new uiParam().setValue("shopIdx", shopEntry).setValue("closeEvent", closed);

    void Gift(string name, View_Id page, string label, string told, Func<uiParam?> param)
    {
        var button = mRightPanel.Get<Button>(name);
        button.Object.Active = UIManager.hasView(page);
        button.Click.Clear();
        button.Click.Add(() =>
        {
            if (label.Length > 0) TAEvents.ButtonClick("buttton_click", label);
            AudioManager.playAudio("click_button");
            if (told.Length > 0) Global.OnEventTDU(told, "param,1");
            UIManager.LoadDialg(page, param());
        });
    }

    void ShowNews(string button, string key) => mRightPanel.Find(button + "/img_redpoint")!.Active = World.Current.Preferences.Get(key) == 0;

    void Seen(string button, string key)
    {
        World.Current.Preferences.Set(key, 1);
        World.Current.Preferences.Save();
        mRightPanel.Find(button + "/img_redpoint")!.Active = false;
    }

    public void refreshFirstChargeBtn()
    {
        if (PlayerData.IsGetFirstChargeReward) RefreshTurnGift();
        else mRightPanel.Find("firstChargeBtn/img_redpoint")!.Active = PlayerData.IsCangetFirstChargeGift;
    }

    /// <summary>One place for four packs: the first that the player has not bought.</summary>
    public void RefreshTurnGift()
    {
        (string Button, View_Id Page, bool IsWanted)[] turns =
        [
            ("firstChargeBtn", View_Id.ui_giftDialog, !PlayerData.IsGetFirstChargeReward),
            ("EnemyForRome", View_Id.ui_giftDialog, !PlayerData.hasBoughtShopItem(EnemyOfRome)),
            ("LabourdayBtn", View_Id.ui_giftDialog, !PlayerData.hasBoughtShopItem(LabourDay)),
            ("mEastarGiftBtn", View_Id.ui_doubleGift, !PlayerData.hasBoughtShopItem(EasterOne) || !PlayerData.hasBoughtShopItem(EasterTwo)),
        ];
        var isTaken = false;
        foreach (var (button, page, isWanted) in turns)
        {
            var shown = mRightPanel.Find(button)!;
            shown.Active = !isTaken && isWanted && UIManager.hasView(page);
            isTaken |= shown.Active;
        }
    }

    /// <summary>The pack of Labour Day follows when the enemy of Rome is bought.</summary>
    public void refreshLaborAndRomeEnemyBtn()
    {
        ShowNews("LabourdayBtn", "hadClickLabGiftBtn");
        ShowNews("EnemyForRome", "clickHeraclius");
        Gift("LabourdayBtn", View_Id.ui_giftDialog, "", "", () =>
        {
            Seen("LabourdayBtn", "hadClickLabGiftBtn");
            return Pack(LabourDay, RefreshTurnGift);
        });
        var enemy = mRightPanel.Get<Button>("EnemyForRome");
        enemy.Click.Clear();
        enemy.Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            if (clickGiftCount++ > 0) return;
            Seen("EnemyForRome", "clickHeraclius");
            UIManager.LoadDialg(View_Id.ui_giftDialog, Pack(EnemyOfRome, () =>
            {
                clickGiftCount = 0;
                RefreshTurnGift();
            }));
        });
    }

    void refreshBuySuccess(string key, DataBundle? bundle)
    {
        refreshLaborAndRomeEnemyBtn();
        RefreshTurnGift();
    }

    void rightButtonAnime(bool isEnter) => mRightPanel.Tween(Slide, Ease.SineOut).AnchoredX(isEnter ? -RightWay : RightWay);

    void refChapterGiftRedDot(string key = "", DataBundle? bundle = null) => mRightPanel.Find("ChapterGiftBtn/img_redpoint")!.Active = ChapterPacks.IsNew;

    void refreshActivityRedDot(string key = "", DataBundle? bundle = null)
    {
        mBtnDaily.Object.Find("img_redpoint")!.Active = ui_daily.HasNews;
        RefreshActiveChapterUI();
    }

    void DailyGiftRedPoint() => mBtnShop.Object.Find("img_redpoint")!.Active = DailyGiftManager.Instance.CanBuyGift() && World.Current.Preferences.Get(ConstantData.HasClickDailyGift) == 0;
}
