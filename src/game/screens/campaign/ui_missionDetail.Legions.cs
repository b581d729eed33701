/// <summary>The list of the legions that can go into the battle.</summary>
public sealed partial class ui_missionDetail : IClicked
{
    const float CellSeconds = 0.3f, CellDelay = 0.1f;
    const float Absent = 0.35f, PaleFrame = 0.6f;

    const string FlagSprite = "UI/common/troop_c/badge_";

    [Control("Canvas/Panel/leftPanel")] SceneObject mLeftPanel = null!;
    [Control("Canvas/Panel/leftPanel/Content")] SceneObject mLegionList = null!;

    /// <summary>The legions that have enough troops and generals to fight, as they were when the page opened.</summary>
    List<LegionData> mLegion = [];

    /// <summary>The number of the legion that was clicked last.</summary>
    int m_curSelectTroopId = Global.invalid;

    /// <summary>True while the list of legions slides in or out.</summary>
    bool isLeftPanelDoTween;

    /// <summary>True when the player prepares the newest battle of the first chapter. A guide about legions waits there.</summary>
    internal bool IsNewest => m_curChapter == game_ChapterState.game_ChapterOne && m_curSelecedLevel == PlayerData.getOpenLevel(m_curChapter);

    /// <summary>The first legion that is not chosen yet, for guides. Null if there is none.</summary>
    [Exposed("free-legion")]
    SceneObject? FreeLegion => mLegion.Find(legion => getTroopPosIdInSlot(legion.mId) < 0) is { } free && !isLeftPanelDoTween && mLeftPanel.Active ? CellOf(free.mId) : null;

    bool IsLegionLesson => GuideManager.isRunning && IsNewest;

    SceneObject? CellOf(int legionId) => mLegionList.Find($"legion{legionId}");

    public void updateLeftPanel()
    {
        mLegionList.DestroyChildren();
        foreach (var legion in mLegion)
        {
            var cell = World.Current.Create(ConstantData.LegionCellStr, mLegionList)!;
            cell.Name = $"legion{legion.mId}";
            cell.Get<Image>("img_flag").Sprite = FlagSprite + legion.mFlag;
            cell.Get<Text>("txt_name").Content = StarTasks.WithCount(legion.mName, LevelsOf(legion));
            for (var army = 0; army < legion.Armies.Count; army++)
                updateGeneralInfo(cell.Find($"armies/army{army}")!, legion.Armies[army].mGeneralId, legion.Armies[army].mSpecialTroopId);
            var isAway = LegionManager.Instance.JudgeLegionIsUsed(legion.mId);
            cell.Find("img_combat")!.Active = isAway;
            cell.Find("selected")!.Active = wanted.Contains(legion.mId);
            Mark(cell, legion.mId);
            cell.Find("btn_restore")!.Active = !isAway && LegionManager.Instance.RecoverAllTroopInLegion(legion.mId) != 0;
            cell.Get<HoverHint>("btn_restore").m_words = Msg.getMsgByKey("key_count_ofWhom", Msg.getMsgByKey("key_RECOVER"), Msg.getMsgByKey("key_cardSilver", NumberText.Grouped(legion.RecoverCost)));
            cell.Get<Button>("btn_restore").Click.Add(() => recoverLegion(legion.mId, static () => { }));
            cell.Get<Button>()!.Click.Add(() => LegionTapped(legion.mId));
        }
        MarkLegions();
    }

    /// <summary>The lowest and the highest level among the legion's troops, as text.</summary>
    static string LevelsOf(LegionData legion)
    {
        int[] levels = [.. legion.Troops.Select(static troop => troop.getLevel() + 1).Order()];
        return levels.Length == 0 ? "" : Msg.getMsgByKey("key_playerLevel", NumberText.Range(levels[0], levels[^1]));
    }

    /// <summary>Generals whom the level itself gives to one of its units. The troops that they usually lead march without them.</summary>
    HashSet<int> neededElsewhere = [];

    /// <summary>Marks troops that come by ship, ships for which the battle has no water, and generals whom the battle needs elsewhere.</summary>
    void MarkLegions()
    {
        foreach (var legion in mLegion)
            foreach (var (i, army) in legion.Armies.Index())
            {
                if (CellOf(legion.mId)?.Find($"armies/army{i}") is not { } place) continue;
                if (neededElsewhere.Contains(army.mGeneralId)) MarkAsLent(place, army.mGeneralId);
                if (outlook is { Ground.ShipPlaces: 0 } && SpecialTroopManager.Instance.getTroopData(army.mSpecialTroopId) is { } troop && Deployment.IsShip(troop)) MarkAsDry(place);
            }
    }

    static void MarkAsLent(SceneObject place, int general)
    {
        place.Get<Image>("general/Head").Alpha = Absent;
        Add(place, Msg.getMsgByKey("key_generalLent", GameConfigData.mGeneralDatas[general].m_name));
    }

    static void MarkAsDry(SceneObject place)
    {
        place.Get<FigureGraphic>("troop").Alpha = Absent;
        place.Get<Image>("sails").Colour = OutlookCard.Warning;
        Add(place, Msg.getMsgByKey("key_outlookNoShips"));
    }

    static void Add(SceneObject place, string words)
    {
        var hint = place.Get<HoverHint>()!;
        if (!hint.m_words.EndsWith(words, StringComparison.Ordinal)) hint.m_words += "\n" + words;
    }

    /// <summary>Shows a general with the troop that he leads. Either may be missing.</summary>
    public static void updateGeneralInfo(SceneObject trs, int generalId, int troopId)
    {
        var troop = SpecialTroopManager.Instance.getTroopData(troopId);
        foreach (var part in (ReadOnlySpan<string>)["hp", "quality", "type", "troop"]) trs.Find(part)!.Active = troop != null;
        trs.Find("sails")!.Active = troop != null && Deployment.IsShip(troop);
        if (troop != null)
        {
            ShowStrength(trs, troop.getHpPercent());
            trs.Get<FigureGraphic>("troop").Alpha = troop.getHpPercent() > 0 ? 1 : Absent;
            UnitArt.Show(trs.Find("troop")!, troop.Row, (int)troop.m_countryId);
            var hasQuality = troop.Row is { mQualityRank: >= 0, mTypeBgAndIcon.Count: > 1 };
            trs.Find("quality")!.Active = trs.Find("type")!.Active = hasQuality;
            if (hasQuality) (trs.Get<Image>("quality").Sprite, trs.Get<Image>("type").Sprite) = (troop.Row.mTypeBgAndIcon[0], troop.Row.mTypeBgAndIcon[1]);
        }
        var general = GeneralManager.Instance.getGeneralById(generalId);
        trs.Find("general")!.Active = general != null;
        if (general != null) trs.Get<Image>("general/Head").Sprite = general.getIcon().Replace("general_c", "general_tiny_c");
        trs.Get<HoverHint>()!.m_words = string.Join('\n', new[] { (general?.getGeneralName(), general?.Level), (troop?.Row.mName, troop?.getLevel() + 1) }
            .Where(static who => who.Item1 != null).Select(static who => $"{who.Item1} · {Msg.getMsgByKey("key_level")} {who.Item2}"));
    }

    static void ShowStrength(SceneObject army, float part) => army.Find("hp/Fill")!.Place.LocalScale = new(part, 1, 1);

    void LegionTapped(int id)
    {
        if (IsLegionLesson) Global.OnEventTDU("gui_3_2", "param,1");
        AudioManager.playAudio("click_button");
        var place = Array.IndexOf(wanted, id) is >= 0 and var own ? own : FreePlace;
        if (place < 0)
        {
            Toast(Msg.getMsgByKey("key_haveDeployedEnoughLegions"));
            return;
        }
        m_curSelectTroopId = id;
        if (LegionManager.Instance.JudgeLegionIsUsed(id)) showIncombatDialog();
        else if (IsDown(id)) recoverLegion(id, () =>
        {
            if (wanted[place] != id) Choose(place, id);
        });
        else Choose(place, wanted[place] == id ? Global.invalid : id);
    }

    /// <summary>True when the legion's main troop is dead. The legion cannot march before it is healed.</summary>
    static bool IsDown(int legion) => SpecialTroopManager.Instance.getTroopData(LegionManager.Instance.GetLegionById(legion)?.mMainArmy.mSpecialTroopId ?? Global.invalid)?.getHpPercent() <= 0;

    /// <summary>Gives a chosen legion its frame. It is pale while the legion must be healed before it can march.</summary>
    void Mark(SceneObject cell, int legion)
    {
        var (frame, isChosen) = (cell.Find("selected")!, wanted.Contains(legion));
        frame.Get<Image>()!.Alpha = IsDown(legion) ? PaleFrame : 1;
        if (frame.Active == isChosen) return;
        frame.FinishTweens();
        frame.Active = isChosen;
        if (!isChosen) return;
        frame.Place.LocalScale = new(1.08f, 1.2f, 1);
        frame.Tween(0.25f, Ease.BackOut).Scale(1);
    }

    /// <summary>
    /// Closes the list of legions when the player clicks on the bare map. The map below becomes visible, or the effects of the challenge. The next click on the map brings
    /// the list back; in the challenge the places for legions do.
    /// </summary>
    void IClicked.Clicked(PointerAt pointer)
    {
        if (GuideManager.isRunning || Array.Exists([mRightPanel, mLegionList, mOutlook, mFunds], IsOn) || IsAt(mHealAll.Object)) return;
        if (mLeftPanel.Active) troopPanelAnime(isEnter: false, () => ChallengeInfoPanelAnimation(isEnter: true));
        else if (!IsChallenge && !IsSaved && mMaxLegionNum > 0) troopPanelAnime(isEnter: true);

        bool IsOn(SceneObject card) => card.ActiveInScene && IsAt(card);

        // The button that heals the army goes as soon as it was pressed. A second press there does not mean the map.
        bool IsAt(SceneObject card) => card.Box!.Contains(World.Current.ScreenToLocal(card, pointer.Position));
    }

    /// <summary>Slides the list of legions in or out, one legion after the other.</summary>
    /// <param name="callback">Called when the list has arrived. If it is moving already, nothing happens.</param>
    public void troopPanelAnime(bool isEnter, Action? callback = null)
    {
        if (isLeftPanelDoTween) return;
        isLeftPanelDoTween = true;
        mLeftPanel.Active = true;
        var cells = mLegionList.Children.ToArray();
        var order = mLegionList.Get<Column>()!;
        // Remember the place of each legion before the list stops arranging them. Each slides to its own place.
        var places = Array.ConvertAll(cells, static cell => cell.Place.LocalPosition);
        if (cells.Length == 0) End();
        else order.Enabled = false;
        for (var i = 0; i < cells.Length; i++)
        {
            var way = cells[i].Box!.Width + 40;
            cells[i].Place.LocalPosition = isEnter ? places[i] - new Vector3(way, 0, 0) : places[i];
            var slide = cells[i].Tween(CellSeconds, Ease.SineOut).Delay(i * CellDelay).LocalXBy(isEnter ? way : -way);
            if (i == cells.Length - 1) slide.Then(End);
        }

        void End()
        {
            isLeftPanelDoTween = false;
            order.Enabled = true;
            mLeftPanel.Active = isEnter;
            callback?.Invoke();
        }
    }
}
