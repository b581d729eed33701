/// <summary>A general of the player falls: he learns it at once.</summary>
public sealed partial class GameUI
{
    [Control("Canvas/fallen")] FallenBanner fallen = null!;

    internal void TellOfFallen(LostGeneralTroopInfo lost, PiecesLogic dead)
    {
        if (GameConfigData.mGeneralDatas.ContainsKey(lost.mGeneralId)) fallen.Tell(lost, SkillLostWith(dead), comesBack: lost.mIsSpecialTroop);
    }

    /// <summary>Only who commanded a legion takes its skill along, and only if nobody has used it yet.</summary>
    SkillConfig? SkillLostWith(PiecesLogic dead)
    {
        if (LegionManager.Instance.GetLegionById(dead.LegionId) is { } own && own.mMainArmy.mSpecialTroopId == dead.TroopId && dead.TroopId >= 0)
            return mBoardLogic.mBoardData.IsUseSkillLegionData(own) || GeneralManager.Instance.getGeneralById(dead.GeneralIdx) is not { } general ? null
                : LegionSkills.LegionSkillOf(GameConfigData.mGeneralDatas[general.m_idx].getSkillIdList(general.Level));
        return mBoardLogic.mBoardData.getAiLegionById(dead.LegionId) is { } lent && lent.mLeaderUnitGuid == dead.m_guid && !mBoardLogic.mBoardData.IsNotPlayerUseSkillLegionData(lent) ? LegionSkills.SkillOf(dead.GeneralIdx) : null;
    }
}
