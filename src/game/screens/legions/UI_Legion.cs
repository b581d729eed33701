/// <summary>The page on which the player puts his generals and troops together to legions. Every change is saved at once.</summary>
public sealed partial class UI_Legion : BaseUI
{
    const float FadeSeconds = 0.3f;

    static readonly Colour dull = Colour.Parse("#A8977A");
    static readonly string[] armyNames = ["key_mainArmy", "key_firstViceArmy", "key_secondViceArmy"];

    [Control("Canvas/Panel/ui_topComp")] ui_topComp top = null!;
    [Control("Canvas/Panel/legions")] CandidateList list = null!;
    [Control("Canvas/Panel/head")] SceneObject head = null!;
    [Control("Canvas/Panel/armies")] SceneObject armies = null!;
    [Control("Canvas/Panel/skill")] SceneObject skillLine = null!;

    static LegionManager Legions => LegionManager.Instance;

    LegionData Legion => Legions.GetLegionByIdx(list.Current);

    [Outside] public static BaseUI? showView(View_Id id = View_Id.UI_Legion) => UIManager.loadView(id);
    [Outside] public static BaseUI? showDialog(View_Id id = View_Id.UI_Legion) => UIManager.LoadDialg(id);

    public override IEnumerable<string> PicturesAhead => Legions.GetLegions().SelectMany(static legion => legion.Armies).Select(static army => army.mGeneralId)
        .Where(static general => general != -1).SelectMany(static general => new[] { GeneralCard.HeadOf(general), GameConfigData.mGeneralDatas[general].m_icon });

    protected override void initView(uiParam? param)
    {
        // Events and gates belong to no chapter.
        var chapter = GameConfigData.mChapterData.GetValueOrDefault((int)Global.m_curSelectChapter)?.mName;
        top.setTextTitle(Msg.getMsgByKey("key_HomeLegion") + (chapter == null ? "" : $" · {chapter}"));
        top.mBtnQuit.Click.Add(keyReturn);
        SetExitFunc(keyReturn);
        InitScheme();
        LookAhead();
        head.Get<Button>("btn_rename").Click.Add(ChangeName);
        head.Get<Button>("btn_fill").Click.Add(autoDeploy);
        head.Get<Button>("btn_disband").Click.Add(AskToDisband);
        for (var pos = LegionPositon.MainGeneralPos; pos < LegionPositon.Max; pos++)
        {
            var (place, panel) = (pos, armies.Child((int)pos).Get<ArmyPanel>()!);
            panel.ChooseGeneral = () => OpenGeneralPicker(place);
            panel.ChooseTroop = () => OpenTroopPicker(place);
        }
        list.Fill = RefreLeftContentInfo;
        list.Chosen = _ => RefreshRighPart();
        RefreshLeftContent();
        BroadcastCenter.addListener(ConstantData.DeployGeneral, PutGeneral);
        BroadcastCenter.addListener(ConstantData.RemoveGeneral, PutGeneral);
        BroadcastCenter.addListener(ConstantData.DeployTroop, PutTroop);
        BroadcastCenter.addListener(ConstantData.RemoveTroop, PutNoTroop);
        BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, BalanceChanged);
        BroadcastCenter.addListener(ConstantData.UPDATE_GENERALORTROOPDETAIL, EventLeft);
        SlideIn.From(top.Object, new(0, 50));
        SlideIn.From(list.Object, new(-150, 0));
        foreach (var part in (ReadOnlySpan<SceneObject>)[head, armies, skillLine]) SlideIn.From(part, new(150, 0));
    }

    protected override void DestroyStep()
    {
        foreach (var listener in (ReadOnlySpan<BroadcastListener>)[PutGeneral, PutTroop, PutNoTroop, BalanceChanged, EventLeft]) BroadcastCenter.removeAllListenersByActions(listener);
        base.DestroyStep();
    }

    /// <summary>Lists all legions of the line-up, and creates those that are missing.</summary>
    void RefreshLeftContent()
    {
        for (var i = 0; i < LegionManager.MostLegions; i++) Legions.GetLegionByIdx(i);
        list.Offer([.. Enumerable.Range(0, LegionManager.MostLegions)], 0);
        RefreshRighPart();
    }

    void RefreLeftContentInfo(SceneObject cell, int index)
    {
        var legion = Legions.GetLegionByIdx(index);
        cell.Get<Image>("Badge").Sprite = LegionBadge.Of(legion.mFlag);
        cell.Get<Text>("Text").Content = legion.mName;
        cell.Find("Away")!.Active = Legions.JudgeLegionIsUsed(index);
        for (var i = 0; i < legion.Armies.Count; i++) RefreshLeftGeneralInfo(cell.Find($"armies/{i}")!, legion.Armies[i]);
    }

    static void RefreshLeftGeneralInfo(SceneObject slot, ArmyData army)
    {
        slot.Find("General")!.Active = army.mGeneralId != -1;
        if (army.mGeneralId != -1) slot.Get<Image>("General").Sprite = GeneralCard.HeadOf(army.mGeneralId);
        var troop = SpecialTroopManager.Instance.getTroopData(army.mSpecialTroopId);
        slot.Find("Likeness")!.Active = slot.Find("Strength")!.Active = troop != null;
        if (troop == null) return;
        TroopCell.Pose(slot.Get<FigureGraphic>("Likeness"), troop.Row, "troop2");
        TroopCell.ShowStrength(slot.Find("Strength")!, troop.getHpPercent());
    }

    void RefreshRighPart()
    {
        var legion = Legion;
        head.Get<Image>("Badge").Sprite = LegionBadge.Of(legion.mFlag);
        head.Get<Text>("name").Content = legion.mName;
        head.Find("btn_fill")!.Active = !legion.isFullLegion();
        ShowWhetherAnybodyIsFree();
        head.Find("btn_disband")!.Active = legion.isFullLegion();
        ShowHealing();
        for (var i = 0; i < legion.Armies.Count; i++) armies.Child(i).Get<ArmyPanel>()!.Show(legion.Armies[i], Msg.getMsgByKey(armyNames[i]));
        ShowLegionSkill(legion);
    }

    /// <summary>When everybody has a place, the button that fills places is dull, so that a second press right after the first one needs no answer.</summary>
    void ShowWhetherAnybodyIsFree() => head.Get<Button>("btn_fill").Interactable = Legions.IsAnybodyFree;

    /// <summary>The player can buy a general in the list for a place, and close it without choosing him.</summary>
    protected override void onReAppear() => ShowWhetherAnybodyIsFree();

    /// <summary>
    /// Shows the skill that the general in the middle brings for the whole legion. If there is none, says how to get one, or what the legion still needs before
    /// it can march.
    /// </summary>
    void ShowLegionSkill(LegionData legion)
    {
        var general = legion.mMainArmy.mGeneralId;
        var skill = GeneralManager.Instance.getGeneralById(general)?.getLegionSkillId() ?? -1;
        var (icon, words) = (skillLine.Get<Image>("Icon"), skillLine.Get<Text>("Text"));
        if (skill == -1)
        {
            (icon.Sprite, icon.Colour) = ("menu/legions", dull);
            words.Content = Msg.getMsgByKey(general != -1 && legion.CanDeploy ? "key_noLegionSkill" : "key_legionNeeds");
            return;
        }
        var row = GameConfigData.mSkillConfig[skill];
        (icon.Sprite, icon.Colour) = (row.getIcon(), Colour.White);
        var level = GeneralManager.Instance.getGeneralById(general)!.getSkillLevelBySkillId(skill);
        words.Content = $"<color=#E2BE74>{Msg.getMsgByKey("key_count_ofWhom", Msg.getMsgByKey("key_legionSkill"), row.m_name)}</color>\n{SkillWords.Of(row, level)}";
    }

    /// <summary>Shows the changed legion everywhere and saves it.</summary>
    void Changed()
    {
        ShowAll();
        PlayerData.saveToFile();
    }

    void ShowAll()
    {
        list.Refresh();
        RefreshRighPart();
    }

    void BalanceChanged(string name, DataBundle? data) => ShowHealing();

    /// <summary>Shows all legions anew when the page of an event closes. The player may have given up the battle there in which some of them were.</summary>
    void EventLeft(string name, DataBundle? data) => ShowAll();

    /// <summary>Tells the player in which saved battle the legion is. True when it is there and therefore cannot be changed.</summary>
    bool RefuseWhileAway(int legion)
    {
        if (!Legions.JudgeLegionIsUsed(legion)) return false;
        Toast(Msg.getMsgByKey("key_TroopInService"));
        LevelTrace.AskForLegion(this, legion, View_Id.UI_Legion);
        return true;
    }

    public void keyReturn()
    {
        AudioManager.playAudio("click_off");
        FirstGuide.Legions.Tell("gui_2_17", isPassed: true);
        SevenDayActivityManager.onUpdateLegionTaskNum(Legions.getCanDeployLegionCount(), Legions.getFullLegionCount());
        PlayerData.saveToFile();
        UIManager.loadViewWithFade(View_Id.bigMap, View_Id.UI_Legion, this, FadeSeconds);
    }
}
