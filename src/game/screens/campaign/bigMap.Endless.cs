/// <summary>The endless war: one battle after the other with everybody who can march.</summary>
public sealed partial class bigMap
{
    [Control("Canvas/bg/btn_endless")] Button mEndless = null!;

    void WireEndless()
    {
        EndlessWar.KeepIfBegun();
        ShowEndless();
        mEndless.Object.Find("saved")!.Active = EndlessWar.IsSaved;
        mEndless.Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            // One page at a time.
            if (IsFocusView) OpenEndless();
        });
    }

    /// <summary>The text that tells why nobody can march yet; null when everything is ready.</summary>
    static string? WhyNoEndless => !EndlessWar.IsOpen ? "key_endlessOpens" : LegionManager.Instance.GetCanUseLegion().Count == 0 ? "key_endlessNeeds" : null;

    /// <summary>Until then it is closed like the other rolls.</summary>
    void ShowEndless()
    {
        var isOpen = WhyNoEndless == null;
        mEndless.Object.Get<Image>()!.Sprite = isOpen ? "roll" : "roll.locked";
        mEndless.Object.Get<Image>("Icon").Sprite = isOpen ? "UI/bigmap/endless" : "UI/bigmap/endless01";
        mEndless.Get<HoverHint>()!.m_msgTextKey = WhyNoEndless ?? "key_endlessIntro";
    }

    void OpenEndless()
    {
        if (WhyNoEndless is { } reason) Toast(Msg.getMsgByKey(reason));
        else EndlessPage.showDialog(keyStartEndlessGame);
    }

    public void keyStartEndlessGame(bool isContinue)
    {
        if (isLeaving) return;
        isLeaving = true;
        AudioManager.playAudio("battle_start");
        // Nobody marches before the map has gone: until then another of its buttons may lead elsewhere.
        fadeOut(FadeSeconds, () => Battles.Enter(isContinue ? EndlessWar.Present with { GoesOn = true } : EndlessWar.Next()));
    }

    /// <summary>Where the battle of the war is saved that comes next.</summary>
    [Outside] public static string getEndlessLevelRecodeFilePath() => EndlessWar.Present.SaveFile;
}
