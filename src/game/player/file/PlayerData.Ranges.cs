/// <summary>Corrects values that no game writes, but that a damaged file can contain. Troops, generals and line-ups correct their own values when they are read.</summary>
public static partial class PlayerData
{
    static void BringIntoRange()
    {
        Money = Math.Max(Money, 0);
        Medal = Math.Max(Medal, 0);
        ProMedal = Math.Max(ProMedal, 0);
        BringPlacesIntoRange();
        BringAwakeningsIntoRange();
    }

    /// <summary>Corrects numbers that are used as places in tables. One that leads nowhere would stop a screen, or the whole game.</summary>
    static void BringPlacesIntoRange()
    {
        for (var chapter = 0; chapter < Chapters; chapter++)
            m_curOpenLevelIdx[chapter] = Math.Min(m_curOpenLevelIdx[chapter], GameConfigData.mLevelDatas.GetValueOrDefault((game_ChapterState)(chapter + 1))?.Count ?? 0);
        m_curAnnLevel = Math.Clamp(m_curAnnLevel, 0, AnniversaryLevels - 1);
        m_curChirLevel = Math.Clamp(m_curChirLevel, 0, LastWinterLevel - Global.mChristmasLevelIdx);
        m_dailySignNum = Math.Clamp(m_dailySignNum, 0, 1);
        m_curDailySignDay = Math.Clamp(m_curDailySignDay, 0, SignInDays - 1);
        if (RouletteNumList.Count > FortuneWheel.Days) RouletteNumList.RemoveRange(FortuneWheel.Days, RouletteNumList.Count - FortuneWheel.Days);
        for (var place = 0; place < RouletteNumList.Count; place++) RouletteNumList[place] = Math.Clamp(RouletteNumList[place], 0, 9);
        SpinRouletteCount = RouletteNumList.Count;
        if (!GameConfigData.mEndLessLevelDataConfig.ContainsKey(mCurEndlessFightLevel)) mCurEndlessFightLevel = ConstantData.mEndlessFirstLevel;
        if (!GameConfigData.mGeneralDatas.ContainsKey(mPlayerHeadIconId)) mPlayerHeadIconId = FirstPortrait;
    }

    /// <summary>Corrects skills that generals and troops got by awakenings. Each must exist in the tables, and must belong to a general or troop of the player.</summary>
    static void BringAwakeningsIntoRange()
    {
        foreach (var (general, skill) in mGeneralPromoteSkillDatas.ToArray())
            if (!GameConfigData.mSkillConfig.TryGetValue(skill, out var row)) GeneralManager.Instance.removePromoteSkill(general);
            else mGeneralPromoteSkillLevel[general] = Math.Clamp(mGeneralPromoteSkillLevel.GetValueOrDefault(general), 0, Math.Max(row.m_maxLv - 1, 0));
        foreach (var (troop, trait) in mTroopPromoteSkillID.ToArray())
        {
            if (!GameConfigData.mSkillConfig.ContainsKey(trait)) mTroopPromoteSkillID.Remove(troop);
            else if (mTroopEffectPercent.TryGetValue(troop, out var effect)) mTroopEffectPercent[troop] = TroopTrait.InRange(effect);
        }
    }
}
