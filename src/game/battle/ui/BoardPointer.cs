using System.Numerics;

namespace Sandtable.Game;

/// <summary>Keeps a part of the screen over a place of the board; a new place is reached in half a second.</summary>
public sealed class BoardPointer : Component
{
    private const float Travel = 0.5f;

    private Node? m_target;
    private Vector3 m_place, m_from;
    private float m_way = 1;

    public void aim(Node target, bool slides = false)
    {
        m_from = m_place;
        m_way = slides ? 0 : 1;
        m_target = target;
        follow();
    }

    protected override void Update()
    {
        m_way = MathF.Min(1, m_way + Stage.Delta / Travel);
        follow();
    }

    private void follow()
    {
        if (m_target.IsAlive()) m_place = Vector3.Lerp(m_from, m_target.WorldPosition, m_way * (2 - m_way));
        if (Stage.Find<MianCamera>()?.selfCamera is { } camera) Node.UseBox().Position = Interface.ToLocal(Node.Parent!, camera.TouchAt(m_place));
    }
}
