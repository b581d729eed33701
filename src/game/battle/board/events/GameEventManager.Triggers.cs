/// <summary>Decides which scripts are set off by what happens in the battle.</summary>
public sealed partial class GameEventManager
{
    /// <inheritdoc cref="checkEventTrigger"/>
    public static bool triggerEvent(gameEventTrigger_type kind, int round = 0, PiecesLogic? unit = null, BoardTileLogic? tile = null, int formerSide = Global.invalid) =>
        mInstance is { mBoardLogic.IsDecided: false } scripts && scripts.checkEventTrigger(kind, round, unit, tile, formerSide);

    /// <summary>Tells the scripts of something that has happened, and sets off those that wait for it.</summary>
    /// <param name="formerSide">For a captured building: the side that owned it before. -1 for everything else.</param>
    /// <returns>True when at least one script was set off.</returns>
    public bool checkEventTrigger(gameEventTrigger_type kind, int round, PiecesLogic? unit, BoardTileLogic? tile, int formerSide = Global.invalid)
    {
        var isSetOff = false;
        foreach (var scripted in mEventList)
        {
            if (scripted.m_isTrigger) continue;
            if (hasSameGroupInTriggered(scripted)) mTriggeredEvent.Add(scripted);
            else if (scripted.m_TriggerType == kind && ScriptTrigger.Of(kind) is { } trigger && trigger.IsMet(this, scripted, new(round, unit, tile, formerSide)))
            {
                handleEventTrigger(scripted);
                cause = unit;
                isSetOff = true;
            }
        }
        return isSetOff;
    }

    bool hasSameGroupInTriggered(GameEvent scripted) => scripted.m_groupIdx >= 0 && mTriggeredEvent.Exists(other => other.m_groupIdx == scripted.m_groupIdx);

    void handleEventTrigger(GameEvent scripted)
    {
        scripted.m_isTrigger = true;
        mTriggeredEvent.Add(scripted);
        if (scripted.m_groupIdx >= 0)
            foreach (var mate in mEventList)
            {
                if (mate.m_groupIdx != scripted.m_groupIdx || mate.m_isTrigger) continue;
                mate.m_isTrigger = true;
                mTriggeredEvent.Add(mate);
            }
        var isSilent = IsAboutTheFallen(scripted);
        mCurrentEventPool.AddRange(scripted.m_eventData.Where(action => !isSilent || action.m_eventType != GameEvent.GameEventType.GameEventType_Cinema));
    }

    /// <summary>
    /// True when all units that a script names have fallen and the script brings no new ones. Its dialogues are then left out, because they would
    /// speak of the dead.
    /// </summary>
    bool IsAboutTheFallen(GameEvent scripted)
    {
        var named = Array.FindAll(scripted.m_eventData, NamesUnits);
        return named.Length > 0 && !Array.Exists(named, action => Chosen(action).Count > 0)
            && !Array.Exists(scripted.m_eventData, static action => action.m_eventType == GameEvent.GameEventType.GameEventType_AddTroop);
    }

    static bool NamesUnits(GameEventData action) =>
        SelectorOf(action) is GameEventPieceSelect.target_tag or GameEventPieceSelect.target_pieces or GameEventPieceSelect.target_legion;

    /// <summary>True when this script has run or can no longer run; always true for -1, which means no script.</summary>
    internal bool IsPast(int id) => id < 0 || HasHappened(id);

    internal bool HasHappened(int id) => mTriggeredEvent.Exists(scripted => scripted.mIdx == id);

    /// <summary>True when as many units are on the board as the script wants, and the script for which it waits is past.</summary>
    internal bool HasNumbers(GameEvent scripted) => IsPast(scripted.getValue("previouId", -1)) && scripted.getValue<EventNumParam[]?>("params", null) is { } counts
        && (scripted.getValue<byte>("pattern", 0) switch { 0 => Array.Exists(counts, Holds), 1 => Array.TrueForAll(counts, Holds), _ => false });

    /// <summary>Replaces the id of a unit in all scripts. A unit gets a new id when it boards a ship or lands.</summary>
    public void flushTargetForSeaLandChange(int oldGuid, int newGuid)
    {
        foreach (var scripted in mEventList)
        {
            Replace(scripted.getValue<int[]?>(Targets, null));
            foreach (var action in scripted.m_eventData) Replace(action.getValue<int[]?>(Targets, null));
        }

        void Replace(int[]? guids)
        {
            if (guids != null && Array.IndexOf(guids, oldGuid) is >= 0 and var at) guids[at] = newGuid;
        }
    }

    /// <summary>True when a script that is sure to run will still bring units: to the user, or to his enemies if toUser is false.</summary>
    internal bool WillBring(bool toUser) => HasScriptThatBrings(toUser, IsSure);

    /// <summary>True when any script that may still run would bring units: to the user, or to his enemies if toUser is false.</summary>
    internal bool MayBring(bool toUser) => HasScriptThatBrings(toUser, static _ => true);

    bool HasScriptThatBrings(bool toUser, Func<GameEvent, bool> counts)
    {
        return Brings(mCurrentEventPool) || Array.Exists(mEventList, scripted => !scripted.m_isTrigger && !hasSameGroupInTriggered(scripted) && counts(scripted) && Brings(scripted.m_eventData));

        bool Brings(IReadOnlyList<GameEventData> script) => Reinforcements.AreBroughtBy(script, Board.mBoardData, toUser);
    }

    /// <summary>True when the script will run for certain: its trigger is a round, or follows a script that has already run.</summary>
    bool IsSure(GameEvent scripted) => scripted.m_TriggerType == gameEventTrigger_type.gameEventTrigger_type_roundNum
        || scripted.m_TriggerType == gameEventTrigger_type.gameEventTrigger_type_previouActive && HasHappened(scripted.getValue("previouId", -1));
}
