/// <summary>The ways in which a general joins the player: most for gold, others by packs of the shop, daily visits or a challenge.</summary>
static class GeneralPurchase
{
    /// <summary>Shows on a button how the player can get this general.</summary>
    /// <param name="toChallenge">Leads to the ninth challenge, where this general can be won. Null on screens from which the player cannot go there.</param>
    public static void Offer(PriceButton button, BaseUI screen, GeneralData row, Action? toChallenge = null)
    {
        if (row.m_Shopid >= 0) OfferPack(button, screen, row);
        else if (row.m_idx == GeneralOffers.Spartacus) OfferChallenge(button, screen, toChallenge);
        else if (row.mIsGetBySign == 1 && UIManager.hasView(View_Id.ui_daily)) button.Refuse(screen, "key_signGetGenal", "key_signGetGenalTip");
        else if (GeneralOffers.IsForGold(row)) button.Offer(Msg.getMsgByKey("key_buy"), GeneralOffers.Join(row), () => Ask(screen, row));
        else button.Refuse(screen, "key_holidayLimit", "key_holidayLimitTip");
    }

    /// <summary>The key of a short text that says how to get a general who is not for sale for gold.</summary>
    public static string WayTo(GeneralData row)
    {
        if (row.m_idx == GeneralOffers.Spartacus) return "key_getfromchallenge";
        if (row.mIsGetBySign == 1) return "key_signGetGenal";
        return PackWith(row) is { } pack ? Counter.NameOf(pack) : "key_holidayLimit";
    }

    static void OfferChallenge(PriceButton button, BaseUI screen, Action? toChallenge)
    {
        var isOpen = ChallengeModeManager.IsOpen;
        if (isOpen && toChallenge != null) button.Offer(Msg.getMsgByKey("key_getfromchallenge"), RewardType.TYPE_MEDAL, 0, toChallenge);
        else button.Refuse(screen, "key_getfromchallenge", isOpen ? "key_getfromchallenge9" : "key_challengeunlockafter");
    }

    /// <summary>The pack of the shop that contains this general. Null if it is sold out or not offered at this time of the year.</summary>
    static ShopData? PackWith(GeneralData row) => GameConfigData.mShopData.GetValueOrDefault(row.m_Shopid) is { } pack && ShopEntries.IsOffered(pack) && Counter.HasPage(pack) ? pack : null;

    static void OfferPack(PriceButton button, BaseUI screen, GeneralData row)
    {
        if (PackWith(row) is not { } pack) button.Refuse(screen, "key_holidayLimit", "key_holidayLimitTip");
        else button.Offer(Msg.getMsgByKey(Counter.NameOf(pack)), RewardType.TYPE_MEDAL, 0, () => Counter.Open(pack));
    }

    static void Ask(BaseUI screen, GeneralData row)
    {
        Selling.Ask(screen, GeneralOffers.Join(row, screen.GetType().Name), "key_buy", Msg.getMsgByKey("key_winGeneral_ask", row.m_name, row.Price), Joined);

        void Joined()
        {
            AudioManager.playAudio("get_item");
            UI_RewardMsg.showDialog(new Somebody(RewardType.TYPE_GENERAL, row.m_idx));
        }
    }

    /// <summary>The general who has just joined the player by a purchase; -1 if the broadcast is about something else.</summary>
    public static int JoinedBy(string broadcast, DataBundle? data)
    {
        if (broadcast == ConstantData.GAIN_WAR_PASS_GENERAL) return data?.getValue("generalId", Global.invalid) ?? Global.invalid;
        if (broadcast != ConstantData.BUY_SUCCESS) return Global.invalid;
        var bought = data?.getValue("shopid", Global.invalid) ?? Global.invalid;
        if (GameConfigData.mShopData.GetValueOrDefault(bought) is not { m_rewardTypes: [RewardType.TYPE_GENERAL] } pack) return Global.invalid;
        return int.TryParse(pack.m_rewardIds[0].Split('|')[0], out var general) && GameConfigData.mGeneralDatas.ContainsKey(general) ? general : Global.invalid;
    }
}
