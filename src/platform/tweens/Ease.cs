namespace Platform;

/// <summary>The curve by which a value moves from its start to its goal.</summary>
public enum Ease { Linear, QuadIn, QuadOut, QuadInOut, SineIn, SineOut, SineInOut, BackIn, BackOut, CircOut }

public static class EaseCurves
{
    /// <summary>How far the curves "BackIn" and "BackOut" go beyond their ends before they turn.</summary>
    const float Overshoot = 1.70158f;

    /// <summary>The part of the way that is done after this part of the time, both from 0 to 1.</summary>
    public static float At(this Ease ease, float t) => ease switch
    {
        // At both ends the result must be exactly 0 or 1, without rounding errors of the curves.
        _ when t is <= 0 or >= 1 => Math.Clamp(t, 0, 1),
        Ease.Linear => t,
        Ease.QuadIn => t * t,
        Ease.QuadOut => t * (2 - t),
        Ease.QuadInOut => t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t),
        Ease.SineIn => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.SineOut => MathF.Sin(t * MathF.PI / 2),
        Ease.SineInOut => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Ease.BackIn => t * t * ((Overshoot + 1) * t - Overshoot),
        Ease.BackOut => 1 + (t - 1) * (t - 1) * ((Overshoot + 1) * (t - 1) + Overshoot),
        Ease.CircOut => MathF.Sqrt(1 - (t - 1) * (t - 1)),
        _ => t,
    };
}
