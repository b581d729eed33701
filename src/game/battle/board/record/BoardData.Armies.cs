/// <summary>Troops, generals and legions that were brought into the battle.</summary>
public sealed partial class BoardData
{
    [Outside] public int UsedGeneralCount => mUsedGeneral.Count;

    public void addUsedGeneral(int generalId)
    {
        if (!mUsedGeneral.Contains(generalId)) mUsedGeneral.Add(generalId);
    }

    /// <summary>Notes that the player sends a general of his own into the battle.</summary>
    public void BringGeneral(int generalId)
    {
        addUsedGeneral(generalId);
        if (!mBroughtGenerals.Contains(generalId)) mBroughtGenerals.Add(generalId);
    }

    public bool isGeneralIsUsing(int generalId) => mUsedGeneral.Contains(generalId);
    public bool isHaveUseGeneral() => mUsedGeneral.Count > 0;

    [Outside] public int getUserGeneral(int index)
    {
        if (index >= 0 && index < mUsedGeneral.Count) return mUsedGeneral[index];
        Log.Error("getUserGeneral failed cause index index <0 || index >= mUsedGeneral.Count index=" + index);
        return -1;
    }

    [Outside] public int SpecialTroopNum => TroopSlots;

    /// <summary>The player's own troops that went into this battle.</summary>
    internal IEnumerable<SpecialTroop> OwnTroops => m_troopIdxInGame.Where(static troop => troop >= 0).Distinct().Select(SpecialTroopManager.Instance.getTroopData).OfType<SpecialTroop>();

    public bool HasSpecialTroop => m_troopIdxInGame.Any(static troop => troop != -1);

    public void addSpecialTroop(int slot, int troopId)
    {
        if (slot is >= 0 and < TroopSlots) m_troopIdxInGame[slot] = troopId;
        else Log.Error("addSpecialTroop Error case index out of range,index=" + slot);
    }

    [Outside] public int getSpecialTroopId(int slot)
    {
        if (slot is >= 0 and < TroopSlots) return m_troopIdxInGame[slot];
        Log.Error("getSpecialTroopId Error case index out of range,index=" + slot);
        return -1;
    }

    public void addAiLegion(AiLegionData legion) => mAiLegions.Add(legion);
    [Outside] public void addAiLegion(IEnumerable<AiLegionData> legions) => mAiLegions.AddRange(legions);
    public int AiLegionCount => mAiLegions.Count;
    public int GetAiLeigonCount() => mAiLegions.Count;
    public AiLegionData? getAiLegionById(int legionId) => legionId < 0 ? null : mAiLegions.Find(legion => legion.mId == legionId);

    /// <summary>The legion with this index in the list; null if it has lost its leader.</summary>
    public AiLegionData? getLeigonId(int index) => mAiLegions[index] is { mLeaderUnitGuid: not -1 } legion ? legion : null;

    public void AddUseSkillLegionData(LegionData legion) => useSkillLegiondataList.Add(legion);
    public bool IsUseSkillLegionData(LegionData legion) => useSkillLegiondataList.Exists(used => used.mId == legion.mId);
    public void AddNotPlayerUseSkillLegionData(AiLegionData legion) => useNotPlayerLegionSkillList.Add(legion);
    public bool IsNotPlayerUseSkillLegionData(AiLegionData legion) => useNotPlayerLegionSkillList.Exists(used => used.mId == legion.mId);

    /// <summary>True when ships can be placed on this tile: in the water or beside it. From further inland they could never reach the water.</summary>
    public bool CanShipsLie(BoardTile place) => place.IsSea || BoardTile.Around(place.mIdx).Any(beside => mTiles.GetValueOrDefault(beside)?.IsSea == true);
}
