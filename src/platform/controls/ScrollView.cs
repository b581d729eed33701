using System.Numerics;

namespace Platform;

/// <summary>
/// Shows a part of a larger content and moves it by dragging, by the wheel or by code. The content is the object "Content" below it, unless another is named;
/// what reaches beyond the box is cut by the object's <see cref="Mask"/>.
/// </summary>
public sealed class ScrollView : Component, IDragged, IScrolled
{
    /// <summary>How far one notch of the wheel scrolls, in units of the screen.</summary>
    const float WheelWay = 72;

    /// <summary>The least length of the thumb, as a part of its track.</summary>
    const float LeastThumb = 0.07f;

    /// <summary>The part of its speed that a scrolling list still has after a second.</summary>
    const float SpeedLeft = 0.05f;

    /// <summary>Seconds. A list that was held still for longer than this when it is released does not go on scrolling.</summary>
    public const float HeldStill = 0.1f;

    Vector2 speed;
    double pulledAt;

    /// <summary>What the thumb shows now: how much of the content is hidden, and how far it is scrolled.</summary>
    (Vector2, Vector2) thumbFits;
    bool dragging;

    public SceneObject? Content { get; set; }
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>True when the content can be pulled beyond its ends, and then springs back.</summary>
    public bool Elastic { get; set; } = true;

    /// <summary>The thumb of a scroll bar. It moves with the content, and is hidden when all of the content is seen.</summary>
    public SceneObject? Thumb { get; set; }

    /// <summary>Raised on every change, with the new <see cref="Relative"/>.</summary>
    public ControlEvent<Vector2> Change { get; set; } = new();
    public ControlEvent<Vector2> DragStart { get; set; } = new();
    public ControlEvent<Vector2> DragEnd { get; set; } = new();

    /// <summary>How far the content is scrolled, from 0 to 1 in both directions. 1 is the right end and the top.</summary>
    public Vector2 Relative
    {
        get
        {
            var (free, off) = (Free, Offset);
            return new(free.X > 0 ? off.X / free.X : 0, free.Y > 0 ? 1 - off.Y / free.Y : 1);
        }
        set
        {
            speed = Vector2.Zero;
            MoveTo(new(Free.X * value.X, Free.Y * (1 - value.Y)));
        }
    }

    /// <summary>The part of the content that is seen at once, in units of the screen.</summary>
    public Vector2 PageSize => Content.Alive() ? Opening.Size : Vector2.Zero;

    /// <summary>Scrolls on by this way, slower and slower, as after a drag. A list that still scrolls goes from where it would have come to rest.</summary>
    /// <param name="way">In units of the screen, to the right and down.</param>
    public void Glide(Vector2 way) => speed += way * -MathF.Log(SpeedLeft);

    /// <summary>Stops a list that still scrolls after a drag.</summary>
    public void Stop() => speed = Vector2.Zero;

    protected override void WakeStep() => Content ??= Object.Find("Content");

    protected override void StartStep() => ShowThumb();

    protected override void FrameStep()
    {
        if (!Content.Alive()) return;
        // The list may have been filled, emptied or scrolled by other code since the thumb was set.
        if (Thumb != null && thumbFits != (Free, Offset)) ShowThumb();
        if (dragging) return;
        var seconds = Object.World!.Clock.RealFrameSeconds;
        var off = Offset;
        var rest = Vector2.Clamp(off, Vector2.Zero, Free);
        if (off != rest)
        {
            speed = Vector2.Zero;
            var next = Vector2.Lerp(off, rest, Math.Min(1, seconds * 12));
            MoveTo(Vector2.Distance(next, rest) < 0.5f ? rest : next);
        }
        else if (speed != Vector2.Zero)
        {
            speed *= MathF.Pow(SpeedLeft, seconds);
            if (speed.Length() < 10) speed = Vector2.Zero;
            MoveTo(Vector2.Clamp(off + speed * seconds, Vector2.Zero, Free));
        }
    }

    void IDragged.DragBegun(PointerAt pointer)
    {
        dragging = true;
        DragStart.Invoke(Object, pointer.Position);
    }

    void IDragged.Dragged(PointerAt pointer)
    {
        var way = new Vector2(Horizontal ? -pointer.Movement.X : 0, Vertical ? pointer.Movement.Y : 0);
        var off = Offset;
        // Beyond an end the content follows at half the speed, or not at all.
        if (off != Vector2.Clamp(off, Vector2.Zero, Free)) way *= 0.5f;
        var next = off + way;
        MoveTo(Elastic ? next : Vector2.Clamp(next, Vector2.Zero, Free));
        var seconds = Math.Max(0.004f, Object.World!.Clock.RealFrameSeconds);
        speed = Vector2.Lerp(speed, way / seconds, 0.5f);
        pulledAt = Object.World.Clock.RealTime;
    }

    void IDragged.DragEnded(PointerAt pointer)
    {
        dragging = false;
        if (Object.World!.Clock.RealTime - pulledAt > HeldStill) Stop();
        DragEnd.Invoke(Object, pointer.Position);
    }

    void IScrolled.Scrolled(float notches)
    {
        Stop();
        var way = -notches * 10 * WheelWay;
        MoveTo(Vector2.Clamp(Offset + (Vertical ? new Vector2(0, way) : new(way, 0)), Vector2.Zero, Free));
    }

    /// <summary>The box of the content. Null when there is no content, or when it was destroyed.</summary>
    Box? ContentBox => Content.Alive() ? Content.Box : null;

    /// <summary>The box through which the content is seen: that of its parent, which is this object or an area inside it.</summary>
    Box Opening => Content!.Parent!.Box!;

    /// <summary>How much larger the content is than the opening through which it is seen.</summary>
    Vector2 Free => ContentBox is { } content ? Vector2.Max(Vector2.Zero, content.Size - Opening.Size) : Vector2.Zero;

    /// <summary>How far the content is scrolled from its upper left corner.</summary>
    Vector2 Offset
    {
        get
        {
            if (ContentBox is not { } content) return Vector2.Zero;
            var own = Opening;
            var corner = content.LocalPosition + content.Corner;
            return new(own.Corner.X - corner.X, corner.Y + content.Size.Y - own.Corner.Y - own.Size.Y);
        }
    }

    void MoveTo(Vector2 offset)
    {
        if (ContentBox is not { } content) return;
        var change = offset - Offset;
        if (MathF.Abs(change.X) + MathF.Abs(change.Y) < 0.01f) return;
        content.Position += new Vector2(Horizontal ? -change.X : 0, Vertical ? change.Y : 0);
        ShowThumb();
        Change.Invoke(Object, Relative);
    }

    void ShowThumb()
    {
        if (Thumb?.Box is not { } thumb || ContentBox is not { } content) return;
        thumbFits = (Free, Offset);
        var axis = Vertical ? 1 : 0;
        var part = Opening.Size[axis] / Math.Max(1, content.Size[axis]);
        Thumb.Active = part < 0.999f;
        // In a long list the thumb would be too short to be grasped, so it has a least length.
        part = Math.Max(part, LeastThumb);
        var start = Math.Clamp(Relative[axis], 0, 1) * (1 - Math.Min(1, part));
        var (min, max) = (thumb.AnchorMin, thumb.AnchorMax);
        (min[axis], max[axis]) = (start, start + Math.Min(1, part));
        (thumb.AnchorMin, thumb.AnchorMax) = (min, max);
    }
}
