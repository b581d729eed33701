/// <summary>Ways to reach the developers: forum, web page and pictures. Players who follow the game get a reward once. Ways without an address are hidden.</summary>
public sealed class ui_contactus : BaseUI
{
    const int Reward = 50, Rider = 2001;

    [Control("Canvas/Panel/bg/mPanelContactUs/rows")] SceneObject m_panelRoot = null!;
    [Control("Canvas/Panel/bg/mPanelContactUs/InputField")] TextInput m_code = null!;
    [Control("Canvas/Panel/bg/mPanelContactUs/confirmbtn")] Button m_confirm = null!;
    [Control("Canvas/Panel/bg/mPanelContactUs/txt_gift")] SceneObject m_gift = null!;
    [Control("Canvas/Panel/bg/scene/window/rider")] LargeTroop m_rider = null!;

    public static ui_contactus? showDialog(View_Id id = View_Id.ui_contactus) => UIManager.LoadDialg(id) as ui_contactus;

    /// <summary>The page with the reward. For players who read Chinese it is a chat.</summary>
    static string Followed => Global.isUseChinesePicture() ? ServiceAddresses.Chat : ServiceAddresses.Page;

    static string Pictures => Global.isUseChinesePicture() ? "" : ServiceAddresses.Photos;

    /// <summary>
    /// The lengths are added, so a single address that is not empty is enough. With all three empty
    /// the sum is 0 and the page has nothing to offer.
    /// </summary>
    public static bool IsOfUse => ServiceAddresses.Forum.Length + Followed.Length + Pictures.Length > 0;

    /// <summary>
    /// Returns a reference and not a copy, so that Follow can write through it into PlayerData. The
    /// flag is picked anew at each use, so the chat and the page are paid for separately.
    /// </summary>
    static ref bool IsPaid => ref Global.isUseChinesePicture() ? ref PlayerData.m_hasOpenQQ : ref PlayerData.m_hasOpenFB;

    protected override void initView(uiParam? param)
    {
        m_rider.Show(GameConfigData.mPiecesConfig[Rider]);
        Open("mWebsite", ServiceAddresses.Forum);
        Open("mFacebook", Followed, Follow);
        Open("mInstagram", Pictures);
        if (Global.isUseChinesePicture())
        {
            m_panelRoot.Get<CustomText>("mFacebook/name").flushTextKey("key_ourChat");
            m_panelRoot.Get<CustomText>("mFacebook/Text").flushTextKey("key_chatText");
        }
        GiftCodes.Wire(this, m_code, m_confirm, m_gift);
        // The mark shows the amount, here "+50", until the reward is paid. Only a visible mark
        // gets the wiggle.
        var mark = m_panelRoot.Find("mFacebook/madelIcon")!;
        mark.Active = !IsPaid;
        mark.Get<Text>("num").Content = "+" + NumberText.Of(Reward);
        if (mark.Active) Run(Wiggle.Begin(mark, rest: 2));
    }

    /// <summary>
    /// An empty address hides the row, though its handler is added all the same. The action in
    /// "also" runs after the page was opened.
    /// </summary>
    void Open(string name, string address, Action? also = null)
    {
        var row = m_panelRoot.Find(name)!;
        row.Active = address.Length > 0;
        row.Get<Button>("mbtn").Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            mobileMethd.openWeb(address);
            also?.Invoke();
        });
    }

    void Follow()
    {
        // Later clicks still open the page, but the flag lets the reward through only once.
        if (!IsPaid)
        {
            IsPaid = true;
            m_panelRoot.Find("mFacebook/madelIcon")!.Active = false;
            CommunityReward.Give(Reward, $"ui_contactus： 联系我们弹窗界面点击{(Global.isUseChinesePicture() ? "qq" : "Facebook")}获取");
        }
        // Sent on every click, paid or not, and after the flag is set, so that listeners already
        // find the new state.
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REDDOT);
    }
}
