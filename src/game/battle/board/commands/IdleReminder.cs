/// <summary>Reminds the player to select a unit when he does nothing for a while in the first lesson.</summary>
sealed class IdleReminder(BoardLogic board)
{
    const float TipSeconds = 3;

    float idleSeconds;

    public void Reset()
    {
        idleSeconds = 0;
        board.mGameUI?.cancelSelectTips();
    }

    public void Step()
    {
        var isBusy = board.mCurrentState != gameState.gameState_runing || board.IsComputersTurn || TeachManager.isActive()
            || board.mCurSelectedTile?.Chosen is { } unit && !unit.IsAi() && !(unit.IsMoved && unit.IsAttacked);
        idleSeconds = isBusy ? 0 : idleSeconds + World.Current.Clock.FrameSeconds;
        if (idleSeconds < TipSeconds) return;
        idleSeconds = 0;
        board.mGameUI?.showSelectTips();
    }
}
