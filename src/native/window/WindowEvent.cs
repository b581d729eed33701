using System.Numerics;

namespace Native;

public enum WindowEventKind
{
    /// <summary>The system asks the program to end.</summary>
    Quit,
    /// <summary>The player wants to close the window.</summary>
    Closed,
    /// <summary>The window's size, its pixel density or full screen has changed: <see cref="Window.Screen"/> has the new values.</summary>
    Resized,
    /// <summary>The window was shown again, uncovered, or has lost its pixels: draw it even if nothing has changed.</summary>
    Exposed,
    FocusGained,
    FocusLost,
    PointerMoved,
    /// <summary>A mouse button was pressed. <see cref="WindowEvent.Number"/> tells which: 0 left, 1 right, 2 middle.</summary>
    PointerDown,
    PointerUp,
    /// <summary>The mouse wheel was turned. <see cref="WindowEvent.Move"/> counts its notches, y upwards.</summary>
    Wheel,
    /// <summary>
    /// A finger touches the screen. <see cref="WindowEvent.Number"/> tells fingers apart, 0 for the first one. Fingers send no pointer
    /// events.
    /// </summary>
    TouchDown,
    TouchMoved,
    TouchUp,
    TouchCancelled,
    /// <summary>A key was pressed. While it is held the event repeats, with <see cref="WindowEvent.Repeated"/>.</summary>
    KeyDown,
    KeyUp,
    /// <summary>The player has typed letters while text input is on.</summary>
    Text,
    /// <summary>
    /// Letters that the player is still composing with the system's input method; empty when he has finished. They replace the letters of
    /// the event before.
    /// </summary>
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

/// <summary>Keys that are held down together with another one. Command is Ctrl, or ⌘ on a Mac.</summary>
[Flags]
public enum Held { None = 0, Shift = 1, Command = 2, Alt = 4 }

/// <summary>An event of the window, such as a click or a pressed key. Positions are in screen units with y upwards.</summary>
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
