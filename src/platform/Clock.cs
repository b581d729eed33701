namespace Platform;

/// <summary>Game time, and the date as the player's desk knows it. Tests set both.</summary>
public sealed class Clock
{
    /// <summary>A wait is over when less than this is missing, so that 0.1 s takes the same number of frames every time.</summary>
    const double Tolerance = 0.001;

    /// <summary>Seconds since the start, as the game feels them.</summary>
    public double Time { get; private set; }

    /// <summary>Seconds since the start at a time scale of 1.</summary>
    public double RealTime { get; private set; }

    /// <summary>The length of this frame in game seconds.</summary>
    public float FrameSeconds { get; private set; }

    /// <summary>The length of this frame at a time scale of 1.</summary>
    public float RealFrameSeconds { get; private set; }

    /// <summary>How fast game time runs; 0 holds tasks and tweens.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Where dates come from.</summary>
    public Func<DateTimeOffset> Source { get; set; } = () => DateTimeOffset.Now;

    /// <summary>Local date and time.</summary>
    public DateTime Now => Source().DateTime;

    /// <summary>Local time minus universal time.</summary>
    public TimeSpan Offset => Source().Offset;

    internal void Advance(float seconds)
    {
        RealFrameSeconds = seconds;
        FrameSeconds = seconds * Scale;
        RealTime += seconds;
        Time += FrameSeconds;
    }

    internal bool Reached(double time) => Time >= time - Tolerance;
    internal bool RealReached(double time) => RealTime >= time - Tolerance;
}
