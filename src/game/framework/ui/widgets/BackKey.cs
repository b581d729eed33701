/// <summary>
/// Escape presses this button, too, while its screen has the focus. Of several that a click could reach the first counts.
/// A screen that has more to do on the way out says so with <see cref="BaseUI.SetExitFunc"/> instead.
/// </summary>
public sealed class BackKey : Component
{
    /// <summary>Leaves a screen as its player would with a click.</summary>
    public static void PressIn(BaseUI screen) =>
        screen.Object.GetAllBelow<BackKey>().Any(static key => key.Get<Button>()?.PressByKey() == true);
}
