using static GameMianTask;
using static vorn.Common.gameEventTrigger_type;

/// <summary>Finds out whether a battle about a place, a journey or the like is also won by beating everybody. The goal then says so.</summary>
static class Rout
{
    /// <summary>The comparison of a script that counts units: it runs when there are fewer than its number.</summary>
    const int Fewer = 1;

    /// <summary>True when beating all enemies wins a battle that asks for something else, too. Only what is sure counts.</summary>
    public static bool AlsoWins(BoardData battle)
    {
        var aims = Array.FindAll(battle.m_GameTask, static task => !task.m_isFailCondition);
        return !Array.TrueForAll(aims, IsOnlyFight) && (Array.Exists(aims, IsEnough) || Array.Exists(battle.mGameEvents, scripted => IsLastSurrender(battle, scripted)));
    }

    /// <summary>True for an objective that is reached anyway when everybody is beaten.</summary>
    static bool IsOnlyFight(GameTaskData aim) => aim.m_taskType is GameMianTask_clearEnemy or GameMianTask_clearTarget or GameMianTask_KillReachToNum or GameMianTask_KillEnemyReachToNum;

    static bool IsEnough(GameTaskData aim) => aim is { m_taskType: GameMianTask_clearEnemy, m_operateType: OperateType.type_or };

    /// <summary>True for a surrender that is sure to come at the latest when no enemy is left.</summary>
    static bool IsLastSurrender(BoardData battle, GameEvent scripted) => GameEventManager.IsSurrender(scripted)
        && scripted.m_TriggerType == gameEventTrigger_type_PiecesNum && !CanBePrevented(battle, scripted) && ComesWhenNobodyIsLeft(battle, scripted, []);

    /// <summary>True for a script with an "unless": an event without actions that takes its place if it comes first.</summary>
    static bool CanBePrevented(BoardData battle, GameEvent scripted) =>
        scripted.m_groupIdx >= 0 && Array.Exists(battle.mGameEvents, other => other.m_groupIdx == scripted.m_groupIdx && other.m_eventData.Length == 0);

    /// <param name="asked">The scripts for which others wait and that were looked at. In a damaged file they could wait for one another.</param>
    static bool ComesWhenNobodyIsLeft(BoardData battle, GameEvent scripted, HashSet<int> asked)
    {
        return scripted.m_isTrigger || scripted.m_TriggerType switch
        {
            gameEventTrigger_type_roundNum => true,
            gameEventTrigger_type_PiecesDie or gameEventTrigger_type_pieceHurt => !IsAboutOurs(battle, scripted),
            gameEventTrigger_type_PiecesNum => Array.Exists(scripted.getValue<EventNumParam[]>("params", []), static count => count is { paramCamp: not 0, numCondition: Fewer }) && IsFree(),
            gameEventTrigger_type_previouActive => IsFree(),
            _ => false,
        };

        // The script for which this one waits may have several beginnings, and each of them is enough.
        bool IsFree() => scripted.getValue("previouId", -1) is var before
            && (before < 0 || asked.Add(before) && Array.Exists(battle.mGameEvents, other => other.mIdx == before && ComesWhenNobodyIsLeft(battle, other, asked)));
    }

    /// <summary>True when a script waits for something that happens to a unit of the player's side.</summary>
    static bool IsAboutOurs(BoardData battle, GameEvent scripted)
    {
        return GameEventManager.SelectorOf(scripted) is var who && (who <= GameEventPieceSelect.user_friend || who != GameEventPieceSelect.enemy
            && battle.mTiles.Values.Any(tile => tile.mPieces.Exists(unit => battle.getCampIdByPlayerId(unit.mPlayerId) == battle.getUserCampId() && Names(unit))));

        bool Names(PiecesData unit) => who switch
        {
            GameEventPieceSelect.target_tag => unit.mTag == scripted.getValue(GameEventManager.Tag, ""),
            GameEventPieceSelect.target_pieces => scripted.getValue<int[]>(GameEventManager.Targets, []).Contains(unit.m_guid),
            _ => unit.mLegionId == scripted.getValue(GameEventManager.Legion, -1),
        };
    }
}
