/// <summary>Nobody of the player is left on the board: he is led to where he can recruit, or may give up what he can only watch.</summary>
public sealed partial class GameUI
{
    const float AfterTheLine = 0.6f;

    bool wasAskedToGiveUp;

    void LookAfterWhoIsAlone() => After(AfterTheLine, () => mBoardLogic.AfterScripts(() =>
    {
        if (!IsPlayersTurn || IsLessonRunning || IsPanelOpen || UIManager.getCurActiveDialog() != null) return;
        var mine = PieceManager.mInstance!.getPiecesByPlayerId(mBoardLogic.getUserPlayerId()).FindAll(static unit => unit.State != pieces_state.die);
        if (mine.Exists(static unit => unit.Shoots || !unit.isBuildPiece())) return;
        if (mine.Find(mBoardLogic.CanRecruitNow) is { mBoardTileLogic: { } place })
        {
            MianCamera.Main?.CameraMove(place.Object);
            mBoardLogic.setCurSelectTile(place, false);
            showMessage(Msg.getMsgByKey("key_recruitHere"));
        }
        else if (!wasAskedToGiveUp && MsgDialog.showDialog() is { } question)
        {
            wasAskedToGiveUp = true;
            (question.m_showMessage, question.m_dialogType, question.m_ClickYes) = (Msg.getMsgByKey("key_giveUpAsk"), DialogType.ChooseChangePos, () => mBoardLogic.GameOver(false));
        }
    }));
}
