/// <summary>Puts generals and troops into the armies of the legions, and finds them there.</summary>
public sealed partial class LegionManager
{
    static readonly ChangeLegionInfo nowhere = new(-1, LegionPositon.Min);

    public void PlaceGeneral(int LegionId, LegionPositon pos, int GeneralId)
    {
        if (Legions[LegionId][pos] is { } army) army.mGeneralId = GeneralId;
    }
    [Outside] public void GoIntoBattleGeneral(int LegionId, LegionPositon pos, int GeneralId) => PlaceGeneral(LegionId, pos, GeneralId);

    public void GoIntoBattleTroop(int LegionId, LegionPositon pos, int TroopId)
    {
        if (Legions[LegionId][pos] is { } army) army.mSpecialTroopId = TroopId;
    }

    [Outside] public void RemoveLegion(int LegionId, LegionPositon pos) => PlaceGeneral(LegionId, pos, -1);
    public void RemoveTroop(int LegionId, LegionPositon pos) => GoIntoBattleTroop(LegionId, pos, -1);

    public bool isDeployGeneral(int LegionId, LegionPositon pos) => Legions[LegionId][pos]?.mGeneralId is not (null or -1);
    public bool isDeployTroop(int LegionId, LegionPositon pos) => Legions[LegionId][pos]?.mSpecialTroopId is not (null or -1);

    /// <summary>The kind of the troop at a place; -1 if there is none.</summary>
    public pieces_type getLegionTroopType(int LegionId, LegionPositon pos) =>
        Legions[LegionId][pos] is { } army && SpecialTroopManager.Instance.getTroopData(army.mSpecialTroopId) is { } troop ? troop.Row.mType : (pieces_type)(-1);

    /// <summary>The legion and the place where a general stands.</summary>
    public ChangeLegionInfo getLegionInfoByGeneral(int generalId) => Find(army => army.mGeneralId == generalId);

    /// <summary>The legion and the place where a troop stands.</summary>
    public ChangeLegionInfo PlaceOfTroop(int TroopId) => Find(army => army.mSpecialTroopId == TroopId);
    [Outside] public ChangeLegionInfo ChangeLegionTroop(int TroopId) => PlaceOfTroop(TroopId);

    ChangeLegionInfo Find(Predicate<ArmyData> isWanted)
    {
        foreach (var legion in Legions.Values)
            for (var pos = LegionPositon.MainGeneralPos; pos < LegionPositon.Max; pos++)
                if (isWanted(legion[pos]!)) return new(legion.mId, pos);
        return nowhere;
    }

    public int LegionOfGeneral(int generalId) => getLegionInfoByGeneral(generalId).LegionId;
    [Outside] public int isGeneralInLegion(int generalId) => LegionOfGeneral(generalId);
    public bool isGeneralInLegions(int generalId) => LegionOfGeneral(generalId) != -1;
    public int TroopIsInLegion(int troopId) => PlaceOfTroop(troopId).LegionId;
    [Outside] public bool isMainTroopInLegion(int legionId, int troopId) => GetLegionById(legionId)?.mMainArmy.mSpecialTroopId == troopId;

    /// <summary>The id of the general who leads a troop; -1 if there is none.</summary>
    public int GetGeneralIdByTroopId(int troopid) =>
        PlaceOfTroop(troopid) is var at && at != nowhere ? Legions[at.LegionId][at.Pos]!.mGeneralId : -1;

    public void getAllGeneralNotInLegion(List<int> generalLs)
    {
        var taken = Taken(static army => army.mGeneralId);
        generalLs.Clear();
        generalLs.AddRange(GeneralManager.Instance.getGeneralLsit().Where(general => !taken.Contains(general)));
    }

    public void getAllTroopNotInLegion(List<int> troopLs)
    {
        var taken = Taken(static army => army.mSpecialTroopId);
        troopLs.Clear();
        troopLs.AddRange(Enumerable.Range(0, SpecialTroopManager.Instance.GetTroopDataCount()).Where(troop => !taken.Contains(troop)));
    }

    /// <summary>True when a general or a troop of the player is in no legion of this line-up.</summary>
    public bool IsAnybodyFree
    {
        get
        {
            var (generals, troops) = (new List<int>(), new List<int>());
            getAllGeneralNotInLegion(generals);
            getAllTroopNotInLegion(troops);
            return generals.Count + troops.Count > 0;
        }
    }

    HashSet<int> Taken(Func<ArmyData, int> who) => [.. Legions.Values.SelectMany(static legion => legion.Armies).Select(who)];

    /// <summary>The price of healing all troops of a legion; -1 when the player cannot pay it.</summary>
    public int RecoverAllTroopInLegion(int LegionId) => Legions[LegionId].RecoverCost is var cost && PlayerData.Money < cost ? -1 : cost;
}

/// <summary>A place in a legion of the present line-up. With -1 it stands for no place.</summary>
public readonly record struct ChangeLegionInfo(int LegionId, LegionPositon Pos);
