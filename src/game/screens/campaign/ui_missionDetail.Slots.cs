/// <summary>The places for legions that this battle has.</summary>
public sealed partial class ui_missionDetail
{
    const string SlotCell = "Prefabs/Item/LegionCell";

    /// <summary>How far the buttons move up if the battle has no places for legions.</summary>
    const float Raise = 50;

    [Control("Canvas/Panel/rightPanel/slots")] SceneObject mSlots = null!;
    [Control("Canvas/Panel/rightPanel/slots/list")] SceneObject mSlotList = null!;
    [Control("Canvas/Panel/rightPanel/slots/txt_count")] Text mSlotCount = null!;
    [Control("Canvas/Panel/rightPanel/ways")] SceneObject mWays = null!;

    /// <summary>
    /// The legion that the player has chosen for each place; -1 for an empty place. A legion whose main troop is dead is shown pale, and marches only when it
    /// is healed.
    /// </summary>
    int[] wanted = [];

    /// <summary>The legion that will march from each place; -1 if the place is empty or its legion must be healed first.</summary>
    int[] selectLegionId => Array.ConvertAll(wanted, static id => IsDown(id) ? Global.invalid : id);

    int mMaxLegionNum => wanted.Length;

    /// <summary>All chosen legions, also those that must be healed before they can march.</summary>
    March Army => MarchOf(wanted);

    March MarchOf(int[] legions) => new(legions.Select(LegionManager.Instance.GetLegionById).OfType<LegionData>(), Ground);

    SetupGround Ground => outlook?.Ground ?? SetupGround.Land;

    /// <summary>Empties the places for legions, because another level may have more or fewer.</summary>
    public void updateLevelInfo() => wanted = [.. Enumerable.Repeat(Global.invalid, Math.Max(Level.mMaxLegionNum, 0))];

    /// <summary>
    /// Chooses the legions when the page opens: those that the player chose for this battle before, or else the best ones that his silver can heal. These also take
    /// the places of chosen legions that cannot come. For the guide about legions all places stay empty.
    /// </summary>
    void OpenMarch()
    {
        if (IsSaved || FirstGuide.March.IsDueOn(this)) return;
        var (free, chosen) = (Free, ChosenMarch.For(Level));
        // A place that the player has emptied stays empty.
        int[] places = [.. Enumerable.Range(0, mMaxLegionNum).Where(place => chosen == null || place < chosen.Length && chosen[place] != Global.invalid)];
        var march = Filled([.. places.Select(place => free.Exists(legion => legion.mId == chosen?[place]) ? chosen![place] : Global.invalid)], free);
        Array.Fill(wanted, Global.invalid);
        foreach (var (place, id) in places.Zip(march)) wanted[place] = id;
    }

    /// <summary>The legions that are not in a saved battle.</summary>
    List<LegionData> Free => mLegion.FindAll(static legion => !LegionManager.Instance.JudgeLegionIsUsed(legion.mId));

    /// <summary>Gives empty places, and those of legions that cannot come, to the best of other legions.</summary>
    /// <param name="legions">The legion at each place; -1 for an empty place.</param>
    int[] Filled(int[] legions, IEnumerable<LegionData> others)
    {
        var coming = MarchOf([.. legions.Where(CanCome)]).Legions;
        var joining = new Queue<LegionData>(March.Best(others.ExceptBy(legions, static legion => legion.mId), legions.Length, Ground, coming).Legions.Except(coming));
        return Array.ConvertAll(legions, id => !CanCome(id) && joining.TryDequeue(out var next) ? next.mId : id);
    }

    /// <summary>True for a legion that can fight in this battle, at least after all healing that the player can pay for.</summary>
    bool CanCome(int legion) => MarchOf([legion]).Healed > 0;

    /// <summary>
    /// The legions that march if the player begins the battle now. If that ends a saved battle, the best of its legions take the places that nobody else could fill; a
    /// place that the player has left empty stays empty.
    /// </summary>
    int[] Marching => PendingBattle.Exists && Filled(wanted, Free).SequenceEqual(wanted) ? Filled(wanted, mLegion) : wanted;

    /// <summary>Chooses the legions after all if the player has ended the guide about them before he chose any. Otherwise he would go into battle alone.</summary>
    void GuideEnded(GuideConfig step)
    {
        if (step.mId != FirstGuide.March.End || outlook == null || Array.Exists(wanted, static id => id != Global.invalid)) return;
        OpenMarch();
        ShowArmy();
    }

    /// <summary>Puts a legion into a place, or with -1 empties it. The choice is remembered for this battle.</summary>
    void Choose(int place, int legion)
    {
        wanted[place] = legion;
        ChosenMarch.Remember(Level, wanted);
        ShowArmy();
    }

    /// <summary>
    /// The place that the next legion gets: an empty one, or else that of a legion that cannot march. If the battle has room for one legion only, the tapped
    /// legion replaces the one that is there. -1 if all places are taken.
    /// </summary>
    int FreePlace => Array.IndexOf(wanted, Global.invalid) is >= 0 and var empty ? empty : mMaxLegionNum == 1 ? 0 : getEmptySlotPosIdx();

    public int getEmptySlotPosIdx() => Array.IndexOf(selectLegionId, Global.invalid);

    /// <summary>The place from which a legion will march, or -1.</summary>
    public int getTroopPosIdInSlot(int legionId) => Array.IndexOf(selectLegionId, legionId);

    /// <summary>Shows everything that depends on the chosen legions.</summary>
    void ShowArmy()
    {
        foreach (var legion in mLegion)
            if (CellOf(legion.mId) is { } cell) Mark(cell, legion.mId);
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

    /// <summary>The legions that fight in the saved battle of this level.</summary>
    int[] Fighting()
    {
        var fighting = LegionManager.Instance.GetAllUseLegion().Where(away => away.State == m_curChapter && away.m_levelId == m_curSelecedLevel).Select(static away => away.m_idx);
        return [.. fighting.Concat(wanted).Take(mMaxLegionNum)];
    }

    float waysHeight;

    /// <summary>The legion that an empty place offers: the first that can march, or else one that must be healed or is in a saved battle; null if there is none.</summary>
    LegionData? Next => mLegion.Where(legion => !wanted.Contains(legion.mId)).OrderBy(static legion => LegionManager.Instance.JudgeLegionIsUsed(legion.mId))
        .ThenBy(static legion => IsDown(legion.mId)).FirstOrDefault();

    /// <summary>Called when the player clicks a place. If the list of legions is open, the place is filled or emptied at once; otherwise the list opens.</summary>
    void SlotTapped(int id)
    {
        if (IsSaved) return;
        if (IsLegionLesson) Global.OnEventTDU("gui_3_1", "param,1");
        if (!IsChallenge && mLeftPanel.Active && (id >= 0 ? id : Next?.mId) is { } legion)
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
