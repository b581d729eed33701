/// <summary>The endless war: battles that follow each other, with all troops that can march.</summary>
public sealed partial class bigMap
{
    [Control("Canvas/bg/btn_endless")] Button mEndless = null!;

    void WireEndless()
    {
        EndlessWar.KeepIfBegun();
        ShowEndless();
        mEndless.Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            OpenEndless();
        });
    }

    /// <summary>The key of the text that says why the endless war cannot begin yet; null if it can.</summary>
    static string? WhyNoEndless => !EndlessWar.IsOpen ? "key_endlessOpens" : LegionManager.Instance.GetCanUseLegion().Count == 0 ? "key_endlessNeeds" : null;

    /// <summary>Shows the roll of the endless war, locked while the war cannot begin, and with a flame while a battle of it is saved.</summary>
    void ShowEndless()
    {
        var isOpen = WhyNoEndless == null;
        mEndless.Object.Get<Image>()!.Sprite = isOpen ? "roll" : "roll.locked";
        mEndless.Object.Get<Image>("Icon").Sprite = isOpen ? "UI/bigmap/endless" : "UI/bigmap/endless01";
        mEndless.Get<HoverHint>()!.m_msgTextKey = WhyNoEndless ?? "key_endlessIntro";
        mEndless.Object.Find("saved")!.Active = EndlessWar.IsSaved;
    }

    void OpenEndless()
    {
        if (WhyNoEndless is { } reason) Toast(Msg.getMsgByKey(reason));
        else EndlessPage.showDialog(keyStartEndlessGame);
    }

    public void keyStartEndlessGame(bool isContinue)
    {
        AudioManager.playAudio("battle_start");
        fadeOut(FadeSeconds, () => Battles.Enter(isContinue ? EndlessWar.Present with { GoesOn = true } : EndlessWar.Next()));
    }

    /// <summary>The file in which the next battle of the endless war is saved.</summary>
    [Outside] public static string getEndlessLevelRecodeFilePath() => EndlessWar.Present.SaveFile;
}
