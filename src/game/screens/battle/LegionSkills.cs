/// <summary>The panel with the skills of the legions in this battle. Each commander can use his skill once.</summary>
sealed class LegionSkills(GameUI screen, BoardLogic board, Button button, DropPanel panel)
{
    const string LegionCard = "Prefabs/uiPrefab/item_generalSkill";
    const float CardStep = 126, AroundCards = 68;

    /// <summary>The most cards that the screen has room for. Further ones are reached by scrolling.</summary>
    const int MostCards = 4;

    static readonly Colour spent = new(0.678f, 0.611f, 0.611f);

    /// <summary>
    /// The legions that the level itself gives to the player, with the general, skill and level of each commander. They stay in this list when the commander
    /// has fallen.
    /// </summary>
    readonly Dictionary<AiLegionData, (int General, SkillConfig? Skill, int Level)> lent = [];

    /// <summary>True when a lesson has led the player to the open panel. The lesson itself may be over by then.</summary>
    bool isTaught;

    public void Begin() => button.Click.Add(Press);

    /// <summary>Opens the panel, as soon as nothing moves any more.</summary>
    public void Press()
    {
        if (screen.HasToWait(Wish.LegionSkills) || TeachManager.Locks(GameUI.LegionSkillName)) return;
        AudioManager.playAudio("click_button");
        isTaught = GameUI.IsLessonRunning;
        TeachManager.OnFound(GameUI.LegionSkillName);
        Open([.. OwnLegions()]);
    }

    /// <summary>Shows or hides the button of the legion skills. When no commander is left to use one it is dull, but still opens the panel.</summary>
    public void ShowButton(bool visible)
    {
        var level = LegionsOfLevel().Where(legion => lent[legion].Skill != null).ToArray();
        button.Object.Active = visible && (OwnLegions().Any() || level.Length > 0);
        var isReady = OwnLegions().Any(IsLeftToUser) || Array.Exists(level, legion => LeaderOf(legion) != null && !board.mBoardData.IsNotPlayerUseSkillLegionData(legion));
        button.Object.Get<Image>("Icon").Alpha = isReady ? 1 : GameUI.Dull;

        bool IsLeftToUser(UseLegion used) => LegionManager.Instance.GetLegionById(used.m_idx) is { } legion && LeaderOf(legion) != null && !board.mBoardData.IsUseSkillLegionData(legion);
    }

    /// <summary>The commander of one of the player's own legions; null if he has fallen.</summary>
    PiecesLogic? LeaderOf(LegionData legion) => SkillManager.getSelfLegionTroop(board.getUserPlayerId(), legion.mId)
        .Find(unit => unit.Lives() && unit.TroopId == legion.mMainArmy.mSpecialTroopId && unit.GeneralIdx == legion.mMainArmy.mGeneralId);

    /// <summary>The commander of a legion of the level; null if he has fallen.</summary>
    static PiecesLogic? LeaderOf(AiLegionData legion) => PieceManager.mInstance!.getPieceLogicByGuid(legion.mLeaderUnitGuid) is { } leader && leader.Lives() ? leader : null;

    /// <summary>
    /// The player's own legions in this battle whose commander has a legion skill. Left out are legions in other battles, and commanders who lead a unit of the
    /// level here.
    /// </summary>
    IEnumerable<UseLegion> OwnLegions() => LegionManager.Instance.GetAllUseLegion().Where(used =>
        LegionManager.Instance.GetLegionById(used.m_idx)?.mMainArmy is { IsWhole: true } army && board.mBoardData.m_troopIdxInGame.Contains(army.mSpecialTroopId)
        && !LentGenerals.IsElsewhere(army.mGeneralId)
        && GeneralManager.Instance.getGeneralById(army.mGeneralId) is { } general && LegionSkillOf(GameConfigData.mGeneralDatas[general.m_idx].getSkillIdList(general.Level)) != null);

    public static SkillConfig? SkillOf(int general) => GameConfigData.mGeneralDatas.TryGetValue(general, out var row) ? LegionSkillOf(row.m_skillIds ?? []) : null;

    public void Open(IReadOnlyList<UseLegion> legionList)
    {
        var list = panel.Object.Find("bg/Scroll View/Viewport/Content")!;
        list.DestroyChildren();
        foreach (var used in legionList)
            if (World.Current.Create(LegionCard, list) is { } card) Show(used.m_idx, card);
        foreach (var legion in LegionsOfLevel())
            if (World.Current.Create(LegionCard, list) is { } card) Show(legion, card);
        Gild(0);
        panel.Object.Find("bg")!.Box!.Height = AroundCards + Math.Min(list.Children.Count(static card => card.Active), MostCards) * CardStep;
        panel.Open();
    }

    /// <summary>The arrow keys lead from one "Use" to the next.</summary>
    public void TakeKeys(Input input)
    {
        if (panel.IsOpen && GoldenButton.WayOfKeys(input) is not 0 and var way) Gild(way);
    }

    /// <summary>Makes one "Use" golden, so that Enter presses it.</summary>
    void Gild(int way)
    {
        Button[] uses = [.. panel.Object.GetAllBelow<Button>().Where(static button => button.Object is { Name: "btn_use", Active: true, Parent.Active: true })];
        uses.GildOne(way);
    }

    /// <summary>The legions that the level itself gives to the player, also those whose commander has fallen.</summary>
    IEnumerable<AiLegionData> LegionsOfLevel()
    {
        for (var i = 0; i < board.mBoardData.GetAiLeigonCount(); i++)
        {
            if (board.mBoardData.getLeigonId(i) is not { } legion) continue;
            if (PieceManager.mInstance!.getPieceLogicByGuid(legion.mLeaderUnitGuid) is { } leader && leader.PlayerId == board.getUserPlayerId()) lent[legion] = WordOf(leader);
            if (lent.ContainsKey(legion)) yield return legion;
        }
    }

    static (int General, SkillConfig? Skill, int Level) WordOf(PiecesLogic leader)
    {
        var (skills, levels) = (leader.getGeneralSkillIds(), leader.getGeneralSkillLevels());
        var skill = LegionSkillOf(skills);
        return (leader.GeneralIdx, skill, skill == null ? 0 : levels[Array.IndexOf(skills, skill.m_id)]);
    }

    void Show(int LegionId, SceneObject item)
    {
        if (LegionManager.Instance.GetLegionById(LegionId) is not { } legion || GeneralManager.Instance.getGeneralById(legion.mMainArmy.mGeneralId) is not { } general
            || LegionSkillOf(GameConfigData.mGeneralDatas[general.m_idx].getSkillIdList(general.Level)) is not { } skill)
        {
            item.Active = false;
            return;
        }
        var level = general.getSkillLevelBySkillId(skill.m_id);
        ShowLegionCard(item, skill, level, "UI/common/troop_c/badge_" + legion.mFlag, legion.mName);
        var leader = LeaderOf(legion);
        ShowUse(item, leader, skill, board.mBoardData.IsUseSkillLegionData(legion), () =>
        {
            SkillManager.HandlerLegionSKill(leader!);
            board.mBoardData.AddUseSkillLegionData(legion);
            Announce(skill, level, leader!.GeneralIdx, legion.mFlag.ToString(System.Globalization.CultureInfo.InvariantCulture));
        });
    }

    void Show(AiLegionData legionData, SceneObject item)
    {
        var (general, word, level) = lent[legionData];
        if (word is not { } skill)
        {
            item.Active = false;
            return;
        }
        ShowLegionCard(item, skill, level, legionData.mFlag, legionData.mName.Length > 0 ? legionData.mName : GameConfigData.mGeneralDatas[general].m_name);
        var leader = LeaderOf(legionData);
        ShowUse(item, leader, skill, board.mBoardData.IsNotPlayerUseSkillLegionData(legionData), () =>
        {
            if (isTaught) Global.OnEventTDU("gui_2_6", "param,1");
            SkillManager.HandlerLegionSKill(leader!);
            board.mBoardData.AddNotPlayerUseSkillLegionData(legionData);
            Announce(skill, level, general, legionData.mFlag);
        });
    }

    public static SkillConfig? LegionSkillOf(IEnumerable<int> skills) =>
        skills.Select(static id => GameConfigData.mSkillConfig.GetValueOrDefault(id)).FirstOrDefault(static skill => skill is { m_useCondition: 0 });

    static void ShowLegionCard(SceneObject item, SkillConfig skill, int level, string badge, string name)
    {
        item.Get<Image>("image_legionicon").Sprite = badge;
        item.Get<Text>("text_legionname").Content = name;
        item.Get<Image>("image_skillicon").Sprite = skill.getIcon();
        item.Get<Text>("text_skillname").Content = skill.m_name;
        item.Get<Text>("text_skilldetail").Content = $"{skill.getDescrib(level, false)} <color=#E2BE74>{Msg.getMsgByKey("key_legionOnce")}</color>";
    }

    /// <param name="leader">The commander; null if he has fallen. Then the skill cannot be used any more.</param>
    void ShowUse(SceneObject item, PiecesLogic? leader, SkillConfig skill, bool isUsed, Action use)
    {
        var word = item.Get<Button>("btn_use");
        var tips = item.Get<Text>("text_tips");
        var isReady = leader != null && !isUsed;
        (word.Object.Active, tips.Object.Active) = (isReady, !isReady);
        if (isReady)
        {
            var reached = SkillTargets.InSightOf(leader!, skill);
            if (reached != null) item.Get<Text>("text_reached").Content = WordsOf(reached);
            word.Click.Add(() =>
            {
                panel.Close();
                if (reached is { Count: 0 } && !GameUI.IsLessonRunning) AskFirst(skill, Use);
                else Use();
            });
            return;
        }
        item.Get<Image>()!.Colour = spent;
        tips.Content = Msg.getMsgByKey(leader == null ? "key_legionLeaderFell" : "key_legionSkillUsed");

        void Use()
        {
            AudioManager.playAudio("general_skillrelease");
            use();
            DailyTaskManager.Instance.collectWillSaveUseLegionSkillCount();
            TeachManager.OnDone(teach_step.teach_useLegionSkill);
            ShowButton(true);
        }
    }

    static string WordsOf(List<PiecesLogic> reached) => reached.Count == 0 ? Msg.getMsgByKey("key_legionReachesNobody")
        : Msg.getMsgByKey("key_legionReaches", reached.Count, WordList.Names(reached.Select(static unit => unit.mPiecesData.TrueKind.mName)));

    /// <summary>Asks before a legion skill is used that would reach no unit, because it can be used only once.</summary>
    static void AskFirst(SkillConfig skill, Action use)
    {
        if (MsgDialog.showDialog() is not { } question) return;
        (question.m_dialogType, question.m_yesDoesHarm) = (DialogType.ChooseChangePos, true);
        question.m_showMessage = Msg.getMsgByKey("key_legionForNobody", skill.m_name);
        question.m_ClickYes = use;
    }

    static void Announce(SkillConfig skill, int level, int general, string flag) => StrategySkillReleasePanel.showDialog(skill.m_id, level, general, flag);
}
