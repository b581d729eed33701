/// <summary>Gives a passing effect back to the pool when it is over. Who takes over such an effect switches this off.</summary>
public sealed class AutoRecyleWithSpine : Component
{
    /// <summary>The effect's name in the pool.</summary>
    public string mPoolName = "";

    /// <summary>How long an effect shows that has no figure. One with a figure ends with its clip.</summary>
    public float mSeconds = 1;

    /// <summary>How far it rises meanwhile.</summary>
    public float mRise;

    protected override void EnableStep()
    {
        if (Get<FigureView>() is { } figure)
        {
            figure.Player.Completed = GiveBack;
            return;
        }
        // The last showing may still be running: being switched off ends neither tweens nor tasks.
        Object.StopTweens();
        StopTasks();
        if (mRise != 0) this.Tween(mSeconds).LocalPositionBy(Place.Up * mRise);
        After(mSeconds, GiveBack);
    }

    void GiveBack()
    {
        if (Enabled) GameobjectPool.getIntance().recleObject(mPoolName, Object);
    }
}
