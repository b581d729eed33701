using static vorn.Common.gameEventTrigger_type;

/// <summary>An event on the board that can trigger scripts.</summary>
/// <param name="FormerSide">For a captured building: the side that owned it before.</param>
public readonly record struct Happening(int Round, PiecesLogic? Unit, BoardTileLogic? Tile, int FormerSide);

/// <summary>
/// A kind of trigger for scripts. A new one needs only an entry here: the line with which level files ask for it, with the names of its values in
/// battle files, and the condition under which it is met.
/// </summary>
public sealed record ScriptTrigger(gameEventTrigger_type Kind, Phrase Phrase, Func<GameEventManager, GameEvent, Happening, bool> IsMet)
{
    const int EachOne = 1, SoMany = 2, TheLast = 0;

    public static readonly ScriptTrigger[] All =
    [
        new(gameEventTrigger_type_roundNum, "round {number:turn}", static (_, scripted, now) => now.Round >= scripted.getValue("turn", 10000)),
        new(gameEventTrigger_type_StandHere, "{who} reach/reaches {tiles:tileId} [in sight {yes:inSight}]", static (scripts, scripted, now) =>
            now.Tile != null && scripted.getValue<int[]?>("tileId", null)?.Contains(now.Tile.mTile.mIdx) == true && scripts.Means(scripted, now.Unit)
            && (now.Unit!.isShow() || !scripted.getValue("inSight", false))),
        new(gameEventTrigger_type_PiecesDie, "{who} fall/falls {1:triggerType}", HasFallen),
        new(gameEventTrigger_type_PiecesDie, "{number:num} of {who} fall/falls {2:triggerType}", HasFallen),
        new(gameEventTrigger_type_PiecesDie, "the last of {who} falls {0:triggerType}", HasFallen),
        new(gameEventTrigger_type_Occop, "we take {places:pieces}", static (scripts, scripted, now) =>
            now.Unit != null && scripts.IsOurs(now.Unit) && Named(scripted) is { Length: > 0 } places && places.All(scripts.IsOurs)),
        new(gameEventTrigger_type_Occoped, "we lose {places:pieces}", static (scripts, scripted, now) =>
            now.Unit != null && !scripts.IsOurs(now.Unit) && Named(scripted) is { Length: > 0 } places
            && places.Any(place => place.mBoardTileLogic == now.Tile) && places.All(place => place.mBoardTileLogic == now.Tile ? scripts.IsUserSide(now.FormerSide) : scripts.IsOurs(place))),
        new(gameEventTrigger_type_PiecesNum, "{counts:params} [after {script:previouId}]", static (scripts, scripted, _) =>
            GameEventManager.IsSurrender(scripted) ? scripts.GivesUpAtOnce(scripted) : scripts.HasNumbers(scripted)),
        new(gameEventTrigger_type_previouActive, "{number:turn} turns/turn after {script:previouId}", HasPassed),
        new(gameEventTrigger_type_pieceHurt, "{who} is/are hurt", static (scripts, scripted, now) => scripts.Means(scripted, now.Unit)),
    ];

    public static ScriptTrigger? Of(gameEventTrigger_type kind) => Array.Find(All, trigger => trigger.Kind == kind);

    static PiecesLogic[] Named(GameEvent scripted) => [.. (scripted.getValue<int[]?>("pieces", null) ?? []).Select(PieceManager.mInstance!.getPieceLogicByGuid).OfType<PiecesLogic>()];

    /// <summary>
    /// True when enough units have fallen for this trigger. A unit that has just died may still stand in the lists, but does not count as alive.
    /// </summary>
    static bool HasFallen(GameEventManager scripts, GameEvent scripted, Happening now)
    {
        var selector = GameEventManager.SelectorOf(scripted);
        // Destroyed buildings are no losses, unless the script names them.
        if (selector <= GameEventPieceSelect.enemy && now.Unit?.isBuildPiece() != false) return false;
        var (howMany, isMeant) = (scripted.getValue("triggerType", -1), scripts.Means(scripted, now.Unit));
        // For the user's own units the total losses of the battle count, including those before this script could run.
        if (selector == GameEventPieceSelect.user && howMany == SoMany) return scripts.Losses >= scripted.getValue("num", int.MaxValue);
        if (!isMeant) return false;
        switch (howMany)
        {
            case EachOne: return true;
            case SoMany:
                var left = scripted.getValue("num", 10000000);
                scripted.changeValue("num", left - 1);
                return left <= 1;
            case TheLast when selector == GameEventPieceSelect.target_pieces:
                int[] others = [.. (scripted.getValue<int[]?>(GameEventManager.Targets, null) ?? []).Where(guid => guid != now.Unit!.m_guid)];
                scripted.changeValue(GameEventManager.Targets, others);
                return others.Length == 0;
            case TheLast: return selector is not (GameEventPieceSelect.user or GameEventPieceSelect.user_friend) && scripts.AllAreGone(scripted);
            default: return false;
        }
    }

    /// <summary>
    /// True when enough turns of the user have passed since another script ran. Each call counts as one turn, so it must be called only once in each.
    /// </summary>
    static bool HasPassed(GameEventManager scripts, GameEvent scripted, Happening now)
    {
        if (!scripts.HasHappened(scripted.getValue("previouId", -1))) return false;
        var left = scripted.getValue("turn", -1) - 1;
        scripted.changeValue("turn", left);
        return left <= 0;
    }
}
