namespace Platform;

/// <summary>What a resumable task waits for before it goes on. Every wait but the one for the end of the frame lasts at least until the next frame.</summary>
public sealed class Wait
{
    internal enum Reason { Seconds, RealSeconds, Frame, EndOfFrame, Until, Tween, Task }

    internal Reason Why { get; private init; }
    internal float Length { get; private init; }
    internal Func<bool>? Condition { get; private init; }
    internal Tween? Tween { get; private init; }
    internal ResumableTask? Task { get; private init; }

    Wait() { }

    /// <summary>Waits for the next frame.</summary>
    public static readonly Wait Frame = new() { Why = Reason.Frame };

    /// <summary>Waits for the end of this frame, after all steps, tweens and figures.</summary>
    public static readonly Wait EndOfFrame = new() { Why = Reason.EndOfFrame };

    /// <summary>Waits for some seconds of game time.</summary>
    public static Wait Seconds(float seconds) => new() { Why = Reason.Seconds, Length = seconds };

    /// <summary>Waits for some seconds of real time, even while game time stands still.</summary>
    public static Wait RealSeconds(float seconds) => new() { Why = Reason.RealSeconds, Length = seconds };

    /// <summary>Waits until a condition holds. It is checked once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new() { Why = Reason.Until, Condition = condition };

    /// <summary>Waits until a tween is over, whether it reached its goal or was stopped.</summary>
    public static Wait For(Tween tween) => new() { Why = Reason.Tween, Tween = tween };

    /// <summary>Waits until another task is over, whether it finished or was stopped.</summary>
    public static Wait For(ResumableTask task) => new() { Why = Reason.Task, Task = task };
}
