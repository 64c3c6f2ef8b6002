namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    public void PieceDieBySkill() => piecesDie(null);

    /// <summary>A plane without fuel.</summary>
    public void planeDrop()
    {
        setHp(0);
        mHarm = LossCause.Fuel;
        piecesDie(null);
    }

    /// <summary>The unit dies, after everybody aboard. Only a killer counts a kill.</summary>
    public void piecesDie(PiecesLogic? killer)
    {
        if (isDead()) return;
        while (popZhuangzaiList() is { } cargo)
        {
            cargo.mHarm = LossCause.aboard(this);
            cargo.piecesDie(killer);
        }

        setHp(0); // also of whoever died without being hit; a special troop takes it home
        disappearLighting();
        mState = (int)pieces_state.die;
        mHurtEffect = false;
        if (mBoardTileLogic is not { } tile)
        {
            PiecesEventManager.onPiecesEvent(PEvent_piecesDie, DataBundle.getDefaultBundle().setValue("die", this));
            PieceManager.mInstance?.removePiece(this, 0);
            return;
        }
        if (!EffectsSkipped) mBoardLogic.mShow.destroyed(this);
        checkBuildStateOnPiecesRemove();
        tile.removePieces(this);
        buildCoverAreaRuin();
        recheckStealthAround(tile);

        float delay = playClip(ConstantData.dieAnimation, false);
        if (!EffectsSkipped && ConfigData.m_bombAudio != "") mBoardLogic.mShow.sound(ConfigData.m_bombAudio, Node.Position);
        if (killer != null) killer.mPiecesData.m_killNum++;
        PiecesEventManager.onPiecesEvent(PEvent_piecesDie, DataBundle.getDefaultBundle()
            .setValue("die", this).setValue("killer", killer).setValue("destorydelay", delay));
        PieceManager.mInstance?.removePiece(this, delay);
        removeAllCoverAreaSlave(delay);
    }

    /// <summary>Leaves the board without dying: one-shot weapons, scripted withdrawals, disbanding.</summary>
    public void removeWithoutDie(string exitAnimation)
    {
        if (isDead()) return;
        while (popZhuangzaiList() is { } cargo) cargo.removeWithoutDie("");

        mState = (int)pieces_state.die;
        mBoardLogic.delTroopInBoard(TroopId);
        mHurtEffect = false;
        disappearLighting();
        if (mBoardTileLogic is not { } tile)
        {
            PieceManager.mInstance?.removePiece(this, 0);
            return;
        }
        tile.removePieces(this);
        mBoardLogic.UpdateDieMiWu(tile, this);
        recheckStealthAround(tile);
        checkBuildStateOnPiecesRemove();
        PiecesEventManager.onPiecesEvent(PEvent_PiecesRemove, DataBundle.getDefaultBundle()
            .setValue("pieces", this).setValue("tileId", tile.mTile.mIdx));
        PieceManager.mInstance?.removePiece(this, exitAnimation == "" ? 0 : playClip(exitAnimation, false));
    }

    /// <summary>Takes the last loaded unit out, or gives none.</summary>
    public PiecesLogic? popZhuangzaiList()
    {
        if (mLoaded.Count == 0) return null;
        PiecesLogic last = mLoaded[^1];
        mLoaded.RemoveAt(mLoaded.Count - 1);
        mPiecesData.m_zhuangzaiGuid.Remove(last.m_guid);
        return last;
    }

    /// <summary>Frees the other side of a construction when this one leaves.</summary>
    public void checkBuildStateOnPiecesRemove()
    {
        if (mPiecesData.mBuildData is not { } build) return;
        int other = build.mBuilderId == m_guid ? build.mBuildId : build.mBuilderId;
        if (PieceManager.mInstance?.getPieceLogicByGuid(other) is not { } partner) return;
        partner.clearBuildState();
        if (partner.isBuildPiece() && partner.getCurHp() <= 0 && !partner.staysAsRuin()) partner.removeWithoutDie(""); // nothing stands there yet
    }

    public void clearBuildState()
    {
        if (mPiecesData.mBuildData is not { } build) return;
        build.mBuilderId = build.mBuilderTileId = -1;
        mBuildList.Remove(build);
        mPiecesData.clearBuildData();
    }

    /// <summary>What a destroyed type leaves behind, facing as it stood.</summary>
    public void buildCoverAreaRuin()
    {
        int ruin = ConfigData.mRuinPieceIdx;
        if (mBoardTileLogic == null || ruin <= 0 || !GameConfigData.mPiecesConfig.TryGetValue(ruin, out PiecesConfig config)) return;
        PiecesLogic? left = mBoardLogic.BuildPieces(ruin, config.m_country, PlayerId, mBoardTileLogic, false);
        if (left == null) return;
        left.CurDirection = CurDirection;
        left.flushDirectionRender();
    }

    public void removeAllCoverAreaSlave(float delay)
    {
        if (mCoverAreaSlavePl == null) return;
        foreach (PiecesLogic part in mCoverAreaSlavePl)
        {
            part.mState = (int)pieces_state.die;
            part.mBoardTileLogic?.removePieces(part);
            PieceManager.mInstance?.removePiece(part, delay);
        }
        mCoverAreaSlavePl.Clear();
    }

    /// <summary>Special troops remember what they have beaten.</summary>
    public void setTroopKilledNumm(pieces_type type)
    {
        if (getTroopData() is { } troop) mBoardLogic.bring(() => troop.addTroopKilledNum(type));
    }

    /// <summary>Whoever hid from this unit's eyes may hide again.</summary>
    internal void recheckStealthAround(BoardTileLogic tile)
    {
        if (ConfigData.mAntiStealth is not { Count: > 0 }) return;
        foreach (PiecesLogic other in tile.getSurroundAttackAblePiecesMismatchCamp(PieceCampId, 1, true)) other.checkSelfStealth();
    }
}
