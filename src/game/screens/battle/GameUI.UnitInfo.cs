using System.Globalization;

/// <summary>What the chosen unit is worth now: its values beside those of its kind, its level and its skills.</summary>
public sealed partial class GameUI
{
    const string More = "#5FBF6A", Less = "#F0806A";

    [Control("Canvas/Panel/infoturnpanel")] DropPanel mInfoPanel = null!;
    [Control("Canvas/Panel/buildinfopanel")] DropPanel mBuildingInfoPanel = null!;

    void ShowInfo()
    {
        if (mBoardLogic.CurSelectedTile?.getTopPieces() is not { } unit) return;
        if (unit.isBuildPiece()) showBuildInfoPanel(unit);
        else showInfoPanel(unit);
        mBoardLogic.resetSelectTipTime();
    }

    void showInfoPanel(PiecesLogic unit)
    {
        mInfoPanel.Open();
        var (sheet, row) = (mInfoPanel.Object.Find("bg")!, unit.ConfigData);
        ShowHead(sheet, unit);
        ShowLevel(sheet.Find("level")!, unit);
        // Whoever fights for the enemy may be made stronger by the level.
        var share = unit.PieceCampId == mBoardLogic.getUserCamp() ? 1 : mBoardLogic.mBoardData.mEnemyAtkPecent;
        Value("atk", MathF.Ceiling(share * SpecialTroop.getAtkOfConfigData(row, unit.Rank, unit.PlayerId)), (int)PiecesExtendWarValueCalc.getActualCombatAtk(unit, null));
        Value("def", MathF.Ceiling(SpecialTroop.getDefOnConfig(row, unit.Rank, unit.PlayerId)), (int)PiecesExtendWarValueCalc.getActualCombatDef(unit, null));
        Value("move", row.mMoveDistance, unit.getMoveDistance());
        Value("range", row.mAttackDistance, unit.getAttackDistance(), $"{row.m_minAtkDis}-");
        Value("view", row.mShiye, unit.getShiyeVal());
        sheet.Get<Text>("values/morale/value").Content = $"{unit.getShiqi()}/{Global.GetScatterParamWhole(ScatterParamType.max_morale_limit)}";
        ShowSkills(sheet, row.skillIdxs ?? []);

        void Value(string name, float own, float now, string before = "") => sheet.Get<Text>($"values/{name}/value").Content = before + WithDifference(own, now);
    }

    static string WithDifference(float own, float now)
    {
        var text = own.ToString(CultureInfo.InvariantCulture);
        return now == own ? text : string.Create(CultureInfo.InvariantCulture, $"{text} <color={(now > own ? More : Less)}>{now - own:+0.##;-0.##}</color>");
    }

    /// <summary>Figure, name and strength.</summary>
    static void ShowHead(SceneObject sheet, PiecesLogic unit)
    {
        var row = unit.ConfigData;
        sheet.Get<Text>("txt_type").Content = row.m_typeName.Length > 0 ? $"{row.mName}-{row.m_typeName}" : row.mName;
        sheet.Get<Text>("txt_des").Content = row.mDescrib;
        if (sheet.Find("img_unit")?.Get<FigureGraphic>() is { } figure) (figure.Side, figure.Troop) = (UnitArt.ClothOf(unit.CountryIdx), row.mIdx);
        var (now, most) = (unit.mPiecesData.CurHp, unit.getMaxHp());
        ShowBar(sheet.Find("strength")!, most > 0 ? now / most : 0, $"{MathF.Ceiling(now)} / {MathF.Ceiling(most)}");
    }

    static void ShowBar(SceneObject bar, float share, string words)
    {
        bar.Find("bar/Fill")!.Place.LocalScale = new(Math.Clamp(share, 0, 1), 1, 1);
        bar.Get<Text>("value").Content = words;
    }

    static void ShowLevel(SceneObject level, PiecesLogic unit)
    {
        var isMost = GameConfigData.isTroopLevelMax(unit.Rank);
        level.Get<Text>("name").Content = isMost ? Msg.getMsgByKey("key_levelMax") : $"{Msg.getMsgByKey("key_LV")} {unit.Rank + 1}";
        var next = GameConfigData.mTroopExpData[Math.Min(unit.Rank, GameConfigData.maxTroopLevel())].m_nextExp;
        var now = Global.getCurLevelExp(unit.Exp);
        if (isMost || next <= 0) ShowBar(level, 1, Msg.getMsgByKey("key_max"));
        else ShowBar(level, (float)now / next, $"{now} / {next}");
    }

    void ShowSkills(SceneObject sheet, IReadOnlyList<int> skills)
    {
        var (list, words) = (sheet.Find("panel_troopskill")!, sheet.Get<Text>("txt_skill"));
        list.DestroyChildren();
        words.Content = "";
        foreach (var id in skills)
        {
            if (!GameConfigData.mSkillConfig.TryGetValue(id, out var skill) || World.Current.Create("Prefabs/parts/skill", list) is not { } slot) continue;
            slot.Get<Image>()!.Sprite = skill.getIcon();
            slot.Find("img_level")!.Active = false;
            slot.Get<Button>()!.Click.Add(Describe);
            if (words.Content.Length == 0) Describe();

            void Describe() => words.Content = $"{skill.m_name}: {skill.getDescrib(0, true)}";
        }
    }

    void showBuildInfoPanel(PiecesLogic building)
    {
        mBuildingInfoPanel.Open();
        var (sheet, row) = (mBuildingInfoPanel.Object.Find("bg")!, building.ConfigData);
        ShowHead(sheet, building);
        Gives("UI_Gold", materials.materials_qian);
        Gives("UI_Wood", materials.materials_wood);
        Gives("UI_Iron", materials.materials_steel);
        sheet.Get<Text>("gives/UI_Population/Text").Content = $"+{row.mGivePopulation}";

        void Gives(string counter, materials material)
        {
            var place = row.m_materials.ToList().IndexOf((int)material);
            sheet.Get<Text>($"gives/{counter}/Text").Content = $"+{(place < 0 ? 0 : row.m_materialsNum[place])}";
        }
    }
}
