/// <summary>Lets a unit appear gradually. The component removes itself afterwards.</summary>
public sealed class FadeTroop : Component
{
    float alpha;

    protected override void StartStep() => Show();

    protected override void FrameStep()
    {
        alpha = Math.Min(alpha + World.Current.Clock.FrameSeconds, 1);
        Show();
        if (alpha >= 1) Remove();
    }

    void Show()
    {
        if (Get<FigureView>() is { } figure) figure.Alpha = alpha;
    }
}
