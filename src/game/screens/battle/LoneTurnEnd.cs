/// <summary>Who wants it so need not end his turn himself: it ends when his last unit has acted, and no town could still recruit.</summary>
sealed class LoneTurnEnd(BoardLogic board, Action end)
{
    /// <summary>Time to look at the last deed, and to take it back.</summary>
    const float LastLook = 1.4f;

    bool couldAct;
    float doneFor;

    public void Step()
    {
        if (board.getPlayerUnControlNum() > 0) (couldAct, doneFor) = (true, 0);
        else if (!couldAct || !PlayerData.m_turnEndsAlone || GameUI.IsLessonRunning || World.Current.Input.PointerDown || World.Current.Input.Touches.Count > 0) doneFor = 0;
        else if ((doneFor += World.Current.Clock.RealFrameSeconds) >= LastLook)
        {
            doneFor = 0;
            if (PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Exists(board.CanRecruitNow)) return;
            couldAct = false;
            end();
        }
    }
}
