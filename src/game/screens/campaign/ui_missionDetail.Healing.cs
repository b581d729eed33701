/// <summary>Healing the legions for silver before they march.</summary>
public sealed partial class ui_missionDetail
{
    /// <summary>The price rises with the third root of the troop's level.</summary>
    const float LevelRoot = 0.33333334f;

    [Control("Canvas/Panel/funds")] SceneObject mFunds = null!;
    [Control("Canvas/Panel/btn_healAll")] PriceButton mHealAll = null!;

    /// <summary>Shows the player's silver, in a challenge also his gold, and the price for healing the chosen legions, the same as in the question before the battle.</summary>
    void ShowSilver()
    {
        var isOpen = mMaxLegionNum > 0 && !IsSaved;
        mFunds.Active = isOpen;
        mFunds.Find("gold")!.Active = IsChallenge;
        mFunds.Get<Text>("silver/bg_num/num").Content = NumberText.Grouped(PlayerData.Money);
        mFunds.Get<Text>("gold/bg_num/num").Content = NumberText.Grouped(PlayerData.Medal);
        var army = Army;
        mHealAll.Object.Active = isOpen && army.Hurt.Count > 0;
        // If the silver is not enough for any legion, the button still shows a price. It then tells where to get silver.
        var healing = TroopOffers.Healing(army.Payable.Count > 0 ? army.Payable : army.Hurt);
        mHealAll.Offer(Msg.getMsgByKey("key_healChosen"), healing, () =>
        {
            if (Selling.Take(this, healing)) Healed();
        });
    }

    void BalanceChanged(string name, DataBundle? data)
    {
        ShowSilver();
        ShowOutlook();
        if (IsChallenge) ShowBuffs();
        if (mDrawPanel.Active) ShowDraw();
    }

    void Healed()
    {
        AudioManager.playAudio("add_hp");
        if (!IsChallenge) Global.OnEventTDU("tro_cure_level", $"param, {Level.mId}");
        updateLeftPanel();
        ShowArmy();
    }

    protected override void DestroyStep()
    {
        BroadcastCenter.removeAllListenersByActions(BalanceChanged);
        GuideManager.removeGuideCallback(GuideEnded);
        base.DestroyStep();
    }

    /// <summary>Asks whether to heal a whole legion for silver. If the legion cannot march without it, the question says so first, also to a player who has too little silver.</summary>
    /// <param name="ac">Called when the legion is healed.</param>
    public void recoverLegion(int legionId, Action ac)
    {
        var (offer, isDown) = (TroopOffers.Healing(LegionManager.Instance.GetLegionById(legionId)!.Troops), IsDown(legionId));
        if (!isDown && !Selling.MayTake(this, offer)) return;
        var words = Msg.getMsgByKey("key_recoverHp", offer.Price);
        Selling.AskFirst(this, offer, "key_RECOVER", isDown ? $"{Msg.getMsgByKey("key_legionIsDown")}\n{words}" : words, () =>
        {
            Healed();
            ac();
        });
    }

    /// <summary>Asks whether to heal one troop for silver.</summary>
    [Outside] public void keyRestore(int troopId)
    {
        if (SpecialTroopManager.Instance.getTroopData(troopId) is not { } troop) return;
        var cost = (int)(MathF.Pow(troop.getLevel() + 1, LevelRoot) * (10 - (int)(troop.getHpPercent() * 10)) * 100);
        BuyDialog.showDialog();
        (BuyDialog.m_showMessage, BuyDialog.m_rewardType, BuyDialog.m_costNum) = (Msg.getMsgByKey("key_recriutTip"), (int)RewardType.TYPE_MONEY, cost);
        BuyDialog.m_buySuccess = () =>
        {
            troop.Heal();
            updateLeftPanel();
            PlayerData.saveToFile();
        };
    }
}
