namespace Sandtable.Game;

/// <summary>
/// Values that travel with a broadcast or a battle event. Bundles are pooled: whoever delivers one takes it back
/// right after, so take values out before a closure keeps them.
/// </summary>
public sealed class DataBundle : NamedValues<DataBundle>
{
    private static readonly Stack<DataBundle> m_defaultBundle = [];

    public static DataBundle getDefaultBundle() => m_defaultBundle.TryPop(out DataBundle? idle) ? idle : new DataBundle();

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
