namespace Sandtable.Game;

/// <summary>Arguments of a screen, by name.</summary>
public partial class uiParam : NamedValues<uiParam>
{
    public uiParam PutIntValue(string key, int value) => setValue(key, value);
    public uiParam PutStringValue(string key, string? value) => setValue(key, value);
    public uiParam PutBoolValue(string key, bool value) => setValue(key, value);
    public uiParam PutObjectValue<T>(string key, T? value) where T : class => setValue(key, value);

    public int GetIntValue(string key, int defaultValue) => getValue(key, defaultValue);
    public string? GetStringValue(string key, string? defaultValue) => getValue(key, defaultValue);
    public bool GetBoolValue(string key, bool defaultValue) => getValue(key, defaultValue);
    public T? GetObjectValue<T>(string key, T? defaultValue = null) where T : class => getValue(key, defaultValue);
}
