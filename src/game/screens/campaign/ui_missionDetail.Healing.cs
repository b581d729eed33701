/// <summary>Legions are healed for silver before they march.</summary>
public sealed partial class ui_missionDetail
{
    /// <summary>The dearer the higher the troop's level: its third root.</summary>
    const float LevelRoot = 0.33333334f;

    void RestoreTapped(int legionId)
    {
        if (LegionManager.Instance.JudgeLegionIsUsed(legionId)) Toast(Msg.getMsgByKey("key_TroopInService"));
        else recoverLegion(legionId, static () => { });
    }

    /// <summary>Asks for the silver that makes a whole legion strong again.</summary>
    /// <param name="ac">Goes on when it is healed.</param>
    public void recoverLegion(int legionId, Action ac)
    {
        var cost = LegionManager.Instance.GetLegionById(legionId)!.RecoverCost;
        Selling.Ask(this, RewardType.TYPE_MONEY, cost, "key_RECOVER", Msg.getMsgByKey("key_recoverHp", cost), () =>
        {
            if (!Selling.Take(this, RewardType.TYPE_MONEY, cost)) return;
            var cell = CellOf(legionId);
            var healed = 0;
            for (var army = 0; army < 3; army++)
                if (cureTroop(cell?.Find($"armies/army{army}"), LegionManager.Instance.GetLegionById(legionId)!.Armies[army].mSpecialTroopId)) healed++;
            Treasury.Settle(RewardType.TYPE_MONEY);
            if (cell?.Find("btn_restore") is { } button) button.Active = false;
            if (healed > 0 && !IsChallenge) Global.OnEventTDU("tro_cure_level", $"param, {Level.mId}");
            ac();
        });
    }

    /// <returns>Whether there was something to heal.</returns>
    static bool cureTroop(SceneObject? army, int troopId)
    {
        if (SpecialTroopManager.Instance.getTroopData(troopId) is not { } troop || troop.getHpPercent() >= 1) return false;
        troop.Cure();
        if (army != null) ShowStrength(army, 1);
        return true;
    }

    /// <summary>Heals one troop for silver.</summary>
    public void keyRestore(int troopId)
    {
        if (SpecialTroopManager.Instance.getTroopData(troopId) is not { } troop) return;
        var cost = (int)(MathF.Pow(troop.getLevel() + 1, LevelRoot) * (10 - (int)(troop.getHpPercent() * 10)) * 100);
        BuyDialog.showDialog();
        (BuyDialog.m_showMessage, BuyDialog.m_rewardType, BuyDialog.m_costNum) = (Msg.getMsgByKey("key_recriutTip"), (int)RewardType.TYPE_MONEY, cost);
        BuyDialog.m_buySuccess = () =>
        {
            troop.Cure();
            updateLeftPanel();
            Treasury.Settle(RewardType.TYPE_MONEY);
        };
    }
}
