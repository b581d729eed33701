/// <summary>The skills that the unit has by its kind, its general and, for the player's troops, their training.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>Ids from here on are gifts of a promotion.</summary>
    const int FirstPromotionSkill = 50000;

    public IReadOnlyList<int>? getbaseTroopSKillList() => ConfigData.skillIdxs;

    /// <summary>His own skills at his level, then the one that his promotion gave him.</summary>
    public int[] getGeneralSkillIds()
    {
        if (!GameConfigData.mGeneralDatas.TryGetValue(GeneralIdx, out var general)) return [];
        var skills = general.getSkillIdList(GeneralLevel);
        if (PlayerData.mGeneralPromoteSkillDatas.TryGetValue(GeneralIdx, out var promotion)) skills.Add(promotion);
        return [.. skills];
    }

    /// <summary>The levels of those skills, in the same order.</summary>
    public int[] getGeneralSkillLevels()
    {
        if (!GameConfigData.mGeneralDatas.TryGetValue(GeneralIdx, out var general)) return [];
        var owned = IsAi() ? null : GeneralManager.Instance.getGeneralById(GeneralIdx);
        var levels = general.getSkillIdList(GeneralLevel).ConvertAll(skill => owned?.getSkillLevelBySkillId(skill) ?? 0);
        if (PlayerData.mGeneralPromoteSkillDatas.ContainsKey(GeneralIdx)) levels.Add(PlayerData.mGeneralPromoteSkillLevel.GetValueOrDefault(GeneralIdx));
        return [.. levels];
    }

    /// <summary>The skills of the player's troop, those of its ship while it is at sea; then the one that its promotion gave it.</summary>
    public int[] getPiecesSkillIds()
    {
        if (getTroopData() is not { } troop) return [];
        List<int> skills = [.. mPiecesData.mLandPiecesIdx < 0 ? troop.getKingSkillList() : SpecialTroop.getShipKingSkillList(PiecesIdx)];
        if (PlayerData.mTroopPromoteSkillID.TryGetValue(TroopId, out var promotion)) skills.Add(promotion);
        return [.. skills];
    }

    public List<int> getSpecialTroopSkillLevels() => getTroopData()?.getSkillIdListLv() ?? [];

    public List<int> getPiecesSKillLV() => getSpecialTroopSkillLevels();

    /// <summary>Those that the troop's level has unlocked.</summary>
    public int[] getPiecesAceSkill()
    {
        if (getTroopData() is not { } troop) return [];
        var unlocks = troop.GetAceSkillUnLockLv();
        return [.. getPiecesSkillIds().Where((skill, place) => skill < FirstPromotionSkill && place < unlocks.Count && troop.getLevel() + 1 >= unlocks[place])];
    }
}
