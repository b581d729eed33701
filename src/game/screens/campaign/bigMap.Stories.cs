/// <summary>A storyteller beside the map pays whoever listens, a few times a day and with a pause between. Whoever has the monthly card is paid without a story.</summary>
public sealed partial class bigMap
{
    const string StoryTime = "preWatchAdTime";

    [Control("Canvas/bg/rightPanel/adsBtn")] Button mAdsBtn = null!;
    [Control("Canvas/bg/rightPanel/adsBtn/timeTxt")] Text mAdsShowTimeText = null!;

    /// <summary>
    /// Set by keyAds just before the request and cleared in adsCallBack. While it is true,
    /// flushAdsTime leaves the button and its countdown as they are.
    /// </summary>
    bool mIsAdsPlaying;

    /// <summary>Seconds since the pause was last counted.</summary>
    float mAdsTimeFlushTime = 1;

    static int StoriesADay => Global.GetScatterParamWhole(ScatterParamType.ad_watch_count_per_day);
    static int StoryPays => Global.GetScatterParamWhole(ScatterParamType.ad_watch_reward);
    /// <summary>
    /// The count must stay below the limit: with a limit of 3, counts 0 to 2 still have a story and
    /// 3 has none.
    /// </summary>
    static bool HasStory => World.Current.Host.Ads.Ready && PlayerData.mAdsCount < StoriesADay;

    void WireStories()
    {
        mAdsBtn.Object.Active = HasStory && MapSign.Story.IsThere;
        // Handlers would pile up if this ran twice, and one click would then pay or play more than
        // once.
        mAdsBtn.Click.Clear();
        mAdsBtn.Click.Add(() =>
        {
            TAEvents.ButtonClick("buttton_click", "大地图，广告按钮");
            AudioManager.playAudio("click_button");
            Global.OnEventTDU("click_ads", "param,1");
            RedMark.Story.Look();
            // A full second is already on the counter, so the next call of flushAdsTime refreshes
            // the button without delay.
            mAdsTimeFlushTime = 1;
            if (PlayerData.isBuyMonthlyCard()) SVIPAdsRewardCallback();
            else OpenAds();
        });
    }

    public void OpenAds()
    {
        if (AdsScript.canplayVideo()) keyAds(null);
    }

    /// <param name="callback">Also hears how it went.</param>
    public void keyAds(AdsScript.VideoComplete? callback)
    {
        if (PlayerData.mAdsCount >= StoriesADay)
        {
            if (MsgDialog.showDialog() is { } full) (full.m_showMessage, full.m_dialogType) = (Msg.getMsgByKey("key_adsCount", StoriesADay), DialogType.Check);
            return;
        }
        if (!AdsScript.canplayVideo()) return;
        mIsAdsPlaying = true;
        // Added before the caller's callback, so the reward is already booked when that one hears
        // of the success.
        AdsScript.mVideoCallback += adsCallBack;
        if (callback != null) AdsScript.mVideoCallback += callback;
        AdsScript.RequestVideo("大地图", StoryPays);
    }

    void adsCallBack(bool issuccess, string paltom)
    {
        // Drops both handlers, or the next story would call them again. The caller's callback
        // still runs this time, because a delegate call under way keeps its own list.
        AdsScript.mVideoCallback = null;
        mIsAdsPlaying = false;
        if (issuccess)
        {
            // Only a story that succeeded starts the pause; a failed one changes neither time nor
            // count.
            PlayerData.m_preWatchAdTime = World.Current.Clock.Now;
            World.Current.Preferences.Set(StoryTime, PlayerData.m_preWatchAdTime.ToString(System.Globalization.CultureInfo.InvariantCulture));
            Pay();
        }
        else if (this.Alive()) Toast(Msg.getMsgByKey("key_adsFailed"));
    }

    void SVIPAdsRewardCallback()
    {
        if (HasStory) Pay();
    }

    /// <summary>What was earned is stored in one step, then shown.</summary>
    void Pay()
    {
        // Read once, so that the sum booked, reported and shown is the same.
        var pays = StoryPays;
        PlayerData.Medal += pays;
        PlayerData.mAdsCount++;
        TAEvents.CurrcencyChange("gold_change", "ui_bigmap:大地图广告奖励", pays, PlayerData.Medal);
        DailyTaskManager.Instance.addAdsTypeValue();
        Treasury.Settle(RewardType.TYPE_MEDAL);
        Global.OnEventTDU("ads_getreward", "param,1");
        ui_itemGet.Claimed([new(RewardType.TYPE_MEDAL, Global.invalid, pays)]);
        // The player may have left the map during the story. He is paid all the same; only the
        // map's own controls below need it alive.
        if (!this.Alive()) return;
        mAdsBtn.Object.Active = HasStory && MapSign.Story.IsThere;
        mAdsTimeFlushTime = 1;
        refreshActivityRedDot();
    }

    /// <summary>Once a second: how long the storyteller still drinks his wine.</summary>
    void flushAdsTime()
    {
        if (mIsAdsPlaying || (mAdsTimeFlushTime += World.Current.Clock.FrameSeconds) < 1 || !mAdsBtn.Object.Active) return;
        mAdsTimeFlushTime = 0;
        var since = (World.Current.Clock.Now - PlayerData.m_preWatchAdTime).TotalSeconds;
        // A clock that was set back makes nobody wait for years.
        var waits = !PlayerData.isBuyMonthlyCard() && since is >= 0 and <= ConstantData.Ads_Time;
        mAdsBtn.Interactable = !waits;
        mAdsShowTimeText.Content = waits ? TimeFormat(ConstantData.Ads_Time - (int)since) : "";
        mAdsBtn.Object.Find("free")!.Active = !waits && RedMark.Story.IsShown;
    }

    public static string TimeFormat(float timeVal)
    {
        // Fractions are cut off, not rounded: 75.9 gives 01:15, and 3675 gives 01:01:15.
        var span = TimeSpan.FromSeconds((int)timeVal);
        return span.Hours > 0 ? $"{span:hh\\:mm\\:ss}" : $"{span:mm\\:ss}";
    }
}
