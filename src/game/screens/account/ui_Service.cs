/// <summary>The game's pages on the web, with a reward for the first visit of a day, and the box for gift codes.</summary>
public sealed class ui_Service : BaseUI
{
    /// <summary>
    /// CodesHeight is the whole height of a sheet without pages, while GiftHeight is taken off when
    /// the gift part is hidden. The two narrow widths are for a sheet with a single page.
    /// </summary>
    const float NarrowWidth = 620, CodesHeight = 186, GiftHeight = 128, NarrowCode = 244;

    [Control("Canvas/Panel/bg")] SceneObject m_root = null!;
    [Control("Canvas/Panel/bg/socialentrance/btn_facebook")] Button m_facebook = null!;
    [Control("Canvas/Panel/bg/socialentrance/btn_instagram")] Button m_instagram = null!;
    [Control("Canvas/Panel/bg/socialentrance/btn_douyin")] Button m_douyin = null!;
    [Control("Canvas/Panel/bg/socialentrance/btn_confirm")] Button m_confirm = null!;
    [Control("Canvas/Panel/bg/socialentrance/InputText")] TextInput m_Inputtext = null!;
    [Control("Canvas/Panel/bg/socialentrance/gift")] SceneObject m_gift = null!;

    [Outside] public static ui_Service? showDialog(View_Id id = View_Id.ui_Service) => UIManager.LoadDialg(id) as ui_Service;

    /// <summary>True in China, where players use other pages than in the rest of the world.</summary>
    static bool isInLandChina => Language.OfSystem is SystemLanguage.Chinese or SystemLanguage.ChineseSimplified;

    /// <summary>
    /// An empty address means that the page is not offered: Open hides its button, and the sums of
    /// lengths in IsOfUse and NameKey do not count it.
    /// </summary>
    static string PageAddress => isInLandChina ? "" : ServiceAddresses.Page;
    static string ChatAddress => isInLandChina ? "" : ServiceAddresses.Chat;
    static string VideoAddress => isInLandChina ? ServiceAddresses.Video : "";

    public static bool IsOfUse => GiftCodes.Redeem != null || PageAddress.Length + ChatAddress.Length + VideoAddress.Length > 0;

    /// <summary>The key of this screen's name. If there are no pages on the web, it is named after the gift codes.</summary>
    public static string NameKey => PageAddress.Length + ChatAddress.Length + VideoAddress.Length > 0 ? "key_customer_service" : "key_giftCode";

    protected override void initView(uiParam? param)
    {
        startSocialentrance();
        TellOnce("c_leader_gift", "c_leader's_gift");
    }

    void startSocialentrance()
    {
        Global.OnEventTDU("click_share", "param,1");
        // Open sets up a button and also returns whether it is shown. The array runs it for all
        // three buttons before the results are counted for LayOut.
        var shown = new[]
        {
            Open(m_facebook, PageAddress, PlayerData.m_isTheDayClickFaceBook, FacebookOnclick),
            Open(m_instagram, ChatAddress, PlayerData.m_isTheDayClickInstagram, InstagramOnclick, fireside: 110),
            Open(m_douyin, VideoAddress, PlayerData.m_isTheDayClickTiktok, douyinOnclick),
        }.Count(static isOpen => isOpen);
        // This must come before LayOut, which reads whether m_gift is active.
        GiftCodes.Wire(this, m_Inputtext, m_confirm, m_gift);
        LayOut(shown);
    }

    /// <param name="fireside">The room that the campfire in the picture of this button needs; 0 if there is none.</param>
    static bool Open(Button entrance, string address, bool isPaid, Action visit, float fireside = 0)
    {
        var card = entrance.Object;
        card.Active = address.Length > 0;
        // The picture of the reward is shown only while a visit still pays. It needs no refresh
        // later, because Visit closes the screen.
        card.Find("Image")!.Active = !isPaid;
        card.Get<Text>("Image/num").Content = "+" + Reward;
        // Cleared first, so that one click never starts two visits.
        entrance.Click.Clear();
        entrance.Click.Add(visit);
        // A card with a campfire gets 2 people instead of 3, to leave room for it.
        if (card.Active) ArmyScene.Fill(card.Find("scene/people")!, fireside > 0 ? 2 : 3, fireside);
        return card.Active;
    }

    /// <summary>Makes the sheet as large as its contents.</summary>
    void LayOut(int pages)
    {
        var (box, hasGift) = (m_root.Box!, m_gift.Active);
        // Only the box for codes is left, so the sheet takes its name and a fixed height. It
        // returns here because GiftHeight must not be taken off that height as well.
        if (pages == 0)
        {
            m_root.Get<CustomText>("img_title/Text").flushTextKey(NameKey);
            m_root.Find("txt_intro")!.Active = false;
            box.Height = CodesHeight;
            return;
        }
        if (!hasGift) box.Height -= GiftHeight;
        // Two or three pages need the full width, so only the height has changed for them.
        if (pages > 1) return;
        box.Width = NarrowWidth;
        // All three cards are moved to the middle of the top edge, the hidden ones too, so it does
        // not matter which one is shown. Only X is reset; each card keeps its Y.
        foreach (var card in new[] { m_facebook, m_instagram, m_douyin })
        {
            var place = card.Object.Box!;
            (place.AnchorMin, place.AnchorMax, place.Pivot, place.Position) = (new(0.5f, 1), new(0.5f, 1), new(0.5f, 1), place.Position with { X = 0 });
        }
        m_gift.Find("txt_ask")!.Active = m_gift.Find("txt_once")!.Active = false;
        m_Inputtext.Object.Box!.Width = NarrowCode;
    }

    public void FacebookOnclick()
    {
        TellOnce("c_leader_gift_fb", "c_leader's_gift_fb");
        // The flag is passed by reference, so that Visit can set the field in PlayerData itself.
        Visit(PageAddress, ref PlayerData.m_isTheDayClickFaceBook);
    }

    public void InstagramOnclick()
    {
        TellOnce("c_leader_gift_discord", "c_leader's_gift_discord");
        DailyTaskManager.Instance.addSkipToTargetUrpTypeValue();
        Visit(ChatAddress, ref PlayerData.m_isTheDayClickInstagram);
    }

    public void douyinOnclick()
    {
        DailyTaskManager.Instance.addSkipToTargetUrpTypeValue();
        Visit(VideoAddress, ref PlayerData.m_isTheDayClickTiktok);
    }

    void Visit(string address, ref bool isPaid)
    {
        AudioManager.playAudio("click_button");
        mobileMethd.openWeb(address);
        if (!isPaid)
        {
            // The flag is set before the reward is given, because CommunityReward.Give saves
            // PlayerData. In the other order, that save could hold the gold without the mark that
            // it was paid.
            isPaid = true;
            getShareReward();
        }
        UIManager.DestoryView(this);
    }

    /// <summary>
    /// Both the sum on the cards and the sum that is paid come from here, so they agree.
    /// </summary>
    static int Reward => Global.GetScatterParamWhole(ScatterParamType.share_reward);

    static void getShareReward()
    {
        // Counted before Give, so that its save includes the new count.
        PlayerData.rewardFacebookOrInsOrTikCount++;
        CommunityReward.Give(Reward, "ui_socialentrance:流量池入口,分享奖励");
        BroadcastCenter.BoradCast(ConstantData.REFRESH_GFITICON);
    }

    static void TellOnce(string key, string name)
    {
        // The key is set to 1 with the first report, and later calls stop here. Each event
        // therefore needs a key of its own.
        if (World.Current.Preferences.Get(key) != 0) return;
        World.Current.Preferences.Set(key, 1);
        Global.OnEventTDU(name, "param,1");
    }
}
