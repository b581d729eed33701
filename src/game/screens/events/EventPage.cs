/// <summary>
/// The page of an event: its battles in a row, what their stars bring, and who is famous for it. While it is open the chapter of the events
/// is the chosen one. Stars are paid when the page opens, which is at once after a battle.
/// </summary>
public abstract class EventPage : BaseUI
{
    protected const game_ChapterState Events = game_ChapterState.game_ActivityChapter;

    const float EnterDelay = 0.3f, TitleHeight = 16.5f, TipSeconds = 0.3f;
    const string Won = "UI/common/combat_c/combat_star01", Open = "UI/common/combat_c/combat_star02";

    static readonly int[] rewardMedal = [80, 100, 150, 250], rewardMoney = [10000, 20000, 30000, 40000];

    [Control("Canvas/Panel/root")] SceneObject m_root = null!;
    [Control("Canvas/Panel/root/img_reward")] SceneObject m_rewardTrans = null!;
    [Control("Canvas/Panel/rewardTipPanel")] SceneObject m_rewardTipPanel = null!;

    /// <summary>The first battle of the event, by its place in the chapter of the events, and how many there are.</summary>
    protected abstract int First { get; }
    protected abstract int Levels { get; }

    /// <summary>The last open battle, counted within the event.</summary>
    protected abstract int OpenLevel { get; }
    protected abstract int StarsOf(int level);
    protected abstract int AllStars { get; }

    /// <summary>The stars that each reward needs, and its awakening medals.</summary>
    protected abstract IReadOnlyList<int> Thresholds { get; }
    protected abstract IReadOnlyList<int> ProMedals { get; }
    protected abstract bool IsClaimed(int reward);
    protected abstract void Claim(int reward);

    /// <summary>What the world map asks to know whether the page was seen.</summary>
    protected abstract string SeenKey { get; }

    protected override void StartStep()
    {
        base.StartStep();
        // Two quick clicks open two pages.
        if (Global.m_curSelectChapter != Events) Global.originalChapter = Global.m_curSelectChapter;
        Global.m_curSelectChapter = Events;
        Global.mCurGameMode = GameMode.GAME_MODE_MISSION;
        var row = GameConfigData.mActiveChapterData.Values.First(row => row.mViewId == (int)m_uiId);
        m_root.Get<Text>("title/Text").Content = row.mName;
        m_root.Get<Text>("txt_describ").Content = row.mDescribe;
        RefreashLvBtn();
        RefreshStar();
        ShowReward();
        Global.mWillPopActivityPage = false;
        Global.OnEventTDU("eventpage_click", "param,1");
        World.Current.Preferences.Set(SeenKey, 1);
        if (ParamSession?.getValue("levelIdx", Global.mAnniversaryLevelIdx) is { } asked && asked >= First && asked < First + Levels)
            excuteDelayTime(EnterDelay, () => EnterLevel(asked));
    }

    SceneObject Row(int level, string part) => m_root.Find($"img_lv_{level + 1}/{part}")!;

    public void RefreashLvBtn()
    {
        for (var i = 0; i < Levels; i++)
        {
            var (level, isOpen) = (First + i, i <= OpenLevel);
            Row(i, "lock").Active = !isOpen;
            Row(i, "btn_lv").Active = Row(i, "img_lvTitle").Active = isOpen;
            Row(i, "img_newStory").Active = false;
            var title = Row(i, "img_title");
            title.Box!.Position = title.Box.Position with { Y = isOpen ? TitleHeight : 0 };
            title.Get<Text>("Text").Content = GameConfigData.mLevelDatas[Events][level].mName;
            var click = Row(i, "btn_lv").Get<Button>()!.Click;
            click.Clear();
            click.Add(() =>
            {
                AudioManager.playAudio("click_button");
                EnterLevel(level);
            });
        }
    }

    /// <summary>The battle to be fought next is marked until it has a star.</summary>
    public void RefreshStar()
    {
        for (var i = 0; i < Levels; i++)
        {
            var (stars, row) = (StarsOf(i), Row(i, "stars"));
            row.Active = stars > 0;
            Row(i, "img_newStory").Active = i == OpenLevel && stars == 0;
            for (var star = 0; star < row.ChildCount; star++) row.Child(star).Get<Image>()!.Sprite = star < stars ? Won : Open;
        }
    }

    public void ShowReward()
    {
        for (var i = Thresholds.Count - 1; i >= 0; i--)
        {
            var reward = m_rewardTrans.Child(i);
            reward.Get<Text>("txt_stars").Content = NumberText.Of(Thresholds[i]);
            reward.Find("got")!.Active = false;
            if (AllStars >= Thresholds[i]) GetReward(i);
        }
    }

    /// <summary>Pays a reward that was not paid yet, and marks it.</summary>
    public void GetReward(int reward)
    {
        m_rewardTrans.Child(reward).Find("got")!.Active = true;
        if (IsClaimed(reward)) return;
        Claim(reward);
        var given = new List<RewardItemData> { new(RewardType.TYPE_MEDAL, 1, rewardMedal[reward]), new(RewardType.TYPE_MONEY, 0, rewardMoney[reward]) };
        if (ProMedals[reward] > 0) given.Add(new(RewardType.TYPE_PROMEDAL, 8, ProMedals[reward]));
        foreach (var item in given) Global.addItemByData(item.m_rewardType, NumberText.Of(item.m_rewardId), item.m_rewardNum);
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
        ui_itemGet.showDialog(given);
        PlayerData.saveToFile();
    }

    public void EnterLevel(int level) => ui_missionDetail.showDialog(new uiParam().setValue("selectLevel", level).setValue("closeCallback", () =>
    {
        RefreashLvBtn();
        RefreshStar();
    }));

    /// <summary>Wires the button of somebody who is famous for the event. It waits until its page exists.</summary>
    protected void Feature(string button, RewardType type, int id)
    {
        var shown = m_root.Get<Button>(button);
        var page = type == RewardType.TYPE_GENERAL ? View_Id.ui_general : View_Id.ui_troopgeneralDetail;
        shown.Enabled = UIManager.hasView(page);
        if (type == RewardType.TYPE_GENERAL) shown.Object.Get<Image>("general/Head").Sprite = $"general/{id}.head";
        else UnitArt.Show(shown.Object.Find("troop")!, GameConfigData.mPiecesConfig[id], (int)GameConfigData.mPiecesConfig[id].m_country);
        shown.Object.Find("general")!.Active = type == RewardType.TYPE_GENERAL;
        shown.Object.Find("troop")!.Active = type == RewardType.TYPE_TROOP;
        shown.Object.Get<Text>("Text").Content = type == RewardType.TYPE_GENERAL ? GameConfigData.mGeneralDatas[id].m_name : GameConfigData.mPiecesConfig[id].mName;
        shown.Click.Add(() =>
        {
            if (type == RewardType.TYPE_GENERAL) ShowGeneralDetail(id);
            else ShowTroopDetail(NumberText.Of(id));
        });
    }

    public static void ShowGeneralDetail(int generalId)
    {
        Global.OnEventTDU("event_general_click", $"generalId,{generalId}");
        AudioManager.playAudio("click_button");
        UIManager.loadView(View_Id.ui_general, new uiParam().setValue("OpenGeneralDetailPanel", generalId));
    }

    public static void ShowTroopDetail(string unit) =>
        UIManager.LoadDialg(View_Id.ui_troopgeneralDetail, new uiParam().setValue("rewardType", (int)RewardType.TYPE_TROOP).setValue("rewardId", unit));

    public void keyTip()
    {
        AudioManager.playAudio("click_button");
        m_rewardTipPanel.Active = true;
        var sheet = m_rewardTipPanel.Find("Bg")!;
        for (var i = 0; i < Thresholds.Count; i++)
        {
            var line = sheet.Find($"reward{i}")!;
            line.Get<Text>("txt_stars").Content = NumberText.Of(Thresholds[i]);
            line.Get<Text>("txt_medal").Content = NumberText.Of(rewardMedal[i]);
            line.Get<Text>("txt_money").Content = NumberText.Of(rewardMoney[i]);
            line.Get<Text>("txt_promedal").Content = NumberText.Of(ProMedals[i]);
        }
        sheet.Place.LocalPosition = new(0, (int)World.Current.Screen.Width / 2, 0);
        sheet.Tween(TipSeconds, Ease.SineOut).LocalY(0);
    }

    public void keyCloseTip()
    {
        AudioManager.playAudio("click_off");
        m_rewardTipPanel.Active = false;
    }

    public void keyProMedal()
    {
        if (MsgDialog.showDialog() is { } box) (box.m_showMessage, box.m_dialogType) = (Msg.getMsgByKey("key_promotionIntro"), DialogType.Check);
    }

    /// <summary>The map below has its chapter back.</summary>
    public void keyClose()
    {
        AudioManager.playAudio("click_button");
        Global.m_curSelectChapter = Global.originalChapter;
        foreach (var name in (ReadOnlySpan<string>)[ConstantData.REFRESH_ACTIVITY_REDDOT, ConstantData.UPDATE_GAMEMODE, ConstantData.UPDATE_GENERALORTROOPDETAIL]) BroadcastCenter.BoradCast(name);
        UIManager.DestoryView(this);
    }
}
