/// <summary>What each day owes the player without his asking: the pay of VIP and card, and what he earned in his first week and did not take.</summary>
public sealed partial class bigMap
{
    /// <summary>All of it comes in one dialog, when nothing else lies over the map.</summary>
    void checkShowItemGet()
    {
        IReadOnlyList<RewardItemData> pay = [], ofFirstWeek = [];
        ArmyMarks.OverlookPay(() => (pay, ofFirstWeek) = (Allowance.Claim(), SevenDayActivityManager.taskEndAndRewardAll()));
        if (pay.Count + ofFirstWeek.Count == 0) return;
        // After a battle nobody shall take it for the spoils.
        if (ui_itemGet.showDialog([.. pay, .. ofFirstWeek]) is { } dialog) dialog.TitleKey = pay.Count > 0 ? "key_payday" : "key_SevenDays";
    }

    void DayBegun(string key, DataBundle? bundle)
    {
        refreshActivityRedDot();
        Story.Rested();
        Greet();
    }
}
