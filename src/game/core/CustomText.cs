namespace Sandtable.Game;

/// <summary>A label with the text of a key; all labels of the screens are such.</summary>
public sealed partial class CustomText : Text
{
    public void flushTextKey(string key)
    {
        if (!Msg.hasKey(key)) Log.Warn($"{Node.Name}->CustomText flushTextKey not found the textKey:{key}");
        Key = key;
    }
}
