namespace Sandtable.Game;

/// <summary>Why the selected unit does nothing about a tap on a tile. Each answer is none where the tap can't have been meant that way.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>Whoever taps near his unit wants to strike, to have the building or to march there.</summary>
    public TapRefusal? whyNot(BoardTileLogic tile)
    {
        bool isBeside = HexRules.distance(getTileId(), tile.mTile.mIdx) == 1 && getMoveDistance() > 0;
        if (isBeside && tile.getTopPieces() is { isWalled: true }) return occupyAble() ? Refusal.Walled : Refusal.CannotOccupy;
        bool mayMarch = SkillManager.preparedBy(this) == null; // a tap elsewhere calls the skill off
        return whyNoAttack(tile) ?? (mayMarch ? whyNoMarch(tile) : null) ?? whyNoBlindShot(tile);
    }

    /// <summary>On an enemy. For a building without weapons that tap only looks at him.</summary>
    public TapRefusal? whyNoAttack(BoardTileLogic tile)
    {
        bool isArmed = hasFunction(Pfunction.Pfunction_attack);
        if (!isArmed && isBuildPiece() || mPiecesData.mBuildData != null || mBoardTileLogic == null) return null;
        if (tile.getSeenPieces() is not { } enemy || enemy.PieceCampId == PieceCampId || enemy.isMapData() || !enemy.attackedAble()) return null;
        int away = HexRules.distance((mDecisionMoveTarget ?? mBoardTileLogic).mTile.mIdx, tile.mTile.mIdx);
        if (isUnmanned) return Refusal.NeedsGarrison;
        if (isArmed && (IsAttack || !canBattleAble())) return Refusal.HasAttacked;
        if (!isArmed || !canHit(enemy)) return Refusal.CannotHit;
        if (mDecisionMoveTarget != null && !canAttackAfterMove()) return Refusal.MovesOrFires;
        if (away < ConfigData.m_minAtkDis) return new TapRefusal(Refusal.TooClose, ConfigData.m_minAtkDis);
        if (isOutOfSight(tile)) return Refusal.NotInSight;
        if (!cheackAttackByBullet()) return Refusal.NoAmmunition;
        if (away <= getAttackDistance()) return tile.getAttackAblePieces(this) != null ? null : Refusal.CannotHit;
        return whyOutOfRange(tile);
    }

    /// <summary>On free ground, or on a building to be taken.</summary>
    public TapRefusal? whyNoMarch(BoardTileLogic tile)
    {
        if (!hasFunction(Pfunction.Pfunction_move) || mPiecesData.mBuildData != null || mBoardTileLogic == null || tile == mBoardTileLogic) return null;
        PiecesLogic? there = tile.getSeenPieces();
        bool isTown = there is { isToBeTaken: true, isWalled: false };
        if (there != null && !there.isMapData() && !isTown) return null;
        if (!IsMoved && mMoveFlag.Contains(tile) && !moveAblePath.Contains(tile)) return Refusal.HiddenInWay;
        int away = HexRules.distance(getTileId(), tile.mTile.mIdx), points = getMoveDistance();
        if (!hasFuelToMove) return Refusal.NoFuel;
        if (isTown && !occupyAble() && away <= marchInTiles + 2) return isPlane() ? null : Refusal.CannotOccupy;
        if (IsMoved) return isTown ? Refusal.HasMoved : null;
        if (mBoardLogic.isInReachWithoutEnemies(this, tile, points)) return Refusal.EnemiesStopMarch;
        float needed = mBoardLogic.pointsTo(tile, this);
        if (float.IsInfinity(needed)) return isAfloat ? Refusal.OnRaft : Refusal.ClosedGround;
        return needed > points ? new TapRefusal(Refusal.MarchTooFar, (int)needed) : Refusal.OutOfRange;
    }

    /// <summary>The unit could fire there at once, if only the player saw at whom.</summary>
    public TapRefusal? whyNoBlindShot(BoardTileLogic tile) => !IsAttack && canBattleAble() && isOutOfSight(tile)
        && HexRules.distance(getTileId(), tile.mTile.mIdx) <= getAttackDistance() ? Refusal.NotInSight : null;

    /// <summary>Where no march would bring the enemy in range either, what keeps the unit from it.</summary>
    private TapRefusal whyOutOfRange(BoardTileLogic target)
    {
        bool mayMarchFirst = !IsMoved && getMoveDistance() > 0 && canAttackAfterMove();
        if (!mayMarchFirst || moveAblePath.Exists(stand => canStrikeFrom(stand, target))) return Refusal.OutOfRange;
        if (!canmoveTile.Exists(stand => canStrikeFrom(stand, target) && holdsFriend(stand))) return Refusal.OutOfReach;
        BoardTileLogic? free = mBoardLogic.attackRange(target, getAttackDistance())
            .Where(stand => stand.getTopPieces() == null && canStrikeFrom(stand, target)).MinBy(stand => mBoardLogic.pointsTo(stand, this));
        bool isFar = free != null && mBoardLogic.pointsTo(free, this) is var needed && needed > getMoveDistance() && !float.IsInfinity(needed);
        return (isFar ? whyNoMarch(free!) : null) ?? Refusal.OwnInTheWay;

        bool holdsFriend(BoardTileLogic stand) => stand.getTopPieces() is { } top && top != this && top.PieceCampId == PieceCampId && !top.isBuildPiece();
    }

    /// <summary>The fog hides who stands there, or whether anybody does.</summary>
    private bool isOutOfSight(BoardTileLogic tile) => tile.isInFog() && tile.getAttackAblePieces(this) == null;
}
