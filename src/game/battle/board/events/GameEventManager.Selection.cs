using static GameEventPieceSelect;

/// <summary>Which units a trigger or an action of a script is about.</summary>
public enum GameEventPieceSelect
{
    none = -1,
    user = 0,
    friendAi = 1,
    user_friend = 2,
    enemy = 3,
    target_tag = 4,
    target_pieces = 5,
    target_legion = 6,
}

public sealed partial class GameEventManager
{
    internal const string Selector = "pselect", Tag = "ptag", Targets = "target_pieces", Legion = "target_legion";

    static PieceManager Units => PieceManager.mInstance!;

    /// <summary>True when a trigger is about this unit.</summary>
    internal bool Means(GameEvent scripted, PiecesLogic? unit)
    {
        if (unit == null) return false;
        var isOurs = mBoardLogic.IsOurs(unit);
        return SelectorOf(scripted) switch
        {
            user => isOurs && unit.PlayerId == mBoardLogic.getUserPlayerId(),
            friendAi => isOurs && unit.PlayerId != mBoardLogic.getUserPlayerId(),
            user_friend => isOurs,
            enemy => !isOurs && unit.PlayerId >= 0,
            target_tag => unit.PiecesTag == scripted.getValue(Tag, ""),
            target_pieces => scripted.getValue<int[]?>(Targets, null)?.Contains(unit.m_guid) == true,
            target_legion => LegionOf(scripted.getValue(Legion, -1))?.existUnit(unit.m_guid) == true,
            _ => false,
        };
    }

    /// <summary>True when no soldier or ship that the trigger is about is left. Buildings count only if the script names them by tag, id or legion.</summary>
    internal bool AllAreGone(GameEvent scripted) =>
        !Units.Pieces.Values.Any(units => units.Exists(unit => unit.State != pieces_state.die && (SelectorOf(scripted) > enemy || !unit.isBuildPiece()) && Means(scripted, unit)));

    internal static GameEventPieceSelect SelectorOf(GameEvent scripted) => (GameEventPieceSelect)scripted.getValue<byte>(Selector, 255);

    AiLegionData? LegionOf(int id) => mBoardLogic.mBoardData.getAiLegionById(id);

    /// <summary>
    /// False for actions that make no sense for these units: the player's own units are never removed, he can take over only allied ones, and legions
    /// cannot recruit.
    /// </summary>
    public static bool CanMean(GameEventData action) => (action.m_eventType, SelectorOf(action)) switch
    {
        (GameEvent.GameEventType.GameEventType_removePieces, user) => false,
        (GameEvent.GameEventType.GameEventType_AiToPlayerContral, user or user_friend or enemy) => false,
        (GameEvent.GameEventType.GameEventType_ChangeProductId, target_legion) => false,
        _ => true,
    };

    /// <summary>The living units that an action is about. Call it before the action changes any of them.</summary>
    internal List<PiecesLogic> Chosen(GameEventData action)
    {
        if (!CanMean(action)) return [];
        var (player, side) = (mBoardLogic.getUserPlayerId(), mBoardLogic.getUserCamp());
        List<PiecesLogic?> chosen = SelectorOf(action) switch
        {
            user => [.. Units.getPiecesByPlayerId(player)],
            friendAi => [.. Units.getPlayerAiPieces()],
            user_friend => [.. Units.getPieceDatasByCamp(side)],
            enemy => [.. Units.getPieceDatasByMismatchCamp(side).Where(static unit => unit.PlayerId >= 0)],
            target_tag when action.getValue(Tag, "") is { Length: > 0 } tag => [.. Units.getPiecesDataByTag(tag)],
            target_pieces => [.. (action.getValue<int[]?>(Targets, null) ?? []).Select(Units.getPieceLogicByGuid)],
            target_legion => [.. (LegionOf(action.getValue(Legion, -1))?.unitGuids ?? []).Where(static guid => guid >= 0).Select(Units.getPieceLogicByGuid)],
            _ => [],
        };
        return [.. chosen.OfType<PiecesLogic>().Where(static unit => unit.Lives())];
    }

    /// <summary>The living units that an action is about, without buildings.</summary>
    internal IEnumerable<PiecesLogic> ChosenTroops(GameEventData action) => Chosen(action).Where(static unit => !unit.isBuildPiece());

    internal static GameEventPieceSelect SelectorOf(GameEventData action) => (GameEventPieceSelect)action.getValue<byte>(Selector, 255);
}
