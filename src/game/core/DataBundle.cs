namespace Sandtable.Game;

/// <summary>
/// Values that travel with a broadcast or a battle event. Bundles are pooled: whoever delivers one takes it back
/// right after, so take values out before a closure keeps them.
/// </summary>
public sealed class DataBundle
{
    private static readonly Stack<DataBundle> m_defaultBundle = [];

    private readonly Dictionary<string, object?> m_dicParams = [];

    public static DataBundle getDefaultBundle() => m_defaultBundle.TryPop(out DataBundle? idle) ? idle : new DataBundle();

    /// <summary>A name is written once; a second value for it is refused.</summary>
    public DataBundle setValue<T>(string key, T value)
    {
        if (!m_dicParams.TryAdd(key, value)) Log.Error("重复的key值");
        return this;
    }

    public T getValue<T>(string key, T defaultvalue)
    {
        if (m_dicParams.TryGetValue(key, out object? value)) return (T)value!;
        Log.Info("没有key值为：" + key + "的相关内容");
        return defaultvalue;
    }

    public bool haskey(string key) => m_dicParams.ContainsKey(key);

    public void removekey(string key) => m_dicParams.Remove(key);

    public void copyData(IDictionary<string, object?> dest)
    {
        foreach ((string key, object? value) in m_dicParams) dest.Add(key, value);
    }

    public void clearData() => m_dicParams.Clear();

    public void recovery()
    {
        clearData();
        m_defaultBundle.Push(this);
    }
}
