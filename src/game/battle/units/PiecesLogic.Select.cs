namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    // Tiles that show a marker; the board's picture draws them
    public List<BoardTileLogic> mMoveFlag = [];
    public List<BoardTileLogic> mOccupyFlag = [];
    public List<BoardTileLogic> mAttackFlag = [];
    public List<BoardTileLogic> mCanBuildFlag = [];
    public List<BoardTileLogic> mAloneMoveFlag = [];

    /// <summary>Selects the unit on its tile and shows where it can go and whom it can hit.</summary>
    public void selected(BoardTileLogic tile)
    {
        if (isStriking) return; // he can do nothing else before his shot has hit
        SkillManager.handlePiecesSkill(this, this, false);
        int points = getMoveDistance();
        if (points <= 0) IsMoved = true;
        else if (!IsMoved) findReach(tile, points);
        getAttackAbleList(tile);
        showMoveAblePath();
        if (!IsAttack) showAttackAblePath();

        countAsAble(canStillAct && !mBoardLogic.isAiContral());
        showFieldworks();
        if (mState is not ((int)pieces_state.attackback or (int)pieces_state.attack_locked or (int)pieces_state.die))
            mState = (int)pieces_state.selected;
    }

    /// <summary>Once it is selected.</summary>
    private bool canStillAct => !IsMoved || !IsAttack && attackAbleTile.Count > 0;

    public void unSelected(BoardTileLogic? tile = null)
    {
        mDecisionMoveTarget = null;
        mFlagTileSelectCallback = null;
        disMoveAblePath();
        canmoveTile.Clear();
        if (IsMoved && (IsAttack || attackAbleTile.Count == 0)) setMoveFlagVisible(false);
        clearBuildAbleList();
        clearFlagList();
        ClearAtkListAndEffect();
        if (!isDead() && !isStriking) mState = (int)pieces_state.free; // no other order while its shot flies
    }

    /// <summary>Finds whom the unit could hit from the tile; keeps the last answer when it cannot attack at all.</summary>
    public void getAttackAbleList(BoardTileLogic tile)
    {
        int range = getAttackDistance();
        if (mPiecesData.mBuildData != null || range <= 0 || IsAttack) return;
        attackRangeTile.Clear();
        attackAbleTile.Clear();
        int least = ConfigData.m_minAtkDis;
        foreach (BoardTileLogic target in mBoardLogic.attackRange(tile, range))
        {
            if (HexRules.distance(tile.mTile.mIdx, target.mTile.mIdx) < least) continue;
            attackRangeTile.Add(target);
            if (target.getAttackAblePieces(this) != null) attackAbleTile.Add(target);
        }
    }

    public void showMoveAblePath()
    {
        mMoveFlag = reachBySight();
        mOccupyFlag = occupyAble() ? mMoveFlag.FindAll(tile => tile.getSeenPieces() is { } seen && seen.PieceCampId != PieceCampId && seen.canOccupied()) : [];
    }

    /// <summary>Where the player must think that the unit can stop: whom he doesn't see changes no mark.</summary>
    private List<BoardTileLogic> reachBySight()
    {
        bool isDeceived = !IsAi() && !IsMoved && mBoardTileLogic != null && PieceManager.mInstance!.getEnemy(PlayerId).Exists(enemy => !enemy.isShow());
        if (!isDeceived) return [.. moveAblePath];
        List<BoardTileLogic> reach = [];
        mBoardLogic.getMoveAbleTile(null, reach, this, mBoardTileLogic!.mTile, getMoveDistance(), bySight: true);
        return reach;
    }

    /// <summary>Whoever is marked can be hit: without ammunition that is nobody.</summary>
    public void showAttackAblePath() =>
        mAttackFlag = cheackAttackByBullet() ? attackAbleTile.FindAll(tile => tile.getTopPieces()?.isShow() == true) : [];

    public void showMoveAlonePath()
    {
        if (!mBoardLogic.isAiContral()) mAloneMoveFlag = [.. m_aloneMovePath];
    }

    public void disAloneMoveAblePath() => mAloneMoveFlag.Clear();

    public void disMoveAblePath()
    {
        moveAblePath.Clear();
        mMoveFlag.Clear();
        mOccupyFlag.Clear();
        disAloneMoveAblePath();
    }

    public void disAttackAblePath() => mAttackFlag.Clear();

    public void ClearAttackAblePath() => disAttackAblePath();

    public void ClearAtkListAndEffect()
    {
        attackAbleTile.Clear();
        attackRangeTile.Clear();
        disAttackAblePath();
    }

    public bool supportMoveTo(BoardTileLogic tile) => getMoveDistance() > 0 && !IsMoved && moveAblePath.Contains(tile);

    /// <summary>Guns do one of the two, and so does whoever is on a forced march; everybody else may fire after a move.</summary>
    public bool canAttackAfterMove() => mSkillMoveDistance <= 0 && (hasFunction(Pfunction.Pfunction_attackAbleAfterMove)
        || canGetScenceBuf() && ScienceManager.hasSkillFunctionForScience(this, pieces_type.pieces_type_none,
        Effect_Function.E_Function_canAtkAfterMove) != null);

    public bool canProductAble() => hasFunction(Pfunction.Pfunction_product) && Node.Get<ProductAI>() != null;

    /// <summary>Would others join in an attack on the target from around it, if this unit stood on the tile?</summary>
    public bool willMakeSuppoetAtkIfMoveTo(BoardTileLogic tile, PiecesLogic target)
    {
        if (target.mBoardTileLogic == null) return false;
        List<PiecesLogic> hostile = target.mBoardTileLogic.getSurroundAttackAblePiecesMismatchCamp(target.PieceCampId, 1, false);
        return hostile.Count > 2 || hostile.Exists(unit => unit.mPiecesData.m_curHp > 0 && unit.mBoardTileLogic is { } at
            && at != tile && at != mBoardTileLogic && HexRules.distance(at.mTile.mIdx, tile.mTile.mIdx) == 1);
    }

    /// <summary>Marks the neighbours where the prepared structure can stand; false, with a word to the player, when there are none.</summary>
    public bool showBuildAblePath(int piecesId)
    {
        disMoveAblePath();
        disAttackAblePath();
        mBoardLogic.disCrossAndAssistPath();
        mReadyBuildPiecesId = piecesId;
        mState = (int)pieces_state.readyBuild;
        canBuild.Clear();
        canBuild.AddRange(BattleOrders.build.places(this, piecesId));
        mCanBuildFlag = [.. canBuild];
        if (canBuild.Count > 0) return true;
        mBoardLogic.mShow.tell(new BattleNews.Refused(Refusal.NoPlaceToBuild));
        return false;
    }

    private void findReach(BoardTileLogic tile, int points)
    {
        canmoveTile.Clear();
        moveAblePath.Clear();
        if (points > 0) mBoardLogic.getMoveAbleTile(canmoveTile, moveAblePath, this, tile.mTile, points);
    }

    private void showFieldworks()
    {
        if (IsAi() || !BuildOrder.putsUpFieldworks(this)) return;
        clearBuildAbleList();
        if (IsAttack || BuildOrder.fieldwork(this) is not var (type, places)) return;
        mReadyBuildPiecesId = type;
        canBuild.AddRange(places);
        mCanBuildFlag = [.. places];
    }
}
