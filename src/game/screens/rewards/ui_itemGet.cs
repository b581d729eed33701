/// <summary>
/// Shows what the player has received: each general and troop alone, then everything else together. Coins fly to their counters. The rewards were given before
/// this opens.
/// </summary>
public sealed partial class ui_itemGet : BaseUI
{
    const int Coins = 10;

    /// <summary>Seconds before the sound of the reward, so that it does not cover the sound of the button.</summary>
    const float AfterButton = 0.2f;

    const float ROOM = 820, WidestSlot = 170, FadeIn = 0.6f, FadeOut = 0.25f, Spread = 75;

    /// <summary>The order in which rewards are shown.</summary>
    static readonly RewardType[] ranks =
    [
        RewardType.TYPE_EXP, RewardType.TYPE_MIX, RewardType.TYPE_ShopId, RewardType.TYPE_Egg, RewardType.TYPE_GENERAL, RewardType.TYPE_TROOP, RewardType.TYPE_MEDAL,
        RewardType.TYPE_MONEY, RewardType.TYPE_PROMEDAL,
    ];

    [Control("Canvas/Panel/bg/none")] SceneObject mNone = null!;
    [Control("Canvas/Panel/bg/none/normalPanel")] SceneObject mNormal = null!;
    [Control("Canvas/Panel/bg/none/btn_get")] Button mGet = null!;
    [Control("Canvas/Panel/bg/ui_topComp/bg_moneyRes")] SceneObject mMoney = null!;
    [Control("Canvas/Panel/bg/ui_topComp/bg_medalRes")] SceneObject mMedal = null!;

    /// <summary>The key of the title that says what the gifts are for. Empty where the player knows it.</summary>
    public string TitleKey = "";

    /// <summary>The text that says how many tasks or chests were collected with one click.</summary>
    string Words = "";

    List<RewardItemData> m_rewardItemList = [];
    int curAddMoney, curAddMedal;
    bool isCollected, canBeCut, isOver, hasEnded;

    /// <summary>All open pages of this kind. Several can lie on each other, and only the lowest one darkens the screen.</summary>
    static readonly List<ui_itemGet> open = [];
    bool isOnAnother;

    static void Reset() => open.Clear();

    protected override void WakeStep()
    {
        // A page that ends may open the next one, which has to darken the screen anew.
        isOnAnother = open.Exists(static box => !box.isAlone && !box.hasEnded);
        open.Add(this);
    }

    protected override void DestroyStep()
    {
        open.Remove(this);
        foreach (var other in open)
            if (!other.isCollected) other.ShowBalances();
        base.DestroyStep();
    }

    /// <summary>The money that the counters show. What still has to fly there from this or another open page is left out.</summary>
    static int MoneyCounted => PlayerData.Money - open.Sum(static box => box.curAddMoney);

    static int MedalCounted => PlayerData.Medal - open.Sum(static box => box.curAddMedal);

    void ShowBalances()
    {
        Count(mMoney, MoneyCounted);
        Count(mMedal, MedalCounted);
    }

    public static ui_itemGet? showDialog(uiParam param, View_Id id = View_Id.ui_itemGet) => UIManager.LoadDialg(id, param) as ui_itemGet;

    /// <summary>Shows the given rewards. The action is called when the player has closed the page.</summary>
    public static ui_itemGet? showDialog(IEnumerable<RewardItemData> rewards, Action? closeEvent = null) => showDialog(uiParam.Of(new Gifts([.. rewards], closeEvent)));

    protected override void StartStep()
    {
        base.StartStep();
        if (TitleKey.Length > 0) mNone.Get<CustomText>("title/Text").flushTextKey(TitleKey);
        mNone.Find("words")!.Active = Words.Length > 0;
        mNone.Get<Text>("words").Content = Words;
        if (isOnAnother) Object.Get<Image>("Canvas/Panel").Colour = Colour.Clear;
        if (isAlone) StandAlone();
        m_rewardItemList = [.. RewardItemData.Together(Gifts.Of(ParamSession).Rewards).OrderBy(static reward => Array.IndexOf(ranks, reward.m_rewardType))];
        curAddMoney = SumOf(RewardType.TYPE_MONEY);
        curAddMedal = SumOf(RewardType.TYPE_MEDAL);
        ShowBalances();
        mNone.Get<FadeGroup>()!.Alpha = 0;
        mNone.Tween(FadeIn).Alpha(1);
        ShowCurrent();
    }

    int SumOf(RewardType type) => m_rewardItemList.Where(reward => reward.m_rewardType == type).Sum(static reward => reward.m_rewardNum);

    static void Count(SceneObject counter, int value) => counter.Get<Text>("bg_num/num").Content = NumberText.Grouped(value);

    void ShowCurrent()
    {
        mNone.Active = false;
        if (m_rewardItemList.Count == 0)
        {
            Close();
            return;
        }
        var first = m_rewardItemList[0];
        if (first.m_rewardType is RewardType.TYPE_GENERAL or RewardType.TYPE_TROOP)
        {
            UI_RewardMsg.showDialog(new Somebody(first.m_rewardType, first.m_rewardId, () =>
            {
                m_rewardItemList.RemoveAt(0);
                ShowCurrent();
            }));
            return;
        }
        if (first.m_rewardType == RewardType.TYPE_MONEY) After(AfterButton, static () => AudioManager.playAudio("get_coin"));
        else if (first.m_rewardType == RewardType.TYPE_MEDAL) After(AfterButton, static () => AudioManager.playAudio("get_medal"));
        mNone.Active = true;
        var shown = Math.Min(m_rewardItemList.Count, mNormal.ChildCount);
        var width = Math.Min(WidestSlot, ROOM / shown);
        for (var i = 0; i < mNormal.ChildCount; i++)
        {
            var slot = mNormal.Child(i);
            slot.Active = i < m_rewardItemList.Count;
            if (!slot.Active) continue;
            slot.Place.LocalPosition = slot.Place.LocalPosition with { X = (i - (shown - 1) / 2f) * width };
            slot.Box!.Width = width;
            Draw(slot.Get<Image>("img_icon"), HeapOf(m_rewardItemList[i]));
            slot.Get<Text>("txt_num").Content = NumberText.Times(m_rewardItemList[i].m_rewardNum);
            slot.Get<Text>("txt_name").Content = isAlone && Words.Length > 0 ? Words : Global.NameOf(m_rewardItemList[i].m_rewardType, m_rewardItemList[i].m_rewardNum);
        }
    }

    /// <summary>The picture of a reward. Money is shown as a heap.</summary>
    static string HeapOf(RewardItemData reward) => reward.m_rewardType is RewardType.TYPE_MONEY or RewardType.TYPE_MEDAL or RewardType.TYPE_PROMEDAL
        ? Wares.HeapOf(reward.m_rewardType, reward.m_rewardNum) : IconOf(reward);

    static string IconOf(RewardItemData reward) => Global.getItemIconPath(reward.m_rewardType, reward.m_rewardId);

    /// <summary>Draws a picture, or nothing for rewards that have none.</summary>
    static void Draw(Image image, string sprite)
    {
        image.Sprite = sprite;
        image.Alpha = image.Sprite.Length > 0 ? 1 : 0;
    }

    /// <summary>Collects the rewards: the coins fly to their counters.</summary>
    public void keyGet()
    {
        if (isCollected) return;
        AudioManager.playAudio("click_button");
        Collect();
    }

    void Collect()
    {
        isCollected = true;
        mGet.Object.Active = false;
        if (m_rewardItemList is [{ m_rewardType: RewardType.TYPE_Egg }, ..])
        {
            Close();
            return;
        }
        for (var i = 0; i < Math.Min(m_rewardItemList.Count, mNormal.ChildCount); i++) FlyIn(mNormal.Child(i), m_rewardItemList[i]);
        // When the reward only appears for a moment, clicks and keys belong to the page below.
        if (isAlone) return;
        // The press that collected the rewards must not end their flight.
        After(0, () => canBeCut = true);
        // The player can already use the page below while the coins fly, unless something else opens after them.
        if (Gifts.Of(ParamSession).Closed == null) WholeScreen.Touch = false;
    }

    /// <summary>Ends the flight of the coins with the next click or key.</summary>
    protected override void FrameStep()
    {
        var input = World.Current.Input;
        if (canBeCut && (input.PointerDown || input.KeyDown(Key.Enter) || input.KeyDown(Key.Escape))) End();
    }

    void FlyIn(SceneObject slot, RewardItemData reward)
    {
        var dice = World.Current.LookDice;
        var goal = reward.m_rewardType == RewardType.TYPE_MONEY ? mMoney : mMedal;
        for (var i = 0; i < Coins; i++)
        {
            var (number, spread, flight) = (i, 0.1f + 0.03f * i, dice.Within(0.4f, 0.55f));
            var coin = World.Current.New($"{reward.m_rewardType}{i}", slot);
            coin.AddBox().Size = new(60, 60);
            var image = coin.Add<Image>();
            (image.Mode, image.Touch) = (ImageMode.Fit, false);
            Draw(image, IconOf(reward));
            coin.Place.LocalScale = default;
            coin.Tween(spread, Ease.BackOut).Scale(0.5f).LocalPosition(new(dice.Within(-Spread, Spread), dice.Within(-Spread, Spread), 0)).Then(() =>
                coin.Tween(flight, Ease.BackIn).Scale(0.3f).Position(goal.Find("Icon")!.Place.Position).Then(() =>
                {
                    coin.Destroy();
                    if (number == Coins - 1) Close();
                }));
            if (i == 0) After(flight, () => CountUp(reward.m_rewardType, flight / 2));
        }
    }

    void CountUp(RewardType type, float seconds)
    {
        if (type == RewardType.TYPE_MONEY) Up(mMoney, ref curAddMoney, static () => MoneyCounted);
        else if (type == RewardType.TYPE_MEDAL) Up(mMedal, ref curAddMedal, static () => MedalCounted);

        void Up(SceneObject counter, ref int waiting, Func<int> counted)
        {
            var from = counted();
            waiting = 0;
            var to = counted();
            counter.Tween(seconds).Number(from, to, value => Count(counter, (int)value)).Then(() => Count(counter, to));
            counter.Find("Icon")!.Tween(0.05f).Delay(0.1f).LocalYBy(2).ThereAndBack(5);
        }
    }

    /// <summary>Closes the page. Further calls do nothing.</summary>
    public void Close()
    {
        if (isOver) return;
        isOver = true;
        mNone.Tween(FadeOut).Alpha(0);
        After(FadeOut, End);
    }

    void End()
    {
        if (hasEnded) return;
        isOver = hasEnded = true;
        Gifts.Of(ParamSession).Closed?.Invoke();
        UIManager.DestoryView(this);
    }
}
