/// <summary>Opens the map at a certain battle, when another screen asks for it.</summary>
public sealed partial class bigMap
{
    const float JumpDelay = 0.1f, JumpPatience = 3;

    /// <summary>The battle at which the map was asked to open; null if the player only comes to the map.</summary>
    (game_ChapterState Chapter, int Level)? Asked => MapVisit.Of(ParamSession) is { IsToBattle: true } visit ? (visit.Chapter, visit.Level) : null;

    /// <summary>True when the player is led to a challenge or comes back from one. Then no chapter's map is shown before it.</summary>
    bool BeginsWithChallenge => challengeModeHasOpen
        && (Global.isNeedToJumpChallengeModeLevelNine || (Asked is var (chapter, _) ? chapter == Challenge : MapMemory.IsAtGates));

    /// <summary>Opens what the map was asked for: a battle, a challenge, or only the map.</summary>
    void ShowPageDetailWhenEnterBigMap()
    {
        // The player cannot be led to a challenge that is not open yet.
        Global.isNeedToJumpChallengeModeLevelNine &= challengeModeHasOpen;
        if (!Global.isNeedToJumpChallengeModeLevelNine && Asked is var (chapter, level)) JumpTo(chapter, level);
        else if (BeginsWithChallenge) OnOpenChallengeMode();
        // Forget the request. When the map is made anew after a change of language, it stays where it is.
        ParamSession = null;
    }

    void JumpTo(game_ChapterState chapter, int level)
    {
        if (isMapComing) return;
        if (chapter == Challenge) OnOpenChallengeMode();
        else changeChapter(chapter);
        Run(ShowBattle(chapter, level));
    }

    /// <summary>Opens the preparation of a battle as soon as the map of its chapter is shown. Its picture may have to be loaded first.</summary>
    IEnumerator<Wait> ShowBattle(game_ChapterState chapter, int level)
    {
        yield return Wait.Seconds(JumpDelay);
        var patience = World.Current.Clock.Time + JumpPatience;
        yield return Wait.Until(() => shownChapter == (int)chapter || World.Current.Clock.Time > patience);
        // Gifts that have opened together with the map come first. If the player has opened a battle meanwhile, he is led to no other one after it.
        yield return Wait.Until(() => IsFocusView || zoomedFrom != null);
        Global.isNeedToJumpLevel = Global.isNeedToJumpChallengeModeLevelNine = false;
        var place = PlaceOnMap(chapter, level);
        if (shownChapter == (int)chapter && mMissionSelectPanel.Content?.Find($"level{place}") is { } mark) keyShowMissionDetail(mark, Vector3.Zero, place, side: level);
    }

    /// <summary>The number of a battle's mark on the map. The level for the other side of a battle has the same mark as the first side.</summary>
    internal static int PlaceOnMap(game_ChapterState chapter, int level) =>
        chapter != Challenge && Global.LevelOf(chapter, level) is { mPreLevel: not Global.invalid } other
            && GameConfigData.mLevelDatas[chapter].FindIndex(first => first.mEnemyLevel == other.mId) is >= 0 and var first ? first : level;
}
