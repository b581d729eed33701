/// <summary>What the player gets each day without asking: the daily gifts of VIP and monthly card, and rewards of his first week that he did not take.</summary>
public sealed partial class bigMap
{
    /// <summary>Gives all daily gifts and shows them in one dialog.</summary>
    void ShowPay()
    {
        IReadOnlyList<RewardItemData> pay = [], ofFirstWeek = [];
        ArmyMarks.OverlookPay(() => (pay, ofFirstWeek) = (Allowance.Claim(), SevenDayActivityManager.taskEndAndRewardAll()));
        if (pay.Count + ofFirstWeek.Count == 0) return;
        // The dialog gets its own title, so that the player does not take the gifts for the loot of a battle.
        if (ui_itemGet.showDialog([.. pay, .. ofFirstWeek], Greet) is { } dialog) dialog.TitleKey = pay.Count > 0 ? "key_payday" : "key_SevenDays";
    }

    void DayBegun(string key, DataBundle? bundle)
    {
        refreshActivityRedDot();
        Story.Rested();
    }
}
