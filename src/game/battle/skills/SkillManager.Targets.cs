/*
 * Turns a frame's target settings into a list of units: the camp picks the branch, friendsOf or
 * enemiesOf applies the condition, and a last pass drops units of the wrong type. The two helpers
 * treat a condition they do not list differently: friendsOf answers null, so that the caller
 * chooses the fallback, while enemiesOf answers an empty list.
 */
namespace Sandtable.Game;

public sealed partial class SkillManager
{
    /// <summary>On whom a frame lands, in order.</summary>
    /// <param name="other">The other unit of the event.</param>
    public static List<PiecesLogic> getSkillTarget(PiecesLogic performer, SkillFramConfig frame, PiecesLogic? other)
    {
        var condition = (TargetCondition)frame.m_targetCondition;
        int range = (int)frame.m_targetConditionValue;
        switch ((SelectCamp)frame.m_targetCamp)
        {
            case SelectCamp.SelectCamp_self: // must name its kinds, -1 for all
                return frame.m_targetType is { Count: > 0 } types && SkillFrameRules.passes(performer.getPieceType(), types) ? [performer] : [];
            case SelectCamp.SelectCamp_friend:
                // Only null falls back to the whole camp; an empty neighbourhood stays empty.
                return filter(friendsOf(performer, condition, range) ?? PieceManager.mInstance!.getPieceDatasByCamp(performer.PieceCampId));
            case SelectCamp.SelectCamp_enemy:
                return filter(enemiesOf(performer, condition, range, other));
            // Without an opponent, or with one of the performer's own camp, the guard fails and
            // the default arm answers an empty list. Neighbours are sought around the opponent, so
            // a shiqi condition compares them with the opponent, not with the performer.
            case SelectCamp.SelectCamp_BattleEnemy when other != null && other.PieceCampId != performer.PieceCampId:
                return filter(friendsOf(other, condition, range) ?? [other]);
            default:
                return [];
        }

        List<PiecesLogic> filter(List<PiecesLogic> units)
        {
            // Removes in place, so the list handed in must be one that may be changed.
            units.RemoveAll(unit => !SkillFrameRules.passes(unit.getPieceType(), frame.m_targetType));
            return units;
        }
    }

    /// <summary>A unit and those around it; none when the condition names no neighbourhood.</summary>
    private static List<PiecesLogic>? friendsOf(PiecesLogic unit, TargetCondition condition, int range)
    {
        List<PiecesLogic> around() => unit.getSurroundFriend(range, false);
        // The place of the unit differs: range puts it first, rangeWithGeneral last and only if it
        // is led.
        return condition switch
        {
            TargetCondition.TargetCondition_range => [unit, .. around()],
            TargetCondition.TargetCondition_rangeExceptSelf => around(),
            TargetCondition.TargetCondition_shiqi => around().FindAll(friend => friend.getShiqi() < unit.getShiqi()),
            TargetCondition.TargetCondition_rangeWithGeneral => [.. around().Append(unit).Where(isLed)],
            TargetCondition.TargetCondition_rangeWithGeneralExceptSelf => around().FindAll(isLed),
            _ => null,
        };
    }

    private static List<PiecesLogic> enemiesOf(PiecesLogic unit, TargetCondition condition, int range, PiecesLogic? other)
    {
        List<PiecesLogic> around() => unit.getSurroundEnemy(range, false);
        // The hurt arm ignores the range and looks at the tiles the unit can attack; OfType drops
        // those that yield null.
        return condition switch
        {
            TargetCondition.TargetCondition_none => PieceManager.mInstance!.getPieceDatasByMismatchCamp(unit.PieceCampId),
            TargetCondition.TargetCondition_playerChoose => other != null && other.PieceCampId != unit.PieceCampId ? [other] : [],
            TargetCondition.TargetCondition_range or TargetCondition.TargetCondition_rangeExceptSelf => around(),
            TargetCondition.TargetCondition_hurt => [.. unit.getAttackAbleList(false).Select(tile => tile.getAttackAblePieces(unit))
                .OfType<PiecesLogic>().Where(enemy => enemy.getCurHp() < enemy.getMaxHp())],
            TargetCondition.TargetCondition_shiqi => around().FindAll(enemy => enemy.getShiqi() < unit.getShiqi()),
            TargetCondition.TargetCondition_rangeWithGeneral or TargetCondition.TargetCondition_rangeWithGeneralExceptSelf => around().FindAll(isLed),
            _ => [],
        };
    }

    /// <summary>
    /// Index 0 is a general too; only negative ones count as none.
    /// </summary>
    private static bool isLed(PiecesLogic unit) => unit.GeneralIdx >= 0;
}
