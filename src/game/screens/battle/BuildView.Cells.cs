/// <summary>The cells of the build list, one for each kind of unit or building, and the values of the chosen kind.</summary>
public sealed partial class BuildView
{
    /// <summary>
    /// Tints a unit's picture while another unit stands in the building: white at an alpha of 0.4,
    /// so the kinds can still be looked at although none can be recruited.
    /// </summary>
    static readonly Colour waiting = Colour.White with { A = Dull };

    /// <summary>
    /// Builds one cell under the list's content for keySelectedTab, which keeps it in m_listCell
    /// and destroys it at the next change of tab. The id goes into cellData, where keyCell, Choose,
    /// FrameStep and keyBuild read it again. Prices, colours and locks are worked out once here and
    /// don't follow later changes.
    /// </summary>
    SceneObject MakeCell(int id)
    {
        var row = GameConfigData.mPiecesConfig[id];
        var cell = World.Current.Create(m_cellPrefab, Object.Find("bg/List/Content"))!;
        cell.Add<cellData>().m_pinessIdx = id;
        cell.Get<Text>("txt_unitName").Content = row.mName;
        Cost("UI_Gold", materials.materials_qian, row.mCoastMoney);
        Cost("UI_Wood", materials.materials_wood, row.mBuilCostWood);
        Cost("UI_Iron", materials.materials_steel, row.mCostGongSteel);
        UnitArt.Show(cell.Find("img_unit")!, row, boardLogic.mBoardData.getPlayerById(boardLogic.getUserPlayerId())!.m_countryId);
        if (IsPlaceTaken) cell.Get<FigureGraphic>("img_unit").Colour = waiting;
        // The icons count from 1 and the pages from 0, so page_cavalry, which is 1, takes
        // troop_icon_2. The page can't be null here, because keySelectedTab passes on only kinds
        // for which PageOf finds one.
        cell.Get<Image>("img_unittype").Sprite = PageOf(id) is page.page_build ? "class/building" : $"UI/common/troop_c/troop_icon_{(int)PageOf(id)! + 1}";
        LightType(cell, false);
        cell.Find("selected")!.Active = false;
        cell.Find("img_lock")!.Active = IsLocked(id);
        if (IsLocked(id)) (cell.Get<HoverHint>() ?? cell.Add<HoverHint>()).m_words = WhatUnlocks(id);
        cell.Get<Button>()!.Click.Add(() =>
        {
            AudioManager.playAudio("click_select");
            keyCell(cell);
        });
        return cell;

        void Cost(string counter, materials material, int amount)
        {
            var text = cell.Get<Text>($"costs/{counter}/txt_Number");
            text.Content = NumberText.Grouped(amount);
            text.Colour = Selling.ColourOf(canPay: boardLogic.getMaterialNum(material) >= amount);
            // A price of 0 hides its whole counter, so the cell lists only the materials that the
            // kind really costs.
            cell.Find("costs/" + counter)!.Active = amount > 0;
        }
    }

    static string WhatUnlocks(int id) =>
        ScienceManager.ScienceOf(GameConfigData.mPiecesConfig[id]) is { } science ? Msg.getMsgByKey("key_studyFirst", science.m_name) : Msg.getMsgByKey("key_techmology_limit");

    static void LightType(SceneObject cell, bool on) => cell.Get<Image>("img_unittype").Alpha = on ? 1 : Faint;

    /// <summary>
    /// A locked kind only says what unlocks it, and the choice stays as it was. keySelectedTab
    /// relies on this: if its first cell is locked, m_curSelectedCell is still null afterwards, and
    /// it looks for a free one.
    /// </summary>
    public void keyCell(SceneObject cell)
    {
        if (cell.Get<cellData>() is not { } data) return;
        if (IsLocked(data.m_pinessIdx)) mGamUI.ShowToast(Object, WhatUnlocks(data.m_pinessIdx), Colour.White, "UI/common/box_c/box_bg01", 20);
        else Choose(cell);
    }

    /// <summary>Chooses the next kind that can be had, or the one before it, with the arrow keys.</summary>
    protected override void FrameStep()
    {
        var input = World.Current.Input;
        var way = input.KeyStep(Key.Right) ? 1 : input.KeyStep(Key.Left) ? -1 : 0;
        if (way == 0 || !panel.IsOpen || m_curSelectedCell == null || UIManager.getCurActiveDialog() != null) return;
        // Locked cells are stepped over. The chosen cell has passed the lock check itself, so this
        // list holds at least that one and the remainder below has a divisor above 0.
        var free = m_listCell.FindAll(cell => !IsLocked(cell.Get<cellData>()!.m_pinessIdx));
        AudioManager.playAudio("click_select");
        // Adding the count keeps the index from going below 0. With 4 free cells, Left from the
        // first gives (0 - 1 + 4) % 4 = 3, and Right from the last gives (3 + 1 + 4) % 4 = 0.
        Choose(free[(free.IndexOf(m_curSelectedCell) + way + free.Count) % free.Count]);
    }

    /// <summary>
    /// Doesn't test for locks itself, so callers must pass a cell whose kind can be had.
    /// </summary>
    void Choose(SceneObject cell)
    {
        if (m_curSelectedCell.Alive())
        {
            m_curSelectedCell.Find("selected")!.Active = false;
            LightType(m_curSelectedCell, false);
        }
        m_curSelectedCell = cell;
        cell.Find("selected")!.Active = true;
        LightType(cell, true);
        var row = GameConfigData.mPiecesConfig[cell.Get<cellData>()!.m_pinessIdx];
        var words = Object.Find("bg/panel_unitWords")!;
        words.Get<Text>("Text_name").Content = GameUI.FullName(row);
        words.Get<Text>("Text_describ").Content = row.mDescrib;
        // Say for how many turns the unit that builds will be busy.
        if (PageOf(row.mIdx) == page.page_build)
        {
            var turns = Msg.getMsgByKey("key_turnsLeft", NumberText.Of(row.mBuildRound));
            // Replaces the plain label that EnableStep has set. Troops keep that label, since only
            // buildings come through here.
            Object.Get<Text>("bg/btn_recuit/Text").Content = WordList.Parts(Msg.getMsgByKey("key_Build"), turns);
        }
        // Show the values that a new unit will have, with everything that the player has researched.
        var (player, rank) = (boardLogic.getUserPlayerId(), boardLogic.RankOfRecruit(row));
        // Health is rounded up, while attack and defence below lose their fraction: 10.2 shows as
        // 11 for health but as 10 for the others.
        Value("hp", MathF.Ceiling(SpecialTroop.getHpOfConfigData(row, player)), always: true);
        Value("atk", row.mDamage > 0 ? (int)SpecialTroop.getAtkOfConfigData(row, rank, player) : 0);
        Value("def", (int)SpecialTroop.getDefOnConfig(row, rank, player), always: true);
        Value("move", row.mMoveDistance);
        Value("sight", row.mShiye, always: true);
        words.Get<Text>("values/range/Text").Content = ValueNow.RangeOf(row);

        // An amount of 0 shows as a dash, unless the value is marked to be shown always.
        void Value(string name, float amount, bool always = false) =>
            words.Get<Text>($"values/{name}/Text").Content = amount > 0 || always ? NumberText.Of(amount) : "-";
    }
}
