using System.Numerics;

namespace Platform;

/// <summary>The pointer while it acts on a control: its finger, its position, and its movement since the last call.</summary>
public readonly record struct PointerAt(int Finger, Vector2 Position, Vector2 Movement);

// Components implement these interfaces to be told what the pointer does. If the control under the pointer does not listen,
// its nearest ancestor that does is told instead.

public interface IPressed { void Pressed(PointerAt pointer); }

/// <summary>Told to the component that was pressed, wherever the pointer is released.</summary>
public interface IReleased { void Released(PointerAt pointer); }

/// <summary>Told when a control was pressed and released, unless the movement between dragged something else, such as the list around it.</summary>
public interface IClicked { void Clicked(PointerAt pointer); }

public interface IDragged
{
    void DragBegun(PointerAt pointer);
    void Dragged(PointerAt pointer);
    void DragEnded(PointerAt pointer);
}

public interface IHovered { void Hovered(bool over); }

public interface IScrolled { void Scrolled(float notches); }
