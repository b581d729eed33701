using System.Numerics;

namespace Native;

public enum WindowEventKind
{
    /// <summary>The system ends the program.</summary>
    Quit,
    /// <summary>The player closes the window.</summary>
    Closed,
    /// <summary>Size, density or full screen changed: <see cref="Window.Screen"/> has the new values.</summary>
    Resized,
    /// <summary>Shown again, uncovered or lost its pixels: draw even if nothing changed.</summary>
    Exposed,
    FocusLost,
    PointerMoved,
    /// <summary>Button in <see cref="WindowEvent.Number"/>: 0 left, 1 right, 2 middle.</summary>
    PointerDown,
    PointerUp,
    /// <summary><see cref="WindowEvent.Move"/> in notches, y upwards.</summary>
    Wheel,
    /// <summary>A finger, told apart by <see cref="WindowEvent.Number"/>: 0 for the first on the screen. Fingers send no pointer events.</summary>
    TouchDown,
    TouchMoved,
    TouchUp,
    TouchCancelled,
    /// <summary>Held keys send it again, with <see cref="WindowEvent.Repeated"/>.</summary>
    KeyDown,
    KeyUp,
    /// <summary>Letters that were typed, while text input is on.</summary>
    Text,
    /// <summary>Letters that the input method still works on; empty when it is done. They replace the ones before.</summary>
    Composition,
}

/// <summary>Keys that the game knows. Text comes as <see cref="WindowEventKind.Text"/>, not as keys.</summary>
public enum Key
{
    Other,
    Escape, Enter, Tab, Space, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
}

/// <summary>Keys held together with another. Command is Ctrl, or ⌘ on a Mac.</summary>
[Flags]
public enum Held { None = 0, Shift = 1, Command = 2, Alt = 4 }

/// <summary>Something that happened to the window. Places are in screen units with y upwards.</summary>
public readonly record struct WindowEvent(WindowEventKind Kind)
{
    public Vector2 At { get; init; }
    public Vector2 Move { get; init; }
    public int Number { get; init; }
    public Key Key { get; init; }
    public Held Held { get; init; }
    public bool Repeated { get; init; }
    public string Text { get; init; } = "";
}
