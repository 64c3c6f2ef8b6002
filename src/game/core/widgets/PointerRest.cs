namespace Sandtable.Game;

/// <summary>Tells when a pointer has come to rest on a button, and when it leaves it.</summary>
public sealed class PointerRest : Component
{
    private bool m_isHere;

    public event Action? came, left;

    /// <summary>The pointer has had its answer: it does not come to rest here before it has been away.</summary>
    public void answered() => m_isHere = true;

    protected override void Update()
    {
        bool isHere = (m_isHere || PointerHint.isAsked) && Interface.At(Touches.Pointer)?.GetAbove<Button>()?.Node == Node;
        if (isHere == m_isHere) return;
        m_isHere = isHere;
        (isHere ? came : left)?.Invoke();
    }
}
