/// <summary>Tells from a battle's record whether more units will join it than stand on the board.</summary>
static class Reinforcements
{
    /// <summary>True when enemies lie in ambush, can be brought by a script, or can be recruited in a building that they hold.</summary>
    /// <param name="level">The battle as it begins.</param>
    public static bool AreWithEnemies(BoardData level, GameMode mode) =>
        level.mGameEvents.Any(scripted => AreBroughtBy(scripted.m_eventData, level, toUser: false))
        || level.mTiles.Values.SelectMany(static tile => tile.mPieces).Any(unit => unit.mPlayerId >= 0 && unit.mCampId != level.getUserCampId() && (unit.m_ishide || Recruits(unit, level, mode)));

    /// <summary>True when these actions of a script bring units to stay: to the user, or to his enemies if toUser is false. Whom they take away again does not count.</summary>
    public static bool AreBroughtBy(IReadOnlyList<GameEventData> script, BoardData battle, bool toUser) =>
        script.Where((action, i) => !IsTakenAway(action, script.Skip(i + 1))).Any(action => action.m_eventType switch
        {
            GameEvent.GameEventType.GameEventType_AddTroop or GameEvent.GameEventType.GameEventType_ChangePlayer when action.getValue("playerId", -1) is var player =>
                toUser ? player == battle.m_UserPlayerId : battle.getCampIdByPlayerId(player) != battle.getUserCampId(),
            GameEvent.GameEventType.GameEventType_AiToPlayerContral => toUser,
            _ => false,
        });

    static bool IsTakenAway(GameEventData brought, IEnumerable<GameEventData> later) => brought.getValue("tag", "") is { Length: > 0 } tag
        && later.Any(action => action.m_eventType == GameEvent.GameEventType.GameEventType_removePieces && action.getValue(GameEventManager.Tag, "") == tag);

    static bool Recruits(PiecesData building, BoardData level, GameMode mode)
    {
        var kind = GameConfigData.mPiecesConfig[building.mPiecesIdx];
        return Global.haveBit((int)Pfunction.Pfunction_product, kind.mFunction)
            && ProductAI.PlanOf(level, building.mPlayerId, building.mProducts, mode)?.productList.GetValueOrDefault(kind.mType) is { Count: > 0 };
    }
}
