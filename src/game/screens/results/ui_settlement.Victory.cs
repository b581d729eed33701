/// <summary>The page after a victory: the stars with their gold, the silver, and the button to the next battle.</summary>
public sealed partial class ui_settlement
{
    const string RewardCell = "Prefabs/results/reward", Aim = "Prefabs/results/aim";
    const float Missed = 0.55f, StillToWin = 0.5f, LeastReward = 92;

    [Control("Canvas/Panel/root/won")] SceneObject mWon = null!;

    /// <summary>Rewards whose numbers count up, and things that grow into their place.</summary>
    readonly List<(Text Number, int Amount)> rewards = [];
    readonly List<SceneObject> popping = [];

    /// <summary>The plaques of the tasks whose stars were won.</summary>
    readonly List<SceneObject> stars = [];

    void ShowVictory()
    {
        ShowObjectives();
        ShowRewards();
        ShowOwnLevel();
        WireStory();
        OfferCard();
        ShowNews();
        ShowOffers();
        foreach (var cell in popping) cell.Place.LocalScale = default;
    }

    /// <summary>Shows the task of each star, with the gold that it has brought or could still bring.</summary>
    void ShowObjectives()
    {
        for (var star = 0; star < result.Tasks.Count; star++)
        {
            var ((task, isMet), plaque) = (result.Tasks[star], World.Current.Create(Aim, mLevelTask)!);
            plaque.Get<Text>("Text").Content = GameConfigData.mLevelTasks[task].mDescrib;
            if (isMet) stars.Add(plaque);
            else plaque.Get<Text>("Text").Alpha = Missed;
            ShowGold(plaque, star);
        }
        FitObjectives([.. mLevelTask.Children]);
    }

    /// <summary>Shares the width between the plaques. The text of the battle's own objective is often longer than that of the others.</summary>
    void FitObjectives(SceneObject[] plaques)
    {
        // The text of a plaque has two lines, so it needs a little more than half of its length.
        const float twoLines = 0.56f, least = 130;
        float[] wanted = [.. plaques.Select(static plaque => Math.Max(plaque.Get<Text>("Text").PreferredWidth * twoLines, least))];
        if (plaques.Select(static plaque => plaque.Find("Text")!.Box!.Width).Zip(wanted).All(static one => one.First >= one.Second)) return;
        var frames = plaques.Sum(static plaque => plaque.Box!.Width - plaque.Find("Text")!.Box!.Width);
        var spare = (mLevelTask.Box!.Width - mLevelTask.Get<Row>()!.Spacing * (plaques.Length - 1) - frames - wanted.Sum()) / plaques.Length;
        foreach (var (plaque, text) in plaques.Zip(wanted)) plaque.Box!.Width += text + spare - plaque.Find("Text")!.Box!.Width;
    }

    void ShowGold(SceneObject plaque, int star)
    {
        var level = result.Mode == GameMode.GAME_MODE_MISSION ? Battles.Chosen.Row : null;
        var (isNew, isOpen) = (result.GoldOfStars.ElementAtOrDefault(star) > 0, level != null && !PlayerData.isGetStar(result.Chapter, result.Level, star));
        var gold = plaque.Find("gold")!;
        gold.Active = level != null && (isNew || isOpen);
        if (!gold.Active)
        {
            var words = plaque.Find("Text")!.Box!;
            words.Width += gold.Box!.Width;
            words.Position += new Vector2(gold.Box.Width / 2, 0);
            return;
        }
        gold.Get<Text>("num").Content = $"+{NumberText.Of(level!.mMedalBouns.ElementAtOrDefault(star))}";
        gold.Get<Text>("num").Alpha = gold.Get<Image>("icon").Alpha = isNew ? 1 : StillToWin;
        var hint = Msg.getMsgByKey(isNew ? "key_starPaid" : "key_starPays");
        var isBestPaid = level.mMedalBouns.Index().All(other => other.Index == star || other.Item < level.mMedalReward);
        plaque.Get<HoverHint>()!.m_words = isBestPaid ? $"{hint}\n{Msg.getMsgByKey("key_starOfAll")}" : hint;
    }

    void ShowRewards()
    {
        IReadOnlyList<RewardItemData> won = result.Mode == GameMode.GAME_MODE_CHALLENGE ? result.Rewards
            : [new(RewardType.TYPE_MONEY, Global.invalid, result.Money), new(RewardType.TYPE_MEDAL, Global.invalid, result.Medal)];
        foreach (var reward in won) AddReward(reward, isOfCard: false);
        foreach (var reward in PlayerData.isBuyMonthlyCard() ? [.. result.Extra, .. result.CardRewards] : result.Extra) AddReward(reward, isOfCard: true);
    }

    /// <summary>Shows if the player himself has gained a level by his new stars.</summary>
    void ShowOwnLevel()
    {
        var (level, record) = (PlayerData.getPlayerLevel(), mRoot.Find("record/ownLevel")!);
        record.Active = level > result.OwnLevel;
        record.Get<Image>("Icon").Sprite = GeneralCard.HeadOf(PlayerData.mPlayerHeadIconId);
        record.Get<Text>("num").Content = Msg.getMsgByKey("key_ownLevel", level);
        record.Get<HoverHint>()!.m_words = Msg.getMsgByKey("key_ownLevelRose", level);
    }

    void AddReward(RewardItemData reward, bool isOfCard)
    {
        if (reward.m_rewardNum <= 0) return;
        var cell = World.Current.Create(RewardCell, mWon.Find("list"))!;
        var (isGeneral, number) = (reward.m_rewardType == RewardType.TYPE_GENERAL, cell.Get<Text>("num"));
        cell.Get<Image>("icon").Sprite = isGeneral ? GeneralCard.HeadOf(reward.m_rewardId) : IconOf(reward);
        cell.Get<Text>("what").Content = Global.NameOf(reward.m_rewardType, reward.m_rewardNum);
        cell.Find("more")!.Active = isOfCard;
        cell.Get<HoverHint>()!.m_msgTextKey = isOfCard ? "key_cardAdds" : HintOf(reward.m_rewardType);
        popping.Add(cell);
        if (isGeneral)
        {
            (number.Role, number.Content, number.Size, number.Lines) = ("label", GameConfigData.mGeneralDatas[reward.m_rewardId].m_name, 15, 2);
            cell.Get<Button>()!.Click.Add(() => ShowGeneral(reward.m_rewardId));
        }
        else rewards.Add((number, reward.m_rewardNum));
    }

    /// <summary>The key of the text that explains a reward. Empty for rewards that every player knows.</summary>
    static string HintOf(RewardType type) => type switch
    {
        RewardType.TYPE_PROMEDAL => "key_promotionIntro",
        RewardType.TYPE_EXP => "key_expIntro",
        _ => "",
    };

    /// <summary>Makes the rewards narrower if there are many, so that the buttons beside them have room.</summary>
    void FitRewards()
    {
        var (list, heal) = (mWon.Find("list")!, mHeal.Object);
        if (list.ChildCount == 0) return;
        const float gap = 16, beside = 28, forName = 40;
        // The name of a general needs more room than a number.
        var names = list.Children.Where(static cell => cell.Get<Text>("num").Lines > 1).ToArray();
        var end = mNews.Active ? mNews.Box! : mBackBtn.Object.Active ? mBackBtn.Object.Box! : mConfirmBtn.Object.Box!;
        var besideHealing = heal.Active ? heal.Box!.Width + beside : 0;
        var room = mRoot.Box!.Width + end.Position.X - end.Width - mWon.Box!.Position.X - beside - besideHealing - names.Length * forName;
        var each = Math.Min(list.Child(0).Box!.Width, (room + gap) / list.ChildCount - gap);
        foreach (var cell in list.Children) cell.Box!.Width = Math.Max(each, LeastReward) + (names.Contains(cell) ? forName : 0);
    }

    static string IconOf(RewardItemData reward) =>
        reward.m_rewardType == RewardType.TYPE_EXP ? "UI/common/Challenge/challenge_icon_exp" : Global.getItemIconPath(reward.m_rewardType, reward.m_rewardId);

    static void ShowGeneral(int id)
    {
        if (!UIManager.hasView(View_Id.ui_troopgeneralDetail)) return;
        ui_troopgeneralDetail.TellOf(RewardType.TYPE_GENERAL, NumberText.Of(id));
    }

    /// <summary>Shows what has opened or ended with this victory. After a challenge it shows the rewards of this week and their limit.</summary>
    void ShowNews()
    {
        var limits = mRoot.Find("limits")!;
        limits.Active = result.Mode == GameMode.GAME_MODE_CHALLENGE;
        if (limits.Active)
        {
            var (mostSilver, mostExperience) = (ChallengeModeManager.GetMoneyLimitByLevel(), ChallengeModeManager.GetExpLimitByLevel());
            limits.Get<Text>("Text").Content = Msg.getMsgByKey("key_challengerewardlimit", PlayerData.curGetMoney, mostSilver, PlayerData.curGetExp, mostExperience);
        }
        var next = result is { Endless: not null, HasNextEndless: false } ? Msg.getMsgByKey("key_endlessWon")
            : result is { IsFrontier: true, Mode: not GameMode.GAME_MODE_CHALLENGE } ? NameOfNext() : null;
        mNews.Active = next != null;
        if (next != null) mNews.Get<Text>()!.Content = next;
    }

    string? NameOfNext()
    {
        var chapter = (int)result.Chapter;
        if (chapter is < 1 or > 12 || PlayerData.getOpenLevel(result.Chapter) is var open && open <= result.Level) return null;
        if (!PlayerData.HasPassed(result.Chapter)) return Msg.getMsgByKey("key_battleOpens", GameConfigData.mLevelDatas[result.Chapter][open].mName);
        var opened = PlayerData.isUnlockChapter(chapter + 1) ? Msg.getMsgByKey("key_chapterOpens", GameConfigData.mChapterData[chapter + 1].mName) : null;
        return EndlessWar.OpensAfter(result.Chapter) ? $"{opened}\n{Msg.getMsgByKey("key_endlessOpen")}" : opened;
    }
}
