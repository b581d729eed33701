/// <summary>The page of the player's troops, where he heals and trains them and buys new ones.</summary>
public sealed partial class ui_troopPage : BaseUI
{
    const float FadeSeconds = 0.3f;

    [Control("Canvas/Panel/ui_topComp")] ui_topComp top = null!;
    [Control("Canvas/Panel/troops")] CandidateList troops = null!;
    [Control("Canvas/Panel/troops/btn_recruit")] Button recruit = null!;
    [Control("Canvas/Panel/board")] SceneObject board = null!;
    [Control("Canvas/Panel/sheet")] TroopSheet sheet = null!;

    [Exposed(GuideManager.Shown)] SceneObject Likeness => sheet.Object.Find("Stage")!;

    /// <summary>The troop that is shown; null while the player has none.</summary>
    SpecialTroop? Troop => SpecialTroopManager.Instance.getTroopData(troops.Current);

    bool IsAway => SpecialTroopManager.Instance.isTroopUsed(troops.Current);

    [Outside] public static BaseUI? showView(View_Id id = View_Id.ui_troop) => UIManager.loadView(id);
    [Outside] public static BaseUI? showDialog(View_Id id = View_Id.ui_troop) => UIManager.LoadDialg(id);

    /// <summary>Opens the page at a certain troop.</summary>
    [Outside] public static BaseUI? showView(SpecialTroop troop) => UIManager.loadView(View_Id.ui_troop, uiParam.Of(troop));

    protected override void initView(uiParam? param)
    {
        top.setTextTitle(Msg.getMsgByKey("key_TROOP"));
        top.mBtnQuit.Click.Add(keyReturn);
        SetExitFunc(keyReturn);
        // The purchase dialog passes the index of the new troop, so the list is rebuilt with that
        // troop chosen.
        recruit.Click.Add(() => TroopPurchase.showDialog(index => RefreshLeftContent(index)));
        sheet.Skills.Chosen = ShowSkillButton;
        // This must come before RefreshLeftContent, whose call of Show reaches ShowHealing. That
        // method sets the bar's size from this value; measured later, it could already be the
        // shortened size.
        strengthSize = strength.Box!.SizeDelta;
        troops.Orders = TroopCell.Orders;
        troops.Filters = TroopCell.Filters(static id => SpecialTroopManager.Instance.getTroopData(id)!.Row);
        troops.Fill = TroopCell.Show;
        troops.Chosen = _ => Show();
        // Without a troop in the parameter, Global.invalid is passed and no certain troop is asked
        // for.
        RefreshLeftContent(param?.About<SpecialTroop>()?.m_idx ?? Global.invalid);
        // One handler serves all four messages. Upgrades and purchases need not redraw the page
        // themselves when one of these messages follows; TroopTraitDraw, for instance, sends the
        // last of them after a trait is replaced.
        BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, Changed);
        BroadcastCenter.addListener(ConstantData.REFRESH_PROMEDAL, Changed);
        BroadcastCenter.addListener(ConstantData.REFRESH_REDDOT, Changed);
        BroadcastCenter.addListener(ConstantData.UPDATE_GENERALORTROOPDETAIL, Changed);
        SlideIn.From(top.Object, new(0, 50));
        SlideIn.From(troops.Object, new(-150, 0));
        SlideIn.From(board, new(150, 0));
        SlideIn.From(sheet.Object, new(150, 0));
    }

    protected override void DestroyStep()
    {
        // A single call is enough for the four listeners, since they share one method. Without it,
        // messages would still reach the page after it is destroyed.
        BroadcastCenter.removeAllListenersByActions(Changed);
        base.DestroyStep();
    }

    /// <summary>Shows prices and values anew, because the player's money or the troop has changed.</summary>
    void Changed(string name, DataBundle? data)
    {
        troops.Refresh();
        Show();
    }

    /// <summary>Shows the whole list anew, after a troop has joined.</summary>
    void RefreshLeftContent(int current = Global.invalid)
    {
        // The ids in the list are the troops' indexes, from 0 to the count less one: three troops
        // give 0, 1 and 2. Without troops the list is empty, and Show hides the sheet.
        troops.Offer([.. Enumerable.Range(0, SpecialTroopManager.Instance.GetTroopDataCount())], current);
        Show();
    }

    /// <summary>
    /// Draws the right side for the troop chosen in the list. It runs at each choice and each
    /// change, so the methods it calls must bear repetition: they set handlers anew instead of
    /// adding to them.
    /// </summary>
    void Show()
    {
        sheet.Object.Active = Troop != null;
        if (Troop is not { } troop) return;
        PlayerData.ResetPurchaseCount();
        sheet.Show(troop);
        ShowHealing(troop);
        ShowUpgradeButton(troop);
        ShowAdvanceButton(troop);
        ShowTraitButton(troop);
        // The stored level is one less than the level shown to the player. With mPromoteLevel at
        // 20, for example, the condition holds from stored level 19, the same level at which
        // ShowUpgradeButton offers the awakening.
        AwakeningMedals.Show(sheet.Object.Find("medals")!, troop.getLevel() + 1 >= PlayerData.mPromoteLevel, "key_troopPromote_explain", ScatterParamType.troop_promotion_cost);
        ShowSkillButton();
    }

    PriceButton ButtonOf(string name) => sheet.Object.Get<PriceButton>(name);

    /// <summary>
    /// Looks up both texts by key. The press action is TellWhereItIs for a troop that is away, and
    /// does nothing for one at its highest level.
    /// </summary>
    static void Refuse(PriceButton button, string textKey, string reasonKey, Action press) => button.Refuse(Msg.getMsgByKey(textKey), Msg.getMsgByKey(reasonKey), press);

    /// <summary>Tells the player in which saved battle the troop is. It cannot be changed while it is there.</summary>
    void TellWhereItIs()
    {
        AudioManager.playAudio("click_button");
        Toast(Msg.getMsgByKey("key_TroopInService"));
        // Troop cannot be null for the buttons that lead here, because Show sets them up only
        // after it has found a troop.
        LevelTrace.AskForTroop(this, Troop!, View_Id.ui_troop);
    }

    public void keyReturn()
    {
        AudioManager.playAudio("click_off");
        // Until the legion part of the guide is passed, leaving the page reports this step of the
        // troop guide as passed.
        if (!FirstGuide.Legions.IsPassed) FirstGuide.Troops.Tell("gui_2_15", isPassed: true);
        UIManager.loadViewWithFade(View_Id.bigMap, View_Id.ui_troop, this, FadeSeconds);
    }
}
