/// <summary>Generals who are away in the saved battle. There is one such battle at most, so all of them return at once.</summary>
public sealed partial class GeneralManager
{
    readonly OrderedDictionary<int, UseGeneral> mUseGeneralDatas = [];

    [Outside] public static IReadOnlyDictionary<int, UseGeneral> GetUseGeneralDatas() => Instance.mUseGeneralDatas;

    /// <summary>Into the present battle.</summary>
    /// <returns>Whether he was free until now.</returns>
    public bool addUsedGeneral(int idx) => addUsedGeneral(idx, Global.m_curSelectCountry, Global.m_curFightLevel, Global.m_curSelectChapter);

    /// <returns>Whether he was free until now; else he stays where he is.</returns>
    public bool addUsedGeneral(int idx, CountryType country, int level, game_ChapterState chapter)
    {
        var isChallenge = Global.mCurGameMode == GameMode.GAME_MODE_CHALLENGE;
        if (!mUseGeneralDatas.TryAdd(idx, new(idx, country, level, isChallenge ? game_ChapterState.game_ChallengeChapter : chapter))) return false;
        if (isChallenge && LegionManager.Instance.IsGeneralInUseLegion(idx)) PlayerData.AddChallengeUseGeneral(idx);
        return true;
    }

    /// <summary>A general counts as away while the battle is there to be taken up.</summary>
    public bool isGeneralUsed(int generalId) =>
        getUsedGeneral(generalId) is { } used && (used.m_levelId == Global.invalid ? EndlessWar.IsSaved : Global.HasMissionFile(used.m_levelId, used.m_chapter));

    public UseGeneral? getUsedGeneral(int generalId) => mUseGeneralDatas.GetValueOrDefault(generalId);

    /// <summary>-1 for a general who is free.</summary>
    [Outside] public int getGeneralUsedLevelId(int generalId) => getUsedGeneral(generalId)?.m_levelId ?? -1;
    [Outside] public CountryType getGeneralUsedCountry(int generalId) => getUsedGeneral(generalId)?.m_country ?? CountryType.type_none;

    public void removeAllUsedGeneral() => mUseGeneralDatas.Clear();
}
