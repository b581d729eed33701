/// <summary>
/// A scroll view with a pile of pages, of which the last child lies on top. It scrolls to a page when asked and stops at the nearest page after a drag. The
/// present page is larger than the others, and the wheel turns one page at a time.
/// </summary>
public sealed class PromoteScrollView : Component, IScrolled
{
    ScrollView sr = null!;
    SceneObject contentTrans = null!;

    /// <summary>The scroll position of each page, from 1 at the top to 0 at the bottom; and the pages themselves.</summary>
    float[] pages = [];
    SceneObject[] pageGOs = [];

    float timer, startPos, notchesLeft;
    bool isMoving;
    int targetPage, lastPage, nextPage;

    public bool needScroll, needScale;
    public float moveTime = 0.3f, curScale = 1, otherScale = 0.8f;

    /// <summary>Called with the new page when the player has dragged the pile or turned the wheel.</summary>
    public Action<int>? Dragged { private get; set; }

    float Position { get => sr.Relative.Y; set => sr.Relative = sr.Relative with { Y = value }; }

    protected override void WakeStep()
    {
        sr = Object.Get<ScrollView>()!;
        sr.Content = contentTrans = Object.Find("Mask/Viewport/Content") ?? Object.Find("Viewport/Content")!;
        sr.DragEnd.Add(_ => Snap());
        BroadcastCenter.addListener(ConstantData.SCROLLTOTARGETPAGE, Asked);
    }

    protected override void DestroyStep() => BroadcastCenter.removeAllListenersByActions(Asked);

    void Asked(string name, DataBundle? data) => ScrollToPage(data?.getValue("Index", 0) ?? 0);

    public void InitContent(float height) => contentTrans.Box!.Height = height;

    /// <summary>Reads the pages from the content and spaces them evenly from top to bottom.</summary>
    public void CalculatePage()
    {
        pageGOs = [.. contentTrans.Children.Reverse()];
        pages = [.. pageGOs.Select((_, page) => pageGOs.Length < 2 ? 0 : 1 - (float)page / (pageGOs.Length - 1))];
    }

    public void ScrollToPage(int page)
    {
        if (page < 0 || page >= pages.Length) return;
        (isMoving, targetPage, timer, startPos) = (true, page, 0, Position);
    }

    protected override void FrameStep()
    {
        if (pages.Length < 2) return;
        if (needScroll && isMoving) Move();
        if (needScale) Scale();
    }

    void Move()
    {
        timer += World.Current.Clock.FrameSeconds / moveTime;
        Position = startPos + Math.Clamp(timer, 0, 1) * (pages[targetPage] - startPos);
        if (timer >= 1) isMoving = false;
    }

    void Scale()
    {
        var now = Position;
        if (Array.FindLastIndex(pages, page => page >= now) is >= 0 and var above) lastPage = above;
        if (Array.FindIndex(pages, page => page < now) is >= 0 and var below) nextPage = below;
        if (lastPage == nextPage) return;
        var way = Math.Clamp((now - pages[lastPage]) / (pages[nextPage] - pages[lastPage]), 0, 1);
        for (var page = 0; page < pageGOs.Length; page++)
        {
            var nearness = page == lastPage ? 1 - way : page == nextPage ? way : 0;
            pageGOs[page].Place.LocalScale = new(otherScale + nearness * (curScale - otherScale));
        }
        foreach (var page in (ReadOnlySpan<int>)[lastPage, nextPage, targetPage]) pageGOs[page].SiblingIndex = contentTrans.ChildCount - 1;
    }

    /// <summary>Scrolls to the nearest page after a drag; of two equally near ones to the upper one.</summary>
    void Snap()
    {
        if (!needScroll || pages.Length < 2) return;
        var now = Position;
        var nearest = Array.IndexOf(pages, pages.MinBy(page => MathF.Abs(page - now)));
        ScrollToPage(nearest);
        Dragged?.Invoke(nearest);
    }

    void IScrolled.Scrolled(float notches)
    {
        if (!needScroll || pages.Length < 2)
        {
            ((IScrolled)sr).Scrolled(notches);
            return;
        }
        // A notch of the wheel counts as a tenth here. Touch pads send many small steps, which are added up.
        notchesLeft += notches * 10;
        var way = -(int)notchesLeft;
        notchesLeft += way;
        if (way == 0) return;
        var page = Math.Clamp(targetPage + way, 0, pages.Length - 1);
        ScrollToPage(page);
        Dragged?.Invoke(page);
    }
}
