using vorn.popup;

/// <summary>What opens by itself when the player comes to the map. He first sees the map alone, then one dialog after the other.</summary>
public sealed partial class bigMap
{
    /// <summary>Seconds for which the complete map is seen before anything lies over it.</summary>
    const float FirstSight = 1;

    /// <summary>True when the buttons have slid in and the player has seen the map alone for a moment.</summary>
    bool hasArrived;

    /// <summary>Gifts for the first battles that the player has got but not been shown yet.</summary>
    IReadOnlyList<RewardItemData> gifts = [];

    /// <summary>Opens a dialog that was ready before the player had seen the map; null if there is none.</summary>
    Action? kept;

    /// <summary>True until the player has seen a gift for his first battles. Guides that explain it begin after that.</summary>
    internal bool HasGift => gifts.Count > 0;

    /// <summary>Puts off a dialog until the player has seen the map.</summary>
    /// <returns>False when the dialog can be shown now.</returns>
    internal bool Keep(Action box)
    {
        if (!hasArrived) kept = box;
        return !hasArrived;
    }

    void BarArrived()
    {
        // The player has chosen a battle meanwhile. When he comes back, the buttons slide in again, and this runs again.
        if (zoomedFrom != null) return;
        hasArrived = true;
        mEventSystem.Active = true;
        Greet();
        if (PopupManager.mIsFirstLoad) PopupManager.onTrigger(popup_trigger.popup_trigger_onGameLoaded, null);
        PopupManager.mIsFirstLoad = false;
        // No offer or question may open while the player gets a reward, reads a story or is led to the next chapter.
        if (IsFocusView && !turnsOn) Global.TellMapIsFree();
    }

    protected override void onReAppear()
    {
        base.onReAppear();
        refreshStarGiftDot();
        Greet();
    }

    /// <summary>Opens the next dialog that waits, if the map is free. When it is closed, this is called again for the one after it.</summary>
    void Greet()
    {
        var isFree = hasArrived && !IsFadingOut && !mIsInEvent && zoomedFrom == null;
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

    /// <summary>Gives the player the gifts for his first battles. Players who are further and missed them get them, too. The map takes no clicks until he has seen them.</summary>
    void GiveWhatIsOwed()
    {
        gifts = FirstArmy.Give();
        if (!HasGift) return;
        PlayerData.saveToFile();
        // A player who is led to a battle or a page gets his gifts at once, because he will not look at the map first.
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
