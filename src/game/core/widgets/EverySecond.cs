namespace Sandtable.Game;

/// <summary>Keeps what a screen says about time true: runs at once and then every second, as long as its object is seen.</summary>
public sealed class EverySecond : Component
{
    private readonly TimeCounter m_second = new(1) { Loop = true };

    /// <param name="action">Asks the clock; it is not told how much time has passed.</param>
    public static void run(Node node, Action action)
    {
        EverySecond ticker = node.Add<EverySecond>();
        ticker.m_second.mFinishCallBack = action;
        ticker.m_second.Start();
        action();
    }

    protected override void Update() => m_second.updateTime(Stage.RealDelta);
}
