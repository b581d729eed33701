/// <summary>How far the player has come in the campaign. Its chapters count from 1, their levels from 0.</summary>
public static partial class PlayerData
{
    const int Chapters = 12;

    /// <summary>By chapter the furthest open level.</summary>
    public static readonly int[] m_curOpenLevelIdx = new int[Chapters];

    public static readonly bool[] mChapterUnlockState = new bool[Chapters];

    /// <summary>The level of the endless mode that comes next.</summary>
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

    /// <summary>Opens one more level of a chapter.</summary>
    public static void addOpenLevel(game_ChapterState chapter)
    {
        if (chapter != game_ChapterState.game_ActivityChapter) m_curOpenLevelIdx[(int)chapter - 1]++;
    }

    /// <summary>A level that was won may open more than the next one.</summary>
    /// <param name="furthest">The furthest level that it opens.</param>
    public static void finishLevel(game_ChapterState chapter, int furthest)
    {
        if (chapter != game_ChapterState.game_ActivityChapter) m_curOpenLevelIdx[(int)chapter - 1] = Math.Max(getOpenLevel(chapter), furthest);
    }

    /// <summary>Whether a level is open.</summary>
    public static bool getLevelState(game_ChapterState chapter, int index) => m_curOpenLevelIdx[(int)chapter - 1] >= index;

    public static bool isUnlockChapter(int chapter) => chapter <= Chapters && mChapterUnlockState[chapter - 1];

    /// <summary>Unlocks a chapter. After the last one there is none.</summary>
    public static void addChapter(int chapter)
    {
        if (chapter <= Chapters) mChapterUnlockState[chapter - 1] = true;
    }

    /// <summary>Unlocks every chapter whose predecessor has been passed.</summary>
    public static void refreshChapter()
    {
        for (var chapter = 1; chapter <= Chapters && HasPassed((game_ChapterState)chapter); chapter++) addChapter(chapter + 1);
    }

    /// <summary>Whether the whole main line of a chapter is behind the player.</summary>
    internal static bool HasPassed(game_ChapterState chapter) => getOpenLevel(chapter) >= Global.getMissionCountInChapter(chapter);

    /// <summary>A chapter's picture on the map: chosen, open or locked.</summary>
    public static string getChapterImagePath(int chapter, bool isSelected) =>
        GameConfigData.mChapterData[chapter].mIcon + (isSelected ? "02" : isUnlockChapter(chapter) ? "" : "01");

    /// <summary>The last of the chapters that are unlocked without a gap.</summary>
    public static int getLastChapterIdx() => mChapterUnlockState.TakeWhile(static unlocked => unlocked).Count();

    /// <summary>The id of the furthest open level of the last unlocked chapter.</summary>
    public static int getHighOpenLevel()
    {
        var chapter = (game_ChapterState)getLastChapterIdx();
        return GameConfigData.mLevelDatas[chapter][Math.Min(Global.getMissionCountInChapter(chapter) - 1, getOpenLevel(chapter))].mId;
    }
}
