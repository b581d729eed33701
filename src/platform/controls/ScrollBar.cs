using System.Numerics;

namespace Platform;

/// <summary>Shows which part of a list is seen, and scrolls it: by dragging the object "Thumb", or by a press beside it.</summary>
public sealed class ScrollBar : Component, IPressed, IDragged
{
    /// <summary>The distance from the middle of the thumb to the finger that drags it.</summary>
    float grip;

    [Control("Thumb")] SceneObject thumb = null!;

    /// <summary>The list that the bar scrolls. Code that makes both has to set it.</summary>
    public ScrollView? View
    {
        private get;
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

    float At(PointerAt pointer) => Object.World!.ScreenToLocal(Object, pointer.Position).Y;

    void IPressed.Pressed(PointerAt pointer)
    {
        var middle = thumb.Place.LocalPosition.Y + thumb.Box!.Corner.Y + thumb.Box.Height / 2;
        grip = At(pointer) - middle;
        if (MathF.Abs(grip) <= thumb.Box.Height / 2) return;
        grip = 0;
        Follow(pointer);
    }

    void IDragged.DragBegun(PointerAt pointer) { }
    void IDragged.Dragged(PointerAt pointer) => Follow(pointer);
    void IDragged.DragEnded(PointerAt pointer) { }

    void Follow(PointerAt pointer)
    {
        var (track, length) = (Object.Box!, thumb.Box!.Height);
        if (View == null || track.Height <= length) return;
        View.Relative = new(View.Relative.X, Math.Clamp((At(pointer) - grip - track.Corner.Y - length / 2) / (track.Height - length), 0, 1));
    }
}
