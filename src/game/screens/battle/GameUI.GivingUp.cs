/// <summary>Whose battle goes badly: with nobody left on the board he is led to where he can recruit, and what is plainly lost he may give up.</summary>
public sealed partial class GameUI
{
    const float AfterTheLine = 0.6f;

    [Control("Canvas/Panel/dock/aims/giveUp")] SceneObject giveUp = null!;

    void InitGivingUp() => giveUp.Get<Button>("Button").Click.Add(AskToGiveUp);

    void LookAfterWhoIsAlone() => After(AfterTheLine, () => mBoardLogic.AfterScripts(() =>
    {
        if (!IsPlayersTurn || IsLessonRunning || IsPanelOpen || UIManager.getCurActiveDialog() != null) return;
        ShowObjectives();
        if (LostCause.HasAnybody(mBoardLogic) || PieceManager.mInstance!.getPiecesByPlayerId(mBoardLogic.getUserPlayerId()).Find(mBoardLogic.CanRecruitNow) is not { mBoardTileLogic: { } place }) return;
        MianCamera.Main?.CameraMove(place.Object);
        HarmCards.LeadTo(place);
        mBoardLogic.setCurSelectTile(place, false);
        showMessage(Msg.getMsgByKey("key_recruitHere"));
    }));

    /// <summary>A quiet way out beside the aims. Nothing opens by itself, and whoever wants to fight to the end does.</summary>
    void OfferToGiveUp() => giveUp.Active = !mBoardLogic.IsComputersTurn && !IsLessonRunning && LostCause.IsPlainlyLost(mBoardLogic);

    void AskToGiveUp()
    {
        if (!IsPlayersTurn) return;
        AudioManager.playAudio("click_button");
        if (MsgDialog.showDialog() is not { } question) return;
        (question.m_showMessage, question.m_dialogType, question.m_ClickYes) = (Msg.getMsgByKey("key_giveUpAsk"), DialogType.ChooseChangePos, mBoardLogic.GiveUp);
    }
}
