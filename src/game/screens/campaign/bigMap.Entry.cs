/// <summary>Other screens lead to one battle on the map.</summary>
public sealed partial class bigMap
{
    const float JumpDelay = 0.1f;

    /// <summary>Shows what the map was opened for: a challenge, one battle, or the challenge from which the player comes back.</summary>
    void ShowPageDetailWhenEnterBigMap()
    {
        if (Global.isNeedToJumpChallengeModeLevelNine && challengeModeHasOpen) OnOpenChallengeMode();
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
        excuteDelayTime(JumpDelay, () =>
        {
            Global.isNeedToJumpLevel = false;
            if (mMissionSelectPanel.Content?.Find($"level{level}") is { } mark) keyShowMissionDetail(mark, Vector3.Zero, level);
        });
    }
}
