namespace Sandtable.Game;

/// <summary>One action of a scripted event.</summary>
public sealed partial class GameEventData : ParamList
{
    public int m_eventType = -1; // a GameEventEx.GameEventType
    public float m_waitTime; // seconds between the end of this action and the next one

    /// <summary>An action holds each key once: a second value replaces the first and keeps its type.</summary>
    public override void addValue(string key, object? value)
    {
        int i = mParamKey.IndexOf(key);
        if (i < 0) base.addValue(key, value);
        else if (value != null) mParams[i].setValue(value);
    }

    public override void changeValue(string key, object? value)
    {
        int i = mParamKey.IndexOf(key);
        if (i >= 0) mParams[i].setValue(value);
    }

    /// <summary>A copy that shares its parameters with the original.</summary>
    public GameEventData Clone() => new()
    {
        m_eventType = m_eventType,
        m_waitTime = m_waitTime,
        mParamKey = [.. mParamKey],
        mParams = [.. mParams],
    };

    public void pass(ProfileStream file) => file.framed(s =>
    {
        s.small(ref m_eventType);
        s.item(ref m_waitTime);
        passParams(s);
    });
}
