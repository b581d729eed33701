/// <summary>Counts down a length of time, and calls functions when it begins and when it is over.</summary>
[Outside]
public sealed class TimeCounter(float duration, bool isGameTime = false)
{
    public enum Time_State
    {
        Time_State_none = -1,
        Time_State_start = 1,
        Time_State_run = 2,
        Time_State_end = 3,
        Time_State_pause = 4,
        Time_State_max = 5,
    }

    readonly float mDelta = isGameTime ? duration * 0.5f : duration;
    float mTime;
    Time_State mState = Time_State.Time_State_none;

    public Action? mStartCallback, mFinishCallBack;
    public Action<object?>? mFinishWitParam;
    public Action<TimeCounter>? mEndCallBack;

    /// <summary>The value that is passed to <see cref="mFinishWitParam"/>.</summary>
    public object? mParam;

    /// <summary>True starts the counter again after its end. A function that is called at the end can prevent that by stopping the counter.</summary>
    public bool Loop { get; set; }

    public void Start()
    {
        mState = Time_State.Time_State_start;
        mTime = 0;
    }

    public void pause() => mState = Time_State.Time_State_pause;
    public void resume() => mState = Time_State.Time_State_run;
    public void stop() => mState = Time_State.Time_State_none;

    public Time_State getState() => mState;
    public float getPregress() => mTime / mDelta;
    public void addTime(float seconds) => mTime += seconds;

    public void updateTime(float seconds)
    {
        if (mState == Time_State.Time_State_start)
        {
            mStartCallback?.Invoke();
            mState = Time_State.Time_State_run;
        }
        if (mState != Time_State.Time_State_run) return;

        mTime += seconds;
        if (mTime < mDelta) return;
        mState = Time_State.Time_State_end;
        mFinishCallBack?.Invoke();
        mFinishWitParam?.Invoke(mParam);

        if (mState != Time_State.Time_State_end) return;
        mEndCallBack?.Invoke(this);
        if (mState == Time_State.Time_State_end && Loop) Start();
    }
}
