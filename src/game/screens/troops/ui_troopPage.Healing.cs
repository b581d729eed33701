/// <summary>Healing a troop between battles for silver.</summary>
public sealed partial class ui_troopPage
{
    const float Gap = 14;

    [Control("Canvas/Panel/sheet/strength")] SceneObject strength = null!;

    /// <summary>
    /// The full size of the bar, measured once in initView. ShowHealing subtracts from this and not
    /// from the present size, or the bar would shrink further at each redraw. A button 80 wide
    /// takes 94 from it, and nothing when hidden.
    /// </summary>
    Vector2 strengthSize;

    void ShowHealing(SpecialTroop troop)
    {
        var away = sheet.Object.Get<Button>("Stage/Away");
        away.Object.Active = IsAway;
        // This runs at each redraw, so without clearing, one click would call the handler several
        // times.
        away.Click.Clear();
        away.Click.Add(TellWhereItIs);
        var heal = ButtonOf("btn_heal");
        heal.Object.Active = !IsAway && troop.getHpPercent() < 1;
        // The strength bar gets shorter to make room for the button.
        strength.Box!.SizeDelta = strengthSize - (heal.Object.Active ? new Vector2(heal.Object.Box!.Width + Gap, 0) : default);
        var words = Msg.getMsgByKey("key_RECOVER");
        heal.Offer(FreeHealing.IsThere ? Msg.getMsgByKey("key_healFree", FreeHealing.Left) : words, TroopOffers.Healing(troop), keyRecriut, about: FreeHealing.IsThere ? words : "");
    }

    void keyRecriut()
    {
        if (Troop is { } troop) Selling.AskToHeal(this, TroopOffers.Healing(troop), () => sheet.Cheer("command/heal"));
    }
}
