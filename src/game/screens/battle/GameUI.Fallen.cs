/// <summary>Tells the player at once when one of his generals has fallen.</summary>
public sealed partial class GameUI
{
    [Control("Canvas/fallen")] FallenBanner fallen = null!;

    internal void TellOfFallen(LostGeneralTroopInfo lost, PiecesLogic dead)
    {
        if (GameConfigData.mGeneralDatas.ContainsKey(lost.mGeneralId)) fallen.Tell(lost, SkillLostWith(dead), comesBack: lost.mIsSpecialTroop);
    }

    /// <summary>The legion skill that is lost with a fallen unit. Null unless the unit commanded a legion whose skill was still unused.</summary>
    SkillConfig? SkillLostWith(PiecesLogic dead)
    {
        if (LegionManager.Instance.GetLegionById(dead.LegionId) is { } own && own.mMainArmy.mSpecialTroopId == dead.TroopId && dead.TroopId >= 0)
            return mBoardLogic.mBoardData.IsUseSkillLegionData(own) || GeneralManager.Instance.getGeneralById(dead.GeneralIdx) is not { } general ? null
                : LegionSkills.LegionSkillOf(GameConfigData.mGeneralDatas[general.m_idx].getSkillIdList(general.Level));
        if (mBoardLogic.mBoardData.getAiLegionById(dead.LegionId) is not { } lent || lent.mLeaderUnitGuid != dead.m_guid) return null;
        return mBoardLogic.mBoardData.IsNotPlayerUseSkillLegionData(lent) ? null : LegionSkills.SkillOf(dead.GeneralIdx);
    }
}
