/// <summary>The skills that the unit has by its kind, its general and, for the player's troops, their training.</summary>
public sealed partial class PiecesLogic
{
    public IReadOnlyList<int>? getbaseTroopSKillList() => ConfigData.skillIdxs;

    /// <summary>
    /// The ids of the general's skills at his level, and of the one from his awakening. A general whom the level lends has the skills that the level
    /// gives him, and those that the player has taught him.
    /// </summary>
    public int[] getGeneralSkillIds()
    {
        if (!GameConfigData.mGeneralDatas.TryGetValue(GeneralIdx, out var general)) return [];
        if (OwnGeneral is not { } own) return [.. general.SkillsAt(GeneralLevel)];
        var skills = own.getSkillIndex().Where(static skill => skill >= 0);
        if (HasLentGeneral && GeneralIdx != General.PlayersOwn) skills = skills.Union(general.SkillsAt(GeneralLevel));
        if (PlayerData.mGeneralPromoteSkillDatas.TryGetValue(GeneralIdx, out var awakening)) skills = skills.Append(awakening);
        return [.. skills.Distinct()];
    }

    /// <summary>The levels of the general's skills, in the same order as their ids.</summary>
    public int[] getGeneralSkillLevels()
    {
        var own = OwnGeneral;
        return [.. getGeneralSkillIds().Select(skill => own == null ? 0
            : !own.hasSkill(skill) && PlayerData.mGeneralPromoteSkillDatas.GetValueOrDefault(GeneralIdx, Global.invalid) == skill ? PlayerData.mGeneralPromoteSkillLevel.GetValueOrDefault(GeneralIdx)
            : own.getSkillLevelBySkillId(skill))];
    }

    /// <summary>
    /// The ids of the player's troop's skills, followed by the one from its awakening. While the troop is at sea, the skills of its ship count.
    /// </summary>
    public int[] getPiecesSkillIds()
    {
        if (getTroopData() is not { } troop) return [];
        List<int> skills = [.. mPiecesData.mLandPiecesIdx < 0 ? troop.getKingSkillList() : SpecialTroop.getShipKingSkillList(PiecesIdx)];
        if (PlayerData.mTroopPromoteSkillID.TryGetValue(TroopId, out var awakening)) skills.Add(awakening);
        return [.. skills];
    }

    public List<int> getSpecialTroopSkillLevels() => getTroopData()?.getSkillIdListLv() ?? [];

    [Outside] public List<int> getPiecesSKillLV() => getSpecialTroopSkillLevels();

    /// <summary>The skills that the troop's level has unlocked.</summary>
    [Outside] public int[] getPiecesAceSkill()
    {
        if (getTroopData() is not { } troop) return [];
        var unlocks = troop.GetAceSkillUnLockLv();
        return [.. getPiecesSkillIds().Where((skill, place) => skill < HeldSkills.FirstAwakening && place < unlocks.Count && troop.getLevel() + 1 >= unlocks[place])];
    }
}
