/// <summary>Tells the player when one of his generals has fallen: at once with a banner, and in his turn in the line below the board.</summary>
public sealed partial class GameUI
{
    [Control("Canvas/fallen")] FallenBanner fallen = null!;

    /// <summary>The names of fallen generals of whom the player has still to read.</summary>
    readonly List<string> carriedOff = [];

    internal void TellOfFallen(LostGeneralTroopInfo lost, PiecesLogic dead)
    {
        if (!GameConfigData.mGeneralDatas.TryGetValue(lost.mGeneralId, out var general)) return;
        carriedOff.Add(general.m_name);
        if (AILogic.Instance is not { m_skipAIEft: true }) fallen.Tell(lost, SkillLostWith(dead), comesBack: lost.mIsSpecialTroop);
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
