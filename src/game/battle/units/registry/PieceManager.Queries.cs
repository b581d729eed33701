/// <summary>
/// Finds the units of a battle by player, side, kind or id. Each method returns a new list, except the one for a single player's units. "On the
/// board" leaves out units that are carried by others.
/// </summary>
public sealed partial class PieceManager
{
    /// <summary>The units of a player. This is the registry's own list, which changes while units are recruited, captured or destroyed.</summary>
    public List<PiecesLogic> getPiecesByPlayerId(int playerId) => mPieces.GetValueOrDefault(playerId) ?? [];

    [Outside] public List<PiecesLogic> getPiecesWithOutPlayerId(int playerId) => All(owner => owner != playerId);

    /// <summary>The units of players on other sides.</summary>
    public List<PiecesLogic> getEnemy(int playerId)
    {
        var side = SideOf(playerId);
        return All(owner => owner != playerId && SideOf(owner) != side);
    }

    public List<PiecesLogic> getPiecesWithoutBuild() => WithoutBuildings(All(static _ => true));
    public List<PiecesLogic> getPiecesByPlayerIdWithoutBuild(int playerId) => WithoutBuildings([.. getPiecesByPlayerId(playerId)]);
    [Outside] public List<PiecesLogic> getEnemyPiecesWithoutBuild(int playerId) => WithoutBuildings(getEnemy(playerId));

    /// <summary>The user's unit that is led by this general; null if there is none.</summary>
    public PiecesLogic? getPlayerGeneralPieces(int generalId) => getPiecesByPlayerId(mBoardLogic.getUserPlayerId()).Find(unit => unit.GeneralIdx == generalId);

    public bool isPiecesExist(PiecesLogic unit)
    {
        foreach (var units in mPieces.Values)
            if (units.Contains(unit)) return true;
        return false;
    }

    /// <summary>The player's units of this kind on the board; null for a player who never had a unit.</summary>
    [Outside] public List<PiecesLogic>? getPiecesByTypeWithPlayerId(pieces_type type, int playerId) =>
        mPieces.GetValueOrDefault(playerId)?.FindAll(unit => unit.BoardTileLogic != null && unit.typeOf(type));

    /// <summary>The units of computer players on the user's side.</summary>
    public List<PiecesLogic> getPlayerAiPieces()
    {
        var (user, side) = (mBoardLogic.getUserPlayerId(), mBoardLogic.getUserCamp());
        return All(owner => owner != user && SideOf(owner) == side);
    }

    public PiecesLogic[] getPieceDatasWithType(pieces_type type, int side) => [.. getPieceDatasByCamp(side).Where(unit => unit.typeOf(type))];
    public List<PiecesLogic> getPieceDatasByCamp(int side) => OnBoard(owner => SideOf(owner) == side);
    public List<PiecesLogic> getPieceDatasByMismatchCamp(int side) => OnBoard(owner => SideOf(owner) != side);

    /// <summary>The units with this tag, by which scripts find them. Carried units are included.</summary>
    public List<PiecesLogic> getPiecesDataByTag(string tag) => All(IsRegular).FindAll(unit => unit.PiecesTag == tag);

    /// <summary>The enemy units against which this unit's kind has the upper hand.</summary>
    public PiecesLogic[] getPieceDatasWithSupress(PiecesLogic unit, int side) =>
        [.. getPieceDatasByMismatchCamp(side).Where(other => other.CanBeAttacked() && unit.isSuppress(other.getPieceType()))];

    [Outside] public int getPiecesCount() => mPieces.Values.Sum(static units => units.Count);

    public PiecesLogic? getPieceLogicByGuid(int guid)
    {
        foreach (var units in mPieces.Values)
            foreach (var unit in units)
                if (unit.m_guid == guid) return unit;
        return null;
    }

    List<PiecesLogic> All(Func<int, bool> isMeant)
    {
        var found = new List<PiecesLogic>();
        foreach (var (owner, units) in mPieces)
            if (isMeant(owner)) found.AddRange(units);
        return found;
    }

    List<PiecesLogic> OnBoard(Func<int, bool> isMeant) => All(owner => IsRegular(owner) && isMeant(owner)).FindAll(static unit => unit.BoardTileLogic != null);

    static List<PiecesLogic> WithoutBuildings(List<PiecesLogic> units)
    {
        units.RemoveAll(static unit => unit.isBuildPiece());
        return units;
    }

    /// <summary>True for players, and for -1, which stands for buildings and other objects without an owner.</summary>
    static bool IsRegular(int owner) => owner >= -1;

    int SideOf(int playerId) => mBoardLogic.getCampIdByPlayerId(playerId);
}
