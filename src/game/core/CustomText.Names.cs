namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public sealed partial class CustomText
{
    public void flushTextKey(Msg_Key key) => flushTextKey(key.ToString());
    public string m_msgTextKey { get => Key; set => Key = value; }

    /// <summary>Switched off, the label forgets its key and keeps what code writes.</summary>
    public bool m_autoFlush
    {
        get => Key != "";
        set { if (!value) Content = Content; }
    }
}
