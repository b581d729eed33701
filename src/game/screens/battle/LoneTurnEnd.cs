/// <summary>Ends the player's turn by itself, if he has chosen that in the settings. All his units must have acted, and no town may be able to recruit.</summary>
sealed class LoneTurnEnd(BoardLogic board, Action end)
{
    /// <summary>Seconds before the turn ends by itself. The player can look at his last move and take it back.</summary>
    const float LastLook = 1.4f;

    bool couldAct;
    float doneFor;

    public void Step()
    {
        if (board.Idle.Count > 0) (couldAct, doneFor) = (true, 0);
        else if (!couldAct || !PlayerData.m_turnEndsAlone || GameUI.IsLessonRunning || World.Current.Input.PointerDown || World.Current.Input.Touches.Count > 0) doneFor = 0;
        else if ((doneFor += World.Current.Clock.RealFrameSeconds) >= LastLook)
        {
            doneFor = 0;
            if (board.Idle.HasNext) return;
            couldAct = false;
            end();
        }
    }
}
