/// <summary>Lets a player give up whose battle is plainly lost.</summary>
public sealed partial class GameUI
{
    [Control("Canvas/Panel/dock/aims/giveUp")] SceneObject giveUp = null!;

    void InitGivingUp() => giveUp.Get<Button>("Button").Click.Add(AskToGiveUp);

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
