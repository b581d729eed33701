namespace Lab;

/// <summary>
/// A player who misses no gift: he takes everything that the days give, and spends his patron's purse as soon as it pays for anything. He
/// fights some battles a day, so that the days pass with the campaign.
/// </summary>
sealed class Claims
{
    /// <summary>How many battles the player fights in a day. With four the campaign takes about a month.</summary>
    public const int BattlesADay = 4;

    public static readonly string[] Sources = ["visits", "tasks", "first week", "first tasks", "wheel", "passes", "stories", "chapter packs", "star gifts", "patron"];

    static readonly DateTime firstDay = new(2026, 3, 2, 18, 0, 0);

    /// <summary>The days of the campaign up to today.</summary>
    public List<Day> Days { get; } = [new()];

    int battles, claimed;
    Sums beforeBattle;

    /// <summary>Sets the game's calendar to today's date in the campaign. Call it before the player's file is read.</summary>
    public void SetDate(World world)
    {
        var now = new DateTimeOffset(firstDay.AddDays(battles / BattlesADay), TimeSpan.Zero);
        world.Clock.Source = () => now;
    }

    /// <summary>Takes all gifts that wait for the player, until none is left: one gift may bring another.</summary>
    public void Take()
    {
        Global.UseDateOfMachine();
        SevenDayActivityManager.caclHadCompletedTask();
        do
        {
            claimed = 0;
            ClaimDay();
            ClaimPacks();
            ClaimStarGifts();
            SpendPurse();
        }
        while (claimed > 0);
    }

    /// <summary>Notes what the player owns when his army is ready. All that comes in from here on is the battle's pay.</summary>
    public void BeginBattle() => beforeBattle = Sums.OfPlayer;

    /// <summary>Adds the battle's pay to today's. After a victory it also takes the reward for the story that is told then.</summary>
    public void EndBattle(BattleResult? result)
    {
        var today = Days[^1];
        today.Won += Sums.OfPlayer - beforeBattle;
        if (result != null && BattleEnd.ExtraOf(result) is { Count: > 0 } extra) Note("stories", BattleEnd.GrantExtra(extra));
        today.Evening = Sums.OfPlayer;
        if (++battles % BattlesADay == 0) Days.Add(new());
    }

    void ClaimDay()
    {
        if (DailyVisit.IsOpen) Note("visits", DailyVisit.Claim());
        Note("passes", Allowance.Claim());
        var (week, others) = (new List<int>(), new List<int>());
        DailyTaskManager.Instance.getAllWeekRewardTypeTask(week, others);
        foreach (var task in others.Concat(week)) Note("tasks", DailyTaskManager.Instance.Claim(task));
        if (SevenDayActivityManager.IsCanReOpenButNotOpen()) SevenDayActivityManager.Reopen();
        foreach (var task in GameConfigData.mSevenDayConfig.Values)
            if (task.mDay <= SevenDayActivityManager.OpenDay + 1) Note("first week", SevenDayActivityManager.Claim(task));
        while (NovicePlayerTaskManager.FindCurrentTask() is { } task && Note("first tasks", NovicePlayerTaskManager.Claim(task))) { }
        HearStories();
        if (!FortuneWheel.IsThere) return;
        FortuneWheel.Spin();
        Note("wheel", FortuneWheel.Claim());
    }

    /// <summary>Hears as many stories as the storyteller tells in a day, and takes their rewards.</summary>
    void HearStories()
    {
        for (; PlayerData.mAdsCount < Global.GetScatterParamWhole(ScatterParamType.ad_watch_count_per_day); PlayerData.mAdsCount++)
        {
            RewardItemData pays = new(RewardType.TYPE_MEDAL, Global.invalid, Global.GetScatterParamWhole(ScatterParamType.ad_watch_reward));
            ShopEntries.Give([pays]);
            Note("stories", [pays]);
        }
    }

    void ClaimPacks()
    {
        foreach (var pack in GameConfigData.mChapterGiftDatas.Values.SelectMany(static road => road.mGiftItemDic.Values))
        {
            var offer = ChapterPacks.OfferOf(pack);
            if (offer.Take()) Note("chapter packs", [ChapterPacks.RewardOf(pack), new(RewardType.TYPE_MEDAL, Global.invalid, -offer.Price)]);
        }
    }

    /// <summary>Takes the gifts for stars, including those of both passes once the patron has paid for them.</summary>
    void ClaimStarGifts()
    {
        foreach (var gift in GameConfigData.mStarGiftConfig.Values)
            if (StarGifts.Take(gift) is { } reward) Note("star gifts", [reward]);
    }

    /// <summary>Spends the patron's purse: first on what lasts, then on the pack of the day, then on whatever it still pays for.</summary>
    void SpendPurse()
    {
        foreach (var entry in GameConfigData.mShopData.Values.Where(static entry => entry.m_payType == PayType.TYPE_DOLLAR).OrderBy(Rank))
        {
            if (entry.Price > PatronPurse.Holds || !ShopEntries.IsOffered(entry) || !ShopEntries.CanBuy(entry)) continue;
            // If the player may choose one of several troops, he takes the first that he lacks.
            var chosen = entry.m_id != ShopEntries.OptionalTroop ? Global.invalid
                : ShopEntries.RewardsOf(entry).ToList().FindIndex(static troop => !SpecialTroopManager.Instance.hasTroopPieces(troop.m_rewardId));
            var before = Sums.OfPlayer;
            PurchaseHelper.pauchesSuccess(entry.m_id, chosen);
            Note("patron", Sums.OfPlayer - before);
        }

        Note("patron", ShopEntries.TakeThanks());

        static int Rank(ShopData entry) => entry.m_id switch { ShopEntries.MonthlyCard => 0, ShopEntries.WeeklyVip => 1, _ when entry.mIsDailyGift => 2, _ => 3 };
    }

    bool Note(string source, IReadOnlyList<RewardItemData> given)
    {
        if (given.Count == 0) return false;
        Note(source, new Sums(Of(RewardType.TYPE_MONEY), Of(RewardType.TYPE_MEDAL), Of(RewardType.TYPE_PROMEDAL)));
        return true;

        int Of(RewardType type) => given.Where(reward => reward.m_rewardType == type).Sum(static reward => reward.m_rewardNum);
    }

    void Note(string source, Sums sums)
    {
        claimed++;
        var today = Days[^1].Claimed;
        today[source] = today.GetValueOrDefault(source) + sums;
    }
}

/// <summary>What the player got on one day, and what he had left in the evening.</summary>
sealed class Day
{
    public Sums Won, Evening;
    public Dictionary<string, Sums> Claimed { get; } = [];
    public Sums AllClaimed => Claimed.Values.Aggregate(default(Sums), static (all, one) => all + one);
}

/// <summary>Amounts of silver, gold medals and awakening medals.</summary>
readonly record struct Sums(int Silver, int Gold, int Awakening)
{
    public static Sums OfPlayer => new(PlayerData.Money, PlayerData.Medal, PlayerData.ProMedal);

    public static Sums operator +(Sums a, Sums b) => new(a.Silver + b.Silver, a.Gold + b.Gold, a.Awakening + b.Awakening);
    public static Sums operator -(Sums a, Sums b) => new(a.Silver - b.Silver, a.Gold - b.Gold, a.Awakening - b.Awakening);
}
