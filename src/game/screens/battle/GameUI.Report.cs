using System.Globalization;

/// <summary>The report at the beginning of each of the player's turns.</summary>
public sealed partial class GameUI
{
    const string LostCell = "Prefabs/battle/lost_cell";
    const int Places = 3, MostPlaces = 5;

    /// <summary>What the places share, with the gaps between them.</summary>
    const float PlacesWidth = 430, Gap = 9.5f;
    const float Height = 412, HeightWithoutLosses = 292;

    [Control("Canvas/Panel/turnpanel")] DropPanel mTrunPanel = null!;

    /// <summary>The first report of a battle comes without a sound.</summary>
    bool turnPanelClip = true;

    /// <summary>A round that is taken up again had its income before.</summary>
    bool hasIncome;

    void InitReport() => mTrunPanel.Closed = () =>
    {
        mBoardLogic.resetSelectTipTime();
        if (hasIncome) addNumAnim();
    };

    /// <param name="gains">What the turn brought, by <see cref="materials"/>.</param>
    /// <param name="lost">Who was lost since the last report.</param>
    public void showTurnPanel(int[] gains, int allLost, int killed, Dictionary<int, LostGeneralTroopInfo> lost)
    {
        ReportFirstRounds();
        tempAddNum = gains;
        mSkipBtn.Object.Active = false;
        setTurnBtnVisiable(true);
        updatePopulationUI();
        flushUnControlNum();
        top.Get<Text>("UI_Round/txt_round").Content = RoundText;
        ShowGatheringGoal();
        updateTaskPanel();
        if (mBoardLogic.isAiContral)
        {
            // Nobody would close it.
            mBoardLogic.flushMaterial();
            return;
        }
        if (mIsBlackEdgeOpened) closeBlackEdge(null);
        mViewRoot.Active = true;
        var sheet = mTrunPanel.Object.Find("bg")!;
        sheet.Get<Text>("title_bg/Text").Content = $"{Msg.getMsgByKey("key_turn")} {RoundText}";
        sheet.Get<Text>("txt_level").Content = mBoardLogic.Start.Name;
        sheet.Find("box_revenue")!.Active = hasIncome = !mBoardLogic.isfirstTrunLoadFromFile;
        var values = sheet.Find("box_revenue/values")!;
        values.Get<Text>("gold/Text").Content = NumberText.Of(gains[(int)materials.materials_qian]);
        values.Get<Text>("oil/Text").Content = NumberText.Of(gains[(int)materials.materials_wood]);
        values.Get<Text>("steel/Text").Content = NumberText.Of(gains[(int)materials.materials_steel]);
        flushTask(sheet.Find("box_objective")!);
        sheet.Find("box_unitLost")!.Active = lost.Count > 0;
        sheet.Box!.Height = lost.Count > 0 ? Height : HeightWithoutLosses;
        ShowLost(sheet.Find("box_unitLost/List/Content")!, lost.Values);
        mTrunPanel.Open();
        if (!turnPanelClip) AudioManager.playAudio("result_turn");
        turnPanelClip = false;
    }

    /// <summary>How far new players get.</summary>
    void ReportFirstRounds()
    {
        if (PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne) != 0) return;
        if (mBoardLogic.RoundCount == 1) Global.OnEventTDU("gui_1_3", "param,1");
        else if (mBoardLogic.RoundCount == 2) Global.OnEventTDU("gui_1_22", "param,1");
    }

    /// <summary>The round, and the last one if there is a last one.</summary>
    string RoundText
    {
        get
        {
            var round = mBoardLogic.RoundCount.ToString("00", CultureInfo.InvariantCulture);
            return mBoardLogic.mBoardData.m_GameTask is [{ m_TurnNum: > 0 and var last }, ..] ? $"{round}/{last}" : round;
        }
    }

    void ShowLost(SceneObject list, IEnumerable<LostGeneralTroopInfo> lost)
    {
        list.DestroyChildren();
        foreach (var unit in lost)
        {
            var troop = unit.mIsSpecialTroop ? SpecialTroopManager.Instance.getTroopData(unit.mTroopId) : null;
            var row = GameConfigData.mPiecesConfig[troop?.PiecesId ?? unit.mTroopId];
            if (World.Current.Create(LostCell, list) is not { } cell) return;
            cell.Get<Text>("txt_name").Content = row.mName;
            UnitArt.Show(cell.Find("img_unit")!, row, UserCountry);
            if (!GameConfigData.mGeneralDatas.ContainsKey(unit.mGeneralId)) continue;
            cell.Find("img_head")!.Active = true;
            cell.Get<Image>("img_head").Sprite = $"general/{unit.mGeneralId}.head";
        }
        while (list.Children.Count < Places && World.Current.Create(LostCell, list) != null) { }
        // Whoever lost more finds all of them side by side, too.
        var width = (PlacesWidth + Gap) / Math.Clamp(list.Children.Count, Places, MostPlaces) - Gap;
        foreach (var cell in list.Children) cell.Box!.Width = width;
    }
}
