using System.Numerics;

namespace Platform;

/// <summary>Keys that the game knows by name.</summary>
public enum Key
{
    None, Escape, Enter, Space, Tab, Backspace, Delete, Home, End, Left, Right, Up, Down, PageUp, PageDown, Plus, Minus,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
}

enum InputKind { PointerDown, PointerUp, PointerMove, PointerCancel, Wheel, KeyDown, KeyUp, Text, Composition }

/// <summary>One thing that the player's hands did, in screen units; from the window or from a test.</summary>
readonly record struct InputEvent(InputKind Kind, Vector2 Position = default, int Finger = 0, float Wheel = 0, Key Key = Key.None, string Text = "", bool Shift = false, bool Control = false);
