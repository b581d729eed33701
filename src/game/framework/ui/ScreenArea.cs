/// <summary>A part of the screen, from its lower left corner to its upper right.</summary>
readonly record struct ScreenArea(Vector2 Low, Vector2 High)
{
    /// <summary>How much of another one lies below it.</summary>
    public float Covers(ScreenArea other)
    {
        var common = Vector2.Max(default, Vector2.Min(High, other.High) - Vector2.Max(Low, other.Low));
        return common.X * common.Y;
    }

    public ScreenArea With(ScreenArea other) => new(Vector2.Min(Low, other.Low), Vector2.Max(High, other.High));
}
