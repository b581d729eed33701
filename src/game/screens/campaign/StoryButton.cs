/// <summary>
/// The storyteller beside the map: the player gets gold for listening to a story, a few times a day and with a pause between. With the monthly card he gets it
/// without the story.
/// </summary>
sealed class StoryButton(bigMap map, Button button, Text pause)
{
    const string StoryTime = "preWatchAdTime";

    bool isTelling;

    /// <summary>Seconds since the text with the remaining pause was last changed.</summary>
    float sinceCounted = 1;

    static int StoriesADay => Global.GetScatterParamWhole(ScatterParamType.ad_watch_count_per_day);
    static int StoryPays => Global.GetScatterParamWhole(ScatterParamType.ad_watch_reward);
    static bool AllTold => PlayerData.mAdsCount >= StoriesADay;
    static bool HasStory => World.Current.Host.Ads.Ready && !AllTold;
    static bool IsThere => HasStory && MapSign.Story.IsThere;

    public void Begin()
    {
        button.Object.Active = IsThere;
        button.Click.Clear();
        button.Click.Add(() =>
        {
            TAEvents.ButtonClick("buttton_click", "大地图，广告按钮");
            AudioManager.playAudio("click_button");
            Global.OnEventTDU("click_ads", "param,1");
            RedMark.Story.Look();
            sinceCounted = 1;
            if (PlayerData.isBuyMonthlyCard()) PayWithoutStory();
            else Open();
        });
    }

    public void Open()
    {
        if (AdsScript.canplayVideo()) Tell(null);
    }

    /// <param name="callback">Called with the result when the story is over.</param>
    public void Tell(AdsScript.VideoComplete? callback)
    {
        if (AllTold)
        {
            MsgDialog.Tell(Msg.getMsgByKey("key_adsCount"));
            return;
        }
        if (!AdsScript.canplayVideo()) return;
        isTelling = true;
        AdsScript.mVideoCallback += Told;
        if (callback != null) AdsScript.mVideoCallback += callback;
        AdsScript.RequestVideo("大地图", StoryPays);
    }

    void Told(bool issuccess, string paltom)
    {
        AdsScript.mVideoCallback = null;
        isTelling = false;
        if (issuccess)
        {
            PlayerData.m_preWatchAdTime = World.Current.Clock.Now;
            World.Current.Preferences.Set(StoryTime, PlayerData.m_preWatchAdTime.ToString(System.Globalization.CultureInfo.InvariantCulture));
            Pay();
        }
        else if (map.Alive()) map.Toast(Msg.getMsgByKey("key_adsFailed"));
    }

    void PayWithoutStory()
    {
        if (HasStory) Pay();
    }

    /// <summary>Gives the reward. Gold and counters are saved together, and only then the reward is shown.</summary>
    void Pay()
    {
        var pays = StoryPays;
        Treasury.Give(RewardType.TYPE_MEDAL, pays);
        PlayerData.mAdsCount++;
        TAEvents.CurrcencyChange("gold_change", "ui_bigmap:大地图广告奖励", pays, PlayerData.Medal);
        DailyTaskManager.Instance.addAdsTypeValue();
        PlayerData.saveToFile();
        Global.OnEventTDU("ads_getreward", "param,1");
        ui_itemGet.Claimed([new(RewardType.TYPE_MEDAL, Global.invalid, pays)]);
        if (!map.Alive()) return;
        sinceCounted = 1;
        map.refreshActivityRedDot();
    }

    /// <summary>Shows once a second how long the player must wait for the next story. After the last one of the day the button stays dull until the map opens anew.</summary>
    public void Step()
    {
        if (isTelling || (sinceCounted += World.Current.Clock.FrameSeconds) < 1 || !button.Object.Active) return;
        sinceCounted = 0;
        var since = (World.Current.Clock.Now - PlayerData.m_preWatchAdTime).TotalSeconds;
        // If the computer's clock was set back, the pause ends at once. Otherwise the player could wait for years.
        var waits = !PlayerData.isBuyMonthlyCard() && since is >= 0 and <= ConstantData.Ads_Time;
        button.Interactable = !waits && !AllTold;
        button.Get<HoverHint>()!.m_words = AllTold ? Msg.getMsgByKey("key_adsCount") : "";
        pause.Content = waits && !AllTold ? bigMap.TimeFormat(ConstantData.Ads_Time - (int)since) : "";
        button.Object.Find("free")!.Active = button.Interactable && RedMark.Story.IsShown;
    }

    /// <summary>Called when a new day begins, with which there are new stories.</summary>
    public void Rested() => (button.Object.Active, sinceCounted) = (IsThere, 1);
}
