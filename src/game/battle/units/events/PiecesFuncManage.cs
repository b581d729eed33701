/// <summary>Carries out the functions of units that react to events, such as changes of morale.</summary>
public sealed class PiecesFuncManage
{
    static PiecesFuncManage? mInstance;

    PiecesFuncManage() { }

    [Outside] public static PiecesFuncManage? Instance => mInstance;

    /// <summary>
    /// Call OnDestroy before another init. Otherwise the earlier instance may still be listening,
    /// and each event would take effect twice.
    /// </summary>
    public static void init()
    {
        mInstance = new();
        PiecesEventManager.addListener(mInstance.onPiecesEvent);
    }

    public static void OnDestroy()
    {
        // The listener is found by its instance, so it must be removed before mInstance is
        // cleared.
        if (mInstance != null) PiecesEventManager.removeListener(mInstance.onPiecesEvent);
        mInstance = null;
    }

    static void Reset() => mInstance = null;

    /// <summary>
    /// Listens to all events, so it runs before the listeners that were added for a single event.
    /// Events without a case here are ignored.
    /// </summary>
    void onPiecesEvent(PEvent e, DataBundle values)
    {
        switch (e)
        {
            case PEvent.PEvent_moveEnd:
                if (Unit(EventKey.Unit) is { } moved) PiecesExtendSeaLandChange.changeToNavyOrLand(moved);
                break;
            case PEvent.PEvent_piecesDie:
                // For a unit that dies while it is carried, the event names no killer.
                if (values.haskey(EventKey.Killer) && Unit(EventKey.Killer) is { } killer) PiecesExtendFuncAttribute.dealKillEnemyMoralUp(killer);
                // Friends of the dead unit lose morale even when there is no killer to reward.
                if (Unit(EventKey.Dead) is { } dead) PiecesExtendFuncAttribute.dealFriendDieMoralDown(dead);
                break;
            case PEvent.PEvent_AttackTaregtEnd:
                // This event comes before the target strikes back, so an attacker with two blows
                // can still forbid the answer to the first one.
                PiecesExtendFuncBehavior.PrepareSecondAttack(Unit(EventKey.Attacker), Unit(EventKey.Target));
                break;
            case PEvent.PEvent_attackEnd:
                var (attacker, target) = (Unit(EventKey.Attacker), Unit(EventKey.Target));
                // The first call marks the attacker as moved unless it may move after attacking.
                // The second only queues another fight, and takes the function away first, so that
                // the end of that fight does not queue one more.
                PiecesExtendFuncBehavior.dealMoveAbleAfterAttack(attacker);
                PiecesExtendFuncBehavior.dealComboAtk(attacker, target);
                break;
            case PEvent.PEvent_occupy:
                if (Unit(EventKey.Occupier) is { } occupier) PiecesExtendFuncAttribute.dealOccupyMoralUp(occupier);
                break;
            case PEvent.PEvent_TurnStart:
                // Without BringsIncome the value is false, and nobody is healed.
                PiecesExtendFuncAttribute.dealCureOnNewTurnStart(Unit(EventKey.Unit), values.getValue(EventKey.BringsIncome, false));
                break;
        }

        // Gives null when the event does not carry this unit; the cases check for that or leave it
        // to the called method.
        PiecesLogic? Unit(string key) => values.getValue<PiecesLogic?>(key, null);
    }
}
