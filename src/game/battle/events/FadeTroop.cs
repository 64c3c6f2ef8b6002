namespace Sandtable.Game;

/// <summary>Lets an arriving unit appear within a second.</summary>
public sealed class FadeTroop : Component
{
    private float mTime;

    protected override void Start() => Get<PiecesLogic>()?.setPiecesAlpha(0);

    protected override void Update()
    {
        mTime = Math.Min(mTime + Stage.Delta, 1);
        if (Get<PiecesLogic>() is { } unit && unit.isShow()) unit.setPiecesAlpha(mTime);
        if (mTime >= 1) Destroy();
    }
}
