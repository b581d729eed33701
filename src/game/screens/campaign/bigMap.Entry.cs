/// <summary>Other screens lead to one battle on the map.</summary>
public sealed partial class bigMap
{
    const float JumpDelay = 0.1f, JumpPatience = 3;

    /// <summary>Shows what the map was opened for: a challenge, one battle, or the challenge from which the player comes back.</summary>
    void ShowPageDetailWhenEnterBigMap()
    {
        // Nobody can be led to a challenge that is not open yet.
        Global.isNeedToJumpChallengeModeLevelNine &= challengeModeHasOpen;
        if (Global.isNeedToJumpChallengeModeLevelNine) OnOpenChallengeMode();
        else if (ParamSession is { } asked && (asked.haskey("Chapter") || asked.haskey("LevelIndex")))
            JumpTo(asked.getValue("Chapter", game_ChapterState.game_ChapterOne), asked.getValue("LevelIndex", 0));
        else if (Global.mCurGameMode == GameMode.GAME_MODE_CHALLENGE) OnOpenChallengeMode();
        else Global.mCurGameMode = GameMode.GAME_MODE_MISSION;
    }

    void JumpTo(game_ChapterState chapter, int level)
    {
        if (chapter == Challenge) OnOpenChallengeMode();
        else
        {
            Global.mCurGameMode = GameMode.GAME_MODE_MISSION;
            changeChapter(chapter);
        }
        Run(ShowBattle(chapter, level));
    }

    /// <summary>As soon as its map lies on the table; pictures may have to be fetched first.</summary>
    IEnumerator<Wait> ShowBattle(game_ChapterState chapter, int level)
    {
        yield return Wait.Seconds(JumpDelay);
        var patience = World.Current.Clock.Time + JumpPatience;
        yield return Wait.Until(() => shownChapter == (int)chapter || World.Current.Clock.Time > patience);
        Global.isNeedToJumpLevel = false;
        if (shownChapter == (int)chapter && mMissionSelectPanel.Content?.Find($"level{level}") is { } mark) keyShowMissionDetail(mark, Vector3.Zero, level);
    }
}
