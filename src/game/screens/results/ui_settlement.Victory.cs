/// <summary>What a victory brought: silver and gold, lessons, and the way to the next battle.</summary>
public sealed partial class ui_settlement
{
    const string RewardCell = "Prefabs/results/reward", Learner = "Prefabs/results/learner";
    const int LearnersShown = 7;

    [Control("Canvas/Panel/root/bg_settleVictory/content/rewards")] SceneObject mRewards = null!;
    [Control("Canvas/Panel/root/bg_settleVictory/card")] SceneObject mCard = null!;
    [Control("Canvas/Panel/root/bg_settleVictory/news")] SceneObject mNews = null!;

    /// <summary>Numbers that count up, and what springs into its place.</summary>
    readonly List<(Text Number, int Amount)> rewards = [];
    readonly List<SceneObject> popping = [];

    void ShowVictory()
    {
        Fill(mRewards, result.Mode == GameMode.GAME_MODE_CHALLENGE ? result.Rewards
            : [new(RewardType.TYPE_MONEY, Global.invalid, result.Money), new(RewardType.TYPE_MEDAL, Global.invalid, result.Medal)]);
        // Whoever has no card is not told what it would have brought: that is the shop's affair.
        Fill(mCard, PlayerData.isBuyMonthlyCard() ? [.. result.Extra, .. result.CardRewards] : result.Extra);
        ShowLearners(mVictory.Find("content/learners")!);
        ShowNews();
        ShowOffers();
        foreach (var cell in popping) cell.Place.LocalScale = default;
        Run(playStarAnime());
    }

    void Fill(SceneObject row, IReadOnlyList<RewardItemData> given)
    {
        var list = row.Find("list")!;
        foreach (var reward in given.Where(static reward => reward.m_rewardNum > 0))
        {
            var cell = World.Current.Create(RewardCell, list)!;
            var (isGeneral, number) = (reward.m_rewardType == RewardType.TYPE_GENERAL, cell.Get<Text>("num"));
            cell.Get<Image>("icon").Sprite = isGeneral ? GeneralCard.HeadOf(reward.m_rewardId) : IconOf(reward);
            cell.Get<HoverHint>()!.m_msgTextKey = reward.m_rewardType switch { RewardType.TYPE_PROMEDAL => "key_promotionIntro", RewardType.TYPE_EXP => "key_expIntro", _ => "" };
            if (isGeneral)
            {
                number.Content = GameConfigData.mGeneralDatas[reward.m_rewardId].m_name;
                cell.Get<Button>()!.Click.Add(() => ShowGeneral(reward.m_rewardId));
            }
            else rewards.Add((number, reward.m_rewardNum));
        }
        row.Active = list.ChildCount > 0;
    }

    static string IconOf(RewardItemData reward) => reward.m_rewardType == RewardType.TYPE_EXP ? "UI/common/Challenge/challenge_icon_exp" : Global.getItemIconPath(reward.m_rewardType, reward.m_rewardId);

    static void ShowGeneral(int id)
    {
        if (!UIManager.hasView(View_Id.ui_troopgeneralDetail)) return;
        AudioManager.playAudio("click_button");
        UIManager.LoadDialg(View_Id.ui_troopgeneralDetail, new uiParam().setValue("rewardType", (int)RewardType.TYPE_GENERAL).setValue("rewardId", NumberText.Of(id)));
    }

    /// <summary>Whoever learnt something, with the way to his next level.</summary>
    void ShowLearners(SceneObject learners)
    {
        learners.Active = result.Learnt.Count > 0;
        foreach (var lesson in result.Learnt.Take(LearnersShown))
        {
            var cell = World.Current.Create(Learner, learners.Find("list"))!;
            cell.Find("general")!.Active = lesson.IsGeneral;
            cell.Find("Likeness")!.Active = !lesson.IsGeneral;
            cell.Find("risen")!.Active = lesson.Levels > 0;
            var (name, level, share) = lesson.IsGeneral ? ShowGeneral(cell, GeneralManager.Instance.getGeneralById(lesson.Id)!) : ShowTroop(cell, SpecialTroopManager.Instance.getTroopData(lesson.Id)!);
            cell.Get<Text>("Level/Text").Content = NumberText.Of(level);
            cell.Find("bar/Fill")!.Place.LocalScale = new(Math.Clamp(share, 0, 1), 1, 1);
            cell.Get<HoverHint>()!.m_words = Msg.getMsgByKey(lesson.Levels > 0 ? "key_hasRisen" : "key_hasLearnt", name, NumberText.Of(lesson.Experience), NumberText.Of(level));
            if (result.IsWon) popping.Add(cell);
        }
    }

    static (string Name, int Level, float Share) ShowGeneral(SceneObject cell, General general)
    {
        cell.Get<Image>("general").Sprite = "head-ring" + GeneralCard.LookOf(General.getQuality(general.m_idx));
        cell.Get<Image>("general/Head").Sprite = GeneralCard.HeadOf(general.m_idx);
        return (general.getGeneralName(), general.Level, general.NextExp > 0 ? (float)general.Exp / general.NextExp : 1);
    }

    static (string Name, int Level, float Share) ShowTroop(SceneObject cell, SpecialTroop troop)
    {
        TroopCell.Pose(cell.Get<FigureGraphic>("Likeness"), troop.Row, "troop3");
        var next = GameConfigData.mTroopExpData[troop.getLevel()].m_nextExp;
        return (troop.Row.mName, troop.getLevel() + 1, next > 0 ? (float)Global.getCurLevelExp(troop.getExp()) / next : 1);
    }

    /// <summary>What this victory has opened; after a challenge, what the week has brought and may still bring.</summary>
    void ShowNews()
    {
        var news = result.Mode == GameMode.GAME_MODE_CHALLENGE
            ? Msg.getMsgByKey("key_challengerewardlimit", PlayerData.curGetMoney, ChallengeModeManager.GetMoneyLimitByLevel(), PlayerData.curGetExp, ChallengeModeManager.GetExpLimitByLevel())
            : result.IsFrontier ? NameOfNext() : null;
        mNews.Active = news != null;
        if (news != null) mNews.Get<Text>("Text").Content = news;
    }

    string? NameOfNext()
    {
        var chapter = (int)result.Chapter;
        if (chapter is < 1 or > 12 || PlayerData.getOpenLevel(result.Chapter) is var open && open <= result.Level) return null;
        if (!PlayerData.HasPassed(result.Chapter)) return Msg.getMsgByKey("key_battleOpens", GameConfigData.mLevelDatas[result.Chapter][open].mName);
        return PlayerData.isUnlockChapter(chapter + 1) ? Msg.getMsgByKey("key_chapterOpens", GameConfigData.mChapterData[chapter + 1].mName) : null;
    }
}
