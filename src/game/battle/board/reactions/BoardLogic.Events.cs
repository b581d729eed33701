/*
 * Turns what happens to units into changes of the board. ListenToUnits registers one handler for a
 * fixed list of events, and onPiecesEvent takes the units out of the bundle by key and passes them
 * to the method that does the work. Deaths and captures lead to a recount, then to the tasks and
 * scripts, and last to the check for victory. Attacks from ambush are first noticed and then
 * begun, and a capture comes between the two.
 */
using static PEvent;
using static vorn.Common.gameEventTrigger_type;

/// <summary>Hears the events of units, and updates the board.</summary>
public sealed partial class BoardLogic
{
    /// <summary>
    /// An event needs an entry here and a case in onPiecesEvent; with only one of them, nothing
    /// happens.
    /// </summary>
    static readonly PEvent[] heardEvents =
    [
        PEvent_piecesDie, PEvent_readyMove, PEvent_moveEnd, PEvent_occupy, PEvent_attackEnd, PEvent_PiecesLoad, PEvent_PiecesUnload, PEvent_PiecesRemove, PEvent_SeaLandChange,
        PEvent_hurt,
    ];

    internal void ListenToUnits()
    {
        foreach (var e in heardEvents)
            PiecesEventManager.addListener(e, onPiecesEvent);
    }

    void onPiecesEvent(PEvent e, DataBundle values)
    {
        switch (e)
        {
            case PEvent_readyMove:
                // Touch stays off while the unit walks; onPiecesMoved or OnOccupied turns it on
                // again.
                if (!IsComputersTurn) setTouchFuntion(false);
                hurry.Walks(Unit(EventKey.MovingUnit));
                break;
            case PEvent_moveEnd:
                if (Unit(EventKey.Unit) is { } moved) onPiecesMoved(moved, updateMiwu: true, isSelected: false);
                break;
            case PEvent_piecesDie:
                if (Unit(EventKey.Dead) is { } dead) PiecesDie(dead, Unit(EventKey.Killer));
                break;
            case PEvent_attackEnd:
                if (Unit(EventKey.Attacker) is { } attacker) OnAttackEnded(attacker);
                break;
            case PEvent_occupy:
                if (Unit(EventKey.Occupied) is { } building && Unit(EventKey.Occupier) is { } occupier)
                {
                    Harms.Take(building, occupier, values.getValue(EventKey.OldPlayer, Global.invalid));
                    OnOccupied(building, occupier, values.getValue(EventKey.OldSide, Global.invalid));
                }
                break;
            case PEvent_PiecesRemove:
                if (Unit(EventKey.Unit) is { } removed) OnRemoved(removed);
                break;
            case PEvent_PiecesLoad:
                if (Unit(EventKey.Carrier) is { } carrier) carrier.initActionFlag();
                if (getTileDataByIdx(values.getValue(EventKey.Tile, Global.invalid)) is { } tile) setCurSelectTile(tile, false);
                if (Unit(EventKey.Unit) is { } loaded) removeFromUnUsedPieces(loaded);
                break;
            case PEvent_PiecesUnload:
                if (Unit(EventKey.Unit) is { mBoardTileLogic: not null } unloaded)
                {
                    // Notice collects the attackers and Begin returns at once if there are none,
                    // so this order matters.
                    Ambush.Notice(unloaded);
                    Ambush.Begin(unloaded);
                }
                break;
            case PEvent_SeaLandChange:
                if (Unit(EventKey.UnitAfter) is not { } now || Unit(EventKey.UnitBefore) is not { } before) break;
                // Tasks and script targets must point to the new unit before onPiecesMoved, which
                // may update the tasks and check for victory.
                replaceTaskObj(now, before);
                GameEventManager.mInstance?.flushTargetForSeaLandChange(before.m_guid, now.m_guid);
                // While troops are deployed, boarding a ship is no move, so nothing can be won or lost by it.
                if (Deployment == null) onPiecesMoved(now, updateMiwu: false, isSelected: true);
                break;
            case PEvent_hurt:
                if (Unit(EventKey.Unit) is { } hurt) GameEventManager.triggerEvent(gameEventTrigger_type_pieceHurt, RoundCount, hurt, hurt.mBoardTileLogic);
                break;
        }

        // Gives null for a missing key, so that the patterns above skip the work.
        PiecesLogic? Unit(string key) => values.getValue<PiecesLogic?>(key, null);
    }

    void OnAttackEnded(PiecesLogic attacker)
    {
        LastMove.Keep();
        // A unit of the player that may still move after its attack stays among the unused ones.
        if (!attacker.IsAi() && attacker.IsAttacked && !PiecesExtendFuncBehavior.CheckMoveAbleAfterAttack(attacker)) removeFromUnUsedPieces(attacker);
        updateMiWu(attacker.mBoardTileLogic, null);
    }

    void OnRemoved(PiecesLogic unit)
    {
        removeFromUnUsedPieces(unit);
        RecountUnits();
    }

    void OnOccupied(PiecesLogic building, PiecesLogic occupier, int oldSide)
    {
        Ending.HappenedAt(building.mBoardTileLogic);
        if (building.mBoardTileLogic is { } tile) UpdateOccupyMiWu(tile, building, oldSide);
        // Counts come before tasks, scripts and checkWin, so that these see the building's new
        // owner.
        RecountUnits();
        updateBranchTask();
        GameEventManager.triggerEvent(IsOurs(occupier) ? gameEventTrigger_type_Occop : gameEventTrigger_type_Occoped, RoundCount, occupier, building.mBoardTileLogic, oldSide);
        checkWin();
        if (occupier.IsWatched) occupyEffect.showEffect(occupier);
        if (!IsComputersTurn) setTouchFuntion(true);
        // onPiecesMoved has noticed the ambush but left it waiting if the unit was to capture
        // something.
        Ambush.Begin(occupier);
    }
}
