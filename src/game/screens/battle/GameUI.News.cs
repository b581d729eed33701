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
        if (!mBoardLogic.Alive() || !IsPlayersTurn || IsPanelOpen || UIManager.getCurActiveDialog() != null) return;
        starNews.Tell();
        if (carriedOff.Count > 0) Words.BeginWith(Msg.getMsgByKey("key_carriedOff", WordList.Names(carriedOff)));
        carriedOff.Clear();
        if (!owesAdvice || IsLessonRunning) return;
        owesAdvice = false;
        WarnOfLosses();
        LookAfterWhoIsAlone();
    }

    /// <summary>Shows and marks a town where the player can recruit, if he has nobody left on the field.</summary>
    void LookAfterWhoIsAlone()
    {
        if (LostCause.HasAnybody(mBoardLogic)) return;
        var town = PieceManager.mInstance!.getPiecesByPlayerId(mBoardLogic.getUserPlayerId()).Find(mBoardLogic.CanRecruitNow);
        if (town?.mBoardTileLogic is not { } place) return;
        mBoardLogic.View.ShowOneOf([place]);
        mBoardLogic.showTargetTileTip(place.Object);
        showMessage(Msg.getMsgByKey("key_recruitHere"));
    }

    /// <summary>What a script has just done to troops, one line for each of its actions.</summary>
    readonly List<string> aboutTroops = [];

    /// <summary>Tells what a script has done to troops. All that happens at once is one message, because a new message replaces the one before.</summary>
    internal void TellOfTroops(string words)
    {
        if (aboutTroops.Count == 0) After(0, Tell);
        aboutTroops.Add(words);

        void Tell()
        {
            ShowToast(Object.Find("Canvas")!, string.Join('\n', aboutTroops), Colour.White, "UI/common/box_c/box_bg01", 20, heightWithText: true, addFadeTime: aboutTroops.Count);
            aboutTroops.Clear();
        }
    }
}
