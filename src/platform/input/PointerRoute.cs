using System.Numerics;

namespace Platform;

/// <summary>Decides which control gets a press, a drag or a click: the topmost one that takes touches, or its nearest ancestor that listens.</summary>
sealed class PointerRoute(World world)
{
    /// <summary>Distance in screen units. A pressed pointer that moves further than this drags.</summary>
    public const float DragDistance = 10;

    readonly Dictionary<int, Hold> holds = [];
    SceneObject? hovered;

    sealed class Hold
    {
        public Vector2 Start, Last;
        public Component? Press, Click, Drag;
        public bool Dragging;
    }

    /// <summary>The topmost graphic that takes touches at this point; null if there is none.</summary>
    public Graphic? Hit(Vector2 point) => world.InputIsOn ? world.Canvases.Hit(point) : null;

    /// <summary>True when a click on some part of a control would reach it, even if another part is covered. An invisible control counts as the panel on which it lies.</summary>
    public bool Reaches(SceneObject control)
    {
        if (!control.ActiveInScene) return false;
        var seen = control;
        if (control.GetBelow<Graphic>() == null)
            while (seen.Get<Graphic>() == null && seen.Parent is { } around) seen = around;
        if (seen.Box is not { } box) return false;
        foreach (var part in (ReadOnlySpan<Vector2>)[new(0.5f), new(0.15f, 0.5f), new(0.85f, 0.5f), new(0.5f, 0.15f), new(0.5f, 0.85f)])
        {
            var hit = Hit(world.ToScreen(seen, new(box.Corner + box.Size * part, 0)));
            if (seen == control ? Listener<IClicked>(hit)?.Object == control : LiesOn(hit?.Object, seen)) return true;
        }
        return false;
    }

    static bool LiesOn(SceneObject? at, SceneObject ground)
    {
        while (at != null && at != ground) at = at.Parent;
        return at != null;
    }

    /// <summary>The control that a click at this point would press; null on the bare board.</summary>
    public SceneObject? Reached(Vector2 point) => (Listener<IClicked>(Hit(point)) ?? Hit(point))?.Object;

    public void Press(int finger, Vector2 point)
    {
        // A control may have appeared under the resting pointer. It must count as hovered now, or it would not be told when the pointer leaves.
        if (finger == 0) Hover(point);
        var hit = Hit(point);
        if (world.FocusedInput is { } focused && hit?.Object != focused.Object) focused.Blur();
        var hold = new Hold
        {
            Start = point,
            Last = point,
            Press = Listener<IPressed>(hit) ?? Listener<IReleased>(hit),
            Click = Listener<IClicked>(hit),
            Drag = Listener<IDragged>(hit),
        };
        holds[finger] = hold;
        // A press on a list that still scrolls stops it, even if the finger is on one of its buttons.
        (hold.Drag as ScrollView)?.Stop();
        (hold.Press as IPressed)?.Pressed(new(finger, point, default));
    }

    public void Move(int finger, Vector2 point)
    {
        if (finger == 0) Hover(point);
        if (!holds.TryGetValue(finger, out var hold)) return;
        var at = new PointerAt(finger, point, point - hold.Last);
        if (!hold.Dragging && hold.Drag.Alive() && Vector2.Distance(point, hold.Start) >= DragDistance)
        {
            hold.Dragging = true;
            if (hold.Drag != hold.Click) hold.Click = null;
            // The next swipe may begin at the same point at once, where another row of the list lies by then.
            world.Input.Hands.Forget();
            ((IDragged)hold.Drag).DragBegun(at with { Position = hold.Start, Movement = default });
        }
        if (hold.Dragging && hold.Drag.Alive()) ((IDragged)hold.Drag).Dragged(at);
        hold.Last = point;
    }

    public void Release(int finger, Vector2 point, bool cancelled)
    {
        if (!holds.Remove(finger, out var hold)) return;
        var at = new PointerAt(finger, point, point - hold.Last);
        var clicked = !cancelled && hold.Click.Alive() && Listener<IClicked>(Hit(point)) == hold.Click;
        if (hold.Press.Alive()) (hold.Press as IReleased)?.Released(at);
        if (clicked && hold.Click.Alive()) ((IClicked)hold.Click).Clicked(at);
        if (hold.Dragging && hold.Drag.Alive()) ((IDragged)hold.Drag).DragEnded(at);
    }

    public bool Scroll(Vector2 point, float notches)
    {
        var hit = Hit(point);
        (Listener<IScrolled>(hit) as IScrolled)?.Scrolled(notches);
        return hit != null;
    }

    void Hover(Vector2 point)
    {
        var now = Listener<IHovered>(Hit(point))?.Object;
        if (now == hovered) return;
        var before = hovered;
        hovered = now;
        if (before.Alive()) Tell(before, false);
        if (now != null) Tell(now, true);
    }

    /// <summary>Tells all components of a control whether the pointer is over it: the control itself, and one that shows its explanation.</summary>
    static void Tell(SceneObject control, bool over)
    {
        foreach (var component in control.Components.ToArray())
            if (component is IHovered listener && component.Enabled) listener.Hovered(over);
    }

    static Component? Listener<T>(Component? hit) where T : class
    {
        for (var at = hit?.Object; at != null; at = at.Parent)
            foreach (var component in at.Components)
                if (component is T && component.Enabled) return component;
        return null;
    }
}
