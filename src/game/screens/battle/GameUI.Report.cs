using System.Globalization;

/// <summary>The report at the beginning of each of the player's turns.</summary>
public sealed partial class GameUI
{
    const string LostCell = "Prefabs/battle/lost_cell";
    const int Places = 3;

    [Control("Canvas/Panel/turnpanel")] DropPanel mTrunPanel = null!;

    /// <summary>The first report of a battle comes without a sound.</summary>
    bool turnPanelClip = true;

    void InitReport() => mTrunPanel.Closed = () =>
    {
        mBoardLogic.resetSelectTipTime();
        Global.mIsLoadLevelRecord = false;
        addNumAnim();
    };

    /// <param name="gains">What the turn brought, by <see cref="materials"/>.</param>
    /// <param name="lost">Who was lost since the last report.</param>
    public void showTurnPanel(int[] gains, int allLost, int killed, Dictionary<int, LostGeneralTroopInfo> lost)
    {
        (tempAddNum, mSelectUnControlIndex) = (gains, 0);
        mSkipBtn.Object.Active = false;
        setTurnBtnVisiable(true);
        updatePopulationUI();
        flushUnControlNum();
        top.Get<Text>("UI_Round/txt_round").Content = RoundText;
        // Nobody would close it.
        if (mBoardLogic.isAiContral) return;
        if (mIsBlackEdgeOpened) closeBlackEdge(null);
        var sheet = mTrunPanel.Object.Find("bg")!;
        sheet.Get<Text>("title_bg/Text").Content = $"{Msg.getMsgByKey("key_turn")} {RoundText}";
        sheet.Get<Text>("txt_level").Content = Battles.Chosen.Name;
        var values = sheet.Find("box_revenue/values")!;
        values.Get<Text>("gold/Text").Content = Number(gains[(int)materials.materials_qian]);
        values.Get<Text>("oil/Text").Content = Number(gains[(int)materials.materials_wood]);
        values.Get<Text>("steel/Text").Content = Number(gains[(int)materials.materials_steel]);
        StarTasks.Show(sheet.Find("box_objective")!, task => mBoardLogic.checkTaskCompt(task, false));
        ShowLost(sheet.Find("box_unitLost/List/Content")!, lost.Values);
        mTrunPanel.Open();
        if (!turnPanelClip) AudioManager.playAudio("result_turn");
        turnPanelClip = false;

        static string Number(int amount) => amount.ToString(CultureInfo.InvariantCulture);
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

    static void ShowLost(SceneObject list, IEnumerable<LostGeneralTroopInfo> lost)
    {
        list.DestroyChildren();
        foreach (var unit in lost)
        {
            var troop = unit.mIsSpecialTroop ? SpecialTroopManager.Instance.getTroopData(unit.mTroopId) : null;
            var row = GameConfigData.mPiecesConfig[troop?.m_piecesId ?? unit.mTroopId];
            if (World.Current.Create(LostCell, list) is not { } cell) return;
            cell.Get<Text>("txt_name").Content = row.mName;
            cell.Get<FigureGraphic>("img_unit").Troop = row.mIdx;
            if (!GameConfigData.mGeneralDatas.ContainsKey(unit.mGeneralId)) continue;
            cell.Find("img_head")!.Active = true;
            cell.Get<Image>("img_head").Sprite = $"general/{unit.mGeneralId}.head";
        }
        while (list.Children.Count < Places && World.Current.Create(LostCell, list) != null) { }
    }
}
