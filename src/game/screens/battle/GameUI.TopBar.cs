/*
 * Fills the top bar with stocks, honour, population, kills and losses. InitTopBar has to run
 * first: it looks up the gathering goal, fills the counters once and subscribes RefreshKDUI to
 * later changes. Gains enter through showAddResAnima and go to txtAnim stock by stock, which asks
 * mBoardLogic to flush the stocks only after the label has popped up. The goal in gameTaskdata is
 * shared by the line below the counters and the hover hints, and both do without it while it is
 * null.
 */
using System.Globalization;

/// <summary>What the player has, with what just came in, and the losses of both sides.</summary>
public sealed partial class GameUI
{
    const float GainSeconds = 2, PopSeconds = 0.5f, SmallGain = 0.6f, GoalHeight = 16;

    /// <summary>
    /// TellIncome has a local number that is also called missing and hides this colour there.
    /// </summary>
    static readonly Colour reached = Colour.Parse("#9FCB7A"), missing = Colour.Parse("#F0806A");

    /// <summary>What the turn brought, until it is shown: funds, wood, steel.</summary>
    int[] tempAddNum = [0, 0, 0];

    /// <summary>What the level wants gathered, if that wins it.</summary>
    GameTaskData? gameTaskdata;

    void InitTopBar()
    {
        top.Get<Image>("Side").Sprite = "pennant." + UnitArt.ClothOf(UserCountry);
        // Must come before flushMaterial, whose hints already count towards this goal.
        gameTaskdata = Array.Find(mBoardLogic.mBoardData.m_GameTask, static task => task.m_taskType == GameMianTask.GameMianTask_resourceReachToNum);
        foreach (var stock in new[] { "stocks/UI_Gold", "stocks/UI_Wood", "stocks/UI_Iron" }) top.Get<Text>(stock + "/txt_addNum").Content = "";
        top.Find("right/btn_help")!.Active = UIManager.hasView(View_Id.ui_help);
        flushMaterial(mBoardLogic.getUserMaterials());
        // Called directly so that the counts are there before the first broadcast.
        RefreshKDUI();
        BroadcastCenter.addListener(ConstantData.REFRESH_KD, RefreshKDUI);
    }

    /// <summary>It was of use in this battle.</summary>
    bool hasMoney;

    /// <param name="amounts">By <see cref="materials"/>.</param>
    public void flushMaterial(int[] amounts)
    {
        // Who loses his last builder still has it, and reads why it is of no use now.
        hasMoney |= mBoardLogic.IsMoneyOfUse;
        // hasMoney only ever turns from false to true, so stocks that were shown once stay visible
        // and are merely dulled when money is of no use. Population below has no such memory and
        // can vanish again.
        foreach (var stock in new[] { "UI_Gold", "UI_Wood", "UI_Iron" })
        {
            top.Find("stocks/" + stock)!.Active = hasMoney;
            top.Get<Text>($"stocks/{stock}/txt_Number").Alpha = mBoardLogic.IsMoneyOfUse ? 1 : Dull;
        }
        top.Find("stocks/UI_Population")!.Active = mBoardLogic.IsRoomOfUse;
        Show("UI_Gold", amounts[(int)materials.materials_qian]);
        Show("UI_Wood", amounts[(int)materials.materials_wood]);
        Show("UI_Iron", amounts[(int)materials.materials_steel]);
        var honour = amounts[(int)materials.materials_honor];
        Show("UI_Point", honour);
        // Only some battles know it.
        top.Find("stocks/UI_Point")!.Active = honour > 0;
        TellIncome();

        void Show(string stock, int amount) => top.Get<Text>($"stocks/{stock}/txt_Number").Content = NumberText.Of(amount);
    }

    public void showAddResAnima(int[] gains)
    {
        // Keeps the caller's array itself, not a copy. It is indexed by materials, so it must
        // reach as far as the highest of the three stocks.
        tempAddNum = gains;
        addNumAnim();
    }

    void addNumAnim()
    {
        txtAnim("UI_Gold", tempAddNum[(int)materials.materials_qian]);
        txtAnim("UI_Wood", tempAddNum[(int)materials.materials_wood]);
        txtAnim("UI_Iron", tempAddNum[(int)materials.materials_steel]);
    }

    /// <summary>The goal stands below the amount, in another colour once it is reached.</summary>
    void ShowGatheringGoal()
    {
        if (gameTaskdata is not { } goal) return;
        Show("UI_Gold", materials.materials_qian, goal.GoldResourceNum);
        Show("UI_Wood", materials.materials_wood, goal.OilResourceNum);
        Show("UI_Iron", materials.materials_steel, goal.IronResourceNum);

        void Show(string stock, materials material, int wanted)
        {
            if (wanted <= 0) return;
            var counter = top.Find("stocks/" + stock)!;
            // Sets a fixed height of 16 / 2 = 8 instead of adding to the old one, so repeated
            // calls don't push the texts further up.
            foreach (var above in new[] { "txt_Number", "txt_addNum" }) counter.Find(above)!.Box!.Position = counter.Find(above)!.Box!.Position with { Y = GoalHeight / 2 };
            var text = counter.Get<Text>("txt_addUpNum");
            text.Object.Active = true;
            text.Content = string.Create(CultureInfo.InvariantCulture, $"/ {wanted}");
            text.Colour = mBoardLogic.getMaterialNum(material) >= wanted ? reached : missing;
        }
    }

    /// <summary>The gain springs up beside its counter, is added, and fades.</summary>
    void txtAnim(string stock, int gain)
    {
        var text = top.Get<Text>($"stocks/{stock}/txt_addNum");
        // The empty third section of the format makes a gain of 0 show nothing, though its
        // animation and the flush after it still run.
        text.Content = gain.ToString("+0;-0;''", CultureInfo.InvariantCulture);
        text.Colour = gain < 0 ? missing : reached;
        // A fade left over from an earlier gain would otherwise go on dimming the new one.
        text.Object.StopTweens();
        text.Alpha = 1;
        text.Place.LocalScale = new(SmallGain);
        text.Object.Tween(PopSeconds, Ease.BackOut).Scale(1).Then(() =>
        {
            mBoardLogic.flushMaterial();
            text.Object.Tween(GainSeconds).Alpha(0);
        });
    }

    public void updatePopulationUI()
    {
        top.Get<Text>("stocks/UI_Population/txt_Number").Content = string.Create(CultureInfo.InvariantCulture, $"{mBoardLogic.mPlayerPopulaceNum}/{mBoardLogic.mPlayerPopulaceNumMax}");
        TellIncome();
    }

    /// <summary>What comes in each round stands under the pointer. Whoever has to gather it reads when there will be enough.</summary>
    void TellIncome()
    {
        foreach (var (stock, material, name) in gathered)
        {
            // Without a goal the wanted amount is 0, so a stock of 0 or more leaves nothing
            // missing and the hint names just the income.
            var (income, missing) = (mBoardLogic.IncomeOf(material), (gameTaskdata?.Numbers[(int)material] ?? 0) - mBoardLogic.getMaterialNum(material));
            // The order of cases matters: income of 0 or less is caught before the division. The
            // division rounds up: with 250 missing, an income of 100 and round 3, (250 + 99) / 100
            // gives 3 more rounds, so the hint says round 6.
            top.Get<HoverHint>("stocks/" + stock).m_words = !mBoardLogic.IsMoneyOfUse ? WordList.Parts(Msg.getMsgByKey(name), Msg.getMsgByKey("key_moneyIdle")) : income <= 0 ? Msg.getMsgByKey(name) : missing <= 0 ? IncomeWords(name, income)
                : Msg.getMsgByKey("key_incomeUntil", Msg.getMsgByKey(name), NumberText.Of(income), mBoardLogic.RoundCount + (missing + income - 1) / income);
        }
    }

    static readonly (string Stock, materials Material, string Name)[] gathered =
    [
        ("UI_Gold", materials.materials_qian, "key_tutorwindow_gold"), ("UI_Wood", materials.materials_wood, "key_tutorwindow_oil"), ("UI_Iron", materials.materials_steel, "key_tutorwindow_steel"),
    ];

    static string IncomeWords(string material, int income) => Msg.getMsgByKey("key_income", Msg.getMsgByKey(material), NumberText.Of(income));

    /// <summary>
    /// The parameters are there for the broadcast and go unread; their defaults allow the plain
    /// call from InitTopBar.
    /// </summary>
    void RefreshKDUI(string name = "", DataBundle? values = null)
    {
        top.Get<Text>("right/UI_Kill/txt_Number").Content = NumberText.Of(mBoardLogic.mBoardData.mCurKillNum);
        top.Get<Text>("right/UI_Death/txt_Number").Content = NumberText.Of(mBoardLogic.mBoardData.mAllLost);
        updateTaskPanel();
    }
}
