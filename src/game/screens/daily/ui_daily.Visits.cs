/// <summary>Pay day: fifteen daily rewards that follow each other. The paymaster says something new at each visit.</summary>
public sealed partial class ui_daily
{
    [Control("Canvas/Panel/bg/rightcontent/dailyreward")] SceneObject mVisits = null!;

    public void RefreshDailyRewardContent()
    {
        var (list, round) = (mVisits.Find("ScrollRect/ViewPort/Content")!, DailyVisit.Round);
        for (var day = 0; day < round.Count; day++) SetDailyRewardItemData(Row(list, day, "Prefabs/Item/item_dailyreward"), round[day], day);
        var number = PlayerData.m_curDailySignDay + 1;
        mVisits.Get<Text>("speech/words").Content = Msg.getMsgByKey("key_paymaster" + number);
        mVisits.Get<Text>("speech/title").Content = Msg.getMsgByKey("key_visitDay", number, round.Count);
        var (today, gift, isTaken) = (mVisits.Find("today")!, DailyVisit.Today, PlayerData.m_isGetDailySignRew);
        today.Get<HoverHint>()!.m_words = HintOf(gift);
        ShowGift(today.Find("gift/icon")!, today.Find("gift/general")!, gift);
        today.Get<Text>("gift/name").Content = NameOf(gift);
        today.Find("seal")!.Active = isTaken;
        today.Find("btn_get")!.Active = !isTaken;
    }

    void SetDailyRewardItemData(SceneObject item, DailyRewardItemData gift, int day)
    {
        var (isTaken, isToday) = (DailyVisit.IsTaken(day), day == PlayerData.m_curDailySignDay);
        var (onParchment, isRare) = (isTaken || isToday, gift.m_quality == 2);
        item.Get<HoverHint>()!.m_words = HintOf(gift);
        item.Find("havereceive_bg")!.Active = onParchment;
        item.Find("canreceive_bg")!.Active = !onParchment && isRare;
        item.Find("received_bg")!.Active = !onParchment && !isRare;
        item.Find("today")!.Active = isToday;
        item.Find("receive")!.Active = isTaken;
        ShowGift(item.Find("reward/item")!, item.Find("reward/general")!, gift);
        foreach (var picture in (ReadOnlySpan<string>)["reward/item", "reward/general"]) item.Get<Image>(picture).Alpha = isTaken && !isToday ? 0.6f : 1;
        item.Get<Text>("day/Text").Content = NumberText.Roman(day + 1);
        item.Get<Text>("day/Text").Colour = onParchment ? isToday ? Colour.Parse("#8A2F20") : fadedInk : bronze;
        item.Get<Text>("name").Content = NameOf(gift);
        item.Get<Text>("name").Colour = onParchment ? isToday ? ink : fadedInk : light;
    }

    static void ShowGift(SceneObject thing, SceneObject general, DailyRewardItemData gift)
    {
        general.Active = gift.m_rewardType == RewardType.TYPE_GENERAL;
        thing.Active = !general.Active;
        if (general.Active) general.Get<Image>()!.Sprite = $"general/{gift.m_rewardId}.head";
        else thing.Get<Image>()!.Sprite = gift.m_icon;
    }

    /// <summary>The text below a reward: the name of a general, and a number for everything else.</summary>
    static string NameOf(DailyRewardItemData gift) => gift.m_rewardType == RewardType.TYPE_GENERAL ? gift.m_name : NumberText.Grouped(gift.m_rewardNum);

    /// <summary>The words below the pointer: the name of a reward, and for a general who has not joined yet the level at which he will.</summary>
    static string HintOf(DailyRewardItemData gift) =>
        Somebody.Of(gift.m_rewardType, gift.m_rewardId) is { Type: RewardType.TYPE_GENERAL, Id: var general } && !GeneralManager.Instance.hasGeneral(general)
        ? $"{gift.m_name}\n{Msg.getMsgByKey("key_joinsAtLevel", GeneralManager.Instance.LevelOf(general))}" : gift.m_name;

    public void keyGetVisit() => getReward(isAsked: true);

    /// <summary>Seconds for which the player sees the page before a reward that he did not click is collected.</summary>
    const float BeforePay = 0.8f;

    /// <param name="isAsked">True when the player pressed the button, false when the page opened by itself.</param>
    void getReward(bool isAsked)
    {
        IReadOnlyList<RewardItemData> given = [];
        if (isAsked) given = DailyVisit.Claim();
        else ArmyMarks.OverlookPay(() => given = DailyVisit.Claim());
        if (given.Count == 0) return;
        AudioManager.playAudio("click_button");
        RefreshDailyRewardContent();
        if (isAsked) Show(given);
        else excuteDelayTime(BeforePay, () => Show(given));
        BroadcastCenter.BoradCast(ConstantData.REFRESH_ACTIVITY_REDDOT);
    }

    /// <summary>Returns the row at this place in a list, and creates it if it is missing. Rows are used again.</summary>
    static SceneObject Row(SceneObject list, int place, string template) => place < list.ChildCount ? list.Child(place) : World.Current.Create(template, list)!;
}
