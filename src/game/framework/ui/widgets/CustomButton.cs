/// <summary>Lets others hear when the button on its object is pressed and released, after the button's own handling.</summary>
[Outside]
public sealed class CustomButton : Component
{
    [Control("")] Button button = null!;

    public Button Button => button;
    public ControlEvent onPointDown => button.Press;
    public ControlEvent onPointUp => button.Release;
}
