namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public sealed partial class PiecesLogic
{
    public bool IsSubmarine() => typeOf(pieces_type.pieces_type_Submarine);
    public void addDynamicFunction(Pfunction function) => mDynamicFunction |= 1 << (int)function;
    public PiecesLogic? getTopZhuangzaiEditor() => mLoaded.Count > 0 ? mLoaded[^1] : null;
    public bool dropAble() => false;
    public string getStandbyAnima() => ConstantData.standbyAnimation;

    public void buildDuilding(BoardTileLogic tile, int piecesId)
    {
        mReadyBuildPiecesId = piecesId;
        buildDuilding(tile);
    }

    public void setTileId(int tileId) => mPiecesData.mTileId = tileId;
    public object? getCustomDataByKey(string key) => mCustomData.GetValueOrDefault(key);
    public int getSurAtk() => 0;
    public int getSurDef() => 0;
    public float getHpBuji() => mPiecesData.m_allHp - mPiecesData.m_curHp;
    public void LookAt(Node target) => LookAt(target.Position);
    public void setGeneral(int generalId) => GeneralIdx = generalId;
    public void SetGeneralLevel(int level) => GeneralLevel = level;
    public void addKillNum() => mPiecesData.m_killNum++;
    public int getProductedGold() => getProductedMaterial(materials.materials_qian);
    public int getProductedOil() => getProductedMaterial(materials.materials_oil);
    public int getProductedSteel() => getProductedMaterial(materials.materials_steel);
    public void clearMoveAbleList() => moveAblePath.Clear();
    public int getCanBuildBoardNum() => canBuild.Count;

    public List<BoardTileLogic> getZhuangzaiTiles() => [.. mBoardTileLogic!.mAroundByRow.OfType<BoardTileLogic>()
        .Where(tile => tile.getTopPieces() is { } unit && unit.PieceCampId == PieceCampId && loadAble(unit))];

    /// <summary>The attackable tile nearest on the board.</summary>
    public BoardTileLogic? getNearsetAtkTarget() => nearest(attackAbleTile, Node.Position);

    /// <summary>Returns to where its last move began, unless that led into the fog.</summary>
    public void moveBack()
    {
        const float Seconds = 0.6f;
        if (!mCanMoveBack || mBoardTileLogic is not { } left || mBoardLogic.getTileDataByIdx(PreTileId) is not { } start) return;
        mCanMoveBack = false;
        mBoardLogic.onPiecesMoveBack(this);
        mBoardLogic.setTouchFuntion(false);
        glide(start.Node.Position, Seconds);
        mBoardLogic.after(Seconds, () =>
        {
            mBoardLogic.setTouchFuntion(true);
            IsMoved = false;
            mBoardLogic.setCurSelectTile(start);
            mBoardLogic.updateMiWu(start, left);
        });
    }

    public int LastShiYe => lastShiye != 0 ? lastShiye : getShiyeVal();
    public BoardLogic BoardLogic => mBoardLogic;
    public int State { get => mState; set => mState = value; }
    public BoardTileLogic? DecisionMoveTarget { get => mDecisionMoveTarget; set => mDecisionMoveTarget = value; }
    public int MovedDistance { get => m_movedDistance; set => m_movedDistance = value; }
    public int SkillMoveDistance { get => mSkillMoveDistance; set => mSkillMoveDistance = value; }
    public bool CanMoveBack { get => mCanMoveBack; set => mCanMoveBack = value; }
    public float DamageScale { set => mExtraDamageScale = value; }
    public PiecesLogic? CoverAreaMainPl { get => mCoverAreaMainPl; set => mCoverAreaMainPl = value; }
    public List<PiecesLogic>? CoverAreaSlavePl { get => mCoverAreaSlavePl; set => mCoverAreaSlavePl = value; }
    public string CurrentAnima { get => mCurrentAnima; set => mCurrentAnima = value; }
    public bool DamgeContinesCritical => damgeContinesCritical;
}
