/// <summary>Tells whether screens that lead out of the game have anything to lead to. If not, their buttons are hidden.</summary>
public static class OutsidePages
{
    public static bool Leads(View_Id screen) => screen switch
    {
        View_Id.ui_Service => ui_Service.IsOfUse,
        View_Id.ui_contactus => ui_contactus.IsOfUse,
        View_Id.ui_evaluate or View_Id.UI_Evaluation => ServiceAddresses.Rating.Length > 0,
        View_Id.ui_evaluate2 => ServiceAddresses.Page.Length > 0,
        View_Id.ui_Questionnaire => ServiceAddresses.Feedback.Length > 0 && !PlayerData.mHasFinishedQuestionnaire,
        // A picture of a battle can only be shared after a battle.
        View_Id.ui_share => World.Current.Find<BoardLogic>()?.Result != null,
        View_Id.ui_backUpPopupTips => BackupReminder.IsDue,
        _ => true,
    };
}
