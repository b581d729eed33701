namespace Platform;

/// <summary>Game time, real time and the date. Tests set both clock and date.</summary>
public sealed class Clock
{
    /// <summary>Tolerance in seconds when a wait ends, so that a wait of 0.1 s always takes the same number of frames.</summary>
    const double Tolerance = 0.001;

    /// <summary>Game seconds since the start. They run faster or slower with <see cref="Scale"/>.</summary>
    public double Time { get; private set; }

    /// <summary>Real seconds since the start, whatever the <see cref="Scale"/>.</summary>
    public double RealTime { get; private set; }

    /// <summary>The length of this frame in game seconds.</summary>
    public float FrameSeconds { get; private set; }

    /// <summary>The length of this frame in real seconds, whatever the <see cref="Scale"/>.</summary>
    public float RealFrameSeconds { get; private set; }

    /// <summary>How fast game time runs: 1 is real time, 0 stops tasks and tweens.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Returns the current date and time. Tests replace it to fix the date.</summary>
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
