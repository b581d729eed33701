using System.Globalization;

/// <summary>What the chosen unit is worth now: its level, and its values beside those of its kind.</summary>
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
        right.Get<SkillSlots>("skills").Show([.. ShownSkill.OfKind(row), .. troop == null ? [] : ShownSkill.OfTroop(troop, own!)]);
    }

    /// <summary>Whoever has a name of his own is still of a kind.</summary>
    static string TitleOf(PiecesLogic unit) => unit.ShownName is var name && name != unit.ConfigData.mName ? $"{name} · {unit.ConfigData.mName}" : FullName(unit.ConfigData);

    /// <summary>With the name of its class, where the kind's own name does not say it.</summary>
    internal static string FullName(PiecesConfig row)
    {
        var (name, kind) = (row.mName, row.m_typeName);
        // A bolt thrower is one of the bolt throwers: that needs not be said.
        var isSame = name.Contains(kind, StringComparison.CurrentCultureIgnoreCase) || kind.Contains(name, StringComparison.CurrentCultureIgnoreCase);
        return isSame ? name : $"{name} · {kind}";
    }

    void ShowLevel(SceneObject sheet, PiecesLogic unit)
    {
        ShowBadge(sheet.Find("img_lv")!, "text_lv", unit);
        var bar = sheet.Find("img_EXP")!;
        var isMost = GameConfigData.isTroopLevelMax(unit.Rank);
        // The player's own troops learn in a copy that the battle keeps.
        var exp = mBoardLogic.troopTmpDic.TryGetValue(unit.TroopId, out var troop) ? troop.m_exp : unit.Exp;
        BarLine.ShowExperience(bar, unit.ShownLevel, Global.getCurLevelExp(exp), isMost ? -1 : GameConfigData.mTroopExpData[Math.Min(unit.Rank, GameConfigData.maxTroopLevel())].m_nextExp);
    }

    /// <summary>The number that the unit also carries on the board.</summary>
    static void ShowBadge(SceneObject badge, string text, PiecesLogic unit)
    {
        badge.Active = unit.ShownLevel > 0 && !unit.isBuildPiece();
        badge.Get<Text>(text).Content = NumberText.Of(unit.ShownLevel);
    }

    static void ShowStrength(SceneObject bar, PiecesLogic unit)
    {
        var (now, most) = (unit.mPiecesData.CurHp, unit.getMaxHp());
        BarLine.Show(bar, most > 0 ? now / most : 0, Strength(now, most));
        bar.Get<Image>("bar/Fill").Sprite = StrengthColour(unit);
    }

    /// <summary>As on the board: red for enemies.</summary>
    static string StrengthColour(PiecesLogic unit) => unit.PieceCampId == unit.mBoardLogic.getUserCamp() ? "bar-laurel" : "bar-terracotta";

    static string MoraleOf(PiecesLogic unit) => $"{unit.getShiqi()} / {Global.GetScatterParamWhole(ScatterParamType.max_morale_limit)}";

    static string Strength(float now, float most) => $"{PiecesLogic.Shown(now)} / {PiecesLogic.Shown(most)}";

    /// <summary>What the promotion of one of the player's own troops brought it.</summary>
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
        // Whoever fights for the enemy may be made stronger by the level.
        var share = unit.PieceCampId == mBoardLogic.getUserCamp() ? 1 : mBoardLogic.mBoardData.mEnemyAtkPecent;
        SetTroopInfoValue(Value("atk"), (int)PiecesExtendWarValueCalc.getActualCombatAtk(unit, null, Fight.None), (int)(share * SpecialTroop.getAtkOfConfigData(row, unit.Rank, unit.PlayerId)));
        SetTroopInfoValue(Value("def"), (int)PiecesExtendWarValueCalc.getActualCombatDef(unit, null, Fight.None), (int)(SpecialTroop.getDefOnConfig(row, unit.Rank, unit.PlayerId)));
        SetTroopInfoValue(Value("move"), unit.getMoveDistance(), row.mMoveDistance);
        SetTroopInfoValue(Value("range"), unit.getAttackDistance(), row.mAttackDistance);
        Value("range").Content = $"{row.m_minAtkDis}-{Value("range").Content}";
        SetTroopInfoValue(Value("view"), unit.getShiyeVal(), row.mShiye);
        Value("morale").Content = MoraleOf(unit);
        Value("hp").Content = Strength(unit.mPiecesData.CurHp, unit.getMaxHp());
        // The player's own troops came with him and take nobody's place.
        list.Find("UI_Population")!.Active = row.m_populace > 0 && unit.TroopId < 0 && mBoardLogic.IsRoomOfUse;
        Value("UI_Population").Content = NumberText.Of(row.m_populace);

        Text Value(string name) => list.Get<Text>(name + "/value");
    }

    /// <summary>The value of the unit's kind, and what this unit has more or less.</summary>
    public static void SetTroopInfoValue(Text text, float value, float whiteValue)
    {
        var difference = value == whiteValue ? "" : string.Create(CultureInfo.InvariantCulture, $" <color={(value > whiteValue ? "#A9CF7C>+" : "#F11634>")}{value - whiteValue}</color>");
        text.Content = NumberText.Of(whiteValue) + difference;
    }
}
