/// <summary>
/// Lets Escape press the button on this object while its screen has the focus. If a screen has several such buttons, the first that a click could reach counts.
/// A screen that does more when it is left uses <see cref="BaseUI.SetExitFunc"/> instead.
/// </summary>
public sealed class BackKey : Component
{
    /// <summary>Presses the button that Escape stands for on this screen.</summary>
    public static void PressIn(BaseUI screen)
    {
        foreach (var key in screen.Object.GetAllBelow<BackKey>())
            if (key.Get<Button>()?.PressByKey() == true) return;
    }
}
