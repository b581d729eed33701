/// <summary>The battles on the chapter's map.</summary>
public sealed partial class bigMap
{
    const string ChapterMap = "Prefabs/map/chapter", Mark = "Prefabs/map/level", Hand = "Prefabs/hand_ui";

    [Control("Canvas/bg/turn")] ChapterTurn mTurn = null!;

    int shownChapter;

    /// <summary>The size at which the mark of a battle is shown.</summary>
    const float mLevelSize = 0.48f;

    /// <summary>The alpha of the lines between battles that are won. On a full map they would hide the names.</summary>
    const float WayBehind = 0.3f;

    /// <summary>Shows the map of the present chapter with all its battles.</summary>
    /// <param name="callback">Called before the battles are placed. It moves the map to the part that the player should see.</param>
    void flushMissionPanel(Action? callback)
    {
        var map = LayOut((int)mCurChapterState, GameConfigData.mChapterData[(int)mCurChapterState].mMap);
        callback?.Invoke();
        var open = OpenLevel;
        for (var i = 0; i < Global.m_maxLevel[(int)mCurChapterState - 1] && i <= open; i++)
        {
            var (index, isNext) = (i, i == open);
            var stars = isNext ? -1 : PlayerData.getCurLevelStarNum(mCurChapterState, i);
            var other = OtherSide(i);
            var otherStars = other < 0 ? -1 : PlayerData.getCurLevelStarNum(mCurChapterState, other);
            var shown = new LevelState(i + 1, mLevelDataInChapter[i + 1].mName, stars, isNext, hasMissionFile(i), otherStars, NewIn: isNext ? newIn : 0);
            var mark = SetMark(map, i, shown, mark => LevelTapped(mark, index, SavedSide(index)));
            mark.Get<LevelMark>()!.LeadToOtherSide(() => LevelTapped(mark, index, other));
        }
        newIn = 0;
        if (Won == 0) Beckon(map);
    }

    /// <summary>Shows the map of a chapter without its battles. If another map was shown before, it is rolled up.</summary>
    SceneObject LayOut(int chapter, string picture)
    {
        Global.mCurGameMode = chapter == (int)Challenge ? GameMode.GAME_MODE_CHALLENGE : GameMode.GAME_MODE_MISSION;
        World.Current.KeepPicture(picture);
        var name = $"chapter{chapter}";
        if (mMissionSelectPanel.Content is { } shown && shown.Name == name)
        {
            foreach (var mark in shown.Children.Where(static child => child.Get<LevelMark>() != null).ToArray()) mark.Destroy();
            shown.Find("way")!.DestroyChildren();
            return shown;
        }
        var map = World.Current.Create(ChapterMap, mMissionSelectPanel.Object)!;
        map.Name = name;
        map.Get<Image>()!.Sprite = picture;
        if (mMissionSelectPanel.Content is { } old)
        {
            mTurn.Play(old, forward: shownChapter < chapter);
            old.Destroy();
        }
        shownChapter = chapter;
        mMissionSelectPanel.Show(map);
        mMissionSelectPanel.LookAt(Vector2.Zero, MapView.Farthest);
        return map;
    }

    /// <summary>The battle that has just become open, for guides.</summary>
    [Exposed("newest-battle")]
    SceneObject? NewestBattle => mMissionSelectPanel.Content?.Find($"level{PlayerData.getOpenLevel(mCurChapterState)}");

    /// <summary>The newest battle stays free of hints, messages and lessons: it may be the only one that the player can choose.</summary>
    internal override IEnumerable<Shown> Shown => NewestBattle is { } newest ? [.. base.Shown, new(ScreenArea.Of(newest), Rank.Reading)] : base.Shown;

    /// <summary>The places of all battles that have a mark on the map.</summary>
    IEnumerable<Vector2> ShownBattles => mLevelDataInChapter.Where(battle => IsChallengeMap || battle.Key <= OpenLevel + 1).Select(static battle => battle.Value.mLevelMapPos);

    /// <summary>The areas of the map that lists and buttons will cover when all have slid in and closed.</summary>
    IReadOnlyList<Cover> Covers()
    {
        var (view, below) = (mMissionSelectPanel.Object.Box!.Size, isTaskShown ? TaskRoom : 0);
        const float bar = 56, chapter = 134, challenge = 188, rolls = 290, bottom = 66, open = 336, signs = 100;
        // At the start the rolls show their names for a moment. At the gates that gets no room, because it would push the wanted battle to the edge.
        var names = MapMemory.KnowsRolls || IsChallengeMap ? FromEdge + FoldingRoll.Folded : open;
        var (ways, gifts) = (mBottomPanel.Box!.Width, mRightPanel.Children.Count(static button => button.Active) * 68f);
        return
        [
            new(0, 0, view.X, bar), new(0, bar, open, below), new(0, bar, names, rolls - bar + below),
            IsChallengeMap ? new(0, challenge + below, open, rolls - challenge - 50) : new(0, bar, open, chapter - bar + below),
            new(view.X - signs, bar, signs, gifts + 20), new((view.X - ways) / 2, view.Y - bottom, ways, bottom),
        ];
    }

    SceneObject SetMark(SceneObject map, int index, in LevelState state, Action<SceneObject> tapped)
    {
        var mark = World.Current.Create(Mark, map)!;
        mark.Name = $"level{index}";
        mark.Place.LocalScale = new(mLevelSize, mLevelSize, 1);
        mark.Place.LocalPosition = new(mLevelDataInChapter[index + 1].mLevelMapPos, 0);
        var shown = mark.Get<LevelMark>()!;
        shown.Show(state);
        mark.Get<Button>()!.Click.Add(() => tapped(mark));
        // The Enter key opens the next battle. If that has only just become open, the key works a little later, so that the player sees it first.
        if (state.IsNext) mark.Add<EnterKey>().m_pause = state.NewIn > 0 ? state.NewIn + 0.5f : 0;
        var (way, alpha) = (map.Find("way")!, state.IsNext ? 1 : WayBehind);
        shown.Drop(() =>
        {
            if (index > 0) ShowWay(way, index, alpha);
        });
        return mark;
    }

    /// <summary>Draws the line from the battle before this one, as soon as its mark has arrived.</summary>
    void ShowWay(SceneObject way, int index, float alpha)
    {
        var line = World.Current.New("line", way);
        line.AddBox();
        var march = line.Add<MarchLine>();
        march.Touch = false;
        march.Draw(PlaceOf(index - 1), PlaceOf(index));
        march.Alpha = 0;
        line.Tween(0.5f).Alpha(alpha);
    }

    /// <summary>Points a hand at the first battle, for players who have never fought.</summary>
    static void Beckon(SceneObject map)
    {
        if (map.Find("level0") is not { } first || first.Find("hand_ui") != null) return;
        World.Current.Create(Hand, first)!.Name = "hand_ui";
        Global.OnEventTDU("gui_0_1", "param,1");
        TAEvents.GuidEvent("guide", "大地图关卡引导");
    }

    /// <summary>The level in which the player fights for the other side of this battle; -1 if there is none or it is still locked.</summary>
    int OtherSide(int index)
    {
        var levels = GameConfigData.mLevelDatas[mCurChapterState];
        if (levels[index].mEnemyLevel == Global.invalid) return Global.invalid;
        var other = PlayerData.getLevelIndexInChapter(mCurChapterState, levels[index].mEnemyLevel);
        return other >= 0 && PlayerData.isOpenWithUnlockConditionLevelId(levels[other].mUnlockCondition) ? other : Global.invalid;
    }

    /// <summary>True when a battle of this level was saved and can be continued, from whichever side it is fought.</summary>
    public bool hasMissionFile(int level) => SavedSide(level) != Global.invalid;

    /// <summary>The level from which the battle was saved, which may be that of the other side; -1 if there is no saved battle.</summary>
    int SavedSide(int level)
    {
        if (Global.HasMissionFile(level, mCurChapterState)) return level;
        var other = GameConfigData.mLevelDatas[mCurChapterState][level].mEnemyLevel is not Global.invalid and var enemy ? PlayerData.getLevelIndexInChapter(mCurChapterState, enemy) : Global.invalid;
        return other >= 0 && Global.HasMissionFile(other, mCurChapterState) ? other : Global.invalid;
    }

    void LevelTapped(SceneObject mark, int index, int side)
    {
        if (!m_isAnimaEnd || zoomedFrom != null) return;
        AudioManager.playAudio("click_button");
        if (IsChallengeMap || PlayerData.getLevelState(mCurChapterState, index)) keyShowMissionDetail(mark, Vector3.Zero, index, side);
        else Toast(Msg.getMsgByKey("key_levellock"));
    }
}
