namespace Sandtable.Game;

/// <summary>A part of a ring that runs round and round: the game waits for an answer.</summary>
public sealed class BusySign : CircleProgress
{
    private const float PerSecond = 300;

    protected override void Update()
    {
        mFromAngle = (mFromAngle + PerSecond * Stage.RealDelta) % 360;
        mToAngle = mFromAngle + 360;
        updatePecent(0.3f);
    }
}
