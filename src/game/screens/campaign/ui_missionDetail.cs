/// <summary>The preparation of a battle, above the world map: its story and objectives, the legions that will fight, and the buttons that begin it.</summary>
public sealed partial class ui_missionDetail : BaseUI
{
    const float SlideWay = 400, SlideSeconds = 0.5f, OneLine = 26;

    static readonly Colour overPage = Colour.Parse("#2A1F17F2");

    [Control("Canvas/Panel/rightPanel")] SceneObject mRightPanel = null!;
    [Control("Canvas/Panel/rightPanel/txt_name")] Text mName = null!;
    [Control("Canvas/Panel/rightPanel/story/Text")] Text mStory = null!;
    [Control("Canvas/Panel/rightPanel/list_passiveMission")] SceneObject mTasks = null!;
    [Control("Canvas/Panel/rightPanel/btn_close")] Button mClose = null!;

    game_ChapterState m_curChapter => asked.Chapter;

    /// <summary>The index of the level in the list of its chapter.</summary>
    int m_curSelecedLevel;

    Preparation asked = new(game_ChapterState.game_ChapterOne, 0);

    /// <summary>The templates from which this page is made.</summary>
    public static IEnumerable<string> Templates => ["Prefabs/uiPrefab/ui_missionDetail", ConstantData.LegionCellStr, SlotCell, StarTasks.Row];

    public static ui_missionDetail? showDialog(uiParam param, View_Id id = View_Id.ui_MissionDetail) => UIManager.LoadDialg(id, param) as ui_missionDetail;
    public static ui_missionDetail? showDialog(Preparation asked) => showDialog(uiParam.Of(asked));

    bool IsChallenge => m_curChapter == game_ChapterState.game_ChallengeChapter;

    List<LevelData> Levels => IsChallenge ? GameConfigData.mChallengeLevelDatas[m_curChapter] : GameConfigData.mLevelDatas[m_curChapter];

    LevelData Level => Levels[m_curSelecedLevel];

    protected override void StartStep()
    {
        base.StartStep();
        asked = Preparation.Of(ParamSession);
        try
        {
            Prepare();
        }
        catch
        {
            // Close the page if it could not be filled. Its close button would not work, and the player could only end the game. The log tells the reason.
            Close();
            throw;
        }
    }

    void Prepare()
    {
        m_curSelecedLevel = asked.Side != Global.invalid ? asked.Side : FirstLevel;
        isChange = m_curSelecedLevel != FirstLevel;
        if (m_curChapter == game_ChapterState.game_ActivityChapter)
        {
            // The page is a little transparent, so that the map is visible below it. Above the page of an event that would only disturb.
            Object.Get<Image>("Canvas/Panel").Colour = overPage;
        }
        waysHeight = mWays.Box!.Position.Y;
        updateLevelInfo();
        mLegion = LegionManager.Instance.GetCanUseLegion();
        mLeftPanel.Get<ScrollBar>("bar").View = mLeftPanel.Get<ScrollView>();
        SlideIn();
        if (IsChallenge) InitChallengeInfoPanel();
        updateLeftPanel();
        WireStart();
        gameAssetExists();
        updateChangeCountry();
        updateMission();
        updateUnitSlot();
        ReadField();
        BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, BalanceChanged);
        GuideManager.addGuideCallback(GuideEnded);
        mClose.Click.Add(() =>
        {
            AudioManager.playAudio("click_off");
            Close();
        });
    }

    void SlideIn()
    {
        var rest = mRightPanel.Place.LocalPosition.X;
        mRightPanel.Place.LocalPosition += new Vector3(SlideWay, 0, 0);
        mRightPanel.Tween(SlideSeconds, Ease.BackOut).LocalX(rest);
    }

    void Close()
    {
        asked.Closed?.Invoke();
        UIManager.DestoryView(this);
    }

    /// <summary>Shows the battle's name, its story and the tasks for its stars.</summary>
    public void updateMission()
    {
        mName.Content = Level.mName;
        mStory.Content = Level.mDescrib;
        StarTasks.Show(mTasks, Level.mTaskIds, HasStar, goal => record == null ? goal : HoldOut.Words(goal, record, Level.mPrefab));
        foreach (var star in mTasks.Children)
            if (star.Get<Text>("Text").PreferredHeight < OneLine) star.Box!.Height = OneLine;
        // Also show what the player must not lose, so that he knows it before the battle.
        if (record != null) ObjectiveList.Show(mTasks, ObjectiveList.Of(LosingCondition.Of(record, Level.mPrefab)), below: mTasks.ChildCount);
        Arrange();
    }

    bool HasStar(int star) => IsChallenge
        ? PlayerData.IsGetThisTaskStar(Level.mId, Global.CurGameDifficulty, star)
        : PlayerData.isGetStar(m_curChapter, m_curSelecedLevel, star);
}
