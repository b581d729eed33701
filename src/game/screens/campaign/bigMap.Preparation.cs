/// <summary>Shows a battle from near while the player prepares it.</summary>
public sealed partial class bigMap
{
    const float ZoomSeconds = 1;

    /// <summary>Where the battle stands on the screen: between the legions on the left and the story on the right, with its name above the card about both armies.</summary>
    static readonly Vector2 seenAt = new(-52, 56);

    /// <summary>The position and zoom of the map before the player opened a battle; null while none is being prepared.</summary>
    (Vector2 Middle, float Zoom)? zoomedFrom;

    /// <summary>Moves the map to a battle and opens its preparation.</summary>
    /// <param name="idx">The number of the battle on the map, from 0.</param>
    /// <param name="side">The level of the side that is chosen at first; -1 for the side that the battle usually has.</param>
    public void keyShowMissionDetail(SceneObject root, Vector3 posOffset, int idx, int side = Global.invalid)
    {
        if (zoomedFrom != null) return;
        zoomedFrom = mMissionSelectPanel.Pose;
        Remember();
        mTopCom.Object.Active = false;
        chapterSelectAnim(isEnter: false);
        ActiveChapterSelectAnim(isEnter: false);
        ChallengeModeTransShowAnim(isEnter: false);
        bottomButtonAnime(isEnter: false);
        rightButtonAnime(isEnter: false);
        NPTShowAnim(isEnter: false);
        mMissionSelectPanel.GoNear(mLevelDataInChapter[idx + 1].mLevelMapPos, seenAt - new Vector2(posOffset.X, posOffset.Y), ZoomSeconds);
        var opened = PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne);
        if (!IsChallengeMap && mCurChapterState == game_ChapterState.game_ChapterOne && idx == opened && idx <= 2) Global.OnEventTDU($"gui_{idx + 1}_0", "param,1");
        if (root.Find("hand_ui") is { } hand) hand.Active = false;
        var (chapter, levels) = IsChallengeMap ? (Challenge, ChallengeLevels) : (mCurChapterState, GameConfigData.mLevelDatas[mCurChapterState]);
        ui_missionDetail.showDialog(new Preparation(chapter, levels.IndexOf(mLevelDataInChapter[idx + 1]), side, ReturnFromPreparation, ShowSaved));
        foreach (var other in root.Parent!.Children)
            if (other != root) other.Active = false;
    }

    /// <summary>Puts out the flames of battles that were given up, on their marks and on the roll of the endless war.</summary>
    void ShowSaved()
    {
        ShowEndless();
        for (var i = 0; mMissionSelectPanel.Content!.Find($"level{i}") is { } mark; i++) mark.Get<LevelMark>()!.IsSaved = IsChallengeMap ? HasChallengeMissionFile(i) : hasMissionFile(i);
    }

    void ReturnFromPreparation()
    {
        if (zoomedFrom is not var (middle, zoom)) return;
        AudioManager.playAudio("click_off");
        mTopCom.Object.Active = true;
        mMissionSelectPanel.Content!.Find("way")!.Active = true;
        mMissionSelectPanel.GoBackTo(middle, zoom, ZoomSeconds);
        zoomedFrom = null;
        updateBigMapState(needMovemap: false);
        ChallengeModeTransShowAnim(isEnter: true);
        NPTShowAnim(isEnter: true);
    }
}
