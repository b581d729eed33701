/// <summary>Whose a unit is, in words: where several parties field the same troops, the troop's name says too little.</summary>
static class Parties
{
    /// <summary>The name of a unit, with that of its party behind it if somebody else's troops are, or were, called the same. The player knows his own.</summary>
    public static string NameOf(PiecesLogic unit)
    {
        var name = unit.ShownName;
        if (unit.PlayerId == unit.mBoardLogic.getUserPlayerId() || !unit.IsOwnerKnown || GameConfigData.mCountryConfig.GetValueOrDefault(unit.CountryIdx) is not { } party) return name;
        var isCommon = PieceManager.mInstance!.Pieces.Values.SelectMany(static units => units).Any(other => other.PlayerId >= 0 && other.IsSeenByPlayer && other.CountryIdx != unit.CountryIdx && other.ShownName == name)
            || IsOfUser(name, unit);
        return isCommon ? Msg.getMsgByKey("key_ofParty", name, party.mName) : name;
    }

    /// <summary>Whether somebody whom the user has, or had, is called the same. The battle's record knows also of the fallen, so that reports stay the same when it is taken up.</summary>
    static bool IsOfUser(string name, PiecesLogic other)
    {
        var (battle, user) = (other.mBoardLogic.mBoardData, other.mBoardLogic.getUserPlayerId());
        if (battle.getPlayerById(user)?.m_countryId == other.CountryIdx) return false;
        return battle.OwnTroops.Select(static troop => troop.PiecesId).Concat(battle.mLentFallen.Select(static fallen => fallen.Kind)).Any(kind => GameConfigData.mPiecesConfig[kind].mName == name);
    }

    /// <summary>Who did it, in a report. Buildings stand there for everybody to see, whoever else the fog hides.</summary>
    public static string CulpritName(PiecesLogic culprit) =>
        culprit.IsSeenByPlayer || culprit.isBuildPiece() ? WordList.Parts(NameOf(culprit), LeaderOf(culprit)) : Msg.getMsgByKey("key_unseenEnemy");

    /// <summary>Empty where the unit is called after its general, or has none.</summary>
    public static string LeaderOf(PiecesLogic unit) =>
        GameConfigData.mGeneralDatas.TryGetValue(unit.GeneralIdx, out var general) && general.m_name != unit.ShownName ? general.m_name : "";
}
