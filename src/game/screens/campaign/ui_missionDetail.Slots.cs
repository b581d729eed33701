/// <summary>The places for legions that the level has.</summary>
public sealed partial class ui_missionDetail
{
    const string SlotCell = "Prefabs/Item/LegionCell";

    /// <summary>What the ways into the battle move up where there are no places.</summary>
    const float Raise = 50;

    [Control("Canvas/Panel/rightPanel/slots")] SceneObject mSlots = null!;
    [Control("Canvas/Panel/rightPanel/slots/list")] SceneObject mSlotList = null!;
    [Control("Canvas/Panel/rightPanel/slots/txt_count")] Text mSlotCount = null!;
    [Control("Canvas/Panel/rightPanel/ways")] SceneObject mWays = null!;

    /// <summary>The legion that each place is for, -1 without one. Whoever has a dead middle troop is seen there, pale, and stands there once it is healed.</summary>
    int[] wanted = [];

    /// <summary>The legion that stands in each place, -1 in an empty one.</summary>
    int[] selectLegionId => Array.ConvertAll(wanted, static id => IsDown(id) ? Global.invalid : id);

    int mMaxLegionNum => wanted.Length;

    /// <summary>Those who are chosen, and the pale.</summary>
    March Army => new(wanted.Select(LegionManager.Instance.GetLegionById).OfType<LegionData>(), outlook?.Ground ?? SetupGround.Land);

    /// <summary>Another level has its own places.</summary>
    public void updateLevelInfo() => wanted = [.. Enumerable.Repeat(Global.invalid, Math.Max(Level.mMaxLegionNum, 0))];

    /// <summary>
    /// Whom the player chose for this battle stands there again, gaps included. Every other battle opens with the best march for the silver at hand, and the
    /// lesson on legions with an empty place.
    /// </summary>
    void OpenMarch()
    {
        if (IsSaved || FirstGuide.March.IsDueOn(this)) return;
        var free = mLegion.FindAll(static legion => !LegionManager.Instance.JudgeLegionIsUsed(legion.mId));
        var chosen = ChosenMarch.For(Level) ?? [.. March.Best(free, mMaxLegionNum, outlook?.Ground ?? SetupGround.Land).Legions.Select(static legion => legion.mId)];
        Array.Fill(wanted, Global.invalid);
        foreach (var (place, id) in chosen.Take(mMaxLegionNum).Index())
            if (free.Exists(legion => legion.mId == id)) wanted[place] = id;
    }

    /// <summary>A legion takes a place, or leaves it. From now on the choice is the player's own.</summary>
    void Choose(int place, int legion)
    {
        wanted[place] = legion;
        ChosenMarch.Remember(Level, wanted);
        ShowArmy();
    }

    /// <summary>For one more legion: an empty place, else that of a pale one. With a single place another legion takes it.</summary>
    int FreePlace => Array.IndexOf(wanted, Global.invalid) is >= 0 and var empty ? empty : mMaxLegionNum == 1 ? 0 : getEmptySlotPosIdx();

    public int getEmptySlotPosIdx() => Array.IndexOf(selectLegionId, Global.invalid);

    public int getTroopPosIdInSlot(int legionId) => Array.IndexOf(selectLegionId, legionId);

    /// <summary>All that the page tells of the army that is to march.</summary>
    void ShowArmy()
    {
        foreach (var legion in mLegion)
            if (CellOf(legion.mId) is { } cell) Mark(cell, getTroopPosIdInSlot(legion.mId) >= 0);
        updateUnitSlot();
        ShowSilver();
        ShowOutlook();
    }

    public void updateUnitSlot()
    {
        mSlotList.DestroyChildren();
        mSlots.Active = mMaxLegionNum > 0;
        mWays.Box!.Position = mWays.Box.Position with { Y = waysHeight + (mMaxLegionNum > 0 ? 0 : Raise) };
        var isSaved = IsSaved;
        var (shown, standing) = isSaved ? (Fighting(), Fighting()) : (wanted, selectLegionId);
        foreach (var id in shown)
        {
            var cell = World.Current.Create(SlotCell, mSlotList)!;
            var legion = LegionManager.Instance.GetLegionById(id);
            cell.Find("empty")!.Active = legion == null && !isSaved;
            cell.Find("flag")!.Active = legion != null;
            if (legion != null) (cell.Get<Image>("flag").Sprite, cell.Get<Image>("flag").Alpha) = (FlagSprite + legion.mFlag, standing.Contains(id) ? 1 : Absent);
            cell.Get<Button>()!.Click.Add(() => SlotTapped(id));
        }
        mSlotCount.Content = $"{standing.Count(static id => id != Global.invalid)}/{mMaxLegionNum}";
    }

    /// <summary>The legions that stand in the level's saved battle.</summary>
    int[] Fighting()
    {
        var fighting = LegionManager.Instance.GetAllUseLegion().Where(away => away.State == SavedChapter && away.m_levelId == m_curSelecedLevel).Select(static away => away.m_idx);
        return [.. fighting.Concat(wanted).Take(mMaxLegionNum)];
    }

    float waysHeight;

    /// <summary>Who takes an empty place: the first who can march, else the first of the dead, whose healing is offered then.</summary>
    LegionData? NextFree => mLegion.FindAll(legion => !wanted.Contains(legion.mId) && !LegionManager.Instance.JudgeLegionIsUsed(legion.mId)).OrderBy(static legion => IsDown(legion.mId)).FirstOrDefault();

    /// <summary>Brings the list of legions. Where it is in sight already the next legion takes an empty place, and whoever stood in a place leaves it.</summary>
    void SlotTapped(int id)
    {
        if (IsSaved) return;
        if (IsLegionLesson) Global.OnEventTDU("gui_3_1", "param,1");
        if (!IsChallenge && mLeftPanel.Active && (id >= 0 ? id : NextFree?.mId) is { } legion)
        {
            LegionTapped(legion);
            return;
        }
        AudioManager.playAudio("click_button");
        if (IsChallenge && mLeftPanel.Active) troopPanelAnime(isEnter: false, () => ChallengeInfoPanelAnimation(isEnter: true));
        else if (IsChallenge) ChallengeInfoPanelAnimation(isEnter: false, () => troopPanelAnime(isEnter: true));
        else if (!mLeftPanel.Active) troopPanelAnime(isEnter: true);
    }
}
