using System.Globalization;
using vorn.popup;

namespace vorn;

/// <summary>Shows what popup rules ask for: an offer, a question or a screen that opens by itself.</summary>
public static partial class Global
{
    /// <summary>Shows the popups that are due, in order. One without a screen, or without its service on the desktop, is neither shown nor counted.</summary>
    public static void showConfigPopup(IReadOnlyList<PopupConfigData> due)
    {
        // A player who is being led to a certain battle on the map is not disturbed. All popups come up the next time.
        if (isNeedToJumpLevel) return;
        if (mWillPopActivityPage)
        {
            World.Current.Log.Info("------------------- 活动界面弹出 ------------------");
            return;
        }
        if (UIManager.GetCurrView() is bigMap map && map.Keep(() => showConfigPopup(due))) return;
        foreach (var rule in due.Where(MayShow))
        {
            (View_Id, uiParam?)? screen;
            if (rule.m_content != popup_content.content_gift) screen = ScreenOf(rule);
            // When there is nothing to offer, the remaining rules are not followed either: the moment has passed.
            else if (ChooseOffer(rule) is { } entry) screen = ScreenOf(entry);
            else return;
            if (!Show(screen)) continue;
            if (screen is not (View_Id.None, _)) NoteShown(rule);
            PopupManager.increasePopupCount(rule);
            TAEvents.Popup("pop_up", NumberText.Of(rule.mId), NumberText.Of(PopupManager.GetPopCount(rule.mId)));
        }
    }

    static bool Show((View_Id View, uiParam? Param)? screen)
    {
        if (screen is not var (view, param)) return false;
        if (view == View_Id.None) return true;
        if (!UIManager.hasView(view) || !OutsidePages.Leads(view)) return false;
        UIManager.LoadDialg(view, param);
        return true;
    }

    /// <summary>The screen for a popup rule. <c>View_Id.None</c> means that there is nothing to show, which counts as shown; null, that the desktop cannot follow the rule.</summary>
    static (View_Id, uiParam?)? ScreenOf(PopupConfigData rule)
    {
        switch (rule.m_content)
        {
            case popup_content.content_taregtView:
                var view = (View_Id)ToInt(rule.m_contentParam["viewId"]);
                return view == View_Id.GiftCodeView && !GiftCodeView.IsOfUse ? null : (view, null);
            case popup_content.content_rate:
                mWillPopRate = false;
                return (PlayerData.m_hasClickCommentNow ? View_Id.None : PlayerData.m_hasShopEvaluate ? View_Id.UI_Evaluation : View_Id.ui_evaluate, null);
            case popup_content.content_sign:
                return (View_Id.ui_daily, uiParam.Of(new PaymasterVisit(ActivityType.dailyType, TakesPay: true)));
            case popup_content.content_social:
                return (View_Id.ui_Service, null);
            case popup_content.content_ads:
                return null;
            default:
                return (View_Id.None, null);
        }
    }

    /// <summary>The dialog that sells an entry of the shop.</summary>
    static (View_Id, uiParam?) ScreenOf(int entry)
    {
        var (view, page) = Counter.PageOf(GameConfigData.mShopData[entry]);
        return (view, uiParam.Of(page with { HasComeUp = true }));
    }

    /// <summary>Draws one of the rule's shop entries that the player can still buy, by their weights. Null if there is none.</summary>
    static int? ChooseOffer(PopupConfigData rule)
    {
        var weights = Numbers(rule, "random");
        var offers = Numbers(rule, "ids").Select((entry, i) => (Entry: entry, Weight: weights[i])).Where(static offer => IsOnOffer(offer.Entry)).ToArray();
        return offers.Length > 0 && Averageandom([.. offers.Select(static offer => offer.Weight)]) is >= 0 and var chosen ? offers[chosen].Entry : null;
    }

    static List<int> Numbers(PopupConfigData rule, string key) =>
        [.. rule.m_contentParam.GetValueOrDefault(key, "").Split(',', StringSplitOptions.RemoveEmptyEntries).Select(ToInt)];

    static int ToInt(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    static bool IsOnOffer(int entry)
    {
        var row = GameConfigData.mShopData[entry];
        if (!ShopEntries.IsOffered(row) || !ShopEntries.CanBuy(row) || row.m_payType == PayType.TYPE_DOLLAR && PatronPurse.Holds < row.Price) return false;
        // A player who has already chosen his troop is not offered another one, and one with the monthly card does not need the weekly pass.
        return !(entry == OptionalTroopEntry && PlayerData.hasBoughtShopItem(entry) || entry == WeeklyVipEntry && PlayerData.isBuyMonthlyCard());
    }

    /// <summary>Draws a place in the list, by the weights in it. Weights that add up to less than 100 are first raised by equal amounts. Changes the list.</summary>
    public static int AverageRandom(List<int> weights)
    {
        const int all = 100;
        var missing = all - weights.Sum();
        if (missing > 0)
        {
            for (var i = 0; i < weights.Count; i++) weights[i] += missing / weights.Count;
            weights[^1] += missing % weights.Count;
        }
        var drawn = World.Current.LookDice.Below(1, all);
        for (var i = 0; i < weights.Count; i++)
            if ((drawn -= weights[i]) < 0) return i;
        return invalid;
    }

    /// <summary>Draws a place in the list as <see cref="AverageRandom"/> does; -1 if the list is empty.</summary>
    public static int Averageandom(List<int> weights) => weights.Count == 0 ? invalid : AverageRandom(weights);
}
