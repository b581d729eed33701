/// <summary>Lets scripts and the battle take turns: while a script runs, the battle stands still.</summary>
public sealed partial class BoardLogic
{
    /// <summary>What the battle does next, as soon as all scripts are done.</summary>
    Action? afterScripts;

    /// <summary>True when the user commands his side himself and sees the battle.</summary>
    internal bool IsPlayedByHand => mGameUI != null && !Start.PlaysForUser;

    /// <summary>True while the player who sees this battle reads or decides something. Neither the others nor scripts go on meanwhile.</summary>
    internal bool IsPlayerBusy => IsPlayedByHand && mGameUI!.IsPlayerBusy;

    /// <summary>True when no unit moves or fights and the player is not busy with a window, so that a script can begin.</summary>
    internal bool IsAtRest => !IsPlayerBusy && (IsComputersTurn
        ? mCurrentState == gameState.gameState_runing && !Ambush.IsUnderWay && AILogic.Instance is not { CurPiecesAiIsEnding: false }
        : isTouchEnable || IsOpening && mCurrentState == gameState.gameState_runing && !IsFighting && !Ambush.IsUnderWay);

    /// <summary>Reads the level's scripts and lessons again after a developer has changed them. Scripts that have run count as done.</summary>
    internal void ReadScriptsAgain()
    {
        if (GameEventManager.isEventActive()) return;
        var done = mBoardData.mGameEvents.Where(static script => script.IsTrigger).Select(static script => script.mIdx).ToHashSet();
        var changed = BoardData.loadFromFile(LevelFile, new("scripts"));
        mBoardData.mGameEvents = changed.mGameEvents;
        TeachManager.ReadAgain(mBoardData.mGameTeachs = changed.mGameTeachs);
        foreach (var script in mBoardData.mGameEvents) script.IsTrigger = done.Contains(script.mIdx);
        GameEventManager.init(this);
    }

    /// <summary>Tells the scripts that a new round of the user has begun.</summary>
    void TellScriptsOfRound()
    {
        GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_roundNum, RoundCount);
        GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_previouActive);
    }

    internal void BeginScripts()
    {
        if (!IsComputersTurn)
        {
            lateChoice.Keep(mCurSelectedTile?.Chosen);
            clearSelected();
        }
        // A script may have changed the battle, so the last move can no longer be taken back.
        LastMove.Keep();
        setGameState(gameState.gameState_handleEvent);
        mGameUI?.BlockTouch(true);
    }

    /// <inheritdoc cref="LateChoice.Interrupt"/>
    internal void OnSpoken() => lateChoice.Interrupt();

    /// <inheritdoc cref="LateChoice.Choose"/>
    internal void ChooseNext(PiecesLogic own) => lateChoice.Choose(own);

    /// <inheritdoc cref="LateChoice.ChooseBehind"/>
    internal void ChooseAfterWords(Vector2 point) => lateChoice.ChooseBehind(point);

    /// <summary>Continues the battle after the scripts, or ends it if they have decided it.</summary>
    internal void EndScripts(gameState before)
    {
        setGameState(before);
        mGameUI?.BlockTouch(!isTouchEnable);
        // A unit that arrived by ship during the script has selected itself.
        if (!IsComputersTurn) clearSelected();
        RecountUnits();
        updatePopulationUI();
        updateBranchTask();
        // The end of a script may set off the next one. Whatever waits for scripts waits for that one, too: a save would keep it as done before it has run.
        if (checkWin() || GameEventManager.isEventActive()) return;
        // Before the player's turn the picture comes back when everything is over.
        if (!IsComputersTurn && !IsOpening)
        {
            MianCamera.Main?.GoHome();
            GameEventManager.mInstance?.LeadToGate();
        }
        var next = afterScripts;
        afterScripts = null;
        next?.Invoke();
    }

    /// <summary>Does something as soon as no script runs; at once if none is running.</summary>
    internal void AfterScripts(Action action)
    {
        if (GameEventManager.isEventActive()) afterScripts += action;
        else action();
    }
}
