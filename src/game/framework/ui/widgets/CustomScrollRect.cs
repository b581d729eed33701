/// <summary>Lets others hear when a drag on the scroll view of its object begins and ends.</summary>
public sealed class CustomScrollRect : Component
{
    [Control("")] ScrollView view = null!;

    public ScrollView View => view;

    /// <summary>The pointer's place on the screen.</summary>
    public ControlEvent<Vector2> OnStartDragHandler { get; } = new();
    public ControlEvent<Vector2> OnEndDragHandler { get; } = new();

    public Action? Action;

    /// <summary>How far the content is moved sideways.</summary>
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
