/// <summary>An entry of the shop. A click on its picture tells more about it. Its button sells it, or opens a page with a choice.</summary>
public sealed partial class ui_shop
{
    const string Sold = "button-plain";
    const float Wide = 452;

    /// <summary>The texts that say how long the packs for new players are still sold.</summary>
    readonly List<Text> freshtimetxt = [];

    void setItemData(ShopData entry)
    {
        var (isHeap, people) = (entry.m_style == ShopStyle.type_normal, entry.m_rewardTypes.Count(Wares.IsPerson));
        var isOfPeopleOnly = people == entry.m_rewardTypes.Count && people > 0;
        var pack = entry.m_id == ShopEntries.WeeklyVip ? "Prefabs/Item/giftItem_vip" : isOfPeopleOnly ? "Prefabs/Item/giftItem_people" : "Prefabs/Item/giftItem";
        var ware = World.Current.Create(isHeap ? "Prefabs/Item/shopItem" : pack, content)!;
        if (isHeap) ShowHeap(ware, entry);
        else ShowPack(ware, entry, people);
        ShowButton(entry, ware.Find("btn_buy")!);
    }

    static void ShowHeap(SceneObject ware, ShopData entry)
    {
        var (type, count) = (entry.m_rewardTypes[0], entry.m_rewardNums[0]);
        ware.Get<Image>("img_type").Sprite = type == RewardType.TYPE_MEDAL ? "picture/shelf.sea" : "picture/shelf";
        ware.Get<Image>("img_icon").Sprite = Wares.HeapOf(type, count);
        ware.Get<Text>("txt_amount").Content = NumberText.Grouped(count);
        ware.Get<Text>("txt_name").Content = Global.NameOf(type);
    }

    void ShowPack(SceneObject ware, ShopData entry, int people)
    {
        if (people > 1) ware.Box!.Width = Wide;
        Wares.Draw(ware.Find("img_icon")!, entry);
        ware.Get<Text>("txt_name").Content = ShopEntries.NextOf(entry).m_name;
        ware.Get<Text>("txt_describe").Content = ShopEntries.WordsOf(ShopEntries.NextOf(entry));
        Counter.ShowRewards(ware.Find("rewards")!, entry);
        ShowStrip(ware, entry);
        // Passes stay open after they were bought, because the player can still look up what they bring and for how long.
        var isGone = GiftLimitBuy(entry) && !IsPass(entry);
        ware.Find("img_soldout")!.Active = isGone;
        ware.Find("img_hasbuy")!.Active = isGone && ShopEntries.WasBought(entry);
        if (!isGone && Counter.HasPage(entry)) ware.Get<Button>("img_icon").Click.Add(() => Look(entry));
    }

    static bool IsPass(ShopData entry) => entry.m_id is ShopEntries.WeeklyVip or ShopEntries.StarGift;

    /// <summary>Shows above the picture how long the entry is still sold.</summary>
    void ShowStrip(SceneObject ware, ShopData entry)
    {
        if (NewPlayerPacks.Has(entry) && !GiftLimitBuy(entry))
        {
            NewPlayerPacks.See();
            freshtimetxt.Add(ware.Get<Text>("strip/txt_freshtime"));
            ShowFreshTime();
            return;
        }
        var words = entry.mIsDailyGift ? Msg.getMsgByKey("key_onlyToday")
            : entry.m_id == ShopEntries.MonthsMedals ? Msg.getMsgByKey("key_resetafter", Global.GetLeftDaysInThisMonth())
            : entry.m_season.From > 0 ? Msg.getMsgByKey("key_daysLeft", ShopEntries.DaysLeft(entry) + 1) : "";
        ware.Find("strip")!.Active = words.Length > 0;
        ware.Get<Text>("strip/txt_countDown").Content = words;
    }

    /// <summary>Shows how long the packs for new players are still sold, but only in their last two days. On the last day the seconds are counted.</summary>
    void ShowFreshTime()
    {
        const int last = 2;
        var left = NewPlayerPacks.Left;
        var words = left.Days > 0 ? Msg.getMsgByKey("key_daysLeft", (int)Math.Ceiling(left.TotalDays)) : Global.GetTime((float)left.TotalSeconds);
        foreach (var text in freshtimetxt)
        {
            text.Content = words;
            text.Object.Parent!.Active = left.TotalDays <= last;
        }
    }

    protected override void FrameStep()
    {
        if (freshtimetxt.Count == 0) return;
        if (NewPlayerPacks.AreOver) DrawPage();
        else ShowFreshTime();
    }

    void ShowButton(ShopData entry, SceneObject button)
    {
        var press = button.Get<Button>()!;
        var isGone = GiftLimitBuy(entry);
        if (isGone && !IsPass(entry)) Counter.ShowWord(button, Msg.getMsgByKey("key_soldout"), Sold, isDull: true);
        else if (entry.m_id == ShopEntries.OptionalTroop || LeadsOn(entry))
        {
            Counter.ShowWord(button, Msg.getMsgByKey(entry.m_id == ShopEntries.OptionalTroop ? "key_Enlist" : "key_Activate"), isGone ? Sold : Counter.Green, isDull: false);
            press.Click.Add(() => Look(entry));
        }
        else
        {
            Counter.ShowPrice(button, entry);
            press.Click.Add(() => keyBuy(entry));
        }
    }

    /// <summary>True when the button opens a page with several things to buy.</summary>
    static bool LeadsOn(ShopData entry) => entry.m_id is ShopEntries.WeeklyVip or ShopEntries.StarGift or ShopEntries.ChapterPacks || entry.mSlaveID != Global.invalid;

    static void Look(ShopData entry) => Counter.Open(entry);

    public void keyBuy(ShopData entry) => Counter.Buy(this, entry);
}
