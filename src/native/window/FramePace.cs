using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>Keeps frames as far apart as the monitor shows them, where the driver does not.</summary>
struct FramePace
{
    long due;

    public unsafe void Wait(SDL_Window* window)
    {
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
        var rate = mode != null && mode->refresh_rate is >= 20 and <= 500 ? mode->refresh_rate : 60;
        var now = Stopwatch.GetTimestamp();
        if (due > now) SDL_DelayPrecise((ulong)((due - now) * (1e9 / Stopwatch.Frequency)));
        // A late frame does not make the next one hurry.
        due = Math.Max(due, now) + (long)(Stopwatch.Frequency / rate);
    }
}
