using vorn.popup;

/// <summary>
/// What opens by itself when the player comes to the map: gifts, pay, news, the story of a new chapter. It opens together with the map, one dialog after the
/// other, before the map takes clicks. What becomes due later waits for the next visit.
/// </summary>
public sealed partial class bigMap
{
    /// <summary>True when the player comes from the title or from a battle. From one of the map's own pages he only comes back, and nothing opens by itself.</summary>
    bool isVisit;

    /// <summary>What may still open by itself in this visit, in its order.</summary>
    readonly Queue<Action> greetings = [];

    /// <summary>Opens the dialog that a popup rule asked for when the map began to open; null if there is none.</summary>
    Action? kept;

    bool isWelcomed;

    /// <summary>Puts off a dialog that a popup rule asks for until the map has opened. If the player only comes back to the map, it is left out.</summary>
    /// <returns>False when the dialog can be shown now.</returns>
    internal bool Keep(Action box)
    {
        if (!isWelcomed) kept = box;
        return !isWelcomed;
    }

    /// <param name="isLed">True when the player is led on to a battle or a page. Then only his gifts open, because he will not look at the map first.</param>
    void Welcome(bool isLed)
    {
        isWelcomed = true;
        var gifts = FirstArmy.Give();
        if (gifts.Count > 0)
        {
            PlayerData.saveToFile();
            greetings.Enqueue(() => ui_itemGet.showDialog(gifts, Greet));
        }
        if (isVisit && !isLed)
        {
            greetings.Enqueue(ShowPay);
            if (kept != null) greetings.Enqueue(kept);
            greetings.Enqueue(TellOfChapter);
        }
        // If the map goes on to the next chapter by itself, everything opens together with that.
        if (isTurningOn) return;
        Greet();
        if (PopupManager.mIsFirstLoad) PopupManager.onTrigger(popup_trigger.popup_trigger_onGameLoaded, null);
        PopupManager.mIsFirstLoad = false;
        // No offer or question may open in the same visit as a reward or a story.
        if (isVisit && !isLed && IsFocusView) Global.TellMapIsFree();
    }

    protected override void onReAppear()
    {
        base.onReAppear();
        refreshStarGiftDot();
        Greet();
    }

    /// <summary>Opens the next dialog that waits. When it is closed, this is called again for the one after it.</summary>
    void Greet()
    {
        while (IsFocusView && !IsFadingOut && greetings.TryDequeue(out var open)) open();
    }

    void TellOfChapter() => ChapterOpening.TellIfDue((int)mCurChapterState);
}
