namespace Sandtable.Game;

#pragma warning disable CS8981 // A lower-case type name that the rest of the game knows.
/// <summary>Arguments of a screen, by name. A name is written once; reading one that is absent gives the default.</summary>
public class uiParam
{
    private readonly Dictionary<string, object?> m_dicParams = [];

    public uiParam setValue<T>(string key, T value)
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

    public uiParam PutIntValue(string key, int value) => setValue(key, value);
    public uiParam PutFloatValue(string key, float value) => setValue(key, value);
    public uiParam PutStringValue(string key, string? value) => setValue(key, value);
    public uiParam PutBoolValue(string key, bool value) => setValue(key, value);
    public uiParam PutCharValue(string key, char value) => setValue(key, value);
    public uiParam PutObjectValue<T>(string key, T? value) where T : class => setValue(key, value);

    public int GetIntValue(string key, int defaultValue) => getValue(key, defaultValue);
    public float GetFloatValue(string key, float defaultValue) => getValue(key, defaultValue);
    public string? GetStringValue(string key, string? defaultValue) => getValue(key, defaultValue);
    public bool GetBoolValue(string key, bool defaultValue) => getValue(key, defaultValue);
    public char GetCharValue(string key, char defaultValue) => getValue(key, defaultValue);
    public T? GetObjectValue<T>(string key, T? defaultValue = null) where T : class => getValue(key, defaultValue);

    public void Claer() => m_dicParams.Clear();
}
