using vorn.popup;

/// <summary>What comes up by itself when the player comes to the map: first a look at the map, then one box at a time.</summary>
public sealed partial class bigMap
{
    /// <summary>Seconds for which the complete map is seen before anything lies over it.</summary>
    const float FirstSight = 1;

    /// <summary>The buttons have slid in, and the player has seen the map.</summary>
    bool hasArrived;

    /// <summary>What the first battles bring and the player has not been shown yet.</summary>
    IReadOnlyList<RewardItemData> gifts = [];

    /// <summary>Shows the box that the game had ready before the map was seen.</summary>
    Action? kept;

    /// <summary>True until the player has seen a gift for his first battles. Guides that explain it begin after that.</summary>
    internal bool HasGift => gifts.Count > 0;

    /// <summary>Keeps a box until the map has been seen.</summary>
    /// <returns>False when the box can be shown now.</returns>
    internal bool Keep(Action box)
    {
        if (!hasArrived) kept = box;
        return !hasArrived;
    }

    void BarArrived()
    {
        // A battle was chosen meanwhile. When the player comes back, the buttons slide in again.
        if (zoomedFrom != null) return;
        hasArrived = true;
        if (!isLeaving) mEventSystem.Active = true;
        Greet();
        if (PopupManager.mIsFirstLoad) PopupManager.onTrigger(popup_trigger.popup_trigger_onGameLoaded, null);
        PopupManager.mIsFirstLoad = false;
        // Whoever is being paid, told a story or led to the next chapter is asked nothing.
        if (IsFocusView && !turnsOn) Global.TellMapIsFree();
    }

    protected override void onReAppear()
    {
        base.onReAppear();
        refreshStarGiftDot();
        Greet();
    }

    /// <summary>Shows the next box that waits, if nothing lies over the map. When that has gone, the one after it comes.</summary>
    void Greet()
    {
        var isFree = hasArrived && !isLeaving && !mIsInEvent && zoomedFrom == null;
        foreach (var box in (ReadOnlySpan<Action>)[ShowGifts, checkShowItemGet, ShowKept, TellOfChapter])
            if (isFree && IsFocusView) box();
    }

    void TellOfChapter() => ChapterOpening.TellIfDue((int)mCurChapterState);

    void ShowKept()
    {
        var box = kept;
        kept = null;
        box?.Invoke();
    }

    /// <summary>Gives what the first battles bring, also to players who are further and missed it. Meanwhile the map takes no input.</summary>
    void GiveWhatIsOwed()
    {
        gifts = FirstArmy.Give();
        if (!HasGift) return;
        PlayerData.saveToFile();
        // A player who is led to a battle or a page does not look at the map before.
        var isLed = MapVisit.Of(ParamSession) != new MapVisit() || Global.isNeedToJumpChallengeModeLevelNine;
        if (isLed) ShowGifts();
        else mEventSystem.Active = false;
    }

    void ShowGifts()
    {
        if (!HasGift) return;
        ui_itemGet.showDialog(gifts);
        gifts = [];
    }
}
