/// <summary>Reminds a beginner in the lesson battle who does nothing for a while.</summary>
public sealed partial class BoardLogic
{
    const float TipSeconds = 3;

    float idleSeconds;

    public void resetSelectTipTime()
    {
        idleSeconds = 0;
        mGameUI?.cancelSelectTips();
    }

    void checkSelectTips()
    {
        // A selected non-AI unit that has moved but not attacked still counts as busy; only having
        // done both lets the wait begin.
        var isBusy = mCurrentState != gameState.gameState_runing || isAiContral || TeachManager.isActive()
            || mCurSelectedTile?.Chosen is { } unit && !unit.IsAi() && !(unit.IsMoved && unit.IsAttacked);
        // One busy frame discards the time gathered so far.
        idleSeconds = isBusy ? 0 : idleSeconds + World.Current.Clock.FrameSeconds;
        if (idleSeconds < TipSeconds) return;
        // Counting restarts here, so continued idleness calls for the tips again after another
        // three seconds.
        idleSeconds = 0;
        mGameUI?.showSelectTips();
    }
}
