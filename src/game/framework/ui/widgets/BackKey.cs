/// <summary>
/// Escape presses this button, too, while its screen has the focus. Of several that a click could reach the first counts.
/// A screen that has more to do on the way out says so with <see cref="BaseUI.SetExitFunc"/> instead.
/// </summary>
public sealed class BackKey : Component
{
    /// <summary>Leaves a screen as its player would with a click.</summary>
    public static void PressIn(BaseUI screen)
    {
        foreach (var key in screen.Object.GetAllBelow<BackKey>())
            if (key.Get<Button>()?.PressByKey() == true) return;
    }
}
