using System.Numerics;

namespace Platform;

/// <summary>The keys that the game knows, with the numbers that the window gives them. The right mouse button counts as a key.</summary>
public enum Key
{
    None,
    Escape, Enter, Tab, Space, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,

    /// <summary>The right mouse button. It presses no control, so the game treats it as a key.</summary>
    RightButton,
}

enum InputKind { PointerDown, PointerUp, PointerMove, PointerCancel, Wheel, KeyDown, KeyUp, Text, Composition }

/// <summary>One action of the player's hands, such as a press or a key, from the window or from a test. Positions are in screen units.</summary>
readonly record struct InputEvent(InputKind Kind, Vector2 Position = default, int Finger = 0, float Wheel = 0, Key Key = Key.None, string Text = "",
    bool Shift = false, bool Control = false, bool IsRepeated = false)
{
    /// <summary>When it happened, in seconds of real time.</summary>
    public double Time { get; init; }
}
