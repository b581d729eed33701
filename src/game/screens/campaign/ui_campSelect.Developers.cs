/// <summary>Opens everything for developers, after many clicks on the title. It is not saved before the game saves something else.</summary>
public sealed partial class ui_campSelect
{
    const int Taps = 41;

    [Control("Canvas/Panel/img_title_click")] Button m_titleClick = null!;

    int mClickTileCount;

    void TitleTapped()
    {
        if (++mClickTileCount == Taps) openAll();
    }

    /// <summary>Opens every level of the campaign and of the events, with all its stars.</summary>
    public static void openAll()
    {
        for (var chapter = game_ChapterState.game_ChapterOne; chapter <= game_ChapterState.game_ChapterTwelve; chapter++)
        {
            for (var left = Global.getMissionCountInChapter(chapter); left > 0; left--) PlayerData.addOpenLevel(chapter);
            GiveStars(chapter);
            PlayerData.addChapter((int)chapter + 1);
        }
        PlayerData.m_curAnnLevel = 2;
        PlayerData.m_curChirLevel = 1;
        Array.Fill(PlayerData.m_annLevelStars, Global.mMaxStarNum);
        GiveStars(game_ChapterState.game_ActivityChapter);
    }

    static void GiveStars(game_ChapterState chapter)
    {
        for (var level = 0; level < Global.getAllMissionCountInChapter(chapter); level++)
            for (var star = 0; star < Global.mMaxStarNum; star++) PlayerData.updateStarNum(chapter, level, star);
    }
}
