/// <summary>The skills that the unit has by its kind, its general and, for the player's troops, their training.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>Ids from here on are gifts of a promotion.</summary>
    const int FirstAwakeningSkill = 50000;

    public IReadOnlyList<int>? getbaseTroopSKillList() => ConfigData.skillIdxs;

    /// <summary>What the general can do at his level, and what his promotion gave him. One whom a level lends knows what he knows in its story, and what the player taught him.</summary>
    public int[] getGeneralSkillIds()
    {
        if (!GameConfigData.mGeneralDatas.TryGetValue(GeneralIdx, out var general)) return [];
        if (OwnGeneral is not { } own) return [.. general.SkillsAt(GeneralLevel)];
        var skills = own.getSkillIndex().Where(static skill => skill >= 0);
        if (HasLentGeneral && GeneralIdx != General.PlayersOwn) skills = skills.Union(general.SkillsAt(GeneralLevel));
        if (PlayerData.mGeneralPromoteSkillDatas.TryGetValue(GeneralIdx, out var awakening)) skills = skills.Append(awakening);
        return [.. skills.Distinct()];
    }

    /// <summary>The levels of those skills, in the same order.</summary>
    public int[] getGeneralSkillLevels()
    {
        var own = OwnGeneral;
        return [.. getGeneralSkillIds().Select(skill => own == null ? 0
            : !own.hasSkill(skill) && PlayerData.mGeneralPromoteSkillDatas.GetValueOrDefault(GeneralIdx, Global.invalid) == skill ? PlayerData.mGeneralPromoteSkillLevel.GetValueOrDefault(GeneralIdx)
            : own.getSkillLevelBySkillId(skill))];
    }

    /// <summary>The skills of the player's troop, those of its ship while it is at sea; then the one that its promotion gave it.</summary>
    public int[] getPiecesSkillIds()
    {
        if (getTroopData() is not { } troop) return [];
        List<int> skills = [.. mPiecesData.mLandPiecesIdx < 0 ? troop.getKingSkillList() : SpecialTroop.getShipKingSkillList(PiecesIdx)];
        if (PlayerData.mTroopPromoteSkillID.TryGetValue(TroopId, out var awakening)) skills.Add(awakening);
        return [.. skills];
    }

    public List<int> getSpecialTroopSkillLevels() => getTroopData()?.getSkillIdListLv() ?? [];

    [Outside] public List<int> getPiecesSKillLV() => getSpecialTroopSkillLevels();

    /// <summary>Those that the troop's level has unlocked.</summary>
    [Outside] public int[] getPiecesAceSkill()
    {
        if (getTroopData() is not { } troop) return [];
        var unlocks = troop.GetAceSkillUnLockLv();
        return [.. getPiecesSkillIds().Where((skill, place) => skill < FirstAwakeningSkill && place < unlocks.Count && troop.getLevel() + 1 >= unlocks[place])];
    }
}
