/// <summary>Other screens lead to one battle on the map.</summary>
public sealed partial class bigMap
{
    const float JumpDelay = 0.1f, JumpPatience = 3;

    /// <summary>The battle that is asked for; none when the player just comes to the map.</summary>
    (game_ChapterState Chapter, int Level)? Asked => MapVisit.Of(ParamSession) is { IsToBattle: true } visit ? (visit.Chapter, visit.Level) : null;

    /// <summary>The player is led to a challenge or comes back from one, so no chapter is unrolled before it.</summary>
    bool BeginsWithChallenge => challengeModeHasOpen
        && (Global.isNeedToJumpChallengeModeLevelNine || (Asked is var (chapter, _) ? chapter == Challenge : Global.mCurGameMode == GameMode.GAME_MODE_CHALLENGE));

    /// <summary>Shows what the map was opened for.</summary>
    void ShowPageDetailWhenEnterBigMap()
    {
        // Nobody can be led to a challenge that is not open yet.
        Global.isNeedToJumpChallengeModeLevelNine &= challengeModeHasOpen;
        if (!Global.isNeedToJumpChallengeModeLevelNine && Asked is var (chapter, level)) JumpTo(chapter, level);
        else if (BeginsWithChallenge) OnOpenChallengeMode();
        else Global.mCurGameMode = GameMode.GAME_MODE_MISSION;
        // Made anew in another language, the map stays where it is.
        ParamSession = null;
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
        var place = PlaceOnMap(chapter, level);
        if (shownChapter == (int)chapter && mMissionSelectPanel.Content?.Find($"level{place}") is { } mark) keyShowMissionDetail(mark, Vector3.Zero, place, side: level);
    }

    /// <summary>The other side of a battle stands where its first side does.</summary>
    static int PlaceOnMap(game_ChapterState chapter, int level) =>
        chapter != Challenge && Global.LevelOf(chapter, level) is { mPreLevel: not Global.invalid } other
            && GameConfigData.mLevelDatas[chapter].FindIndex(first => first.mEnemyLevel == other.mId) is >= 0 and var first ? first : level;
}
