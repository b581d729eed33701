using static vorn.Common.gameEventTrigger_type;

/// <summary>What has happened just now, as far as scripts can ask for it.</summary>
/// <param name="FormerSide">Whose a building was that somebody took.</param>
public readonly record struct Happening(int Round, PiecesLogic? Unit, BoardTileLogic? Tile, int FormerSide);

/// <summary>
/// Something that sets a script off. An entry here is everything that a new one needs: how levels write it, with the names of the values
/// that battle files keep, and when it is met.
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
        new(gameEventTrigger_type_PiecesNum, "{counts:params}", static (scripts, scripted, _) => scripted.getValue<EventNumParam[]?>("params", null) is { } counts
            && (scripted.getValue<byte>("pattern", 0) switch { 0 => Array.Exists(counts, scripts.Holds), 1 => Array.TrueForAll(counts, scripts.Holds), _ => false })),
        new(gameEventTrigger_type_previouActive, "{number:turn} turns/turn after {script:previouId}", HasPassed),
        new(gameEventTrigger_type_pieceHurt, "{who} is/are hurt", static (scripts, scripted, now) => scripts.Means(scripted, now.Unit)),
    ];

    public static ScriptTrigger? Of(gameEventTrigger_type kind) => Array.Find(All, trigger => trigger.Kind == kind);

    static PiecesLogic[] Named(GameEvent scripted) => [.. (scripted.getValue<int[]?>("pieces", null) ?? []).Select(PieceManager.mInstance!.getPieceLogicByGuid).OfType<PiecesLogic>()];

    /// <summary>Whoever died is not alive any more, also when he still stands in the lists.</summary>
    static bool HasFallen(GameEventManager scripts, GameEvent scripted, Happening now)
    {
        var selector = GameEventManager.SelectorOf(scripted);
        // Walls that fall are no losses.
        if (selector <= GameEventPieceSelect.enemy && now.Unit?.isBuildPiece() != false) return false;
        var (howMany, isMeant) = (scripted.getValue("triggerType", -1), scripts.Means(scripted, now.Unit));
        // The battle counts the user's own losses, also those before the script was read.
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

    /// <summary>Counts the user's turns since another script. It is asked once in each.</summary>
    static bool HasPassed(GameEventManager scripts, GameEvent scripted, Happening now)
    {
        if (!scripts.HasHappened(scripted.getValue("previouId", -1))) return false;
        var left = scripted.getValue("turn", -1) - 1;
        scripted.changeValue("turn", left);
        return left <= 0;
    }
}
