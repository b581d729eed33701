/// <summary>What the level's row says to the battle. A board that is played without a place in the campaign has none.</summary>
public sealed partial class BoardLogic
{
    internal static LevelData? Level => Global.mCurGameMode switch
    {
        GameMode.GAME_MODE_ENDLESS => null,
        GameMode.GAME_MODE_CHALLENGE => GameConfigData.mChallengeLevelDatas.GetValueOrDefault(game_ChapterState.game_ChallengeChapter)?.ElementAtOrDefault(Global.m_curFightLevel),
        _ => GameConfigData.mLevelDatas.GetValueOrDefault(Global.m_curSelectChapter)?.ElementAtOrDefault(Global.m_curFightLevel),
    };

    internal static EndLessLevelData? EndlessLevel =>
        Global.mCurGameMode == GameMode.GAME_MODE_ENDLESS ? GameConfigData.mEndLessLevelDataConfig.GetValueOrDefault(PlayerData.mCurEndlessFightLevel) : null;

    static string LevelMusic => EndlessLevel?.mMusic ?? Level?.mMusic ?? "battle";
    static int LevelPopulation => EndlessLevel?.mPopulation ?? Level?.m_population ?? 0;

    static int LevelId => EndlessLevel?.mId ?? Level?.mId ?? Global.invalid;
}
