/// <summary>The screen over the battle: what the player has, what the chosen unit can do, and the end of the turn.</summary>
public sealed partial class GameUI : BaseUI
{
    public BoardLogic mBoardLogic = null!;

    [Control("Canvas/Panel/UI_TopPart")] SceneObject top = null!;
    [Control("Canvas/Panel/btn_next")] Button mExitTurnBtn = null!;
    [Control("Canvas/Panel/btn_selectUncontrol")] Button mFindLeftUnitBtn = null!;
    [Control("Canvas/Panel/btn_selectUncontrol/Text")] Text mUnitsLeft = null!;
    [Control("Canvas/Panel/btn_back")] Button mBtnBack = null!;
    [Control("Canvas/Panel/UI_UnderPart")] SceneObject mBottom = null!;
    [Control("Canvas/ClearTouchPanel")] SceneObject mTouchBlock = null!;

    [Control("Canvas/Panel/builePanel")] BuildView mBuildView = null!;

    int mSelectUnControlIndex;

    /// <summary>Opens the screen; none where the game has no such screen or nobody watches.</summary>
    public static GameUI? showView(View_Id id = View_Id.GameUI) => UIManager.loadView(id) as GameUI;

    protected override void initView(uiParam? param)
    {
        mExitTurnBtn.Click.Add(keyExitContral);
        mFindLeftUnitBtn.Click.Add(keySelectedUnControl);
        mBtnBack.Click.Add(keyBack);
        SetExitFunc(keyBack);
        InitInfoPanels();
        setBackBtnVisiable(false);
        showCmd(null, null, []);
        flushMaterial(mBoardLogic.getUserMaterials());
    }

    public void onGameStart()
    {
        top.Active = true;
        updatePopulationUI();
        flushUnControlNum();
        if (!Battles.SaveWasDamaged || MsgDialog.showDialog() is not { } notice) return;
        notice.m_showMessage = Msg.getMsgByKey("key_saveDamaged");
        notice.m_dialogType = DialogType.Check;
    }

    /// <summary>While others play or something moves, the board takes no taps.</summary>
    public void BlockTouch(bool blocked) => mTouchBlock.Active = blocked;

    public void setBackBtnVisiable(bool visible) => mBtnBack.Object.Active = visible;
    public void setTurnBtnVisiable(bool visible) => mExitTurnBtn.Object.Active = visible;
    public void setFindLeftUnitBtnVisiable(bool visible) => mFindLeftUnitBtn.Object.Active = visible;

    void keyExitContral()
    {
        AudioManager.playAudio("click_button");
        if (mBoardLogic.getPlayerUnControlNum() is not (> 0 and var left) || MsgDialog.showDialog() is not { } question)
        {
            mBoardLogic.setNextPlayerTurn();
            return;
        }
        question.m_showMessage = Msg.getMsgByKey("key_exitTurnTips").Replace("{0}", left.ToString());
        question.m_dialogType = DialogType.ChooseChangePos;
        question.m_ClickYes = mBoardLogic.setNextPlayerTurn;
    }

    void keySelectedUnControl()
    {
        AudioManager.playAudio("click_button");
        var count = mBoardLogic.getPlayerUnControlNum();
        if (count > 0) mBoardLogic.selectPlayerUnControlPiecebyIndex(mSelectUnControlIndex++ % count);
    }

    void keyBack()
    {
        if (CloseTopPanel()) return;
        AudioManager.playAudio("click_off");
        disSkillPanel();
        if (mBoardLogic.CurSelectedTile != null) mBoardLogic.cmdBack();
        else AskToLeave();
    }

    /// <summary>The battle was saved when the turn began, and can be taken up there.</summary>
    static void AskToLeave()
    {
        if (MsgDialog.showDialog() is not { } question) return;
        question.m_showMessage = Msg.getMsgByKey("key_pause");
        question.m_dialogType = DialogType.ChooseChangePos;
        question.m_lefttext.m_msgTextKey = "key_exit";
        question.m_ClickYes = Battles.Leave;
    }
}
