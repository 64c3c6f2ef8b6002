using System.Numerics;

namespace Sandtable.Game;

/// <summary>Zooms the campaign map with the wheel, or with two fingers, and keeps it inside the window.</summary>
public sealed class FingerControlBigMap : Component
{
    private const float StepOfNotch = 0.12f;

    public float min = 0.8f, max = 1.6f;
    public bool isLimitScale = true;

    private Node targetTrans = null!;
    private ScrollView sr = null!;
    private float m_wanted, m_scaleBefore, m_apartBefore;
    private bool isScrolling; // two fingers hold the map

    /// <summary>No picture may be smaller than what it is seen through.</summary>
    private float least => MathF.Max(min, MathF.Max(view.X / size.X, view.Y / size.Y));

    private Vector2 size => targetTrans.UseBox().Actual;
    private Vector2 view => sr.Node.UseBox().Actual;

    /// <summary>The place nearest to this one at which the picture still fills its view.</summary>
    public Vector2 clamp(Vector2 place, float scale)
    {
        Vector2 room = Vector2.Max(Vector2.Zero, (size * scale - view) / 2);
        return Vector2.Clamp(place, -room, room);
    }

    public void SetLevelScale(float v)
    {
        foreach (Node child in targetTrans.Children)
            if (child.Name.StartsWith("level", StringComparison.Ordinal)) child.Scale = new Vector3(v);
    }

    protected override void Awake()
    {
        Node view = Node.Find("Canvas/Panel/bg/missionSelect")!;
        sr = view.Get<ScrollView>()!;
        targetTrans = view.Find("country" + (int)Global.m_curSelectCamp) ?? view.Find("country")!;
        m_wanted = least;
        targetTrans.Scale = new Vector3(m_wanted);
    }

    protected override void Update()
    {
        if (!sr.Enabled) return;
        float now = targetTrans.Scale.X;
        if (pinch(now)) return;
        if (Touches.Wheel != 0 && Interface.At(Touches.Pointer) is { } below && below.GetAbove<ScrollView>() == sr)
        {
            m_wanted = m_wanted * (1 + StepOfNotch * Touches.Wheel);
            Touches.Wheel = 0;
        }
        m_wanted = limited(m_wanted);
        if (MathF.Abs(m_wanted - now) < 0.0005f) return;
        float next = MathF.Abs(m_wanted - now) < 0.004f ? m_wanted : now + (m_wanted - now) * MathF.Min(1, Stage.RealDelta * 14);
        zoom(now, next, Touches.Pointer);
    }

    /// <summary>The land stays between the two fingers; one finger alone does not drag it meanwhile.</summary>
    private bool pinch(float now)
    {
        bool held = Touches.Now.Count == 2;
        if (held != isScrolling) sr.Horizontal = sr.Vertical = !(isScrolling = held);
        else if (held)
        {
            m_wanted = limited(m_scaleBefore * apart() / m_apartBefore);
            zoom(now, m_wanted, (Touches.Now[0].Place + Touches.Now[1].Place) / 2);
            return true;
        }
        if (held) (m_scaleBefore, m_apartBefore) = (now, apart());
        return held;
    }

    private static float apart() => MathF.Max(1, Vector2.Distance(Touches.Now[0].Place, Touches.Now[1].Place));

    private float limited(float scale) => isLimitScale ? Math.Clamp(scale, least, MathF.Max(least, max)) : scale;

    /// <summary>What lies under that place of the screen stays there.</summary>
    private void zoom(float now, float next, Vector2 around)
    {
        Vector2 pointer = around - Stage.CanvasSize / 2, place = targetTrans.UseBox().Position;
        targetTrans.Scale = new Vector3(next);
        targetTrans.UseBox().Position = clamp(pointer + (place - pointer) * (next / now), next);
        // Signs grow less than the land, so that they come apart.
        SetLevelScale(bigMap.mLevelDefaultScale * Math.Clamp(1 - (next - least) / 2, 0.7f, 1));
    }
}
