/// <summary>The page of the generals: who they are, what they can do, and who else could join the player.</summary>
public sealed partial class ui_general : BaseUI
{
    const float FadeSeconds = 0.3f;

    /// <summary>The most victories in the first chapter with which the list has no tools for sorting, because the player has hardly anybody to sort.</summary>
    const int FewBattles = 3;

    [Control("Canvas/Panel/ui_topComp")] ui_topComp top = null!;
    [Control("Canvas/Panel/generals")] CandidateList generals = null!;
    [Control("Canvas/Panel/sheet")] GeneralSheet sheet = null!;

    [Exposed(GuideManager.Shown)] SceneObject Likeness => sheet.Object.Find("card")!;

    GeneralsVisit visit = new();

    int mCurSelectGeneralId2 => generals.Current;

    /// <summary>The general who is shown; null if he does not belong to the player.</summary>
    General? Own => GeneralManager.Instance.getGeneralById(mCurSelectGeneralId2);

    bool IsAway => GeneralManager.Instance.isGeneralUsed(mCurSelectGeneralId2);

    [Outside] public static BaseUI? showView(View_Id id = View_Id.ui_general, uiParam? param = null) => UIManager.loadView(id, param);
    [Outside] public static BaseUI? showDialog(uiParam? param = null, View_Id id = View_Id.ui_general) => UIManager.LoadDialg(id, param);

    public override IEnumerable<string> PicturesAhead => GeneralCandidates.Pictures;

    protected override void initView(uiParam? param)
    {
        top.setTextTitle(Msg.getMsgByKey("key_GeneralList"));
        top.mBtnQuit.Click.Add(keyReturn);
        SetExitFunc(keyReturn);
        visit = GeneralsVisit.Of(param);
        sheet.Skills.Chosen = SkillChosen;
        GeneralCandidates.Prepare(generals, general =>
        {
            Global.mIsFromActivityToGeneral &= general == visit.Shown;
            updateDeatailPanel();
        });
        // The page of an event has sent the player here to look at one general.
        Global.mIsFromActivityToGeneral = visit.Shown != Global.invalid;
        ShowList(visit.Shown);
        foreach (var name in changes) BroadcastCenter.addListener(name, Changed);
    }

    static readonly string[] changes =
    [
        ConstantData.REFRESH_REFRESH_MONEY, ConstantData.REFRESH_PROMEDAL, ConstantData.REFRESH_REDDOT, ConstantData.UPDATE_GENERALORTROOPDETAIL, ConstantData.BUY_SUCCESS,
        ConstantData.GAIN_WAR_PASS_GENERAL,
    ];

    protected override void DestroyStep()
    {
        BroadcastCenter.removeAllListenersByActions(Changed);
        visit.Closed?.Invoke();
        base.DestroyStep();
    }

    /// <summary>Shows the list anew when the player has paid for something or got a general.</summary>
    void Changed(string name, DataBundle? data) => ShowList(GeneralPurchase.JoinedBy(name, data));

    /// <param name="wanted">The general to mark; -1 keeps the one that is marked. Either is listed even if he is not for sale.</param>
    void ShowList(int wanted)
    {
        var (all, shown) = (GeneralCandidates.All, wanted == Global.invalid ? mCurSelectGeneralId2 : wanted);
        if (!all.Contains(shown) && GameConfigData.mGeneralDatas.ContainsKey(shown)) all.Add(shown);
        generals.Sorts = PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne) > FewBattles;
        generals.Offer(all, wanted);
        updateDeatailPanel();
    }

    void updateDeatailPanel()
    {
        sheet.Object.Active = mCurSelectGeneralId2 != Global.invalid;
        if (!sheet.Object.Active) return;
        PlayerData.ResetPurchaseCount();
        sheet.Show(mCurSelectGeneralId2);
        ShowGrowth();
        ShowSkillButtons();
    }

    PriceButton ButtonOf(string name) => sheet.Object.Get<PriceButton>(name);

    void RefuseWhileAway(PriceButton button, string textKey) => button.Refuse(Msg.getMsgByKey(textKey), Msg.getMsgByKey("key_generalUseTip"), TellWhereHeIs);

    /// <summary>Tells the player in which saved battle the general is. He cannot be changed while he is there.</summary>
    void TellWhereHeIs()
    {
        AudioManager.playAudio("click_button");
        if (GeneralManager.Instance.getUsedGeneral(mCurSelectGeneralId2) is { } used) LevelTrace.Ask(this, used.m_chapter, used.m_levelId, View_Id.ui_general);
    }

    public void keyReturn()
    {
        AudioManager.playAudio("click_off");
        Global.mIsFromActivityToGeneral = false;
        FirstGuide.Generals.Tell("gui_1_33", isPassed: true);
        if (mViewType == viewType.viewType_dialog) UIManager.DestoryView(this);
        else UIManager.loadViewWithFade(View_Id.bigMap, View_Id.ui_general, this, FadeSeconds, visit.Event == View_Id.None ? null : uiParam.Of(new MapVisit(Event: visit.Event)));
    }
}
