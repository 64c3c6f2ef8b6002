namespace Sandtable.Game;

/// <summary>
/// Conditions, moments and effects of skill frames. Until they are written every answer is neutral: no condition holds,
/// no effect follows and no value changes.
/// </summary>
public sealed partial class SkillManager
{
    /// <summary>How often a frame's condition holds for the user, less one; -1 when it does not.</summary>
    public int isSkillTriggerCmpt(SkillFramConfig frame, PiecesLogic user, PiecesLogic? target, int level) => -1;

    /// <summary>Whether the frame's moment is now.</summary>
    public bool isSkillEffectTriggerCmpt(SkillFramConfig frame, PiecesLogic user, PiecesLogic? target) => false;

    /// <summary>Applies a frame that acts now.</summary>
    public void handleSkillDataByEvent(int count, SkillFramConfig frame, int level, PiecesLogic performer, PiecesLogic? target) => mCurActiveSkill = frame;

    /// <summary>What skills add to a unit's number.</summary>
    public float piecesAttributeValue(FormulaType kind, PiecesLogic unit, PiecesLogic? other, float sum) => 0;
}
