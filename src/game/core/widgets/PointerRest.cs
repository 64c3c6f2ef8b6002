namespace Sandtable.Game;

/// <summary>Tells when a pointer has come to rest on a button, and when it leaves it.</summary>
public sealed class PointerRest : Component
{
    private bool m_isHere;

    public event Action? came, left;

    protected override void Update()
    {
        bool isHere = (m_isHere || PointerHint.isAsked) && Interface.At(Touches.Pointer)?.GetAbove<Button>()?.Node == Node;
        if (isHere == m_isHere) return;
        m_isHere = isHere;
        (isHere ? came : left)?.Invoke();
    }
}
