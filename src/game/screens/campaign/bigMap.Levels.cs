/// <summary>The battles on the chapter's map.</summary>
public sealed partial class bigMap
{
    const string ChapterMap = "Prefabs/map/chapter", Mark = "Prefabs/map/level", Hand = "Prefabs/hand_ui";

    /// <summary>How large a mark is shown.</summary>
    const float mLevelSize = 0.48f;

    /// <summary>Lays the present chapter's map on the table and sets its battles upon it.</summary>
    /// <param name="callback">Finds the place to look at, before the battles are set.</param>
    void flushMissionPanel(Action? callback)
    {
        if (mMissionSelectPanel.Content is not { } map || map.Name != NameOf(mCurChapterState)) map = LayOut();
        callback?.Invoke();
        foreach (var mark in map.Children.Where(static child => child.Name.StartsWith("level", StringComparison.Ordinal)).ToArray()) mark.Destroy();
        var way = map.Find("way")!;
        way.DestroyChildren();
        var open = OpenLevel;
        for (var i = 0; i < Global.m_maxLevel[(int)mCurChapterState - 1] && i <= open; i++) SetMark(map, way, i, isNext: i == open);
        if (PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne) == 0) Beckon(map);
    }

    static string NameOf(game_ChapterState chapter) => $"chapter{(int)chapter}";

    SceneObject LayOut()
    {
        mMissionSelectPanel.Content?.Destroy();
        var map = World.Current.Create(ChapterMap, mMissionSelectPanel.Object)!;
        map.Name = NameOf(mCurChapterState);
        map.Get<Image>()!.Sprite = GameConfigData.mChapterData[(int)mCurChapterState].mMap;
        mMissionSelectPanel.Show(map);
        return map;
    }

    void SetMark(SceneObject map, SceneObject way, int index, bool isNext)
    {
        var level = mLevelDataInChapter[index + 1];
        var mark = World.Current.Create(Mark, map)!;
        mark.Name = $"level{index}";
        mark.Place.LocalScale = new(mLevelSize, mLevelSize, 1);
        mark.Place.LocalPosition = new(level.mLevelMapPos, 0);
        var shown = mark.Get<LevelMark>()!;
        shown.Show(new(index + 1, level.mName, PlayerData.getCurLevelStarNum(mCurChapterState, index), isNext, hasMissionFile(index), HasOtherSide(index)));
        mark.Get<Button>()!.Click.Add(() => LevelTapped(mark, index));
        shown.Drop(() =>
        {
            if (index > 0) ShowWay(way, index);
        });
    }

    /// <summary>The way here from the battle before comes up when the mark stands.</summary>
    void ShowWay(SceneObject way, int index)
    {
        var line = World.Current.New("line", way);
        line.AddBox();
        var march = line.Add<MarchLine>();
        march.Touch = false;
        march.Draw(PlaceOf(index - 1), PlaceOf(index));
        march.Alpha = 0;
        line.Tween(0.5f).Alpha(1);
    }

    /// <summary>A player who has never fought is shown where to begin.</summary>
    static void Beckon(SceneObject map)
    {
        if (map.Find("level0") is not { } first || first.Find("hand_ui") != null) return;
        World.Current.Create(Hand, first)!.Name = "hand_ui";
        Global.OnEventTDU("gui_0_1", "param,1");
        TAEvents.GuidEvent("guide", "大地图关卡引导");
    }

    /// <summary>Whether the battle can also be fought from the other side.</summary>
    bool HasOtherSide(int index)
    {
        var levels = GameConfigData.mLevelDatas[mCurChapterState];
        if (levels[index].mEnemyLevel == Global.invalid) return false;
        var other = PlayerData.getLevelIndexInChapter(mCurChapterState, levels[index].mEnemyLevel);
        return other >= 0 && PlayerData.isOpenWithUnlockConditionLevelId(levels[other].mUnlockCondition);
    }

    /// <summary>Whether a battle of this level waits to be taken up again, from whichever side.</summary>
    public bool hasMissionFile(int level) => Global.HasMissionFile(level, mCurChapterState);

    void LevelTapped(SceneObject mark, int index)
    {
        if (isLeaving || mIsInEvent || zoomedFrom != null) return;
        AudioManager.playAudio("click_button");
        if (PlayerData.getLevelState(mCurChapterState, index)) keyShowMissionDetail(mark, Vector3.Zero, index);
        else Toast(Msg.getMsgByKey("key_levellock"));
    }
}
