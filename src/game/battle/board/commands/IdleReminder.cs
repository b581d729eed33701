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
        var isBusy = board.mCurrentState != gameState.gameState_runing || board.IsComputersTurn || TeachManager.isActive() || board.mGameUI is { IsPlayerBusy: true }
            || board.mCurSelectedTile?.Chosen is { } unit && !unit.IsAi() && !(unit.IsMoved && unit.IsAttacked);
        if (isBusy) Reset();
        else if ((idleSeconds += World.Current.Clock.FrameSeconds) >= TipSeconds) board.mGameUI?.showSelectTips();
    }
}
