/*
 * Turns the tables of chapters, map events and dialogues into objects, in collections that the
 * caller owns and passes in. Both kinds of chapter go through FillChapters, which takes a reader
 * for the row and drops what the reader rejects or the table hides. Events and dialogues go
 * through Fill, keyed by their id.
 */
namespace vorn.Common;

public static partial class GameXmlLoader
{
    public static void parserChapterData(Table<int, chapterData> chapters) =>
        FillChapters(chapters, "chapter", ReadChapter);

    /// <summary>Reads the chapters of the challenge mode that are open now.</summary>
    public static void parserChallengeChapterData(Table<int, chapterData> chapters) =>
        FillChapters(chapters, "challengeChapter", row => row.Int("curOpen") == 0 ? null : ReadChapter(row) with
        {
            mCurOpen = row.Int("curOpen"),
            mBuffList = row.Ints("buffList"),
            mRandomBuffIdList = row.Ints("randomBuffPoolID"),
        });

    /// <summary>Reads chapters from a table. Hidden ones are read, too, so that faults in them are found, but they are not kept.</summary>
    static void FillChapters(Table<int, chapterData> chapters, string table, Func<TableRow, chapterData?> read)
    {
        chapters.Clear();
        Each(Translated(table), "chapter", "Item", row =>
        {
            // The pattern rejects null as well as visibility 0. The key is taken only for a kept
            // chapter, so a hidden row cannot clash with a shown one.
            if (read(row) is { mVisibility: not 0 } chapter) chapters.Add(NewKey(chapters, row, "id"), chapter);
        });
    }

    static chapterData ReadChapter(TableRow row) => new()
    {
        mId = row.Int("id"),
        mName = row.Text("name"),
        mDescribe = row.Text("describ"),
        mIcon = row.Text("chapterpic"),
        mMap = row.Text("bigmap"),
        mMusic = row.OptionalText("bgmusic") ?? "",
        mVisibility = row.Int("visibility"),
    };

    /// <summary>
    /// Unlike the chapters, events are not filtered by visibility here; the value is passed on in
    /// mVisibility.
    /// </summary>
    public static void ParserActiveChapterConfig(Table<int, ActiveChapterData> chapters) =>
        Fill(chapters, Translated("ActiveChapter"), "chapter", "Item", "id", (row, id) =>
        {
            var (chapter, level) = row.IntPair("unlockCondition");
            return new()
            {
                mId = id,
                mName = row.Text("name"),
                mDescribe = row.Text("describ"),
                mVisibility = row.Int("visibility"),
                mIcon = row.Text("chapterPic"),
                mViewId = row.Int("viewId"),
                mUnlockChapter = chapter,
                mUnlockLevel = level,
                mLockTip = row.Text("lockTip"),
            };
        });

    /// <summary>
    /// The frames are collected into a list at once, so a faulty frame shows up while loading and
    /// not when the dialogue is played.
    /// </summary>
    public static void ParserCinemaData(Table<int, Cinema> dialogues) =>
        Fill(dialogues, Translated("cinema"), "Cinemas", "Cinema", "id", (row, id) => new()
        {
            mId = id,
            mFrames = [.. row.Children("frame").Select(frame => new CinameFrame
            {
                mHeadIcon = frame.Text("headicon"),
                mHeadiconType = (CinameIconType)frame.Int("headiconType"),
                mName = frame.Text("name"),
                mContent = frame.Text("content"),
                mPos = frame.Int("pos"),
            })],
        });
}
