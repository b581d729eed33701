/// <summary>Tells listeners when the button on this object is pressed and released, after the button itself has reacted.</summary>
[Outside]
public sealed class CustomButton : Component
{
    [Control("")] Button button = null!;

    public Button Button => button;
    public ControlEvent onPointDown => button.Press;
    public ControlEvent onPointUp => button.Release;
}
