/// <summary>A panel over the battle. It drops into its place, and leaves by its button, by a click beside it or by the back key.</summary>
public sealed class DropPanel : Component
{
    const float Way = 60, Seconds = 0.1f, Glance = 0.3f;

    [Control("bg")] FadeGroup fade = null!;
    [Control("outside")] Button outside = null!;
    [Control("bg/btn_close", Optional = true)] Button? close = null;

    /// <summary>What the player reads; the panel itself fills the screen.</summary>
    public SceneObject Sheet => sheet;

    SceneObject sheet = null!;
    float rest;
    double openedAt;

    /// <summary>Called as soon as the player closes it.</summary>
    public Action? Closed;

    /// <summary>Open, and not on its way out.</summary>
    public bool IsOpen { get; private set; }

    protected override void WakeStep()
    {
        sheet = fade.Object;
        rest = sheet.Box!.Position.Y;
        outside.Click.Add(CloseByHand);
        close?.Click.Add(CloseByHand);
    }

    /// <summary>A click that was on its way before it came in was meant for something else.</summary>
    public bool IsSeen => World.Current.Clock.Time - openedAt >= Glance;

    void CloseByHand()
    {
        if (IsSeen) Close();
    }

    public void Open()
    {
        openedAt = World.Current.Clock.Time;
        // Also one that is still leaving begins afresh.
        Object.Active = false;
        IsOpen = Object.Active = true;
        sheet.StopTweens();
        sheet.Box!.Position = sheet.Box.Position with { Y = rest + Way };
        fade.Alpha = 0;
        sheet.Tween(Seconds).AnchoredY(rest).Alpha(1);
    }

    public void Close()
    {
        if (!IsOpen) return;
        AudioManager.playAudio("click_off");
        IsOpen = false;
        sheet.StopTweens();
        sheet.Tween(Seconds).AnchoredY(rest + Way).Alpha(0).Then(() => Object.Active = false);
        Closed?.Invoke();
    }
}
