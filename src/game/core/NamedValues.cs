namespace Sandtable.Game;

/// <summary>Values by name. A name is written once; a second value for it is refused, and an absent one reads as the default.</summary>
public abstract class NamedValues<TSelf> where TSelf : NamedValues<TSelf>
{
    protected readonly Dictionary<string, object?> m_dicParams = [];

    public TSelf setValue<T>(string key, T value)
    {
        if (!m_dicParams.TryAdd(key, value)) Log.Error("A value of this name exists already");
        return (TSelf)this;
    }

    public T getValue<T>(string key, T defaultvalue) => m_dicParams.TryGetValue(key, out object? value) ? (T)value! : defaultvalue;

    public bool haskey(string key) => m_dicParams.ContainsKey(key);
}
