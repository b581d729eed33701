/// <summary>What each day owes the player without his asking: the pay of VIP and card, and what he earned in his first week and did not take.</summary>
public sealed partial class bigMap
{
    /// <summary>The buttons have slid in, and the map is complete.</summary>
    bool hasArrived;

    /// <summary>All of it comes in one dialog, when nothing else lies over the map.</summary>
    void checkShowItemGet()
    {
        if (!hasArrived || !IsFocusView || isLeaving) return;
        IReadOnlyList<RewardItemData> pay = [], ofFirstWeek = [];
        ArmyMarks.OverlookPay(() => (pay, ofFirstWeek) = (Allowance.Claim(), SevenDayActivityManager.taskEndAndRewardAll()));
        if (pay.Count + ofFirstWeek.Count == 0) return;
        // After a battle nobody shall take it for the spoils.
        if (ui_itemGet.showDialog([.. pay, .. ofFirstWeek]) is { } dialog) dialog.TitleKey = pay.Count > 0 ? "key_payday" : "key_SevenDays";
    }

    protected override void onReAppear()
    {
        base.onReAppear();
        refreshStarGiftDot();
        checkShowItemGet();
        // Whatever lay over the map when it came has gone.
        if (hasArrived && !isLeaving && !mIsInEvent && zoomedFrom == null) ChapterOpening.TellIfDue((int)mCurChapterState);
    }

    void DayBegun(string key, DataBundle? bundle)
    {
        refreshActivityRedDot();
        Story.Rested();
        checkShowItemGet();
    }
}
