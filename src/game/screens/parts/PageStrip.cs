/// <summary>A strip of pages side by side. Pointer, wheel and arrow buttons turn the pages, and it never stops between two of them.</summary>
public sealed class PageStrip : Component
{
    const float TurnSeconds = 0.16f, LeastDrag = 12;

    [Control("")] CustomScrollRect rect = null!;

    Tween? turning;
    float dragFrom;
    bool isDragged;

    /// <summary>The object that holds the pages. It is as wide as the strip.</summary>
    SceneObject Content => rect.View.Content!;

    public int Page { get; private set; }
    public int Count => Content.ChildCount;

    /// <summary>Called when another page is shown, or when the number of pages has changed.</summary>
    public Action? Turned;

    protected override void StartStep()
    {
        rect.StartAction = at => (dragFrom, isDragged) = (at, true);
        rect.EndAction = at =>
        {
            isDragged = false;
            rect.View.Stop();
            TurnTo(Page + (Math.Abs(at - dragFrom) < LeastDrag ? 0 : at < dragFrom ? 1 : -1));
        };
        // If it was neither dragged nor is turning, the wheel has moved the strip.
        rect.View.Change.Add(_ =>
        {
            if (isDragged || turning is { Running: true } || Math.Abs(Content.Box!.Position.X - PlaceOf(Page)) < 1) return;
            TurnTo(Page + (Content.Box.Position.X < PlaceOf(Page) ? 1 : -1));
        });
    }

    float PlaceOf(int page) => -page * Content.Parent!.Box!.Width;

    public void TurnTo(int page)
    {
        Page = Math.Clamp(page, 0, Math.Max(Count - 1, 0));
        turning?.Stop();
        turning = Content.Tween(TurnSeconds, Ease.SineOut).AnchoredX(PlaceOf(Page));
        Turned?.Invoke();
    }
}
