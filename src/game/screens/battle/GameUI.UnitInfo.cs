using System.Globalization;

/// <summary>The sheet with all values of the chosen unit, each compared with the usual value of its kind.</summary>
public sealed partial class GameUI
{
    [Control("Canvas/Panel/infoturnpanel")] DropPanel mInfoPanel = null!;

    void InitInfoPanels() => mInfoPanel.Closed = mBuildingInfoPanel.Closed = mBoardLogic.resetSelectTipTime;

    public void showInfoPanel()
    {
        if (mBoardLogic.CurSelectedTile?.Chosen is not { } unit) return;
        mInfoPanel.Open();
        var (left, right, row) = (mInfoPanel.Object.Find("bg/panel_leftPart")!, mInfoPanel.Object.Find("bg/panel_rightPart")!, unit.ConfigData);
        left.Get<Image>("Stage").Sprite = TroopCell.PlaceOf(row);
        UnitArt.Show(left.Find("img_unit")!, row, unit.CountryIdx);
        right.Get<Text>("txt_type").Content = TitleOf(unit);
        right.Get<Text>("txt_des").Content = row.mDescrib;
        ShowLevel(left, unit);
        ShowStrength(left.Find("img_HP")!, unit);
        ShowAwakening(left.Find("promote")!, unit.TroopId);
        OfferConscription(left.Get<PriceButton>("btn_conscript"), unit);
        ShowAbilities(right.Find("panel_ability")!, unit);
        var troop = unit.getTroopData();
        // At sea a troop has the skills of its ship.
        var own = unit.mPiecesData.mLandPiecesIdx < 0 ? troop?.getKingSkillList() : SpecialTroop.getShipKingSkillList(unit.PiecesIdx);
        ShowInfluences(left.Find("influences")!, unit);
        right.Get<SkillSlots>("skills").Show([.. ShownSkill.OfKind(row), .. troop == null ? [] : ShownSkill.OfTroop(troop, own!)], of: troop);
    }

    /// <summary>The title of a unit's sheet: its own name, if it has one, and the name of its kind.</summary>
    static string TitleOf(PiecesLogic unit) => unit.ShownName is var name && name != unit.ConfigData.mName ? $"{name} · {unit.ConfigData.mName}" : FullName(unit.ConfigData);

    /// <summary>The name of a kind, followed by the name of its class if the first does not say it.</summary>
    internal static string FullName(PiecesConfig row)
    {
        var (name, kind) = (row.mName, row.m_typeName);
        // "Bolt thrower · Bolt throwers" would say the same twice.
        var isSame = name.Contains(kind, StringComparison.CurrentCultureIgnoreCase) || kind.Contains(name, StringComparison.CurrentCultureIgnoreCase);
        return isSame ? name : $"{name} · {kind}";
    }

    void ShowLevel(SceneObject sheet, PiecesLogic unit)
    {
        ShowBadge(sheet.Find("img_lv")!, "text_lv", unit);
        var bar = sheet.Find("img_EXP")!;
        var isMost = GameConfigData.isTroopLevelMax(unit.Rank);
        // The player's own troops gain experience in copies, which the battle keeps until it is over.
        var exp = mBoardLogic.troopTmpDic.TryGetValue(unit.TroopId, out var troop) ? troop.m_exp : unit.Exp;
        BarLine.ShowExperience(bar, unit.ShownLevel, Global.getCurLevelExp(exp), isMost ? -1 : GameConfigData.mTroopExpData[Math.Min(unit.Rank, GameConfigData.maxTroopLevel())].m_nextExp);
    }

    /// <summary>Shows the badge with the unit's level, as on the board.</summary>
    static void ShowBadge(SceneObject badge, string text, PiecesLogic unit)
    {
        badge.Active = unit.WearsLevel && !unit.isBuildPiece();
        badge.Get<Text>(text).Content = NumberText.Of(unit.ShownLevel);
    }

    static void ShowStrength(SceneObject bar, PiecesLogic unit)
    {
        var (now, most) = (unit.mPiecesData.CurHp, unit.getMaxHp());
        BarLine.Show(bar, most > 0 ? now / most : 0, Strength(now, most));
        bar.Get<Image>("bar/Fill").Sprite = StrengthColour(unit);
    }

    /// <summary>The colour of a unit's strength bar: red for enemies, as on the board.</summary>
    static string StrengthColour(PiecesLogic unit) => unit.PieceCampId == unit.mBoardLogic.getUserCamp() ? "bar-laurel" : "bar-terracotta";

    static string MoraleOf(PiecesLogic unit) => $"{unit.getShiqi()} / {Global.GetScatterParamWhole(ScatterParamType.max_morale_limit)}";

    static string Strength(float now, float most) => $"{PiecesLogic.Shown(now)} / {PiecesLogic.Shown(most)}";

    /// <summary>Shows the skill that one of the player's own troops has got by its awakening.</summary>
    static void ShowAwakening(SceneObject line, int troop)
    {
        line.Active = PlayerData.mTroopPromoteSkillID.TryGetValue(troop, out var skill);
        if (!line.Active) return;
        line.Get<Text>("name").Content = GameConfigData.mSkillConfig[skill].m_name;
        line.Get<Text>("value").Content = PercentText.Of(MathF.Round(PlayerData.mTroopEffectPercent.GetValueOrDefault(troop) * 100, 2));
    }

    void ShowAbilities(SceneObject list, PiecesLogic unit)
    {
        var row = unit.ConfigData;
        // A level can make the attacks of all enemies stronger. The comparison includes that.
        var share = unit.PieceCampId == mBoardLogic.getUserCamp() ? 1 : mBoardLogic.mBoardData.mEnemyAtkPecent;
        SetTroopInfoValue(Value("atk"), (int)PiecesExtendWarValueCalc.getActualCombatAtk(unit, null, Fight.None), (int)(share * SpecialTroop.getAtkOfConfigData(row, unit.Rank, unit.PlayerId)));
        SetTroopInfoValue(Value("def"), (int)PiecesExtendWarValueCalc.getActualCombatDef(unit, null, Fight.None), (int)(SpecialTroop.getDefOnConfig(row, unit.Rank, unit.PlayerId)));
        SetTroopInfoValue(Value("move"), unit.getMoveDistance(), row.mMoveDistance);
        SetTroopInfoValue(Value("range"), unit.getAttackDistance(), row.mAttackDistance);
        if (row.m_minAtkDis != unit.getAttackDistance()) Value("range").Content = $"{row.m_minAtkDis}–{Value("range").Content}";
        SetTroopInfoValue(Value("view"), unit.getShiyeVal(), row.mShiye);
        Value("morale").Content = MoraleOf(unit);
        Value("hp").Content = Strength(unit.mPiecesData.CurHp, unit.getMaxHp());
        // The player's own troops do not count for the limit of units.
        list.Find("UI_Population")!.Active = row.m_populace > 0 && unit.TroopId < 0 && mBoardLogic.IsRoomOfUse;
        Value("UI_Population").Content = NumberText.Of(row.m_populace);

        Text Value(string name) => list.Get<Text>(name + "/value");
    }

    /// <summary>Writes the usual value of the unit's kind, and behind it the difference of this unit.</summary>
    public static void SetTroopInfoValue(Text text, float value, float whiteValue)
    {
        var difference = value == whiteValue ? "" : string.Create(CultureInfo.InvariantCulture, $" <color={(value > whiteValue ? "#A9CF7C>+" : "#F11634>")}{value - whiteValue}</color>");
        text.Content = NumberText.Of(whiteValue) + difference;
    }
}
