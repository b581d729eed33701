/// <summary>
/// Adds the name of its party to a unit's name. Several parties can have the same kind of troops, so the troop's name alone may not say whose unit it
/// is.
/// </summary>
static class Parties
{
    /// <summary>
    /// The name of a unit, followed by its party if another party has, or had, troops of the same name. The player's own units are named without it.
    /// </summary>
    public static string NameOf(PiecesLogic unit)
    {
        var name = unit.ShownName;
        if (unit.PlayerId == unit.mBoardLogic.getUserPlayerId() || !unit.IsOwnerKnown || GameConfigData.mCountryConfig.GetValueOrDefault(unit.CountryIdx) is not { } party) return name;
        var isCommon = PieceManager.mInstance!.Pieces.Values.SelectMany(static units => units).Any(HasSameName) || IsOfUser(name, unit);
        return isCommon ? Msg.getMsgByKey("key_ofParty", name, party.mName) : name;

        bool HasSameName(PiecesLogic other) => other.PlayerId >= 0 && other.IsSeenByPlayer && other.CountryIdx != unit.CountryIdx && other.ShownName == name;
    }

    /// <summary>The name of a unit, followed by its party even if no other party has such troops. The player's own units are named without it.</summary>
    public static string FullNameOf(PiecesLogic unit) => unit.IsAi() ? Msg.getMsgByKey("key_ofParty", unit.ShownName, OwnerOf(unit)) : unit.ShownName;

    /// <summary>The name of the unit's party, or "Your troops".</summary>
    public static string OwnerOf(PiecesLogic unit) => unit.IsAi() ? GameConfigData.mCountryConfig[unit.CountryIdx].mName : Msg.getMsgByKey("key_youTroop");

    /// <summary>
    /// True when the user has, or had, a unit of this name. Fallen units count too, so that reports do not change when a saved battle is continued.
    /// </summary>
    static bool IsOfUser(string name, PiecesLogic other)
    {
        var (battle, user) = (other.mBoardLogic.mBoardData, other.mBoardLogic.getUserPlayerId());
        if (battle.getPlayerById(user)?.m_countryId == other.CountryIdx) return false;
        return battle.OwnTroops.Select(static troop => troop.PiecesId).Concat(battle.mLentFallen.Select(static fallen => fallen.Kind)).Any(kind => GameConfigData.mPiecesConfig[kind].mName == name);
    }

    /// <summary>
    /// The name of the unit that did some harm, for a report. A unit in the fog stays unnamed, but buildings are always named: the map shows them.
    /// </summary>
    public static string CulpritName(PiecesLogic culprit) =>
        culprit.IsSeenByPlayer || culprit.isBuildPiece() ? WordList.Parts(NameOf(culprit), LeaderOf(culprit)) : Msg.getMsgByKey("key_unseenEnemy");

    /// <summary>The name of the unit's general; empty if the unit has none, or is itself called after him.</summary>
    public static string LeaderOf(PiecesLogic unit) =>
        GameConfigData.mGeneralDatas.TryGetValue(unit.GeneralIdx, out var general) && general.m_name != unit.ShownName ? general.m_name : "";
}
