/// <summary>The rewards for the stars of the event.</summary>
public abstract partial class EventPage
{
    const string Step = "Prefabs/events/step", Gift = "Prefabs/events/gift";

    /// <summary>
    /// Both are indexed by reward, in step with Thresholds and ProMedals, so an event with more
    /// than four thresholds would run past their end.
    /// </summary>
    static readonly int[] rewardMedal = [80, 100, 150, 250], rewardMoney = [10000, 20000, 30000, 40000];

    static readonly Colour taken = Colour.Parse("#FFFFFF60");

    [Control("Canvas/Panel/root/rewards")] SceneObject m_rewards = null!;

    /// <summary>Thresholds: the number of stars that each reward needs. ProMedals: its awakening medals.</summary>
    protected abstract IReadOnlyList<int> Thresholds { get; }
    protected abstract IReadOnlyList<int> ProMedals { get; }
    protected abstract bool IsClaimed(int reward);
    /// <summary>
    /// Pay adds the items itself, so an implementation only has to record the claim. IsClaimed must
    /// then be true, or the next ShowReward pays again.
    /// </summary>
    protected abstract void Claim(int reward);

    public void ShowReward()
    {
        var (steps, stars) = (m_rewards.Find("steps")!, AllStars);
        m_rewards.Get<Text>("txt_stars").Content = $"{stars} / {Levels * Global.mMaxStarNum}";
        steps.DestroyChildren();
        for (var i = 0; i < Thresholds.Count; i++) ShowStep(World.Current.Create(Step, steps)!, i, isReached: stars >= Thresholds[i]);
        ShowWay(stars);
        // Showing the rewards also pays them: each one that is reached but not yet claimed is
        // given at once, without a click.
        Pay([.. Enumerable.Range(0, Thresholds.Count).Where(i => stars >= Thresholds[i] && !IsClaimed(i))]);
    }

    void ShowStep(SceneObject step, int reward, bool isReached)
    {
        step.Get<Text>("mark/Text").Content = NumberText.Of(Thresholds[reward]);
        step.Find("mark/got")!.Active = isReached;
        var gifts = step.Find("gifts")!;
        foreach (var item in RewardsOf(reward))
        {
            var line = World.Current.Create(Gift, gifts)!;
            line.Get<Image>("Icon").Sprite = Selling.IconOf(item.m_rewardType);
            line.Get<Text>("Text").Content = NumberText.Grouped(item.m_rewardNum);
            if (isReached) line.Get<Image>("Icon").Colour = line.Get<Text>("Text").Colour = taken;
        }
    }

    /// <summary>Fills the line up to the last reward that was won, and a part of the way to the next one.</summary>
    void ShowWay(int stars)
    {
        // Counting gives the index of the next reward only if Thresholds ascend.
        var reached = Thresholds.Count(needed => stars >= needed);
        // Past the last reward there is no next threshold, so one star more stands in and keeps
        // the divisor below from being zero.
        var (from, to) = (reached == 0 ? 0 : Thresholds[reached - 1], reached < Thresholds.Count ? Thresholds[reached] : Thresholds[^1] + 1);
        // Each reward has an equal share of the track with its mark in the middle, hence the half.
        // With thresholds 10, 20, 30, 40 and 15 stars, marks is 1 - 0.5 + 5/10 = 1, which fills a
        // quarter.
        var marks = reached - 0.5f + (float)(stars - from) / (to - from);
        m_rewards.Find("track/Fill")!.Box!.AnchorMax = new(Math.Clamp((reached == 0 ? (float)stars / to / 2 : marks) / Thresholds.Count, 0, 1), 1);
    }

    List<RewardItemData> RewardsOf(int reward)
    {
        var given = new List<RewardItemData> { new(RewardType.TYPE_MEDAL, 1, rewardMedal[reward]), new(RewardType.TYPE_MONEY, 0, rewardMoney[reward]) };
        if (ProMedals[reward] > 0) given.Add(new(RewardType.TYPE_PROMEDAL, 8, ProMedals[reward]));
        return given;
    }

    /// <summary>Gives several rewards together.</summary>
    void Pay(int[] rewards)
    {
        if (rewards.Length == 0) return;
        foreach (var reward in rewards) Claim(reward);
        RewardItemData[] given = [.. rewards.SelectMany(RewardsOf)];
        foreach (var item in given) Global.addItemByData(item.m_rewardType, NumberText.Of(item.m_rewardId), item.m_rewardNum);
        ui_itemGet.showDialog(given);
        // Saved last, so that the claims and the items reach the file together.
        PlayerData.saveToFile();
    }
}
