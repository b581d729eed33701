/// <summary>
/// The end of a battle: who won, the stars, what it brought, and the ways on. It shows what the battle has booked (<see cref="BattleResult"/>);
/// only who is taken into service here changes anything.
/// </summary>
public sealed partial class ui_settlement : BaseUI
{
    const float FadeSeconds = 0.3f, StillToWin = 0.4f;

    [Control("Canvas/Panel/root")] SceneObject mRoot = null!;
    [Control("Canvas/Panel/root/record")] SceneObject mCombatRecord = null!;
    [Control("Canvas/Panel/root/tasks")] SceneObject mLevelTask = null!;
    [Control("Canvas/Panel/root/bg_settleVictory")] SceneObject mVictory = null!;
    [Control("Canvas/Panel/root/bg_settleDefeat")] SceneObject mDefeat = null!;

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
        result = param?.haskey("result") == true ? param.getValue("result", result) : mBoardLogic?.Result ?? new() { IsWon = param?.getValue("isWin", false) ?? false };
        mRoot.Get<CustomText>("title/Text").flushTextKey(result.IsWon ? "key_victory" : "key_defeat");
        mRoot.Get<Text>("txt_level").Content = Battles.Chosen.Name;
        foreach (var (place, count) in new[] { result.Kills, result.Losses, result.Rounds }.Index()) mCombatRecord.Get<Text>($"record{place}/num").Content = NumberText.Of(count);
        // A defeat wins no star, but tells how much was missing.
        if (result.IsWon || mBoardLogic == null) StarTasks.Show(mLevelTask, task => result.Tasks.Contains((task, true)) ? StarState.Won : StarState.Open);
        else StarTasks.Show(mLevelTask, task => mBoardLogic.getStarState(task) == StarState.Missed ? StarState.Missed : StarState.Open, board: mBoardLogic);
        ShowGoldOfStars(mRoot.Find("gold")!);
        mVictory.Active = result.IsWon;
        mDefeat.Active = !result.IsWon;
        WireWays();
        WireShare();
        if (result.IsWon) ShowVictory();
        else ShowDefeat();
    }

    /// <summary>What each star has just brought, and what those would bring that were never won.</summary>
    void ShowGoldOfStars(SceneObject list)
    {
        if (result.Mode != GameMode.GAME_MODE_MISSION || Battles.Chosen.Row is not { } level) return;
        for (var star = 0; star < result.Tasks.Count; star++)
        {
            var (cell, isNew, isOpen) = (World.Current.Create("Prefabs/results/star_gold", list)!, result.GoldOfStars.ElementAtOrDefault(star) > 0, !PlayerData.isGetStar(result.Chapter, result.Level, star));
            cell.Get<Text>("num").Content = isNew || isOpen ? $"+{NumberText.Of(level.mMedalBouns.ElementAtOrDefault(star))}" : "";
            cell.Find("icon")!.Active = isNew || isOpen;
            cell.Get<Text>("num").Alpha = cell.Get<Image>("icon").Alpha = isNew ? 1 : StillToWin;
            cell.Get<HoverHint>()!.m_msgTextKey = isNew ? "key_starPaid" : isOpen ? "key_starPays" : "";
        }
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
    public void keyReturn()
    {
        if (RemindsOfRecruit()) return;
        if (result.Mode == GameMode.GAME_MODE_ENDLESS && (result.HasNextEndless || !result.IsWon)) continueEndlessGame();
        else if (takeGift != null) takeGift(() => Leave(null));
        else Leave(result.IsWon ? null : Battles.WayToPreparation());
    }

    /// <summary>To the map, whatever else there would be.</summary>
    public void normalReturn() => Leave(null);

    void Leave(uiParam? param)
    {
        if (isLeaving) return;
        isLeaving = true;
        AudioManager.playAudio("click_button");
        if (result is { Chapter: game_ChapterState.game_ChapterOne, Level: 0 }) Global.OnEventTDU("gui_1_31", "param,1");
        // The page of the event comes up there, and nothing over it.
        Global.mWillPopActivityPage |= result.Chapter == game_ChapterState.game_ActivityChapter;
        Battles.Leave(param);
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
