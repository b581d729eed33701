/// <summary>Returns a short effect to the pool when it is over. Code that wants to keep the effect switches this component off.</summary>
public sealed class AutoRecyleWithSpine : Component
{
    /// <summary>The name of the effect in the pool.</summary>
    public string mPoolName = "";

    /// <summary>The seconds for which an effect without a figure is shown. An effect with a figure ends with its animation.</summary>
    public float mSeconds = 1;

    /// <summary>How far the effect rises while it is shown.</summary>
    public float mRise;

    protected override void EnableStep()
    {
        if (Get<FigureView>() is { } figure)
        {
            figure.Player.Completed = GiveBack;
            return;
        }
        // A tween or task may be left from the last time this object was shown, because switching an object off does not end them.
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
