namespace Native;

/// <summary>An upright rectangle in units: x to the right, y upwards, held by its lower left corner.</summary>
public readonly record struct Area(float Left, float Bottom, float Width, float Height)
{
    public float Right => Left + Width;
    public float Top => Bottom + Height;
    public bool Empty => !(Width > 0 && Height > 0);
}
