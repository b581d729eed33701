using System.Globalization;

/// <summary>The bar at the upper edge of a battle: the player's money and materials with their latest change, and the losses of both sides.</summary>
sealed class TopBar(BoardLogic board, SceneObject top)
{
    const float TurnSeconds = 2, TurnFade = 0.2f, GainSeconds = 2, PopSeconds = 0.5f, SmallGain = 0.6f, GoalHeight = 16;

    static readonly Colour reached = Colour.Parse("#9FCB7A"), missing = Colour.Parse("#F0806A");

    /// <summary>The objective to gather money or materials; null if this battle has none.</summary>
    GameTaskData? gathering;

    public void Begin(int country)
    {
        top.Get<Image>("Side").Sprite = "pennant." + UnitArt.ClothOf(country);
        gathering = Array.Find(board.mBoardData.m_GameTask, static task => task.m_taskType == GameMianTask.GameMianTask_resourceReachToNum);
        foreach (var stock in new[] { "stocks/UI_Gold", "stocks/UI_Wood", "stocks/UI_Iron" }) top.Get<Text>(stock + "/txt_addNum").Content = "";
        top.Find("right/btn_help")!.Active = UIManager.hasView(View_Id.ui_help);
        Show(board.getUserMaterials());
        ShowLosses();
    }

    /// <summary>True when money could be used at any time in this battle.</summary>
    bool hasMoney;

    /// <param name="amounts">The player's money and materials, indexed by <see cref="materials"/>.</param>
    public void Show(int[] amounts)
    {
        // Money stays visible when the player has lost his last builder. A hint then says why he cannot use it.
        hasMoney |= board.IsMoneyOfUse;
        foreach (var stock in new[] { "UI_Gold", "UI_Wood", "UI_Iron" })
        {
            top.Find("stocks/" + stock)!.Active = hasMoney;
            top.Get<Text>($"stocks/{stock}/txt_Number").Alpha = board.IsMoneyOfUse ? 1 : GameUI.Dull;
        }
        top.Find("stocks/UI_Population")!.Active = board.IsRoomOfUse;
        top.Get<HoverHint>("stocks/UI_Population").m_words = TextNumbers.Fill(Msg.getMsgByKey("key_populationTip"));
        Show("UI_Gold", amounts[(int)materials.materials_qian]);
        Show("UI_Wood", amounts[(int)materials.materials_wood]);
        Show("UI_Iron", amounts[(int)materials.materials_steel]);
        var honour = amounts[(int)materials.materials_honor];
        Show("UI_Point", honour);
        // Honour exists only in some battles.
        top.Find("stocks/UI_Point")!.Active = honour > 0;
        TellIncome();

        void Show(string stock, int amount) => top.Get<Text>($"stocks/{stock}/txt_Number").Content = NumberText.Grouped(amount);
    }

    public void ShowRound(string number)
    {
        top.Get<Text>("UI_Round/txt_round").Content = number;
        top.Find("UI_Round")!.Active = true;
    }

    /// <summary>Says that the player's turn has begun. A plate takes the place of the round for a moment, and takes no click.</summary>
    public void TellTurn()
    {
        PutTurnAway();
        var plate = top.Find("yourTurn")!;
        (plate.Active, top.Find("UI_Round")!.Active) = (true, false);
        plate.Get<FadeGroup>()!.Alpha = 0;
        plate.Tween(TurnFade).Alpha(1).Then(() => plate.Tween(TurnFade).Delay(TurnSeconds - 2 * TurnFade).Alpha(0).Then(PutTurnAway));
    }

    /// <summary>True while the plate says that the player's turn has begun.</summary>
    public bool IsTellingTurn => top.Find("yourTurn")!.Active;

    public void PutTurnAway()
    {
        var plate = top.Find("yourTurn")!;
        plate.StopTweens();
        (plate.Active, top.Find("UI_Round")!.Active) = (false, true);
    }

    /// <summary>Shows the new amounts, and for a moment beside each counter what has come in.</summary>
    /// <param name="gains">Indexed by <see cref="materials"/>.</param>
    public void ShowGains(int[] gains)
    {
        board.flushMaterial();
        Rise("UI_Gold", gains[(int)materials.materials_qian]);
        Rise("UI_Wood", gains[(int)materials.materials_wood]);
        Rise("UI_Iron", gains[(int)materials.materials_steel]);
    }

    /// <summary>Shows below each amount how much must be gathered. It changes its colour when that is reached.</summary>
    public void ShowGoal()
    {
        if (gathering is not { } goal) return;
        Show("UI_Gold", materials.materials_qian, goal.GoldResourceNum);
        Show("UI_Wood", materials.materials_wood, goal.OilResourceNum);
        Show("UI_Iron", materials.materials_steel, goal.IronResourceNum);

        void Show(string stock, materials material, int wanted)
        {
            if (wanted <= 0) return;
            var counter = top.Find("stocks/" + stock)!;
            foreach (var above in new[] { "txt_Number", "txt_addNum" }) counter.Find(above)!.Box!.Position = counter.Find(above)!.Box!.Position with { Y = GoalHeight / 2 };
            var text = counter.Get<Text>("txt_addUpNum");
            text.Object.Active = true;
            text.Content = string.Create(CultureInfo.InvariantCulture, $"/ {wanted}");
            text.Colour = board.getMaterialNum(material) >= wanted ? reached : missing;
        }
    }

    /// <summary>Shows a gain beside its counter for a moment.</summary>
    void Rise(string stock, int gain)
    {
        var text = top.Get<Text>($"stocks/{stock}/txt_addNum");
        text.Content = gain.ToString("+0;-0;''", CultureInfo.InvariantCulture);
        text.Colour = gain < 0 ? missing : reached;
        text.Object.StopTweens();
        text.Alpha = 1;
        text.Place.LocalScale = new(SmallGain);
        text.Object.Tween(PopSeconds, Ease.BackOut).Scale(1).Then(() => text.Object.Tween(GainSeconds).Alpha(0));
    }

    public void ShowRoom()
    {
        top.Get<Text>("stocks/UI_Population/txt_Number").Content = string.Create(CultureInfo.InvariantCulture, $"{board.mPlayerPopulaceNum}/{board.mPlayerPopulaceNumMax}");
        TellIncome();
    }

    /// <summary>Sets the hints of all counters: what comes in each round, and in which round there will be enough for the objective.</summary>
    void TellIncome()
    {
        foreach (var (stock, material, name) in gathered)
        {
            var (income, missing) = (board.IncomeOf(material), (gathering?.Numbers[(int)material] ?? 0) - board.getMaterialNum(material));
            top.Get<HoverHint>("stocks/" + stock).m_words = WordsOf(name, income, missing);
        }
    }

    /// <param name="missing">How much the player still has to gather; 0 or less when he has enough.</param>
    string WordsOf(string name, int income, int missing)
    {
        var stock = Msg.getMsgByKey(name);
        if (!board.IsMoneyOfUse) return WordList.Parts(stock, Msg.getMsgByKey("key_moneyIdle"));
        if (income <= 0) return stock;
        if (missing <= 0) return IncomeWords(name, income);
        var roundsToWait = (missing + income - 1) / income;
        return Msg.getMsgByKey("key_incomeUntil", stock, NumberText.Grouped(income), board.RoundCount + roundsToWait);
    }

    public static readonly (string Stock, materials Material, string Name)[] gathered =
    [
        ("UI_Gold", materials.materials_qian, "key_tutorwindow_gold"), ("UI_Wood", materials.materials_wood, "key_tutorwindow_oil"), ("UI_Iron", materials.materials_steel, "key_tutorwindow_steel"),
    ];

    public static string IncomeWords(string material, int income) => Msg.getMsgByKey("key_income", Msg.getMsgByKey(material), NumberText.Grouped(income));

    public void ShowLosses()
    {
        top.Get<Text>("right/UI_Kill/txt_Number").Content = NumberText.Of(board.mBoardData.mCurKillNum);
        top.Get<Text>("right/UI_Death/txt_Number").Content = NumberText.Of(board.mBoardData.mAllLost);
    }
}
