/// <summary>Between battles silver gives troops back what a battle took.</summary>
public sealed partial class ui_troopPage
{
    const float Gap = 14;

    [Control("Canvas/Panel/sheet/strength")] SceneObject strength = null!;

    Vector2 strengthSize;

    static int PriceOf(SpecialTroop troop) => FreeHealing.IsThere ? 0 : troop.OwnRecoverCost;

    void ShowHealing(SpecialTroop troop)
    {
        var away = sheet.Object.Get<Button>("Stage/Away");
        away.Object.Active = IsAway;
        away.Click.Clear();
        away.Click.Add(TellWhereItIs);
        var heal = ButtonOf("btn_heal");
        heal.Object.Active = !IsAway && troop.getHpPercent() < 1;
        // The bar makes room for what would fill it.
        strength.Box!.SizeDelta = strengthSize - (heal.Object.Active ? new Vector2(heal.Object.Box!.Width + Gap, 0) : default);
        heal.Offer(Msg.getMsgByKey("key_RECOVER"), RewardType.TYPE_MONEY, PriceOf(troop), keyRecriut);
    }

    void keyRecriut()
    {
        if (Troop is not { } troop) return;
        var (isFree, price) = (FreeHealing.IsThere, PriceOf(troop));
        var words = isFree ? Msg.getMsgByKey("key_free_recover_troop") : Msg.getMsgByKey("key_recover_single_troop", price);
        Selling.Ask(this, RewardType.TYPE_MONEY, price, "key_RECOVER", words, () =>
        {
            if (!Selling.Take(this, RewardType.TYPE_MONEY, price)) return;
            FreeHealing.Use();
            troop.Cure();
            AudioManager.playAudio("add_hp");
            Treasury.Settle(RewardType.TYPE_MONEY);
            sheet.Cheer("command/heal");
        });
    }
}
