/// <summary>The Enter key presses this button, too, while its screen has the focus.</summary>
public sealed class EnterKey : Component
{
    protected override void FrameStep()
    {
        if (!World.Current.Input.KeyDown(Key.Enter) || Object.GetUpwards<BaseUI>() is not { IsFocusView: true } screen) return;
        // A screen on its way out takes no clicks either.
        if (screen.getCanvas()?.Get<FadeGroup>() is not { Touch: false }) Get<Button>()?.DoClick();
    }
}
