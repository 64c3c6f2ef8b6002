namespace Sandtable.Game;

/// <summary>
/// Takes the events that the game reports about itself. There is no service that they could go to: they stay here,
/// newest last, for whoever looks.
/// </summary>
public class TalkingDataUtils : Component
{
    private const int Longest = 200;

    public static TalkingDataUtils? m_Instance;

    public readonly List<(string name, Dictionary<string, string> values)> m_events = [];

    /// <summary>Values come as "name,value", several joined by semicolons.</summary>
    public void OnEvent(string eventName, string param)
    {
        Dictionary<string, string> values = [];
        foreach (string pair in param.Split(';'))
            if (pair.Split(',') is [var key, var value, ..]) values[key] = value;
        keep(eventName, values);
    }

    private void keep(string eventName, Dictionary<string, string> values)
    {
        m_events.Add((eventName, values));
        if (m_events.Count > Longest) m_events.RemoveAt(0);
    }

    protected override void Awake()
    {
        m_Instance = this;
        Log.Written += onLog;
    }

    protected override void OnDestroy()
    {
        Log.Written -= onLog;
        if (m_Instance == this) m_Instance = null;
    }

    private void onLog(LogLevel level, string text, string trace)
    {
        if (level != LogLevel.Exception) return;
        trace = trace.Replace(",", "");
        keep("ErrorMessage", new() { ["msg"] = trace }); // a trace may hold the signs that part values
        if (Global.mIsOpenInLevelTextLog) MyEvent.Broadcast(MyEventId.NotifyInLevelExceptLog, trace);
    }
}
