/// <summary>Moves a sign towards the button beside it now and then.</summary>
public sealed class TapHint : Component
{
    const float First = 2, Rest = 12, Way = 12;

    protected override void StartStep()
    {
        Object.MovesAlone = true;
        Run(Beckon());
    }

    IEnumerator<Wait> Beckon()
    {
        for (var pause = First;; pause = Rest)
        {
            yield return Wait.Seconds(pause);
            yield return Wait.For(Object.Tween(0.2f, Ease.SineOut).LocalXBy(-Way).ThereAndBack(1));
        }
    }
}
