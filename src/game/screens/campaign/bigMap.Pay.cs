/// <summary>What each day owes the player without his asking: the pay of VIP and card, and what he earned in his first week and did not take.</summary>
public sealed partial class bigMap
{
    /// <summary>The buttons have slid in, and the map is complete.</summary>
    bool hasArrived;

    /// <summary>All of it comes in one dialog, when nothing else lies over the map.</summary>
    void checkShowItemGet()
    {
        if (!hasArrived || !IsFocusView || isLeaving) return;
        RewardItemData[] given = [.. Allowance.Claim(), .. SevenDayActivityManager.taskEndAndRewardAll()];
        if (given.Length == 0) return;
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
        ui_itemGet.showDialog(given);
    }

    protected override void onReAppear()
    {
        base.onReAppear();
        DailyGiftRedPoint();
        refreshStarGiftDot();
        checkShowItemGet();
        // Whatever lay over the map when it came has gone.
        if (hasArrived && !isLeaving && !mIsInEvent && zoomedFrom == null) ChapterOpening.TellIfDue((int)mCurChapterState);
    }

    void DayBegun(string key, DataBundle? bundle)
    {
        refreshActivityRedDot();
        DailyGiftRedPoint();
        checkShowItemGet();
    }
}
