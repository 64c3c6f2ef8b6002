/*
 * Plays one go of a computer unit. excuteAi clears what the last go left, lets decide walk the
 * graph to an action and has act carry it out by a move, an attack or both. The tests on the way
 * may leave a target in m_aiAttackTarget or m_aiTempObject, which act and its helpers then use.
 * Moves and shots finish later through callbacks, so a path hands on with toNextAi only when its
 * last step is over. The searches share moveAblePath and attackAbleTile, which have to be filled
 * before a helper picks from them.
 */
using System.Numerics;

namespace Sandtable.Game;

/// <summary>A computer unit's go: it walks its decision graph to an action and carries that out.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>What a filter chose, or the building that a test found.</summary>
    public BoardTileLogic? m_aiTempObject;
    public BoardTileLogic? m_aiMoveTarget;
    public PiecesLogic? m_aiAttackTarget;
    public int m_curAiAction = -1;

    /// <summary>Runs the unit's go. However it ends, the driver hears <see cref="AILogic.toNextAi()"/>.</summary>
    public void excuteAi()
    {
        // Targets, reach and the cache of foes belong to one go. Left over, they would send the
        // unit after something that has since moved or died.
        m_aiMoveTarget = m_aiTempObject = null;
        m_aiAttackTarget = null;
        moveAblePath.Clear();
        canmoveTile.Clear();
        attackAbleTile.Clear();
        mFoes.Clear();
        if (AIManager.getAiByName(AIName) is not { } graph || mBoardTileLogic == null)
        {
            toNextAi();
            return;
        }
        if (weatherTriggerAirplaneAi()) return;

        int entry = graph.FirstData?.Curaction ?? -1;
        // A march is over once the unit stands on its target tile. A plain march then turns to
        // defence, one with attacks on the way to attack, and the graph is looked up again because
        // the new mode may call for another one.
        if (isMarch(entry) && mPiecesData.mTileId == mPiecesData.m_MoveTargetTileId)
        {
            changeAiMode(entry == (int)ai_action.ai_action_moveToTaregt ? ai_mode.ai_mode_def : ai_mode.ai_mode_atk);
            graph = AIManager.getAiByName(AIName);
        }
        // A unit that has already moved skips the graph and looks for somebody to attack.
        m_curAiAction = IsMoved || graph == null ? (int)ai_action.ai_action_goattack : decide(graph);
        if (isMarch(m_curAiAction))
        {
            if (mPiecesData.m_MoveTargetTileId < 0)
                Log.Error($"ai_action_moveToTaregt has a wrong target tileId MoveTargetTileId={mPiecesData.m_MoveTargetTileId}");
            // Looked up here so that act can tell by null that there is nowhere to march to.
            m_aiMoveTarget = mBoardLogic.getTileDataByIdx(mPiecesData.m_MoveTargetTileId);
        }
        act();
    }

    /// <summary>Goes from node to node; a node with both an edge and an action is passed through.</summary>
    private int decide(AI graph)
    {
        AiData? node = graph.FirstData;
        for (int steps = 0; node != null && steps < 1000; steps++) // a graph may lead in a circle
        {
            // The edge is chosen by the test, but the action does not depend on its outcome: a
            // failed test also returns the node's action if mOtherDataId is -1. With an action and
            // an edge to node 7, the walk goes on to 7 and the action is ignored.
            int next = chechAIState(node) ? node.NextDataId : node.OtherDataId;
            if (next == -1 && node.Curaction != -1) return node.Curaction;
            node = graph.getAiDataById(next);
        }
        // Reached when an edge leads to no node or the steps run out.
        return (int)ai_action.ai_action_goattack;
    }

    private void act()
    {
        // Cases are tried from top to bottom and their guards count. A march with attacks strikes
        // first if anybody in range is worth it, and otherwise falls to the plain march below. An
        // action whose target is missing ends in default and hands on.
        switch ((ai_action)m_curAiAction)
        {
            case ai_action.ai_action_attack or ai_action.ai_action_goattack or ai_action.ai_action_attack_dimian:
                attackOrApproach();
                break;
            case ai_action.ai_action_attack_buji:
                goTo(nearestSupply());
                break;
            case ai_action.ai_action_attack_zhanling:
                goTo(nearestCapture());
                break;
            case ai_action.ai_action_move when m_aiMoveTarget != null:
                moveToTargetByAi(m_aiMoveTarget);
                break;
            case ai_action.ai_action_move when m_aiTempObject != null:
                moveToTargetByAi(mBoardTileLogic!, m_aiTempObject);
                break;
            case ai_action.ai_action_avoid:
                avoid();
                break;
            case ai_action.ai_action_atkThenMoveToTaregt when getAttackAbleList(true).Count > 0 && getHPLowestAtkTarget() is { } prey:
                attackNow(prey);
                break;
            case ai_action.ai_action_moveToTaregt or ai_action.ai_action_atkThenMoveToTaregt when m_aiMoveTarget != null:
                moveToTargetByAi(mBoardTileLogic!, m_aiMoveTarget);
                break;
            case ai_action.ai_action_toProductBuildAround:
                if (nearestFactory() is { } factory) moveToTargetSurroundByAi(mBoardTileLogic!, factory);
                else attackInPlace();
                break;
            case ai_action.ai_action_moveToDefendTile when mBoardLogic.getTileDataByIdx(mPiecesData.mDefendTileId) is { } post:
                m_aiMoveTarget = post;
                moveToTargetByAi(post);
                break;
            default:
                toNextAi();
                break;
        }
    }

    /// <summary>
    /// With a chosen target the unit strikes it, steps back first, or heads for a tile from which
    /// it can. Without one it takes the weakest in range, and with nobody in range it advances.
    /// </summary>
    private void attackOrApproach()
    {
        // Refreshes attackAbleTile, which the checks below and getHPLowestAtkTarget read.
        getAttackAbleList(true);
        if (m_aiAttackTarget?.mBoardTileLogic is { } target)
        {
            if (!attackAbleTile.Contains(target))
            {
                if (findBestTilePosToAttack(target) is { } stand) moveToTargetByAi(stand);
                else moveToTargetByAi(mBoardTileLogic!, target);
            }
            else if (canRetreatAttack(target)) moveToTargetByAi(m_aiMoveTarget!);
            else attackNow(isWorthAttacking(m_aiAttackTarget) ? target : getHPLowestAtkTarget());
            return;
        }
        if (attackAbleTile.Count > 0)
        {
            // Enemies are in range but none is worth attacking. At 40 of 100 hit points the unit
            // goes for supplies, at 60 it stays and hands on.
            if (getHPLowestAtkTarget() is { } prey) attackNow(prey);
            else if (mPiecesData.m_curHp < 0.5f * mPiecesData.m_allHp) goTo(nearestSupply()); // outmatched
            else toNextAi();
            return;
        }
        // The choice of a goal picks from moveAblePath, so the reach has to be found first.
        findReach(mBoardTileLogic!, getMoveDistance());
        goOn(getEnemyTileNearestToMoveList());
    }

    private void avoid()
    {
        // A filter may already have found the reach during the decision; it is searched only if
        // the list is empty.
        if (moveAblePath.Count == 0) findReach(mBoardTileLogic!, getMoveDistance());
        BoardTileLogic? quiet = least(moveAblePath, tile => mBoardLogic.getSurroundPiecesNumAtTileWithoutCamp(tile, PieceCampId));
        if (quiet != null) moveToTargetByAi(quiet);
        else excuteAiAttack();
    }

    private void goTo(BoardTileLogic? target)
    {
        if (target != null) moveToTargetByAi(mBoardTileLogic!, target);
        else excuteAiAttack();
    }

    private void attackInPlace()
    {
        // Without a chosen target, excuteAiAttack is free to take the weakest enemy in range.
        m_aiAttackTarget = null;
        excuteAiAttack();
    }

    /// <summary>Attacks the chosen or the weakest enemy in range, after a move or instead of one, or hands on.</summary>
    public void excuteAiAttack()
    {
        if (isDead() || mBoardTileLogic == null || IsMoved && !canAttackAfterMove() || IsAttack || mPiecesData.mLimitAtkTurn > 0)
        {
            toNextAi();
            return;
        }
        // For these actions fighting is a side matter, so below 40 percent of its hit points the
        // unit holds fire: with 30 of 100 it hands on, with 45 it may attack.
        bool shy = m_curAiAction is -1 or (int)ai_action.ai_action_attack_buji or (int)ai_action.ai_action_attack_zhanling
            or (int)ai_action.ai_action_attack_daiji or (int)ai_action.ai_action_toRecoveryMorale;
        if (shy && mPiecesData.m_curHp < 0.4f * mPiecesData.m_allHp)
        {
            m_aiAttackTarget = null;
            toNextAi();
            return;
        }
        getAttackAbleList(true);
        // Set even if the unit attacks from where it stands: the attack uses up the move.
        IsMoved = true;
        moveAblePath.Clear();
        // A chosen target is not replaced here. If it is out of range or not worth it, the unit
        // hands on, whereas attackOrApproach would switch to the weakest.
        BoardTileLogic? target = m_aiAttackTarget == null ? getHPLowestAtkTarget()
            : m_aiAttackTarget.mBoardTileLogic is { } chosen && attackAbleTile.Contains(chosen) && isWorthAttacking(m_aiAttackTarget) ? chosen : null;
        if (target == null) toNextAi();
        else wait(Aiming, () => strike(target));
    }

    private const float Aiming = 0.15f; // seconds between a move and the shot

    private void attackNow(BoardTileLogic? target)
    {
        if (target == null) toNextAi();
        else strike(target);
    }

    private void strike(BoardTileLogic target) => triggerAttack(target, () =>
    {
        // The go may have passed to another unit by the time the attack ends; handing on then
        // would cut that one short.
        if (AILogic.getCurrentActivePieces() == this) toNextAi();
    }, false);

    /// <summary>A gunner with an enemy beside him steps back first, if he may fire after that.</summary>
    public bool canRetreatAttack(BoardTileLogic enemy)
    {
        if (getAttackDistance() <= 1 || !canAttackAfterMove() || IsMoved) return false;
        int towards = Array.IndexOf(mBoardTileLogic!.mAround, enemy);
        if (towards < 0) return false;
        findReach(mBoardTileLogic, getMoveDistance());
        // Looks at the places 2, 3 and 4 steps round from the enemy in mAround, leaving out the
        // enemy's own and the two next to it. With the enemy at 5 these are 1, 2 and 3, and the
        // first in reach wins.
        for (int turn = 2; turn <= 4; turn++)
            if (mBoardTileLogic.mAround[(towards + turn) % 6] is { } back && moveAblePath.Contains(back))
            {
                m_aiMoveTarget = back;
                return true;
            }
        return false;
    }

    internal bool EffectsSkipped => mBoardLogic.IsFast || mBoardLogic.isAiContral() && AILogic.Instance is { m_skipAIEft: true };

    private void wait(float seconds, Action next)
    {
        if (EffectsSkipped || isUnseen) next();
        else mBoardLogic.after(seconds, next);
    }

    /// <summary>Brings the unit, where it goes and whom it means to strike there into view; what is seen already keeps nobody waiting.</summary>
    private void pan(BoardTileLogic end, Action next)
    {
        if (EffectsSkipped || isUnseen) next();
        else mBoardLogic.mShow.lookAt([Node.Position, .. preyFrom(end), end.Node.Position], next);
    }

    /// <summary>
    /// The prey is shown only if it can be hit from the end tile; a target still out of range would
    /// pull the view away for nothing.
    /// </summary>
    private Vector3[] preyFrom(BoardTileLogic end) => m_aiAttackTarget?.mBoardTileLogic is { } prey
        && HexRules.distance(prey.mTile.mIdx, end.mTile.mIdx) <= getAttackDistance() ? [prey.Node.Position] : [];

    private static void toNextAi() => AILogic.Instance?.toNextAi();

    private static bool isMarch(int action) => action is (int)ai_action.ai_action_moveToTaregt or (int)ai_action.ai_action_atkThenMoveToTaregt;

    /// <summary>The first of the tiles with the smallest value.</summary>
    private static BoardTileLogic? least(IEnumerable<BoardTileLogic> tiles, Func<BoardTileLogic, float> value)
    {
        // Stays null if there are no tiles, or if none has a value below float.MaxValue.
        BoardTileLogic? best = null;
        float lowest = float.MaxValue;
        foreach (BoardTileLogic tile in tiles)
        {
            float its = value(tile);
            if (its >= lowest) continue;
            (best, lowest) = (tile, its);
        }
        return best;
    }

    /// <summary>
    /// Squared distances sort the same way as real ones and save the root.
    /// </summary>
    private static BoardTileLogic? nearest(IEnumerable<BoardTileLogic> tiles, Vector3 place) =>
        least(tiles, tile => Vector3.DistanceSquared(tile.Node.Position, place));
}
