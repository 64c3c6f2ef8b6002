namespace Sandtable.Game;

/// <summary>A label with the text of a key; all labels of the screens are such.</summary>
public sealed class CustomText : Text
{
    public string m_msgTextKey { get => Key; set => Key = value; }

    /// <summary>Switched off, the label forgets its key and keeps what code writes.</summary>
    public bool m_autoFlush
    {
        get => Key != "";
        set { if (!value) Content = Content; }
    }

    public void flushTextKey(Msg_Key key) => flushTextKey(key.ToString());

    public void flushTextKey(string key)
    {
        if (!Msg.hasKey(key)) Log.Warn($"{Node.Name}->CustomText flushTextKey not found the textKey:{key}");
        Key = key;
    }
}
