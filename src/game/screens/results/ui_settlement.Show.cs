/// <summary>The moment of victory, one thing after the other. Whoever has no time for it presses Enter, or clicks anywhere, and sees all of it at once.</summary>
public sealed partial class ui_settlement
{
    const float FirstStar = 0.45f, StarPause = 0.3f, StarSeconds = 0.3f, CountSeconds = 0.5f, PopPause = 0.05f, PopSeconds = 0.25f;

    [Control("Canvas/Panel/root/bg_settleVictory/stars/star{0}")] Image[] mStarsBg = null!;

    readonly List<Tween> shown = [];
    bool isShowing, isHurried;

    protected override void FrameStep()
    {
        var input = World.Current.Input;
        if (!IsFocusView) return;
        var isEnter = input.KeyDown(Key.Enter);
        if (isShowing && (isEnter || input.PointerDown)) Hurry();
        else if (isEnter) mConfirmBtn.DoClick();
    }

    void Hurry()
    {
        isHurried = true;
        foreach (var tween in shown.ToArray()) tween.Finish();
    }

    IEnumerator<Wait> playStarAnime()
    {
        isShowing = true;
        yield return Pause(FirstStar);
        foreach (var star in mStarsBg.Take(result.Stars))
        {
            AudioManager.playAudio("result_star");
            star.Sprite = "menu/star";
            star.Place.LocalScale = new(2.4f, 2.4f, 1);
            Play(star.Object.Tween(StarSeconds, Ease.BackOut).Scale(1));
            var ring = star.Object.Find("ring")!;
            ring.Get<Image>()!.Alpha = 0.8f;
            Play(ring.Tween(0.7f, Ease.SineOut).Delay(StarSeconds / 2).Scale(2.6f).Alpha(0));
            if (!isHurried) yield return Pause(StarPause);
        }
        if (rewards.Count > 0) AudioManager.playAudio("get_coin");
        foreach (var (number, amount) in rewards) Play(number.Object.Tween(CountSeconds, Ease.SineOut).Number(0, amount, value => number.Content = NumberText.Of((int)value)));
        foreach (var cell in popping)
        {
            Play(cell.Tween(PopSeconds, Ease.BackOut).Scale(1));
            if (!isHurried) yield return Pause(PopPause);
        }
        if (!isHurried) yield return Pause(PopSeconds);
        isShowing = false;
    }

    /// <summary>So many seconds, or until somebody hurries.</summary>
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
