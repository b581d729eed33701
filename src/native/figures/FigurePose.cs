namespace Native;

/// <summary>A pose of a figure: a moment of a clip, or the pose of rest if there is no clip.</summary>
/// <param name="Time">Seconds since the clip began, or since it began again. May lie beyond the end of a clip that plays once.</param>
public readonly record struct FigurePose(FigureClip? Clip, float Time = 0, bool Loop = false);
