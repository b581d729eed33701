namespace Platform;

/// <summary>A drawn effect in a few steps: a hit, dust, fire, smoke. It shows the pictures "markers/fire-1", "markers/fire-2" and so on.</summary>
public sealed class EffectView : BoardView
{
    float time;

    /// <summary>The pictures' name without their number.</summary>
    public string Effect { get; set; } = "markers/hit";

    public int Steps { get; set; } = 3;
    public float StepsPerSecond { get; set; } = 10;
    public bool Loop { get; set; }

    /// <summary>Told once when an effect that does not loop is over; it shows nothing from then on.</summary>
    public Action? Completed { get; set; }

    protected override void EnableStep() => time = 0;

    protected override void FrameStep()
    {
        var before = (int)(time * StepsPerSecond);
        time += World.Current.Clock.FrameSeconds;
        var now = (int)(time * StepsPerSecond);
        if (now == before) return;
        Changed();
        if (!Loop && before < Steps && now >= Steps) Completed?.Invoke();
    }

    internal override void Draw(BoardPainter painter)
    {
        var step = (int)(time * StepsPerSecond);
        if (!Loop && step >= Steps) return;
        painter.Stand(Place);
        World.Current.Films.Draw(painter.Painter, $"{Effect}-{step % Steps + 1}", tint: Colour.Argb);
    }
}
