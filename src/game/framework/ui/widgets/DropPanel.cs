/// <summary>A panel over the battle. It drops into its place, and is closed by its button, by a click beside it or by Escape.</summary>
public sealed class DropPanel : Component
{
    const float Way = 60, Seconds = 0.1f;

    [Control("bg")] FadeGroup fade = null!;
    [Control("outside")] Button outside = null!;
    [Control("bg/btn_close", Optional = true)] Button? close = null;

    /// <summary>The part of the panel that the player reads. The panel itself fills the screen, so that it gets clicks beside this part.</summary>
    public SceneObject Sheet { get; private set; } = null!;

    float rest;

    /// <summary>Called as soon as the player closes the panel.</summary>
    public Action? Closed;

    /// <summary>True while the panel is open and not yet closing.</summary>
    public bool IsOpen { get; private set; }

    protected override void WakeStep()
    {
        Sheet = fade.Object;
        rest = Sheet.Box!.Position.Y;
        outside.Click.Add(Close);
        close?.Click.Add(Close);
    }

    public void Open()
    {
        // Switched off first, so that a panel that is still closing opens anew from the beginning.
        Object.Active = false;
        IsOpen = Object.Active = true;
        Sheet.StopTweens();
        Sheet.Box!.Position = Sheet.Box.Position with { Y = rest + Way };
        fade.Alpha = 0;
        Sheet.Tween(Seconds).AnchoredY(rest).Alpha(1);
    }

    public void Close()
    {
        if (!IsOpen) return;
        AudioManager.playAudio("click_off");
        IsOpen = false;
        Sheet.StopTweens();
        Sheet.Tween(Seconds).AnchoredY(rest + Way).Alpha(0).Then(() => Object.Active = false);
        Closed?.Invoke();
    }
}
