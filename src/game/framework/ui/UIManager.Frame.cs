namespace vorn.UI;

public sealed partial class UIManager
{
    const string TapEffect = "Prefabs/ClickEffect";

    /// <summary>True when each tap leaves a ripple on the screen. This is one of the player's settings.</summary>
    public static bool m_ShowClickEff = true;

    protected override void FrameStep()
    {
        var input = World.Current.Input;
        var screen = getCurActiveDialog() ?? GetCurrView();
        if (screen == null) return;
        // While a guide or a lesson points at something, the Escape key belongs to it.
        if (input.BackReleased && !GuideManager.HasKeys && !TeachManager.HasKeys && !ui_tipsView.IsOpen)
        {
            input.TakeBack();
            // A second press while a dialog is closing was meant for that dialog, not for the screen below it. A screen that fades out has been left already.
            if (closing.Count == 0 && !screen.IsFadingOut) screen.CallExitFunc();
        }
        else if (input.KeyDown(Key.Enter))
        {
            if (screen.IsFocusView) EnterKey.PressIn(screen);
        }
        else if (input.KeyDown(Key.F1)) ScreenHelp.Explain(screen);
        else if (m_ShowClickEff && input.PointerDown) ShowTap(screen, input.Pointer);
    }

    static object? InFront() => (getCurActiveDialog() ?? GetCurrView())?.InFront;

    static void ShowTap(BaseUI screen, Vector2 point)
    {
        if (screen.getCanvas() is not { } canvas || World.Current.Create(TapEffect, canvas.Object) is not { } effect) return;
        effect.AddBox().LocalPosition = World.Current.ScreenToLocal(canvas.Object, point);
        effect.Destroy(0.5f);
    }
}
