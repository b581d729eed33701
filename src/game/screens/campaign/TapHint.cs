/// <summary>Beckons towards the button beside it, and rests in between: while nothing moves, nothing is drawn.</summary>
public sealed class TapHint : Component
{
    const float Pause = 4, Way = 10;

    protected override void StartStep() => Run(Beckon());

    IEnumerator<Wait> Beckon()
    {
        while (true)
        {
            yield return Wait.Seconds(Pause);
            yield return Wait.For(Object.Tween(0.18f, Ease.SineOut).LocalXBy(-Way).ThereAndBack(2));
        }
    }
}
