namespace Sandtable.Game;

public enum Time_State
{
    Time_State_none = -1,
    Time_State_start = 1,
    Time_State_run = 2,
    Time_State_end = 3,
    Time_State_pause = 4,
    Time_State_max = 5,
}

/// <summary>A timer that its owner advances. Started again, or looping, it begins from 0.</summary>
/// <param name="isGameTime">Battles run at double speed: half the time is counted.</param>
public class TimeCounter(float duration, bool isGameTime = false)
{
    public float mTime;
    public readonly float mDelta = isGameTime ? duration * 0.5f : duration;
    public object? mParam;
    public Action? mStartCallback, mFinishCallBack;
    public Action<object?>? mFinishWitParam;
    /// <summary>Comes last. It may stop a counter that loops.</summary>
    public Action<TimeCounter>? mEndCallBack;

    private Time_State mState = Time_State.Time_State_none;

    public bool Loop { get; set; }

    public void Start() => (mState, mTime) = (Time_State.Time_State_start, 0);
    public void pause() => mState = Time_State.Time_State_pause;
    public void resume() => mState = Time_State.Time_State_run;
    public void stop() => mState = Time_State.Time_State_none;
    public Time_State getState() => mState;

    /// <summary>From 0; more than 1 when time was added past the end.</summary>
    public float getPregress() => mTime / mDelta;

    public void updateTime(float dt)
    {
        if (mState == Time_State.Time_State_start)
        {
            mStartCallback?.Invoke();
            mState = Time_State.Time_State_run;
        }
        if (mState != Time_State.Time_State_run) return;
        mTime += dt;
        if (mTime < mDelta) return;
        mState = Time_State.Time_State_end;
        mFinishCallBack?.Invoke();
        mFinishWitParam?.Invoke(mParam);
        if (mState == Time_State.Time_State_end) mEndCallBack?.Invoke(this);
        if (mState == Time_State.Time_State_end && Loop) Start();
    }
}
