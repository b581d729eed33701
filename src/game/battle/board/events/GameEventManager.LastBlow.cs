using static GameEvent.GameEventType;

/// <summary>Leaves the last blow and the prize to the player: the last enemies surrender only when he can do nothing more for his victory in his turn, or ends it.</summary>
public sealed partial class GameEventManager
{
    /// <summary>The surrenders that wait for the player. What held when they began to wait counts, because his last blow may cost him a unit.</summary>
    readonly HashSet<GameEvent> waiting = [];

    /// <summary>What the player's units had done in this turn when <see cref="LookAfterDeeds"/> last looked.</summary>
    int deeds;

    bool IsPlayersTurn => Board.CurRoundPlayerId == Board.getUserPlayerId();

    internal static bool IsSurrender(GameEvent scripted) => Array.Exists(scripted.m_eventData, static action => action.m_eventType == GameEventType_Surrender);

    /// <summary>True when a surrender need not wait: nobody is left and nothing to take, or before the player's next turn he could lose the battle, a star or the surrender itself.</summary>
    internal bool GivesUpAtOnce(GameEvent scripted) => IsWanted(scripted)
        && (LastOf(scripted).Count == 0 && !(IsPlayersTurn && CanFinish([])) || !IsPlayersTurn && IsAtStake || IsBeforeSave && !HasNumbers(scripted));

    /// <summary>True when the player wins by ending his turn, because the last enemies surrender then or the open gate is handed over.</summary>
    internal static bool EndOfTurnWins => mInstance is { } scripts && (scripts.OpenGate != null || scripts.FindDue(isTurnOver: true) != null);

    /// <summary>Sets off a surrender that has waited, if the player can do nothing more for his victory. Called between two actions in his turn, and at the end of each turn.</summary>
    /// <param name="isTurnOver">True when somebody ends his turn. Then a surrender no longer waits for the player.</param>
    /// <returns>True when the last enemies surrender.</returns>
    internal static bool LetGiveUp(bool isTurnOver = false)
    {
        if (mInstance is not { Board.IsDecided: false } scripts) return false;
        // Nobody is left to give up. What the player has not entered in his turn, or cannot enter any more, is handed over.
        if (scripts.OpenGate != null)
        {
            var isHandedOver = isTurnOver || scripts.Entrant == null;
            if (isHandedOver) scripts.mCurrentEventPool.Add(new() { m_eventType = GameEventType_Surrender });
            return isHandedOver;
        }
        var due = scripts.FindDue(isTurnOver);
        if (due != null) scripts.handleEventTrigger(due);
        return due != null;
    }

    GameEvent? FindDue(bool isTurnOver) => Array.Find(mEventList, scripted => !scripted.m_isTrigger && IsSurrender(scripted) && scripted.m_TriggerType switch
    {
        gameEventTrigger_type.gameEventTrigger_type_PiecesNum => IsPlayersTurn && IsWanted(scripted) && (isTurnOver || !CanFinish(LastOf(scripted))),
        gameEventTrigger_type.gameEventTrigger_type_previouActive => isTurnOver && HasHappened(scripted.getValue("previouId", -1)) && WaitsInVain(scripted.getValue("turn", 1) - 1),
        _ => false,
    });

    /// <summary>True when so many more turns for what nobody defends would cost the player the battle or a star, or when none of his troops or recruits could take it by then.</summary>
    bool WaitsInVain(int turns)
    {
        return Board.OpponentsLeft == 0 && (IsAtStake || !Units.getPiecesByPlayerId(Board.getUserPlayerId()).Exists(CanStillTake));

        bool CanStillTake(PiecesLogic unit) => unit.Lives() && (unit.isBuildPiece() ? Board.CanRecruitNow(unit)
            : StillTheirs.Any(place => (unit.TakesPlaces || !IsEntered(place)) && Way(unit, place) <= LostCause.ReachOf(unit, turns)));
    }

    /// <summary>Looks at a surrender that waits as soon as the player has done something: every action changes the place of a unit, or what it has left in this turn.</summary>
    void LookAfterDeeds()
    {
        if (waiting.Count == 0 || !IsWatched || !IsPlayersTurn || !Board.IsAtRest) return;
        var now = new HashCode();
        now.Add((Board.CurEnemyNum, Board.LastMove.CanBeTakenBack));
        foreach (var unit in Units.getPiecesByPlayerId(Board.getUserPlayerId())) now.Add((unit.m_guid, unit.getTileId(), unit.IsMoved, unit.IsAttacked));
        if (deeds != (deeds = now.ToHashCode())) LetGiveUp();
    }

    /// <summary>True when the surrender is due or waits already; from then on it waits. Never while a script runs: it may still bring enemies, and everybody is counted again after it.</summary>
    bool IsWanted(GameEvent scripted)
    {
        if (isEventActive()) return false;
        // When nobody is left and nobody can come, it does not matter how few of the player's units have lived to see it.
        if (HasNumbers(scripted) || IsPast(scripted.getValue("previouId", -1)) && LastEnemies.MostToBeat(Board) == 0) waiting.Add(scripted);
        return waiting.Contains(scripted);
    }

    /// <summary>The last enemies: all that are left, or those whom an objective names one by one if the script counts no enemies.</summary>
    List<PiecesLogic> LastOf(GameEvent scripted) =>
        Array.Exists(scripted.getValue<EventNumParam[]>("params", []), static count => count.paramCamp != 0) ? LastEnemies.Soldiers(Board) : LastEnemies.ToBeat(Board);

    /// <summary>True when the player could strike one of these enemies in this turn, or take or reach a place of an objective, perhaps after he has taken back his last move.</summary>
    bool CanFinish(List<PiecesLogic> enemies)
    {
        if (!Board.Start.PlaysForUser && Board.LastMove.CanBeTakenBack) return true;
        var (places, prizes) = (enemies.Select(static enemy => enemy.mBoardTileLogic).ToHashSet(), StillTheirs.Select(static prize => prize.mBoardTileLogic).ToHashSet());
        return Units.getPiecesByPlayerId(Board.getUserPlayerId()).Exists(unit => unit.Lives() && unit.CouldStrikeOrReach(places.Contains, tile => IsPrize(unit, tile)));

        bool IsPrize(PiecesLogic unit, BoardTileLogic tile) =>
            prizes.Contains(tile) && unit.WouldCapture(tile) || Aims.Any(aim => aim.m_tileList.Contains(tile) && Awaited(aim).Contains(unit));
    }

    /// <summary>True until the battle has been saved for the player's next turn. The save does not hold who waits, so the numbers in it must be right.</summary>
    bool IsBeforeSave => !IsPlayersTurn || Board.IsToBeSaved;

    /// <summary>True when the others could still win the battle, or when an objective or a star allows no further round or loss.</summary>
    bool IsAtStake => WillBring(toUser: false)
        || Array.Exists(Board.mBoardData.m_GameTask, task => task.m_isFailCondition || task.m_TurnNum == Board.RoundCount)
        || Array.Exists(Board.mBoardData.mBranchTask, task => !task.iscomplete && task.m_TurnNum == Board.RoundCount)
        || StarTasks.Ids.Select(static id => GameConfigData.mLevelTasks[id]).Any(IsAtLimit);

    bool IsAtLimit(levelStarTast star) => StarObjective.Of(star) is { IsLimit: true } limit && limit.Count(Board, star) is var (done, most, _) && done == most;
}
