/// <summary>
/// Short messages over the board: stars that the player has won, units that may fall next, and where he can still recruit. They come in his own turn, as soon as
/// nothing moves on the board and nothing else is open.
/// </summary>
public sealed partial class GameUI
{
    /// <summary>True from the beginning of the player's turn until he has been warned of what threatens him.</summary>
    bool owesAdvice;

    void TellNews()
    {
        if (!mBoardLogic.Alive() || !IsPlayersTurn || GameEventManager.isEventActive() || IsPanelOpen || UIManager.getCurActiveDialog() != null) return;
        starNews.Tell();
        if (!owesAdvice || IsLessonRunning) return;
        owesAdvice = false;
        WarnOfLosses();
        LookAfterWhoIsAlone();
    }

    /// <summary>Marks a town where the player can recruit, if he has nobody left on the field.</summary>
    void LookAfterWhoIsAlone()
    {
        if (LostCause.HasAnybody(mBoardLogic)) return;
        var town = PieceManager.mInstance!.getPiecesByPlayerId(mBoardLogic.getUserPlayerId()).Find(mBoardLogic.CanRecruitNow);
        if (town?.mBoardTileLogic is not { } place) return;
        mBoardLogic.showTargetTileTip(place.Object);
        showMessage(Msg.getMsgByKey("key_recruitHere"));
    }
}
