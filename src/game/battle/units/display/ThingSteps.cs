/// <summary>Plays a short animation from single pictures, such as sparks, dust, smoke or fire.</summary>
public sealed class ThingSteps : Component
{
    /// <summary>The name of the pictures without their number: for "markers/fire" the first one is "markers/fire-1".</summary>
    public string m_thing = "";
    public int m_count = 3;
    public float m_secondsEach = 0.1f;

    /// <summary>True to start again after the last picture. Otherwise the last one stays.</summary>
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
