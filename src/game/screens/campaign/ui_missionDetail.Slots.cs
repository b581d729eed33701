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

    /// <summary>The legion in each place, -1 in an empty one.</summary>
    int[] selectLegionId = [];

    int mMaxLegionNum => selectLegionId.Length;

    /// <summary>Another level has its own places. Whoever was chosen stays so, as many as fit.</summary>
    public void updateLevelInfo()
    {
        var chosen = selectLegionId.Where(static id => id != Global.invalid).ToArray();
        selectLegionId = [.. Enumerable.Repeat(Global.invalid, Math.Max(Level.mMaxLegionNum, 0))];
        Choose(chosen);
    }

    /// <summary>Into the free places, as far as they can still fight.</summary>
    void Choose(IEnumerable<int> legions)
    {
        foreach (var id in legions.Where(id => CanMarch(id) && getTroopPosIdInSlot(id) < 0))
            if (getEmptySlotPosIdx() is >= 0 and var place) selectLegionId[place] = id;
    }

    /// <summary>For the next preparation. A lesson chooses for itself, and a saved battle has its own.</summary>
    void RememberMarch()
    {
        if (mMaxLegionNum > 0 && !IsSaved) LastMarch.Remember(selectLegionId, mMaxLegionNum);
    }

    bool CanMarch(int id) => mLegion.Find(legion => legion.mId == id) is { } legion && !LegionManager.Instance.JudgeLegionIsUsed(id) && !IsDown(legion);

    public int getEmptySlotPosIdx() => Array.IndexOf(selectLegionId, Global.invalid);

    public int getTroopPosIdInSlot(int legionId) => Array.IndexOf(selectLegionId, legionId);

    public void updateUnitSlot()
    {
        mSlotList.DestroyChildren();
        mSlots.Active = mMaxLegionNum > 0;
        mWays.Box!.Position = mWays.Box.Position with { Y = waysHeight + (mMaxLegionNum > 0 ? 0 : Raise) };
        var isSaved = IsSaved;
        var shown = isSaved ? Fighting() : selectLegionId;
        foreach (var id in shown)
        {
            var cell = World.Current.Create(SlotCell, mSlotList)!;
            var legion = LegionManager.Instance.GetLegionById(id);
            cell.Find("empty")!.Active = legion == null && !isSaved;
            cell.Find("flag")!.Active = legion != null;
            if (legion != null) cell.Get<Image>("flag").Sprite = FlagSprite + legion.mFlag;
            cell.Get<Button>()!.Click.Add(() => SlotTapped(id));
        }
        mSlotCount.Content = $"{shown.Count(static id => id != Global.invalid)}/{mMaxLegionNum}";
    }

    /// <summary>The legions that stand in the level's saved battle.</summary>
    int[] Fighting()
    {
        var fighting = LegionManager.Instance.GetAllUseLegion().Where(away => away.State == SavedChapter && away.m_levelId == m_curSelecedLevel).Select(static away => away.m_idx);
        return [.. fighting.Concat(selectLegionId).Take(mMaxLegionNum)];
    }

    float waysHeight;

    /// <summary>Who takes an empty place: the first who can march, else the first of the dead, whose healing is offered then.</summary>
    LegionData? NextFree => mLegion.FindAll(legion => getTroopPosIdInSlot(legion.mId) < 0 && !LegionManager.Instance.JudgeLegionIsUsed(legion.mId)).OrderBy(IsDown).FirstOrDefault();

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
