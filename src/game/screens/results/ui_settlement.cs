/// <summary>
/// The end of a battle: the field carries the page, and before it stand those who fought. It shows what the battle has booked (<see cref="BattleResult"/>);
/// only who is taken into service or healed here changes anything.
/// </summary>
public sealed partial class ui_settlement : BaseUI
{
    const float FadeSeconds = 0.3f;
    const string LostStandard = "standard.lost", Nightfall = "nightfall";

    [Control("Canvas/Panel/root")] SceneObject mRoot = null!;
    [Control("Canvas/Panel/root/title")] SceneObject mStandard = null!;
    [Control("Canvas/Panel/root/record")] SceneObject mCombatRecord = null!;
    [Control("Canvas/Panel/root/aims")] SceneObject mLevelTask = null!;
    [Control("Canvas/Panel/root/defeat")] SceneObject mDefeat = null!;
    [Control("Canvas/Panel/root/news")] SceneObject mNews = null!;

    /// <summary>The bronze one leads on; the other, where there are two ways, to the map.</summary>
    [Control("Canvas/Panel/root/btnOK")] Button mConfirmBtn = null!;
    [Control("Canvas/Panel/root/btnBack")] Button mBackBtn = null!;

    BattleResult result = new();
    BoardLogic? mBoardLogic;
    bool isLeaving;

    public static ui_settlement? showDialog(bool isWin) => UIManager.LoadDialg(View_Id.ui_settlement, new uiParam().setValue("isWin", isWin)) as ui_settlement;

    protected override void initView(uiParam? param)
    {
        mBoardLogic = World.Current.Find<BoardLogic>();
        // A developer who looks at the screen alone sees one without a battle.
        result = param?.About<BattleResult>() ?? mBoardLogic?.Result ?? new() { IsWon = param?.getValue("isWin", false) ?? false };
        mRoot.Find("painting")!.Active = mBoardLogic == null;
        mRoot.Find("branch0")!.Active = mRoot.Find("branch1")!.Active = result.IsWon;
        mStandard.Get<CustomText>("Text").flushTextKey(result.IsWon ? "key_victory" : "key_defeat");
        mStandard.Get<Text>("txt_level").Content = result.EndsCampaign ? Msg.getMsgByKey("key_campaignWon", Battles.Chosen.Name) : Battles.Chosen.Name;
        if (!result.IsWon) (mStandard.Get<Image>()!.Sprite, mRoot.Get<Image>("light").Sprite) = (LostStandard, Nightfall);
        foreach (var (place, count) in new[] { result.Kills, result.Losses, result.Rounds }.Index()) mCombatRecord.Get<Text>($"record{place}/num").Content = NumberText.Grouped(count);
        mLevelTask.Active = result.IsWon;
        mDefeat.Active = !result.IsWon;
        WireWays();
        WireShare();
        if (result.IsWon) ShowVictory();
        else ShowDefeat();
        ShowPeople();
        Run(Show());
    }

    void WireWays()
    {
        var hasTwoWays = !result.IsWon || result.HasNextEndless;
        mConfirmBtn.Object.Get<CustomText>("Text").flushTextKey(!result.IsWon ? "key_retry" : hasTwoWays ? "key_nextBattle" : "key_back_to_map");
        mBackBtn.Object.Active = hasTwoWays;
        mConfirmBtn.Click.Add(keyReturn);
        mBackBtn.Click.Add(normalReturn);
    }

    /// <summary>What Enter does: the war goes on, a lost battle is tried again, a won one leads to the map.</summary>
    public void keyReturn() => AfterChoice(() =>
    {
        if (result.Mode == GameMode.GAME_MODE_ENDLESS && (result.HasNextEndless || !result.IsWon)) continueEndlessGame();
        else if (takeGift != null) takeGift(() => Leave(null));
        else Leave(result.IsWon ? null : Battles.WayToPreparation());
    });

    /// <summary>To the map, whatever else there would be.</summary>
    public void normalReturn() => AfterChoice(() => Leave(null));

    void Leave(MapVisit? visit)
    {
        if (isLeaving) return;
        isLeaving = true;
        AudioManager.playAudio("click_button");
        if (result is { Chapter: game_ChapterState.game_ChapterOne, Level: 0 }) Global.OnEventTDU("gui_1_31", "param,1");
        // The page of the event comes up there, and nothing over it.
        Global.mWillPopActivityPage |= result.Chapter == game_ChapterState.game_ActivityChapter;
        Battles.Leave(visit);
    }

    /// <summary>Straight into the next battle of the endless war, or into the same one again.</summary>
    void continueEndlessGame()
    {
        if (isLeaving) return;
        isLeaving = true;
        AudioManager.playAudio("battle_start");
        var start = EndlessWar.Next();
        fadeOut(FadeSeconds, () => Battles.Enter(start));
    }
}
