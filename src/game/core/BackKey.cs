namespace Sandtable.Game;

/// <summary>
/// Stands on everything that can lie over something else: screens, dialogs and the panels of a screen. Escape asks the
/// one that is drawn last, whatever was opened last.
/// </summary>
public sealed class BackKey : Component
{
    private Func<bool> m_leave = null!;

    /// <param name="leave">Goes one step back; false if there is nothing to leave here, and what lies below is asked.</param>
    public static void listen(Node node, Func<bool> leave) => node.GetOrAdd<BackKey>().m_leave = leave;

    /// <summary>A panel that is there only while it shows.</summary>
    public static void closes(Node node, Action close) => listen(node, () =>
    {
        close();
        return true;
    });

    public static void press()
    {
        List<BackKey> shown = Interface.Shown<BackKey>();
        for (int i = shown.Count - 1; i >= 0; i--)
            if (shown[i].m_leave()) return;
    }
}
