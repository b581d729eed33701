namespace Native;

/// <summary>A moment of a clip; without one, the pose of rest.</summary>
/// <param name="Time">Seconds since the present pass began. May lie beyond the end of a clip that plays once.</param>
public readonly record struct FigurePose(FigureClip? Clip, float Time = 0, bool Loop = false);
