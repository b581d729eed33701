/// <summary>
/// The page of an event, with its battles, the rewards for their stars, and its famous generals and troops. While it is open, the events count as the chosen
/// chapter; the screen below gets back its own. Rewards are given when the page opens, which it does after each battle.
/// </summary>
public abstract partial class EventPage : BaseUI
{
    protected const game_ChapterState Events = game_ChapterState.game_ActivityChapter;

    const float EnterDelay = 0.3f;

    [Control("Canvas/Panel/root")] SceneObject m_root = null!;

    /// <summary>First: the index of the event's first battle in the chapter of the events. Levels: the number of its battles.</summary>
    protected abstract int First { get; }
    protected abstract int Levels { get; }

    /// <summary>The last open battle, counted from 0 within the event.</summary>
    protected abstract int OpenLevel { get; }
    protected abstract int StarsOf(int level);
    protected abstract int AllStars { get; }

    /// <summary>Chapter and mode of the screen below this page.</summary>
    (game_ChapterState Chapter, GameMode Mode) below;

    protected override void StartStep()
    {
        base.StartStep();
        below = (Global.m_curSelectChapter, Global.mCurGameMode);
        Global.m_curSelectChapter = Events;
        Global.mCurGameMode = GameMode.GAME_MODE_MISSION;
        var row = GameConfigData.mActiveChapterData.Values.First(row => row.mViewId == (int)m_uiId);
        m_root.Get<Text>("title/Text").Content = row.mName;
        m_root.Get<Text>("txt_describ").Content = row.mDescribe;
        RefreashLvBtn();
        RefreshStar();
        ShowReward();
        ShowPeople();
        Global.mWillPopActivityPage = false;
        Global.OnEventTDU("eventpage_click", "param,1");
        RedMark.Event(row).Look();
        if (ParamSession?.getValue("levelIdx", Global.mAnniversaryLevelIdx) is { } asked && asked >= First && asked < First + Levels)
            excuteDelayTime(EnterDelay, () =>
            {
                // A quick player may have chosen a battle himself.
                if (UIManager.getCurActiveDialog() is not ui_missionDetail) EnterLevel(asked);
            });
    }

    public void keyClose()
    {
        AudioManager.playAudio("click_button");
        ChooseBelow();
        foreach (var name in (ReadOnlySpan<string>)[ConstantData.REFRESH_ACTIVITY_REDDOT, ConstantData.UPDATE_GAMEMODE, ConstantData.UPDATE_GENERALORTROOPDETAIL]) BroadcastCenter.BoradCast(name);
        UIManager.DestoryView(this);
    }

    void ChooseBelow() => (Global.m_curSelectChapter, Global.mCurGameMode) = below;
}
