/// <summary>Decides when to ask the player what he thinks of the game. After an answer he is not asked again.</summary>
public static partial class BattleEnd
{
    const int AskAfter = 3;

    static void CheckRating(BattleResult result)
    {
        var preferences = World.Current.Preferences;
        var hasAnswered = PlayerData.m_hasClickCommentNow || PlayerData.m_hasClickNeverCom;
        var (ever, today) = (preferences.Get("hadPopCom"), preferences.Get("todayHadPopCom"));
        if (ever == 0 && today == 0)
        {
            // The first question comes after a certain battle.
            if (result is { IsWon: true, Chapter: game_ChapterState.game_ChapterOne, Level: AskAfter } && !hasAnswered) Ask(1, 1);
        }
        else if (ever == 1 && today == 1)
        {
            // The second question may follow on that day.
            var since = preferences.Get("todayFlushLevelForPopCom");
            if (since == 1 && !hasAnswered) Ask(2, 2);
            preferences.Set("todayFlushLevelForPopCom", since + 1);
        }
        else if (!hasAnswered && result.IsWon && preferences.Get("hasNotClickCommentNowDay") % 2 == 0
                 && preferences.Get("todayWinNumForCom") == 0 && PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne) > AskAfter)
        {
            // All later questions come with the first victory of every second day.
            Global.mWillPopRate = true;
        }
        if (!hasAnswered && result.IsWon) preferences.Set("todayWinNumForCom", preferences.Get("todayWinNumForCom") + 1);

        void Ask(int everAsked, int askedToday)
        {
            preferences.Set("hadPopCom", everAsked);
            preferences.Set("todayHadPopCom", askedToday);
            Global.mWillPopRate = true;
        }
    }
}
