/// <summary>The generals who take part in the saved battle, and cannot be used elsewhere. There is only one such battle, so all of them return together.</summary>
public sealed partial class GeneralManager
{
    readonly OrderedDictionary<int, UseGeneral> mUseGeneralDatas = [];

    [Outside] public static IReadOnlyDictionary<int, UseGeneral> GetUseGeneralDatas() => Instance.mUseGeneralDatas;

    /// <summary>Sends a general into the present battle.</summary>
    /// <returns>True when he was free until now.</returns>
    public bool addUsedGeneral(int idx) => addUsedGeneral(idx, Global.m_curSelectCountry, Global.m_curFightLevel, Global.m_curSelectChapter);

    /// <returns>True when he was free until now. Otherwise he stays where he is.</returns>
    public bool addUsedGeneral(int idx, CountryType country, int level, game_ChapterState chapter)
    {
        var isChallenge = Global.mCurGameMode == GameMode.GAME_MODE_CHALLENGE;
        if (!mUseGeneralDatas.TryAdd(idx, new(idx, country, level, isChallenge ? game_ChapterState.game_ChallengeChapter : chapter))) return false;
        if (isChallenge && LegionManager.Instance.IsGeneralInUseLegion(idx)) PlayerData.AddChallengeUseGeneral(idx);
        return true;
    }

    /// <summary>True when a general takes part in a battle that is saved, so that it can go on.</summary>
    public bool isGeneralUsed(int generalId) =>
        getUsedGeneral(generalId) is { } used && (used.m_levelId == Global.invalid ? EndlessWar.IsSaved : Global.HasMissionFile(used.m_levelId, used.m_chapter));

    public UseGeneral? getUsedGeneral(int generalId) => mUseGeneralDatas.GetValueOrDefault(generalId);

    /// <summary>The id of the level in which a general fights; -1 if he is free.</summary>
    [Outside] public int getGeneralUsedLevelId(int generalId) => getUsedGeneral(generalId)?.m_levelId ?? -1;
    [Outside] public CountryType getGeneralUsedCountry(int generalId) => getUsedGeneral(generalId)?.m_country ?? CountryType.type_none;

    public void removeAllUsedGeneral() => mUseGeneralDatas.Clear();
}
