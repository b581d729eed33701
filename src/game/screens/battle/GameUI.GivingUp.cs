/// <summary>Helps a player whose battle goes badly. If he has no units left, he is led to a building that can recruit; if the battle is plainly lost, he may give up.</summary>
public sealed partial class GameUI
{
    const float AfterTheLine = 0.6f;

    [Control("Canvas/Panel/dock/aims/giveUp")] SceneObject giveUp = null!;

    void InitGivingUp() => giveUp.Get<Button>("Button").Click.Add(AskToGiveUp);

    void LookAfterWhoIsAlone() => After(AfterTheLine, () => mBoardLogic.AfterScripts(() =>
    {
        if (!IsPlayersTurn || IsLessonRunning || IsPanelOpen || UIManager.getCurActiveDialog() != null) return;
        ShowObjectives();
        WarnOfLosses();
        if (LostCause.HasAnybody(mBoardLogic)) return;
        var town = PieceManager.mInstance!.getPiecesByPlayerId(mBoardLogic.getUserPlayerId()).Find(mBoardLogic.CanRecruitNow);
        if (town?.mBoardTileLogic is not { } place) return;
        MianCamera.Main?.CameraMove(place.Object);
        HarmCards.LeadTo(place);
        mBoardLogic.setCurSelectTile(place, false);
        showMessage(Msg.getMsgByKey("key_recruitHere"));
    }));

    /// <summary>
    /// Shows a small button "Give up" beside the objectives when the battle is plainly lost. No question opens by itself, so the player can also fight to the
    /// end.
    /// </summary>
    void OfferToGiveUp() => giveUp.Active = !mBoardLogic.IsComputersTurn && !IsLessonRunning && LostCause.IsPlainlyLost(mBoardLogic);

    void AskToGiveUp()
    {
        if (!IsPlayersTurn) return;
        AudioManager.playAudio("click_button");
        if (MsgDialog.showDialog() is not { } question) return;
        (question.m_showMessage, question.m_dialogType, question.m_ClickYes) = (Msg.getMsgByKey("key_giveUpAsk"), DialogType.ChooseChangePos, mBoardLogic.GiveUp);
    }
}
