namespace Sandtable.Game;

/// <summary>A skill's frame that fires, for one of its targets.</summary>
/// <param name="times">How often its condition holds.</param>
internal sealed class Firing(SkillFramConfig frame, int level, int times, PiecesLogic performer, PiecesLogic target, bool isFirst)
{
    public readonly SkillFramConfig frame = frame;
    public readonly int level = level, times = times;
    public readonly PiecesLogic performer = performer, target = target;
    public readonly bool isFirst = isFirst;
    /// <summary>Set by an effect that leaves out the targets after this one.</summary>
    public bool isOver;

    public PiecesData record => target.mPiecesData;
}
