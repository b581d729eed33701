/// <summary>Tells whether the player is dragging the scroll view on this object.</summary>
[Outside]
public sealed class ScrollLogic : Component
{
    [Control("")] ScrollView view = null!;

    public bool isTouching { get; private set; }

    protected override void WakeStep()
    {
        view.DragStart.Add(_ => isTouching = true);
        view.DragEnd.Add(_ => isTouching = false);
    }
}
