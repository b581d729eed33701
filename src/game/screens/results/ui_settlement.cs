/// <summary>
/// The page at the end of a battle, with the field behind it. It shows rewards that were given before (<see cref="BattleResult"/>). The player can only recruit
/// and heal here.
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

    /// <summary>The main button goes on. The other one leads to the map and is hidden if the main button does the same.</summary>
    [Control("Canvas/Panel/root/btnOK")] Button mConfirmBtn = null!;
    [Control("Canvas/Panel/root/btnBack")] Button mBackBtn = null!;

    BattleResult result = new();
    BoardLogic? mBoardLogic;

    public static ui_settlement? showDialog(bool isWin) => UIManager.LoadDialg(View_Id.ui_settlement, new uiParam().setValue("isWin", isWin)) as ui_settlement;

    protected override void initView(uiParam? param)
    {
        mBoardLogic = World.Current.Find<BoardLogic>();
        // Without a battle the page shows an example, for developers.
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

    /// <summary>What the main button and Enter do: the next battle of the endless war, another try after a defeat, or the map after a victory.</summary>
    public void keyReturn()
    {
        if (result.Mode == GameMode.GAME_MODE_ENDLESS && (result.HasNextEndless || !result.IsWon)) continueEndlessGame();
        else if (takeGift != null) takeGift(() => Leave(null));
        else Leave(result.IsWon ? null : Battles.WayToPreparation());
    }

    /// <summary>Goes to the map, whatever else the page offers.</summary>
    public void normalReturn() => Leave(null);

    void Leave(MapVisit? visit)
    {
        AudioManager.playAudio("click_button");
        if (result is { Chapter: game_ChapterState.game_ChapterOne, Level: 0 }) Global.OnEventTDU("gui_1_31", "param,1");
        // The map opens the page of the event, and nothing else may open above it.
        Global.mWillPopActivityPage |= result.Chapter == game_ChapterState.game_ActivityChapter;
        Battles.Leave(visit);
    }

    /// <summary>Enters the next battle of the endless war, or the lost one again.</summary>
    void continueEndlessGame()
    {
        AudioManager.playAudio("battle_start");
        var start = EndlessWar.Next();
        fadeOut(FadeSeconds, () => Battles.Enter(start));
    }
}
