/// <summary>Shows the pictures of a short movement one after the other: sparks, dust, smoke, fire.</summary>
public sealed class ThingSteps : Component
{
    /// <summary>The name without its number: "markers/fire" begins with "markers/fire-1".</summary>
    public string m_thing = "";
    public int m_count = 3;
    public float m_secondsEach = 0.1f;

    /// <summary>Begins again after the last one; otherwise that stays.</summary>
    public bool m_loop;

    float time;

    protected override void EnableStep()
    {
        time = 0;
        if (Get<ThingView>() is { } view) view.Flickers = true;
        Show(0);
    }

    protected override void FrameStep()
    {
        time += World.Current.Clock.FrameSeconds;
        Show((int)(time / m_secondsEach));
    }

    void Show(int step)
    {
        if (Get<ThingView>() is not { } view) return;
        var thing = $"{m_thing}-{(m_loop ? step % m_count : Math.Min(step, m_count - 1)) + 1}";
        if (view.Thing != thing) view.Thing = thing;
    }
}
