/// <summary>The weekly challenge in the preparation of a battle: its difficulty, its rewards, and its effects.</summary>
public sealed partial class ui_missionDetail
{
    /// <summary>
    /// Also the number of effect slots: TakeBuffs takes this many effects and ShowBuffs reads as
    /// many. Difficulties count from 1, but buttons, reward rows and slots count from 0.
    /// </summary>
    const int Difficulties = 3;
    const float PanelSeconds = 0.3f, Pale = 0.5f;
    const string ChallengeSprites = "UI/common/Challenge/", RewardItem = "Prefabs/Item/Item_ChallengeReward", BuffItem = "Prefabs/map/challenge_buff";

    [Control("Canvas/Panel/challengePanel")] SceneObject mChallengePanel = null!;
    [Control("Canvas/Panel/challengePanel/difficulties/diff{0}")] Button[] mDifficulty = null!;
    [Control("Canvas/Panel/challengePanel/rewards")] SceneObject mRewards = null!;
    [Control("Canvas/Panel/challengePanel/buffs")] SceneObject mBuffs = null!;

    static readonly Colour both = Colour.Parse("#7FB2D9"), helps = Colour.Parse("#9CC867"), hurts = Colour.Parse("#E5806A");

    /// <summary>True while the panel of the challenge slides in or out.</summary>
    bool mIsChallengePanelDoTween;

    /// <summary>
    /// Call this once for an opened screen. It adds click handlers without clearing old ones, so a
    /// second call would make one click choose twice.
    /// </summary>
    void InitChallengeInfoPanel()
    {
        for (var i = 0; i < Difficulties; i++)
        {
            // The handler must capture this local and not i. A for loop has a single i, which
            // stands at 3 when the player clicks, so all buttons would choose difficulty 4.
            var difficulty = i + 1;
            mDifficulty[i].Click.Add(() =>
            {
                // A saved battle keeps the difficulty with which it was begun, so no other one can be chosen.
                if (IsSaved && difficulty != Global.CurGameDifficulty)
                {
                    AudioManager.playAudio("click_button");
                    Toast(Msg.getMsgByKey("key_challengeAsBegun"));
                    return;
                }
                AudioManager.playAudio("click_select");
                ChangeLevelDifficulty(difficulty);
            });
        }
        mChallengePanel.Get<Text>("txt_title").Content = ChallengeModeManager.GetCurOpenChallengeChapter().mName;
        ShowWeek(mChallengePanel.Find("week/money")!, PlayerData.curGetMoney, ChallengeModeManager.GetMoneyLimitByLevel());
        ShowWeek(mChallengePanel.Find("week/exp")!, PlayerData.curGetExp, ChallengeModeManager.GetExpLimitByLevel());
        ShowFoes();
        // The saved difficulty goes before the one chosen last. The call also writes it to
        // Global.CurGameDifficulty, with which the handlers above compare, and fills the rewards
        // and effects for the first time.
        ChangeLevelDifficulty(SavedDifficulty ?? Global.CurGameDifficulty);
    }

    /// <summary>The difficulty with which the saved battle was begun; null if none is saved.</summary>
    int? SavedDifficulty
    {
        get
        {
            if (!IsSaved) return null;
            try
            {
                // Loads the whole board below a scene object made just for this and keeps a single
                // number. The file is read again at every access, so don't ask for this in a loop.
                return BoardData.loadFromFile(SaveFile, new SceneObject("saved")).mDifficulty;
            }
            catch (InvalidDataException)
            {
                // The newest save cannot be read. An older one may still be good, which turns out when the battle is continued.
                return null;
            }
        }
    }

    /// <summary>
    /// Makes a difficulty from 1 to 3 the current one and redraws what depends on it. The global is
    /// set first, because RefreshRandomBuff reads it from there to decide which effects are pale.
    /// </summary>
    public void ChangeLevelDifficulty(int diff)
    {
        Global.CurGameDifficulty = diff;
        for (var i = 0; i < Difficulties; i++) mDifficulty[i].Object.Find("Chosen")!.Active = i + 1 == diff;
        updateMission();
        if (record != null) outlook = Outlook.Of(record, Battle);
        ShowOutlook();
        RefreshChallengePanel(diff);
    }

    /// <summary>
    /// The parameter reaches the rewards alone; the effects go by Global.CurGameDifficulty. Both
    /// must be the same number, or the panel would mix two difficulties.
    /// </summary>
    public void RefreshChallengePanel(int curSelectDifficulty)
    {
        ShowRewards(curSelectDifficulty);
        // Must come before ShowBuffs, which reads the list that this puts into
        // Global.CurSelectBuffId.
        TakeBuffs();
        mBuffs.DestroyChildren();
        ShowBuffs();
        ShowDrawsLeft();
        mChallengePanel.Get<Text>("week/txt_countdown").Content = RefreshChallengeModeCountDown();
    }

    void ShowRewards(int difficulty)
    {
        mRewards.DestroyChildren();
        var got = PlayerData.GetChallengeLevelRewardsByLevelID(Level.mId, difficulty);
        // One row for each difficulty: difficulty 2 reads row 1. The row runs parallel to the
        // types and conditions, so it needs an entry for each type. The list of ids may be
        // shorter; a missing id becomes 0.
        var counts = Level.mChallenge_RewardNums![difficulty - 1];
        for (var i = 0; i < Level.mChallenge_RewardTypes!.Count; i++)
        {
            // A count of 0 means that this difficulty does not give the reward. The index still
            // moves on, so the parallel lists stay in step.
            if (counts[i] == 0) continue;
            var item = World.Current.Create(RewardItem, mRewards)!;
            var needed = Level.mChallenge_GetCondition![i];
            ShowReward(item, (RewardType)Level.mChallenge_RewardTypes[i], Level.mChallenge_RewardIds!.ElementAtOrDefault(i), counts[i]);
            item.Get<Text>("txt_condition").Content = NumberText.Of(needed);
            item.Find("received")!.Active = got >= needed;
        }
    }

    /// <summary>
    /// A type without a case keeps the picture of its template and shows just the count.
    /// </summary>
    static void ShowReward(SceneObject item, RewardType type, int id, int count)
    {
        var (icon, words) = (item.Get<Image>("icon"), item.Get<Text>("txt_count"));
        words.Content = NumberText.Of(count);
        switch (type)
        {
            case RewardType.TYPE_MONEY: icon.Sprite = "UI/common/battle_c/battle_coin"; break;
            case RewardType.TYPE_MEDAL: icon.Sprite = "UI/common/battle_c/battle_medal"; break;
            // If the id is not in the table, the guard fails and no other case fits: the count
            // stays, and a tap opens nothing. For a known general the name replaces the count.
            case RewardType.TYPE_GENERAL when GameConfigData.mGeneralDatas.GetValueOrDefault(id) is { } general:
                icon.Sprite = general.m_icon.Replace("general_c", "general_tiny_c");
                words.Content = general.m_name;
                OnTap(item, () => ui_troopgeneralDetail.showDialog(new Somebody(type, id)));
                break;
            case RewardType.TYPE_PROMEDAL:
                icon.Sprite = "UI/common/awakening_c/awakening_icon_03";
                OnTap(item, () => Tell("key_promotionIntro"));
                break;
            case RewardType.TYPE_EXP:
                icon.Sprite = "UI/common/Challenge/challenge_icon_exp";
                OnTap(item, () => Tell("key_expIntro"));
                break;
        }
    }

    static void OnTap(SceneObject item, Action tapped) => item.Get<Button>()!.Click.Add(() =>
    {
        AudioManager.playAudio("click_button");
        tapped();
    });

    static void Tell(string text) => MsgDialog.Tell(Msg.getMsgByKey(text));

    /// <summary>Takes the effects of this level. If the level was never prepared, it gets the usual effects of its chapter.</summary>
    void TakeBuffs()
    {
        if (!PlayerData.CheckCurLevelHasBuffList(Level.mId)) PlayerData.SetBuffList(Level.mId, [.. ChallengeModeManager.GetCurOpenChallengeChapter().mBuffList!.Take(Difficulties)]);
        // The spread makes a new collection, so a change to the global list does not reach the one
        // stored for the level. It must hold at least three effects, because ShowBuffs reads slots
        // 0 to 2.
        Global.CurSelectBuffId = [.. PlayerData.GetBuffListByLevelId(Level.mId)];
    }

    void ShowBuffs()
    {
        for (var slot = 0; slot < Difficulties; slot++) RefreshRandomBuff(slot, Global.CurSelectBuffId[slot]);
    }

    /// <summary>Shows an effect of the challenge in its place.</summary>
    public void RefreshRandomBuff(int idx, int newBuffId)
    {
        // A slot that already has its item is redrawn in place, so a single effect can change
        // without the others. The name set below is what finds it again.
        var item = mBuffs.Find($"buff{idx}") ?? World.Current.Create(BuffItem, mBuffs)!;
        item.Name = $"buff{idx}";
        ShowBuff(item, newBuffId);
        var pools = ChallengeModeManager.GetCurOpenChallengeChapter().mRandomBuffIdList!;
        // A slot for which the chapter lists no pool counts as one that cannot be drawn anew, and
        // its button is hidden.
        var pool = idx < pools.Count ? pools[idx] : Global.invalid;
        var draw = item.Get<Button>("btn_draw");
        // Effects that only count at a higher difficulty are shown pale.
        var isLater = idx >= Global.CurGameDifficulty;
        // At difficulty 2, slots 0 and 1 count and slot 2 is pale.
        item.Find("later")!.Active = isLater;
        draw.Object.Active = !isLater && pool != Global.invalid;
        (item.Get<FadeGroup>() ?? item.Add<FadeGroup>()).Alpha = isLater ? Pale : 1;
        // ShowBuff has just written these words afresh, so the prefix does not pile up when the
        // slot is redrawn. From difficulty 1 on, slot 0 is never pale, which leaves slot 1 for
        // normal and slot 2 for hard.
        if (isLater) item.Get<Text>("txt_suits").Content = $"{Msg.getMsgByKey(idx == 1 ? "key_NormalMode" : "key_HardMode")} · {item.Get<Text>("txt_suits").Content}";
        var price = ChallengeOffers.Draw(Level.mId, idx, newBuffId).Price;
        draw.Object.Find("Icon")!.Active = price == 0;
        ShowPrice(draw.Object, price);
        // Red words need a dark ground.
        draw.Get<Image>()!.Sprite = Treasury.CanPay(RewardType.TYPE_MEDAL, price) ? "button-laurel" : "button-plain";
        // The item may be a reused one. Without this, a click would also run the handlers of
        // earlier redraws, with their old pool.
        draw.Click.Clear();
        draw.Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            if (pool == Global.invalid) Toast(Msg.getMsgByKey("key_challengecantreset"));
            else if (IsSaved) Toast(Msg.getMsgByKey("key_challengeinbattlenoreset"));
            else InitRandomBuffInfo(pool, idx);
        });
    }

    static void ShowBuff(SceneObject item, int id)
    {
        var buff = GameConfigData.mChallengeBuffData[id];
        // Target camp 0 is tested first, so such an effect is named as one for both sides whatever
        // its mark says.
        var (words, colour) = buff.mTargetCamp == 0 ? ("key_challengeBoth", both) : buff.mMarkBuffImg == "mark_good" ? ("key_challengeHelps", helps) : ("key_challengeHurts", hurts);
        item.Get<Image>("icon").Sprite = ChallengeSprites + buff.mBottomBuffImg;
        // An item without this text gets the icon alone.
        if (item.Find("txt_suits") == null) return;
        item.Get<Image>("edge").Colour = item.Get<Text>("txt_suits").Colour = colour;
        item.Get<Text>("txt_suits").Content = Msg.getMsgByKey(words);
        item.Get<Text>("txt_describ").Content = buff.mDesc;
    }

    /// <summary>Says when the next week of the challenge begins: at the end of Sunday.</summary>
    public static string RefreshChallengeModeCountDown()
    {
        // While the server time lies in the year 2000, the clock of the device is used instead.
        var now = Global.m_serverTime.Year == 2000 ? World.Current.Clock.Now : Global.m_serverTime;
        // Sunday is 0 in DayOfWeek. With a period of 7, Monday gives 6 + 1 = 7, Saturday 1 + 1 =
        // 2, and Sunday 0 + 1 = 1. Without the remainder, Sunday would give 8.
        var days = (Global.ChallengeModeRefreshDays - (int)now.DayOfWeek) % Global.ChallengeModeRefreshDays + 1;
        return Msg.getMsgByKey(days == 1 ? "key_gatesTomorrow" : "key_challengerefreshweekly", days);
    }

    /// <summary>Slides the panel of the challenge in or out. In other battles there is no such panel: nothing moves, and the callback is not called.</summary>
    public void ChallengeInfoPanelAnimation(bool isEnter, Action? callback = null)
    {
        // The callback is also dropped while a slide is running and when the panel is already in
        // the wanted state, so nothing that must happen may depend on it.
        if (!IsChallenge || mIsChallengePanelDoTween || mChallengePanel.Active == isEnter) return;
        // The panel has to be visible for both directions; on the way out it is hidden when the
        // slide ends.
        mIsChallengePanelDoTween = mChallengePanel.Active = true;
        var way = mChallengePanel.Box!.Width + 40;
        // Starts the panel outside by the same distance that the slide then adds, so it ends
        // exactly at its usual place.
        if (isEnter) mChallengePanel.Place.LocalPosition -= new Vector3(way, 0, 0);
        mChallengePanel.Tween(PanelSeconds, isEnter ? Ease.BackOut : Ease.SineIn).LocalXBy(isEnter ? way : -way).Then(() =>
        {
            // Cleared before the callback, so that the callback may start the next slide.
            mIsChallengePanelDoTween = false;
            if (!isEnter)
            {
                mChallengePanel.Active = false;
                // Puts the hidden panel back to its usual place. With a width of 300 it went 340
                // to the left; without this step, the next entry would begin and end 340 too far
                // left.
                mChallengePanel.Place.LocalPosition += new Vector3(way, 0, 0);
            }
            callback?.Invoke();
        });
    }
}
