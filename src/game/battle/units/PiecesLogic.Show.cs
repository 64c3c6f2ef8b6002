namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    private const float InStealthAlpha = 0.8f;

    public bool isShow() => !mPiecesData.m_ishide;

    /// <summary>Hides it from the player; buildings always show.</summary>
    public void hide()
    {
        if (isBuildPiece() || typeOf(pieces_type.piece_type_MapBuild)) return;
        mPiecesData.m_ishide = true;
        hideFace();
    }

    public void hideFace() => mAlpha = 0;

    /// <summary>Answers the player with one of its lines.</summary>
    public void sayOneOf(List<string>? voices)
    {
        if (voices is { Count: > 0 }) mBoardLogic.mShow.sound(ConfigData.getRandomVoice(voices));
    }

    public void show()
    {
        if (isBuildPiece() || isDead() || isMapData()) return;
        mPiecesData.m_ishide = false;
        if (!isCoverAreaSlave()) showFace();
    }

    public void showFace() => mAlpha = 1;

    /// <summary>The player sees nothing of it, so nobody has to wait for its picture.</summary>
    private bool isUnseen => mAlpha == 0;

    /// <summary>On the way an enemy comes out of the fog or goes into it; what it counts as is settled where it stops.</summary>
    private void passFog(BoardTileLogic tile)
    {
        if (PieceCampId != mBoardLogic.getUserCamp() && !mPiecesData.mInStealth && !isCoverAreaSlave()) mAlpha = tile.isInFog() ? 0 : 1;
    }

    public void setPiecesAlpha(float alpha)
    {
        if (!isDead() && !isCoverAreaSlave()) mAlpha = alpha;
    }

    public bool isDead() => mState == (int)pieces_state.die;

    /// <summary>It has aimed, and its shot has not hit yet.</summary>
    public bool isStriking => mState == (int)pieces_state.attacking;

    /// <summary>A special troop's own name, else that of its type.</summary>
    public string properName => getTroopData()?.m_name ?? UnitNames.of(this);

    /// <summary>Men and vehicles cross water on a raft; on a port they stand on its piers.</summary>
    public bool isAfloat => mBoardTileLogic is { mTile.isWater: true } tile && !isNavy() && !isPlane() && !isDiLei()
        && !tile.mPiecesLogic.Exists(unit => unit.isBuildPiece());

    public bool isCoverAreaMain() => mCoverAreaSlavePl is { Count: > 0 };

    public bool isCoverAreaSlave() => mCoverAreaMainPl != null;

    /// <summary>The unit that is hit and strikes back wherever one of its tiles is struck.</summary>
    public PiecesLogic wholeUnit => mCoverAreaMainPl ?? this;

    /// <summary>It does not strike back, wherever it is struck.</summary>
    public bool mFightBackLimit { get => wholeUnit.m_cannotAnswer; set => wholeUnit.m_cannotAnswer = value; }

    /// <summary>Sets one more unit on each tile around a unit that covers seven.</summary>
    public void bornCoverAreaPieces()
    {
        if (ConfigData.mCoverAreaType != PCoverAreaType.PCoverAreaType_7 || mBoardTileLogic == null) return;
        foreach (BoardTileLogic? tile in mBoardTileLogic.mAround)
        {
            if (tile == null || mBoardLogic.BuildPieces(PiecesIdx, CountryIdx, PlayerId, tile, true) is not { } slave) continue;
            addCoverAreaMainSlaveRelation(this, slave);
            slave.hideFace();
            slave.IsNeedBeSave = false;
        }
    }

    /// <summary>This part of a unit on several tiles goes on as a save knows it.</summary>
    internal void takeRecord(PiecesData saved)
    {
        List<PiecesData> stack = mBoardTileLogic!.mTile.mPieces;
        saved.mIsNeedBeSave = false;
        stack[stack.IndexOf(mPiecesData)] = mPiecesData = saved;
        m_guid = saved.m_guid;
    }

    public void addCoverAreaMainSlaveRelation(PiecesLogic main, PiecesLogic slave)
    {
        slave.mCoverAreaMainPl = main;
        (mCoverAreaSlavePl ??= []).Add(slave);
    }

    /// <summary>Offers a tile on which medals heal this unit.</summary>
    public void showMedalCureFlagTile(BoardTileLogic tile, string marker, Action<PiecesLogic, BoardTileLogic> chosen)
    {
        unSelected(tile);
        mIsPrepareMedalCure = true;
        mFlagList.Add(tile);
        foreach (BoardTileLogic flagged in mFlagList) flagged.showBufferFlag(marker);
        mFlagTileSelectCallback = chosen;
    }

    public bool clearMedalCureFlag()
    {
        if (!mIsPrepareMedalCure) return false;
        foreach (BoardTileLogic flagged in mFlagList) flagged.clearBufffer();
        mIsPrepareMedalCure = false;
        return true;
    }

    public bool isBurning() => mPiecesData.mInLighting || mPiecesData.mInPermanentBurn;

    /// <summary>Sets the unit, and its friends within the range, on fire.</summary>
    public void setLighting(int range, bool permanent)
    {
        if (range > 0)
            foreach (PiecesLogic friend in getSurroundFriend(range, false)) friend.setLighting(0, permanent);
        if (isBuildPiece() || isBurning()) return;
        if (permanent) mPiecesData.mInPermanentBurn = true;
        else mPiecesData.mInLighting = true;
        PiecesEventManager.onPiecesEvent(PEvent_Burning, DataBundle.getDefaultBundle().setValue("pieces", this));
    }
}
