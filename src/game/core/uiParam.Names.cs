namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public partial class uiParam
{
    public uiParam PutFloatValue(string key, float value) => setValue(key, value);
    public uiParam PutCharValue(string key, char value) => setValue(key, value);
    public float GetFloatValue(string key, float defaultValue) => getValue(key, defaultValue);
    public char GetCharValue(string key, char defaultValue) => getValue(key, defaultValue);
    public void Claer() => m_dicParams.Clear();
}
