/// <summary>Gives a passing effect back to the pool when its figure has played. Who takes over such an effect switches this off.</summary>
public sealed class AutoRecyleWithSpine : Component
{
    /// <summary>The effect's name in the pool.</summary>
    public string mPoolName = "";

    FigureView? mSpine;

    protected override void WakeStep() => mSpine = Get<FigureView>();

    protected override void EnableStep()
    {
        if (mSpine.Alive()) mSpine.Player.Completed = () =>
        {
            if (Enabled) GameobjectPool.getIntance().recleObject(mPoolName, Object);
        };
    }
}
