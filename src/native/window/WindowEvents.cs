/*
 * Polls SDL's event queue and hands out one game event per call, for Window.Read to pass on.
 * Translate chooses by event type and leaves mouse buttons, fingers and keys to helpers of their
 * own. Positions are worked out from the window's size at the moment of reading, and the handle is
 * asked of Window each time, because Window replaces it when it reopens. The list of fingers is
 * the only state kept between calls, so touch events must all pass through here in their order.
 */
using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>Turns the system's events into the game's own, and positions in the window into screen units.</summary>
sealed unsafe class WindowEvents(Window window)
{
    // The fingers on the screen, by their order. The system's own numbers for them may be huge.
    readonly List<SDL_FingerID?> fingers = [];

    /// <summary>How many of the desktop's points a screen unit has. A point has one or more pixels.</summary>
    public float PointsPerUnit
    {
        get
        {
            int width, height;
            SDL_GetWindowSize(window.Handle, &width, &height);
            // A window 1280 points wide that shows 640 units gives 2. The width counts as at least
            // 1 because Place divides by the result.
            return Math.Max(1, width) / window.Screen.Width;
        }
    }

    /// <summary>
    /// Events that Translate answers with null are taken off the queue and skipped, so false means
    /// that the queue is empty, not that an event was of no use. In that case the event is a
    /// default value, whose Text is null and not "".
    /// </summary>
    public bool Read(out WindowEvent happened)
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
            if (Translate(e) is { } known)
            {
                happened = known;
                return true;
            }
        happened = default;
        return false;
    }

    WindowEvent? Translate(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT: return new(WindowEventKind.Quit);
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED: return new(WindowEventKind.Closed);
            // The event for the new pixel size, not the one called "resized", which comes while the old pixels are still there.
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED: return new(WindowEventKind.Resized);
            // All three call for a new frame. Window.Read also tells its Pace about this kind.
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED or SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_SHOWN: return new(WindowEventKind.Exposed);

            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED: return new(WindowEventKind.FocusGained);
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST: return new(WindowEventKind.FocusLost);
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION: return new(WindowEventKind.PointerMoved) { At = Place(e.motion.x, e.motion.y) };
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN: return Button(WindowEventKind.PointerDown, e.button);
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP: return Button(WindowEventKind.PointerUp, e.button);
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL: return new(WindowEventKind.Wheel) { At = Place(e.wheel.mouse_x, e.wheel.mouse_y), Move = new(e.wheel.x, e.wheel.y) };

            case SDL_EventType.SDL_EVENT_FINGER_DOWN: return Finger(WindowEventKind.TouchDown, e.tfinger);
            case SDL_EventType.SDL_EVENT_FINGER_MOTION: return Finger(WindowEventKind.TouchMoved, e.tfinger);
            case SDL_EventType.SDL_EVENT_FINGER_UP: return Finger(WindowEventKind.TouchUp, e.tfinger);
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED: return Finger(WindowEventKind.TouchCancelled, e.tfinger);

            case SDL_EventType.SDL_EVENT_KEY_DOWN: return Pressed(WindowEventKind.KeyDown, e.key);
            case SDL_EventType.SDL_EVENT_KEY_UP: return Pressed(WindowEventKind.KeyUp, e.key);
            case SDL_EventType.SDL_EVENT_TEXT_INPUT: return new(WindowEventKind.Text) { Text = e.text.GetText() ?? "" };
            case SDL_EventType.SDL_EVENT_TEXT_EDITING: return new(WindowEventKind.Composition) { Text = e.edit.GetText() ?? "" };
            default: return null;
        }
    }

    /// <summary>
    /// SDL counts y downwards from the top edge, the game upwards from the bottom. With 2 points
    /// per unit and a screen 360 units high, the point (200, 100) becomes (100, 310).
    /// </summary>
    Vector2 Place(float x, float y)
    {
        var points = PointsPerUnit;
        return new(x / points, window.Screen.Height - y / points);
    }

    WindowEvent? Button(WindowEventKind kind, in SDL_MouseButtonEvent e)
    {
        // SDL numbers the middle button before the right one, so its numbers can't be passed on as
        // they are. Other buttons, such as those at the side, give null and Read goes on to the
        // next event.
        var number = e.Button switch { SDLButton.SDL_BUTTON_LEFT => 0, SDLButton.SDL_BUTTON_RIGHT => 1, SDLButton.SDL_BUTTON_MIDDLE => 2, _ => -1 };
        return number < 0 ? null : new(kind) { At = Place(e.x, e.y), Number = number };
    }

    WindowEvent? Finger(WindowEventKind kind, in SDL_TouchFingerEvent e)
    {
        // Fingers on a trackpad only move the pointer, so they are not counted as touches.
        if (SDL_GetTouchDeviceType(e.touchID) != SDL_TouchDeviceType.SDL_TOUCH_DEVICE_DIRECT) return null;
        var number = fingers.IndexOf(e.fingerID);
        if (number < 0)
        {
            // A new finger takes the lowest free place. If fingers 0 and 1 are down and 0 lifts,
            // the next one becomes 0 while the other keeps 1.
            number = fingers.IndexOf(null);
            if (number >= 0) fingers[number] = e.fingerID;
            else
            {
                number = fingers.Count;
                fingers.Add(e.fingerID);
            }
        }
        // The place is emptied, not removed, since removal would shift the numbers of fingers
        // still down. This event still carries the number read before.
        if (kind is WindowEventKind.TouchUp or WindowEventKind.TouchCancelled) fingers[number] = null;
        var screen = window.Screen;
        // SDL gives finger positions as fractions of the window, not in points, so Place is not
        // used here.
        return new(kind) { At = new(e.x * screen.Width, (1 - e.y) * screen.Height), Number = number };
    }

    static WindowEvent Pressed(WindowEventKind kind, in SDL_KeyboardEvent e)
    {
        var held = Held.None;
        if ((e.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0) held |= Held.Shift;
        if ((e.mod & SDL_Keymod.SDL_KMOD_ALT) != 0) held |= Held.Alt;
        // Either the left or the right key counts, as the masks hold both.
        if ((e.mod & (OperatingSystem.IsMacOS() ? SDL_Keymod.SDL_KMOD_GUI : SDL_Keymod.SDL_KMOD_CTRL)) != 0) held |= Held.Command;
        return new(kind) { Key = KeyOf(e.key), Held = held, Repeated = e.repeat };
    }

    /// <summary>
    /// The three ranges count on from A, D0 and F1, so these runs in Key must stay unbroken and in
    /// order: SDLK_C is 2 after SDLK_A and gives Key.A + 2, which is Key.C. Digits on the keypad
    /// have other codes and become Other.
    /// </summary>
    static Key KeyOf(SDL_Keycode key) => key switch
    {
        >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z => Key.A + (int)(key - SDL_Keycode.SDLK_A),
        >= SDL_Keycode.SDLK_0 and <= SDL_Keycode.SDLK_9 => Key.D0 + (int)(key - SDL_Keycode.SDLK_0),
        >= SDL_Keycode.SDLK_F1 and <= SDL_Keycode.SDLK_F12 => Key.F1 + (int)(key - SDL_Keycode.SDLK_F1),
        SDL_Keycode.SDLK_ESCAPE => Key.Escape,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_SPACE => Key.Space,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_PAGEUP => Key.PageUp,
        SDL_Keycode.SDLK_PAGEDOWN => Key.PageDown,
        _ => Key.Other,
    };
}
