/// <summary>Tells listeners when the player begins and ends to drag the scroll view on this object.</summary>
public sealed class CustomScrollRect : Component
{
    [Control("")] ScrollView view = null!;

    public ScrollView View => view;

    /// <summary>Raised when a drag begins, with the position of the pointer on the screen.</summary>
    public ControlEvent<Vector2> OnStartDragHandler { get; } = new();
    public ControlEvent<Vector2> OnEndDragHandler { get; } = new();

    public Action? Action;

    /// <summary>Called when a drag begins and when it ends, with the sideways position of the content.</summary>
    public Action<float>? StartAction, EndAction;

    protected override void WakeStep()
    {
        view.DragStart.Add(Begun);
        view.DragEnd.Add(Ended);
    }

    void Begun(Vector2 pointer)
    {
        Action?.Invoke();
        StartAction?.Invoke(ContentX);
        OnStartDragHandler.Invoke(Object, pointer);
    }

    void Ended(Vector2 pointer)
    {
        EndAction?.Invoke(ContentX);
        OnEndDragHandler.Invoke(Object, pointer);
    }

    float ContentX => view.Content?.Box?.Position.X ?? 0;
}
