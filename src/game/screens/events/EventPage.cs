/// <summary>
/// The page of an event, with its battles, the rewards for their stars, and its famous generals and troops. While it is open, the events count as the chosen
/// chapter. Rewards are given when the page opens, which it does after each battle.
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

    protected override void StartStep()
    {
        base.StartStep();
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
        RedMark.Event(row).Look();
        if (ParamSession?.getValue("levelIdx", Global.mAnniversaryLevelIdx) is { } asked && asked >= First && asked < First + Levels)
            excuteDelayTime(EnterDelay, () => EnterLevel(asked));
    }

    /// <summary>Closes the page. The broadcasts tell the map below to choose its own chapter again.</summary>
    public void keyClose()
    {
        AudioManager.playAudio("click_button");
        foreach (var name in (ReadOnlySpan<string>)[ConstantData.REFRESH_ACTIVITY_REDDOT, ConstantData.UPDATE_GAMEMODE, ConstantData.UPDATE_GENERALORTROOPDETAIL]) BroadcastCenter.BoradCast(name);
        UIManager.DestoryView(this);
    }
}
