namespace Sandtable.Game;

/// <summary>What the next tap on an enemy does.</summary>
public enum TapStrike
{
    None,
    AtOnce, // from where the unit stands
    AfterMarch, // the march is planned and begins
}

/// <summary>Whom the unit can strike this turn, from where it stands or after a march.</summary>
public sealed partial class PiecesLogic
{
    private bool canMarchAndStrike => !IsMoved && !IsAttack && canBattleAble() && canAttackAfterMove() && cheackAttackByBullet() && cheackMoveByOil();

    /// <summary>Whether the unit would hit somebody on the target, standing on the tile.</summary>
    public bool canStrikeFrom(BoardTileLogic tile, BoardTileLogic target) =>
        HexRules.distance(tile.mTile.mIdx, target.mTile.mIdx) is var away && away <= getAttackDistance() && away >= Math.Max(ConfigData.m_minAtkDis, 1)
        && target.getAttackAblePieces(this) != null;

    /// <summary>Once a march is planned, the list holds those in range at its end; none for guns, which move or fire.</summary>
    public bool canStrikeFromPlan(BoardTileLogic target) => !IsAttack && canBattleAble() && attackAbleTile.Contains(target);

    public TapStrike strikeByTap(BoardTileLogic tile) => (pieces_state)mState switch
    {
        _ when supportMoveTo(tile) => TapStrike.None,
        pieces_state.selected when mAttackFlag.Contains(tile) => TapStrike.AtOnce,
        pieces_state.decisionMove when canStrikeFromPlan(tile) => TapStrike.AfterMarch,
        _ => TapStrike.None,
    };

    /// <summary>Whether it could really strike somebody this turn: from where it stands, or after a march.</summary>
    public bool canStillStrike()
    {
        if (IsAttack || !cheackAttackByBullet() || !canReachSomebody()) return false;
        List<BoardTileLogic> stands = [mBoardTileLogic!];
        if (canMarchAndStrike) mBoardLogic.getMoveAbleTile(null, stands, this, mBoardTileLogic!.mTile, getMoveDistance());
        IEnumerable<BoardTileLogic> targets = PieceManager.mInstance!.getEnemy(PlayerId).Select(enemy => enemy.mBoardTileLogic).OfType<BoardTileLogic>();
        return targets.Any(target => stands.Exists(stand => canStrikeFrom(stand, target)));
    }
}
