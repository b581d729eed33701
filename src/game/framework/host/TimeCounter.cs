/// <summary>Counts a length of time down, tick by tick, and tells when it begins and ends.</summary>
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

    /// <summary>Handed to <see cref="mFinishWitParam"/>.</summary>
    public object? mParam;

    /// <summary>Begin again with the tick after the end. An end callback that stops the counter prevents it.</summary>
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
