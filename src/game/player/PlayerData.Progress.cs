/// <summary>How far the player has come in the campaign. Its chapters count from 1, their levels from 0.</summary>
public static partial class PlayerData
{
    const int Chapters = 12;

    /// <summary>The index of the furthest open level, for each chapter.</summary>
    public static readonly int[] m_curOpenLevelIdx = new int[Chapters];

    public static readonly bool[] mChapterUnlockState = new bool[Chapters];

    /// <summary>The id of the next level in the endless mode.</summary>
    public static int mCurEndlessFightLevel;

    static void ResetProgress()
    {
        mCurEndlessFightLevel = ConstantData.mEndlessFirstLevel;
        Array.Clear(m_curOpenLevelIdx);
        Array.Clear(mChapterUnlockState);
        mChapterUnlockState[0] = true;
    }

    /// <summary>The index of the furthest open level of a chapter. For the chapter of events it is always 0, because events open their levels in another way.</summary>
    public static int getOpenLevel(game_ChapterState chapter) =>
        chapter == game_ChapterState.game_ActivityChapter ? 0 : m_curOpenLevelIdx[(int)chapter - 1];

    /// <summary>Opens one more level of a chapter.</summary>
    public static void addOpenLevel(game_ChapterState chapter)
    {
        if (chapter != game_ChapterState.game_ActivityChapter) m_curOpenLevelIdx[(int)chapter - 1]++;
    }

    /// <summary>Opens levels of a chapter after a victory, which may open more than the next level.</summary>
    /// <param name="furthest">The index of the furthest level that is open then.</param>
    public static void finishLevel(game_ChapterState chapter, int furthest)
    {
        if (chapter != game_ChapterState.game_ActivityChapter) m_curOpenLevelIdx[(int)chapter - 1] = Math.Max(getOpenLevel(chapter), furthest);
    }

    /// <summary>True when a level is open.</summary>
    public static bool getLevelState(game_ChapterState chapter, int index) => m_curOpenLevelIdx[(int)chapter - 1] >= index;

    public static bool isUnlockChapter(int chapter) => chapter <= Chapters && mChapterUnlockState[chapter - 1];

    /// <summary>Unlocks a chapter. Nothing happens after the last chapter.</summary>
    public static void addChapter(int chapter)
    {
        if (chapter <= Chapters) mChapterUnlockState[chapter - 1] = true;
    }

    /// <summary>Unlocks every chapter that follows one which the player has finished.</summary>
    public static void refreshChapter()
    {
        for (var chapter = 1; chapter <= Chapters && HasPassed((game_ChapterState)chapter); chapter++) addChapter(chapter + 1);
    }

    /// <summary>True when the player has won the whole main line of a chapter.</summary>
    internal static bool HasPassed(game_ChapterState chapter) => getOpenLevel(chapter) >= Global.getMissionCountInChapter(chapter);

    /// <summary>The path of a chapter's picture on the map. There is one for the chosen chapter, one for open and one for locked chapters.</summary>
    public static string getChapterImagePath(int chapter, bool isSelected) =>
        GameConfigData.mChapterData[chapter].mIcon + (isSelected ? "02" : isUnlockChapter(chapter) ? "" : "01");

    /// <summary>The number of the last unlocked chapter. A chapter behind a locked one does not count.</summary>
    public static int getLastChapterIdx() => mChapterUnlockState.TakeWhile(static unlocked => unlocked).Count();

    /// <summary>The id of the furthest open level of the last unlocked chapter.</summary>
    public static int getHighOpenLevel()
    {
        var chapter = (game_ChapterState)getLastChapterIdx();
        return GameConfigData.mLevelDatas[chapter][Math.Min(Global.getMissionCountInChapter(chapter) - 1, getOpenLevel(chapter))].mId;
    }
}
