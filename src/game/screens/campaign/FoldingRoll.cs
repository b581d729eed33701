/// <summary>
/// A roll that is open only while it is pointed at or belongs to an open list. Otherwise its picture alone stands at the edge, and the map below is free.
/// When it comes in for the first time it shows its name for a moment.
/// </summary>
public sealed class FoldingRoll : Component, IHovered
{
    public const float Folded = 78;

    const float Seconds = 0.2f, Greeting = 2.5f, NameFrom = 0.8f;

    float open, greeted;
    bool isPointedAt;

    /// <summary>Its list is open.</summary>
    public bool IsNeeded { get; set; }

    protected override void WakeStep()
    {
        open = Object.Box!.Width;
        if (!MapMemory.KnowsRolls) return;
        greeted = Greeting;
        Object.Box.Width = Folded;
        Object.Find("Text")!.Active = false;
    }

    void IHovered.Hovered(bool over) => isPointedAt = over;

    protected override void FrameStep()
    {
        var seconds = World.Current.Clock.FrameSeconds;
        greeted += seconds;
        MapMemory.KnowsRolls |= greeted >= Greeting;
        var (box, way) = (Object.Box!, (open - Folded) * seconds / Seconds);
        var wanted = IsNeeded || isPointedAt || greeted < Greeting ? open : Folded;
        if (box.Width == wanted) return;
        box.Width = box.Width < wanted ? Math.Min(wanted, box.Width + way) : Math.Max(wanted, box.Width - way);
        Object.Find("Text")!.Active = box.Width > open * NameFrom;
    }
}
