using System.Numerics;

namespace Platform;

/// <summary>Where the pointer is while it acts on a control.</summary>
public readonly record struct PointerAt(int Finger, Vector2 Position, Vector2 Movement);

// A component that wants to hear of the pointer says so by these. What the control under the pointer does not listen to
// climbs to its nearest ancestor that does.

public interface IPressed { void Pressed(PointerAt pointer); }

/// <summary>Told to whoever took the press, wherever the pointer is by then.</summary>
public interface IReleased { void Released(PointerAt pointer); }

/// <summary>Pressed and released on the same control, without a drag that somebody else took.</summary>
public interface IClicked { void Clicked(PointerAt pointer); }

public interface IDragged
{
    void DragBegun(PointerAt pointer);
    void Dragged(PointerAt pointer);
    void DragEnded(PointerAt pointer);
}

public interface IHovered { void Hovered(bool over); }

public interface IScrolled { void Scrolled(float notches); }
