/// <summary>
/// The world map: a chapter's map with its battles, the ways to the other chapters, and to everything that the player does between battles.
/// </summary>
public sealed partial class bigMap : BaseUI
{
    const float FadeSeconds = 0.3f;

    [Control("Canvas/bg/missionSelect")] MapView mMissionSelectPanel = null!;
    [Control("Canvas/bg/ui_topComp")] ui_topComp mTopCom = null!;

    bool isLeaving;

    /// <summary>Opens the map alone.</summary>
    public static bigMap? showView(uiParam? param = null, View_Id viewid = View_Id.bigMap) => UIManager.loadView(viewid, param) as bigMap;

    /// <summary>Opens the map on top of what is open.</summary>
    public static bigMap? showDialog(View_Id viewid = View_Id.bigMap) => UIManager.LoadDialg(viewid) as bigMap;

    protected override void StartStep()
    {
        base.StartStep();
        Global.m_curSelectChapter = mCurChapterState = Global.originalChapter = MapMemory.Chapter;
        onChapterChanged();
        AudioManager.playMusic(AudioManager.m_defaultPlayer, ConstantData.m_chapter_music_bgm[mCurChapterState]);
        mMissionSelectPanel.HearsKeys = () => IsFocusView;
        mTopCom.mBtnQuit.Click.Clear();
        mTopCom.mBtnQuit.Click.Add(() =>
        {
            TAEvents.ButtonClick("buttton_click", "大地图，返回按钮");
            keyReturn();
        });
        SetExitFunc(keyReturn);
        updateBigMapState(needMovemap: true);
    }

    protected override void DestroyStep()
    {
        Remember();
        base.DestroyStep();
    }

    /// <summary>Shows the present chapter as it is now: on opening, and when the player comes back from a battle's preparation.</summary>
    public void updateBigMapState(bool needMovemap) => flushMissionPanel(needMovemap ? OpenWhereLeft : null);

    public void keyReturn()
    {
        if (isLeaving) return;
        isLeaving = true;
        AudioManager.playAudio("click_off");
        UIManager.loadViewWithFade(View_Id.ui_campSelect, View_Id.None, this, FadeSeconds);
    }
}
