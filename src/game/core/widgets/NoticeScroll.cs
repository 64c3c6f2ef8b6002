using System.Numerics;

namespace Sandtable.Game;

/// <summary>A notice that is pulled far beyond its end begins again from the top.</summary>
public sealed class NoticeScroll : CustomScrollRect
{
    private const float TooFar = 250;

    protected override void Awake()
    {
        base.Awake();
        OnEndDragHandler += _ => returnToTop();
    }

    private void returnToTop()
    {
        ScrollView view = Get<ScrollView>()!;
        Box content = view.Content!.UseBox();
        float most = MathF.Max(0, content.Actual.Y - Node.UseBox().Actual.Y);
        if (content.Position.Y <= most + TooFar) return;
        (view.Velocity, content.Position) = (Vector2.Zero, content.Position with { Y = 0 });
    }
}
