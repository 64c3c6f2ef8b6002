namespace Sandtable.Game;

/// <summary>What the next tap on an enemy does.</summary>
public enum TapStrike
{
    None,
    AtOnce, // from where the unit stands
    AfterMarch, // the march is planned and begins
    Plans, // shows the march; another tap carries it out
}

/// <summary>Whom the unit can strike this turn if it marches first, and where it would go for that.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>Tiles of enemies whom the selected unit can strike this turn in one way or the other.</summary>
    public List<BoardTileLogic> mReachFlag = [];

    /// <summary>The enemy for whose sake a march is planned.</summary>
    public BoardTileLogic? mAimedAt;

    /// <summary>Percent of defence by which ground must be better to make up for one more enemy.</summary>
    private const int ThreatWorth = 25;

    private bool canMarchAndStrike => !IsMoved && !IsAttack && canBattleAble() && canAttackAfterMove() && cheackAttackByBullet() && cheackMoveByOil();

    /// <summary>Whether the unit would hit somebody on the target, standing on the tile.</summary>
    public bool canStrikeFrom(BoardTileLogic tile, BoardTileLogic target) =>
        HexRules.distance(tile.mTile.mIdx, target.mTile.mIdx) is var away && away <= getAttackDistance() && away >= Math.Max(ConfigData.m_minAtkDis, 1)
        && target.getAttackAblePieces(this) != null;

    /// <summary>Once a march is planned, the list holds those in range at its end; none for guns, which move or fire.</summary>
    public bool canStrikeFromPlan(BoardTileLogic target) => !IsAttack && canBattleAble() && attackAbleTile.Contains(target);

    public bool canStrikeAtOnce(BoardTileLogic target) => !IsAttack && canBattleAble() && cheackAttackByBullet() && canStrikeFrom(mBoardTileLogic!, target);

    public TapStrike strikeByTap(BoardTileLogic tile) => (pieces_state)mState switch
    {
        _ when supportMoveTo(tile) => TapStrike.None,
        pieces_state.selected when mAttackFlag.Contains(tile) => TapStrike.AtOnce,
        pieces_state.decisionMove when canStrikeFromPlan(tile) => TapStrike.AfterMarch,
        pieces_state.decisionMove when canStrikeAtOnce(tile) => TapStrike.AtOnce,
        pieces_state.selected or pieces_state.decisionMove when mReachFlag.Contains(tile) => TapStrike.Plans,
        _ => TapStrike.None,
    };

    /// <summary>Whether it could really strike somebody this turn: from where it stands, or after a march.</summary>
    public bool canStillStrike()
    {
        if (IsAttack || !cheackAttackByBullet() || !canReachSomebody()) return false;
        List<BoardTileLogic> stands = [mBoardTileLogic!];
        if (canMarchAndStrike) mBoardLogic.getMoveAbleTile(null, stands, this, mBoardTileLogic!.mTile, getMoveDistance());
        return PieceManager.mInstance!.getEnemy(PlayerId).Exists(enemy => enemy.mBoardTileLogic is { } tile && stands.Exists(stand => canStrikeFrom(stand, tile)));
    }

    /// <summary>
    /// Where the selected unit marches to strike the target: on no raft if it can help it, nor onto a building that others are to take, near, a step further rather than into
    /// the fog; then on good ground where few enemies in sight reach it, as far from the target as its weapons allow.
    /// </summary>
    public BoardTileLogic? standFor(BoardTileLogic target)
    {
        if (!canMarchAndStrike || mBoardTileLogic == null) return null;
        List<BoardTileLogic> stands = moveAblePath.FindAll(tile => canStrikeFrom(tile, target) && isOpenGround(tile));
        if (stands.Count < 2) return stands.FirstOrDefault();
        PiecesLogic[] threats = [.. PieceManager.mInstance!.getEnemy(PlayerId).Where(enemy => enemy.mBoardTileLogic != null && enemy.isShow() && !enemy.isInMiwu()
            && enemy.canBattleAble() && enemy.canHit(this))];
        pieces_type kind = Global.getMainPieceType(getPieceType());
        return stands.MinBy(tile => (wouldFloatOn(tile) || !occupyAble() && tile.mPiecesLogic.Exists(other => other.canOccupied() && other.PieceCampId != PieceCampId), away(mBoardTileLogic, tile) + (tile.isInFog() ? 1 : 0),
            ThreatWorth * threats.Count(enemy => enemy.canReach(tile)) - tile.groundWorth(kind, false), -away(tile, target)));

        static int away(BoardTileLogic from, BoardTileLogic to) => HexRules.distance(from.mTile.mIdx, to.mTile.mIdx);
    }

    private bool canReach(BoardTileLogic tile) =>
        HexRules.distance(getTileId(), tile.mTile.mIdx) is var away && away <= getAttackDistance() && away >= ConfigData.m_minAtkDis;

    /// <summary>Nothing there takes the unit in, and no mine is known.</summary>
    private bool isOpenGround(BoardTileLogic tile) => !tile.mPiecesLogic.Exists(other =>
        other.PieceCampId == PieceCampId ? other.loadAble() && other.loadAbleType(this) : other.isDiLei() && other.isShow());

    private void findTargets()
    {
        mReachFlag = IsAi() || mBoardLogic.isPlayedByComputer || SkillManager.preparedBy(this) != null ? [] : [.. PieceManager.mInstance!.getEnemy(PlayerId)
            .Select(enemy => enemy.mBoardTileLogic).OfType<BoardTileLogic>().Distinct()
            .Where(tile => mAttackFlag.Contains(tile) || canMarchAndStrike && moveAblePath.Exists(stand => canStrikeFrom(stand, tile) && isOpenGround(stand)))];
    }
}
