namespace Sandtable.Game;

/// <summary>Whether an attack is worth the answer to it.</summary>
public sealed partial class PiecesLogic
{
    private const float WorstTrade = 1.5f, WorstOnPost = 4; // damage taken for each point dealt

    /// <summary>
    /// Who kills or is not answered always may. Nobody goes to his death or into a hopeless exchange, unless the target is
    /// what the mission is about.
    /// </summary>
    public bool isWorthAttacking(PiecesLogic target)
    {
        float dealt = foreseeDamage(target), left = target.mPiecesData.m_curHp - dealt;
        if (left <= 0) return true;
        float answer = foreseeAnswer(target, left);
        return answer <= 0 || answer < mPiecesData.m_curHp && answer <= dealt / handicap * (holdsPost ? WorstOnPost : WorstTrade) || isAtStake(target);
    }

    /// <summary>Whoever is to stay where he stands has nothing to save himself for.</summary>
    private bool holdsPost => mPiecesData.mDefendTileId == getTileId();

    /// <summary>
    /// How much weaker than he is tough the difficulty lets an enemy strike. He weighs as if it did not: who is to strike
    /// weaker shall not strike less often.
    /// </summary>
    private float handicap => mBoardLogic.mBoardData is var level && PieceCampId != mBoardLogic.getUserCamp() && level.mEnemyAtkPecent > 0
        ? Math.Min(level.mEnemyAtkPecent / level.mEnemyHpPecent, 1) : 1;

    private float foreseeAnswer(PiecesLogic target, float hp)
    {
        target = target.wholeUnit;
        BoardTileLogic own = mBoardTileLogic!, theirs = target.mBoardTileLogic!;
        if (!target.fightBackAble(this, own, theirs, true)) return 0;
        int range = getAttackDistance(), distance = Math.Min(HexRules.distance(own.mTile.mIdx, theirs.mTile.mIdx), range); // or it will come as near as it must
        return distance > target.getAttackDistance() ? 0 : dampedAnswer(target.foreseeDamage(this, hp), target.mPiecesData.fightBackCount + 1);
    }

    /// <summary>A goal of the mission, or somebody who stands on one.</summary>
    private bool isAtStake(PiecesLogic target) => Array.Exists(mBoardLogic.mBoardData.m_GameTask ?? [], task =>
        Array.Exists(task.m_objList ?? [], goal => goal?.isDead() == false && (goal == target || goal.mBoardTileLogic == target.mBoardTileLogic)));
}
