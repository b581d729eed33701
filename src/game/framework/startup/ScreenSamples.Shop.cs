/// <summary>Samples for the screens that sell something.</summary>
static partial class ScreenSamples
{
    /// <summary>
    /// The order matters, because FillShop hands the index of a name to the shop as "pageIdx":
    /// "Gold" opens page 3.
    /// </summary>
    static readonly string[] pages = ["Offers", "Generals", "Troops", "Gold", "Silver"];

    /// <summary>
    /// FormsOf falls back to this for the ids that it does not list itself. The names must match
    /// those that FillShop compares, since a misspelt one lands in a default there.
    /// </summary>
    static string[] ShopFormsOf(View_Id id) => id switch
    {
        View_Id.ui_shop => pages,
        View_Id.ui_giftDialog => ["Money", "Generals", "General", "Troop", "Free", "Egg"],
        View_Id.PatronDialog => ["Pays", "Lacks", "Troop", "Generals"],
        View_Id.Storyteller => ["General", "Battle", "Told"],
        View_Id.ui_weekvipDialog => ["Offered", "Running"],
        View_Id.ui_starGift => ["Citizen", "Legate"],
        View_Id.ui_GameMinishop or View_Id.ui_LittleShop => ["Silver", "Gold"],
        _ => [],
    };

    static void FillShop(BaseUI screen, string form)
    {
        var veteran = GameConfigData.mShopData[ShopEntries.Veteran];
        switch (screen)
        {
            case ui_shop:
                // IndexOf gives -1 for an empty or unknown form, and Max turns that into 0, the
                // "Offers" page.
                screen.ParamSession = new uiParam().setValue("pageIdx", Math.Max(0, Array.IndexOf(pages, form)));
                break;
            case ui_giftDialog:
                // "Money" and an empty form take the last arm, the pack of the veteran.
                screen.ParamSession = uiParam.Of(new PackPage(form switch { "Generals" => 20, "General" => 40, "Troop" => 41, "Free" => 19, "Egg" => 50, _ => veteran.m_id }));
                break;
            case PatronDialog patron:
                PlayerData.m_payCount = form == "Lacks" ? 0 : -500;
                var wish = form switch { "Troop" => GameConfigData.mShopData[ShopEntries.OptionalTroop], "Generals" => GameConfigData.mShopData[ShopEntries.EventGenerals], _ => veteran };
                // The callback does nothing, so the answer given in this dialog buys nothing
                // through it.
                patron.Propose(new(wish.m_id, "", PurchaseHelper.NameOf(wish, 1), wish.Price, Choice: 1), static _ => { });
                break;
            case Storyteller teller:
                (teller.Sample, teller.pays) = (form, 5);
                break;
            case ui_weekvipDialog when form == "Running":
                (PlayerData.m_isVip, PlayerData.m_VipDayCount) = (true, 3);
                break;
            case ui_starGift when form == "Legate":
                // Shifts bind tighter than "|", so this sets two bits and keeps those of earlier
                // purchases. The 1L makes the shift 64 bits wide; with an int, an entry of 32 or
                // more would wrap round to a wrong bit.
                PlayerData.m_boughtShopItem |= 1L << ShopEntries.StarGift | 1L << ShopEntries.LastStarGift;
                break;
            case ui_doubleGift:
                screen.ParamSession = uiParam.Of(new PackPage(11));
                break;
            case ui_GameMinishop or ui_LittleShop:
                screen.ParamSession = new uiParam().setValue("Lacktype", form == "Gold" ? 1 : 0);
                break;
        }
    }
}
