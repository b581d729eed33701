/// <summary>How far the player has come in the campaign. Its chapters count from 1, their levels from 0.</summary>
public static partial class PlayerData
{
    const int Chapters = 12;

    /// <summary>By chapter the furthest open level.</summary>
    public static readonly int[] m_curOpenLevelIdx = new int[Chapters];

    public static readonly bool[] mChapterUnlockState = new bool[Chapters];

    /// <summary>The level of the endless mode that is being fought.</summary>
    public static int mCurEndlessFightLevel;

    static void ResetProgress()
    {
        mCurEndlessFightLevel = ConstantData.mEndlessFirstLevel;
        Array.Clear(m_curOpenLevelIdx);
        Array.Clear(mChapterUnlockState);
        mChapterUnlockState[0] = true;
    }

    /// <summary>The furthest open level of a chapter. Events open theirs another way.</summary>
    public static int getOpenLevel(game_ChapterState chapter) =>
        chapter == game_ChapterState.game_ActivityChapter ? 0 : m_curOpenLevelIdx[(int)chapter - 1];

    /// <summary>Whether a level is open.</summary>
    public static bool getLevelState(game_ChapterState chapter, int index) => m_curOpenLevelIdx[(int)chapter - 1] >= index;

    public static bool isUnlockChapter(int chapter) => chapter <= Chapters && mChapterUnlockState[chapter - 1];

    /// <summary>The last of the chapters that are unlocked without a gap.</summary>
    public static int getLastChapterIdx() => mChapterUnlockState.TakeWhile(static unlocked => unlocked).Count();

    /// <summary>The id of the furthest open level of the last unlocked chapter.</summary>
    public static int getHighOpenLevel()
    {
        var chapter = (game_ChapterState)getLastChapterIdx();
        return GameConfigData.mLevelDatas[chapter][Math.Min(Global.getMissionCountInChapter(chapter) - 1, getOpenLevel(chapter))].mId;
    }
}
