using System.Numerics;

namespace Platform;

/// <summary>A value between two ends, set by dragging. The object "Fill" grows with the value, and "Knob" stands at its end.</summary>
public sealed class Slider : Component, IPressed, IReleased, IDragged
{
    float value;

    [Control("Fill", Optional = true)] SceneObject? fill = null;
    [Control("Knob", Optional = true)] SceneObject? knob = null;

    public float Low { get; set; }
    public float High { get; set; } = 1;

    public ControlEvent<float> Change { get; set; } = new();

    /// <summary>Raised when the finger leaves the slider.</summary>
    public ControlEvent Release { get; set; } = new();

    /// <summary>The chosen value. Setting it tells the listeners, too.</summary>
    public float Value
    {
        get => value;
        set
        {
            // A template may set the value before <see cref="Low"/> and <see cref="High"/>, so it is only limited once the slider is in a world.
            if (Object.World != null) value = Math.Max(Low, Math.Min(value, High));
            if (this.value == value) return;
            this.value = value;
            Show();
            Change.Invoke(Object, value);
        }
    }

    protected override void WakeStep()
    {
        value = Math.Max(Low, Math.Min(value, High));
        Show();
    }

    void Show()
    {
        if (Object?.Box == null) return;
        var part = High > Low ? (value - Low) / (High - Low) : 0;
        if (fill?.Box is { } bar)
        {
            bar.AnchorMin = new(0, bar.AnchorMin.Y);
            bar.AnchorMax = new(part, bar.AnchorMax.Y);
        }
        if (knob?.Box is { } handle)
        {
            handle.AnchorMin = new(part, handle.AnchorMin.Y);
            handle.AnchorMax = new(part, handle.AnchorMax.Y);
        }
    }

    void IPressed.Pressed(PointerAt pointer) => Follow(pointer);
    void IReleased.Released(PointerAt pointer) => Release.Invoke(Object);
    void IDragged.DragBegun(PointerAt pointer) { }
    void IDragged.Dragged(PointerAt pointer) => Follow(pointer);
    void IDragged.DragEnded(PointerAt pointer) { }

    void Follow(PointerAt pointer)
    {
        if (!FadeGroup.LetsUse(Object)) return;
        var point = Object.World!.ScreenToLocal(Object, pointer.Position);
        var box = Object.Box!;
        Value = Low + (High - Low) * Math.Clamp((point.X - box.Corner.X) / box.Width, 0, 1);
    }
}
