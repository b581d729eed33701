/// <summary>The endless war: one battle after the other with everybody who can march.</summary>
public sealed partial class bigMap
{
    [Control("Canvas/bg/btn_endless")] Button mEndless = null!;

    void WireEndless()
    {
        ShowEndless();
        mEndless.Object.Find("saved")!.Active = EndlessWar.IsSaved;
        mEndless.Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            // One page at a time.
            if (!IsFocusView) return;
            if (HasLegion) OpenEndless();
            else Toast(Msg.getMsgByKey("key_endlessNeeds"));
        });
    }

    static bool HasLegion => LegionManager.Instance.GetCanUseLegion().Count > 0;

    /// <summary>Nobody marches without a legion: until there is one it is closed like the other rolls.</summary>
    void ShowEndless()
    {
        mEndless.Object.Get<Image>()!.Sprite = HasLegion ? "roll" : "roll.locked";
        mEndless.Object.Get<Image>("Icon").Sprite = HasLegion ? "UI/bigmap/endless" : "UI/bigmap/endless01";
        mEndless.Get<HoverHint>()!.m_msgTextKey = HasLegion ? "key_endlessIntro" : "key_endlessNeeds";
    }

    void OpenEndless() => EndlessPage.showDialog(keyStartEndlessGame);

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
