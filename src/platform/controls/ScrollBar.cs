using System.Numerics;

namespace Platform;

/// <summary>Shows which part of a list is seen, and scrolls it: by dragging the object "Thumb", or by a press beside it. It lies flat below a list that scrolls sideways.</summary>
public sealed class ScrollBar : Component, IPressed, IDragged
{
    /// <summary>The distance from the middle of the thumb to the finger that drags it.</summary>
    float grip;

    [Control("Thumb")] SceneObject thumb = null!;

    /// <summary>The list that the bar scrolls. The template names it, or code that makes both sets it.</summary>
    public ScrollView? View
    {
        get;
        set
        {
            field = value;
            Join();
        }
    }

    protected override void StartStep() => Join();

    void Join()
    {
        if (View != null && thumb != null) View.Thumb = thumb;
    }

    /// <summary>The direction in which the list scrolls: 0 is sideways, 1 is up and down.</summary>
    int Axis => View is { Vertical: false } ? 0 : 1;

    float At(PointerAt pointer) => Object.World!.ScreenToLocal(Object, pointer.Position)[Axis];

    void IPressed.Pressed(PointerAt pointer)
    {
        var box = thumb.Box!;
        var middle = box.LocalPosition[Axis] + box.Corner[Axis] + box.Size[Axis] / 2;
        grip = At(pointer) - middle;
        if (MathF.Abs(grip) <= box.Size[Axis] / 2) return;
        grip = 0;
        Follow(pointer);
    }

    void IDragged.DragBegun(PointerAt pointer) { }
    void IDragged.Dragged(PointerAt pointer) => Follow(pointer);
    void IDragged.DragEnded(PointerAt pointer) { }

    void Follow(PointerAt pointer)
    {
        var (track, length) = (Object.Box!, thumb.Box!.Size[Axis]);
        var way = track.Size[Axis] - length;
        if (View == null || way <= 0) return;
        var place = View.Relative;
        place[Axis] = Math.Clamp((At(pointer) - grip - track.Corner[Axis] - length / 2) / way, 0, 1);
        View.Relative = place;
    }
}
