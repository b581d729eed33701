/// <summary>Scripts and the battle take turns: while one of them runs the other stands still.</summary>
public sealed partial class BoardLogic
{
    /// <summary>What waits until the scripts are done.</summary>
    Action? afterScripts;

    /// <summary>The player leads his side himself and sees what happens.</summary>
    internal bool IsPlayedByHand => mGameUI != null && !Start.PlaysForUser;

    /// <summary>Nobody moves or fights, and the player looks at the board: a script can begin.</summary>
    internal bool IsAtRest => !(IsPlayedByHand && mGameUI!.IsPlayerBusy) && (IsComputersTurn
        ? mCurrentState == gameState.gameState_runing && !InZaoyuzhan && AILogic.Instance is not { CurPiecesAiIsEnding: false }
        : isTouchEnable);

    /// <summary>A developer has changed the level's scripts or lessons. Scripts that have run stay as they are.</summary>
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

    /// <summary>A new round of the user has begun.</summary>
    void TellScriptsOfRound()
    {
        GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_roundNum, RoundCount);
        GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_previouActive);
    }

    internal void BeginScripts()
    {
        if (!IsComputersTurn) clearSelected();
        // Who has set off a script has changed more than his own place.
        LastMove.Keep();
        setGameState(gameState.gameState_handleEvent);
        mGameUI?.BlockTouch(true);
    }

    /// <summary>The battle goes on where it was, or ends if the scripts have decided it.</summary>
    internal void EndScripts(gameState before)
    {
        setGameState(before);
        mGameUI?.BlockTouch(!isTouchEnable);
        if (!IsComputersTurn)
        {
            // Whoever arrived by ship has chosen himself.
            clearSelected();
            MianCamera.Main?.GoHome();
        }
        RecountUnits();
        updatePopulationUI();
        updateBranchTask();
        if (checkWin()) return;
        var next = afterScripts;
        afterScripts = null;
        next?.Invoke();
    }

    /// <summary>Does something when no script runs, at once if none does.</summary>
    internal void AfterScripts(Action action)
    {
        if (GameEventManager.isEventActive()) afterScripts += action;
        else action();
    }
}
