/// <summary>
/// Keeps the player from doing something in his turn that he meant for the turn of others, for a script, or for a panel over the buttons of the turn. For half a
/// second these buttons take no press and no key ends the turn. A press in that time begins the half second anew: he may still be tapping "Skip".
/// </summary>
sealed class FreshTurn(BoardLogic board, SceneObject buttons)
{
    const float Seconds = 0.5f;

    double freeAt;

    /// <summary>True when the player has pressed on the board, or on what somebody says over it, to hurry the others, and has not paused since.</summary>
    bool hasHurried;

    static double Now => World.Current.Clock.RealTime;

    FadeGroup Lock => field ??= buttons.Add<FadeGroup>();

    /// <summary>False while a key may have been meant for the turn before.</summary>
    public bool TakesKeys => Lock.Interactable;

    /// <summary>Called with "Your turn", and for each press that was meant for something else or comes too early.</summary>
    public void Begin() => (freeAt, Lock.Interactable) = (Now + Seconds, false);

    /// <summary>True for a press on the board that comes so early that the player still wants to hurry the others with it. It chooses nothing, and begins the half second anew.</summary>
    public bool SwallowsPress()
    {
        if (Lock.Interactable || !hasHurried) return false;
        Begin();
        return true;
    }

    public void Step()
    {
        var input = World.Current.Input;
        var isForOthers = board.IsComputersTurn || board.IsOpening || GameEventManager.isEventActive() || MianCamera.Main is { IsLocked: true };
        var isOnButtons = input.PointerDown && ScreenArea.Of(buttons).Covers(ScreenArea.Around(input.Pointer, Vector2.One)) > 0;
        var isHurrying = input.PointerDown && isForOthers && !isOnButtons;
        var isTooEarly = isForOthers || !Lock.Interactable || board.mGameUI is { IsPanelOpen: true };
        hasHurried |= isHurrying;
        if (isHurrying || isTooEarly && (isOnButtons || input.KeyDown(Key.Enter) || input.KeyDown(Key.Space))) Begin();
        else if (!isForOthers && !Lock.Interactable && Now >= freeAt) (Lock.Interactable, hasHurried) = (true, false);
    }
}
