/// <summary>
/// A roll at the edge of the map that shows its name only while the pointer is on it or its list is open. Otherwise only its picture stands there and leaves
/// the map free. When it first appears, it shows its name for a moment.
/// </summary>
public sealed class FoldingRoll : Component, IHovered
{
    public const float Folded = 78;

    const float Seconds = 0.2f, Greeting = 2.5f, NameFrom = 0.8f;

    float open, greeted;
    bool isPointedAt;

    /// <summary>The width with the name. A roll that slides away while it still unfolds has to go as far as that.</summary>
    public float Widest => open;

    /// <summary>True while the list of this roll is open, so that it keeps its full width.</summary>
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
