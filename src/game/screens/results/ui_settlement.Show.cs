/// <summary>
/// How the page appears: the title drops in, and then its parts follow one after the other. The first click or key only completes the page. The buttons are faint
/// and take no clicks until the player has seen it complete, because they lie where he has clicked on the last words.
/// </summary>
public sealed partial class ui_settlement
{
    /// <summary>Seconds without a click until the buttons take clicks, because whoever clicks on has not looked at the page yet. The shorter pause makes a calm click.</summary>
    const float Pausing = 1, Calm = 0.6f;

    /// <summary>After so many calm clicks in a row on the complete page the player means a button, and the shorter pause is enough.</summary>
    const int MeantClicks = 3;

    /// <summary>How much of a button is seen while it takes no clicks.</summary>
    const float NotYet = 0.35f;

    const float DropSeconds = 0.5f, DropWay = 230, RiseSeconds = 0.4f, FirstStar = 0.2f, StarPause = 0.3f, StarSeconds = 0.3f, CountSeconds = 0.5f, PopPause = 0.05f, PopSeconds = 0.25f;

    /// <summary>Takes all clicks until the page is complete.</summary>
    [Control("Canvas/Panel/root/cover")] SceneObject mCover = null!;

    readonly List<Tween> shown = [];
    double openedAt, completeAt, clickedAt = double.NegativeInfinity;
    bool isShowing, isHurried;
    int calmClicks;

    protected override void FrameStep()
    {
        var (input, now) = (World.Current.Input, World.Current.Clock.RealTime);
        if (!IsFocusView || !mCover.Active) return;
        // Clicks of a series that began before the page was there reach nothing on it, but tell that the player has not looked.
        if (input.LastPressed >= Math.Max(openedAt, clickedAt)) (calmClicks, clickedAt) = (!isShowing && now - Math.Max(clickedAt, completeAt) >= Calm ? calmClicks + 1 : 0, now);
        if (isShowing && (input.KeyDown(Key.Enter) || input.KeyDown(Key.Space) || input.TakeBack() || input.PointerDown && now - openedAt >= Calm)) Hurry();
    }

    void Hurry()
    {
        isHurried = true;
        foreach (var tween in shown.ToArray()) tween.Finish();
    }

    IEnumerator<Wait> Show()
    {
        isShowing = mCover.Active = true;
        openedAt = World.Current.Clock.RealTime;
        var shownAtOnce = popping.SelectMany(static part => part.GetAllBelow<Button>());
        FadeGroup[] buttons = [.. mRoot.GetAllBelow<Button>().Except(shownAtOnce).Select(static button => button.Object.Get<FadeGroup>() ?? button.Object.Add<FadeGroup>())];
        foreach (var button in buttons) button.Alpha = NotYet;
        mStandard.Place.LocalPosition += new Vector3(0, DropWay, 0);
        Play(mStandard.Tween(DropSeconds, Ease.BackOut).LocalYBy(-DropWay));
        var light = mPeople.Add<FadeGroup>();
        light.Alpha = 0;
        Play(mPeople.Tween(RiseSeconds).Delay(DropSeconds / 2).Alpha(1));
        yield return Pause(DropSeconds + FirstStar);
        foreach (var plaque in stars)
        {
            AudioManager.playAudio("result_star");
            var star = plaque.Get<Image>("star");
            star.Sprite = "menu/star";
            star.Place.LocalScale = new(2.4f, 2.4f, 1);
            Play(star.Object.Tween(StarSeconds, Ease.BackOut).Scale(1));
            var ring = star.Object.Find("ring")!;
            ring.Get<Image>()!.Alpha = 0.8f;
            Play(ring.Tween(0.7f, Ease.SineOut).Delay(StarSeconds / 2).Scale(2.6f).Alpha(0));
            if (!isHurried) yield return Pause(StarPause);
        }
        if (rewards.Count > 0) AudioManager.playAudio("get_coin");
        foreach (var (number, amount) in rewards) Play(number.Object.Tween(CountSeconds, Ease.SineOut).Number(0, amount, value => number.Content = "+" + NumberText.Grouped((int)value)));
        foreach (var cell in popping)
        {
            Play(cell.Tween(PopSeconds, Ease.BackOut).Scale(1));
            if (!isHurried) yield return Pause(PopPause);
        }
        if (!isHurried) yield return Pause(PopSeconds);
        (isShowing, completeAt) = (false, World.Current.Clock.RealTime);
        yield return Wait.Until(() => World.Current.Clock.RealTime - clickedAt >= (calmClicks < MeantClicks ? Pausing : Calm));
        mCover.Active = false;
        foreach (var button in buttons) button.Object.Tween(PopSeconds).Alpha(1);
        if (takeGift != null && GuideManager.beginsByItself) GuideManager.Instance?.showGuid(GuideManager.Settlement_Teach_Start, interruptible: false);
    }

    /// <summary>Waits for some seconds, or until the player completes the page with a click.</summary>
    Wait Pause(float seconds)
    {
        var end = World.Current.Clock.Time + seconds;
        return Wait.Until(() => isHurried || World.Current.Clock.Time >= end);
    }

    void Play(Tween tween)
    {
        shown.Add(tween);
        if (isHurried) tween.Finish();
    }
}
