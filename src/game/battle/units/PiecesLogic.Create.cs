namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    /// <summary>Makes the unit of a record that a file holds; the tile's list holds the record already.</summary>
    public static PiecesLogic? createByPiecesData(PiecesData data, BoardTileLogic? tile, BoardLogic board)
    {
        PiecesLogic? unit = PieceManager.mInstance?.createPieces(data.mPiecesIdx, data.mPlayerId);
        if (unit == null) return null;
        unit.mPiecesData = data;
        unit.m_guid = data.m_guid;
        unit.CurBoardTileLogic = tile;
        m_maxpGuid = Math.Max(m_maxpGuid, data.m_guid + 1);
        if (Global.mIsLoadLevelRecord) unit.checkHurtEffect();
        else unit.initPiecesData();
        unit.initActionFlag();
        if (data.m_AIName == "") data.m_AIName = unit.ConfigData.mAtkAIName ?? "";
        unit.Node.SetParent(board.Node);
        unit.settings();
        return unit;
    }

    /// <summary>Makes a new unit on top of a tile.</summary>
    public static PiecesLogic? createByPiecesData(int piecesIdx, int country, int playerId, BoardTileLogic tile, BoardLogic board, int troopId)
    {
        PiecesLogic? unit = PieceManager.mInstance?.createPieces(piecesIdx, playerId);
        if (unit == null) return null;
        PiecesData data = unit.mPiecesData;
        unit.GUID = m_maxpGuid++;
        unit.CurBoardTileLogic = tile;
        data.m_troopId = troopId;
        data.countryIdx = country;
        data.m_AIName = unit.ConfigData.mAtkAIName ?? "";
        data.mPlayerId = playerId;
        data.mCampId = board.getCampIdByPlayerId(playerId);
        unit.initPiecesData();
        unit.initActionFlag();
        tile.addTopPieces(unit);
        unit.Node.SetParent(board.Node);
        tile.flushRender();
        if (troopId >= 0) board.addTroopInBoard(troopId, unit);
        return unit;
    }

    private bool mHasBegun;

    /// <summary>A building that can produce by its record gets what it needs for that; a special troop is known to the board.</summary>
    private void settings()
    {
        if (mPiecesData.mProducts is { Length: > 0 } || mPiecesData.mTagSet is { Length: > 0 })
        {
            ProductAI product = Node.GetOrAdd<ProductAI>();
            product.mProudctSet = mPiecesData.mProducts;
            product.mTagSet = mPiecesData.mTagSet;
        }
        if (TroopId >= 0) mBoardLogic.addTroopInBoard(TroopId, this);
    }

    /// <summary>Fills morale, hit points, fuel and ammunition from the unit type and the chains.</summary>
    public void initPiecesData()
    {
        PiecesData data = mPiecesData;
        data.m_shiqi = ConstantData.MORALE_INIT;
        SpecialTroop? troop = getTroopData();
        if (troop != null) (data.m_exp, data.m_rank) = (troop.getExp(), troop.getLevel());
        fillLife();
        if (troop != null) data.m_curHp = troop.getHpPercent() * data.m_allHp;
        if (ConfigData.m_oilCap != 0)
            data.m_allOil = data.m_curOil = room(ConfigData.m_oilCap, FormulaType.Formula_maxOilValue, FormulaType.Formula_maxOilPecent);
        if (ConfigData.m_bulletCap != 0)
            data.m_allBullet = data.CurBullet = room(ConfigData.m_bulletCap, FormulaType.Formula_maxBulletValue, FormulaType.Formula_maxBulletPecent);
        if (data.mCurAiMode == (int)ai_mode.ai_mode_def && data.mDefendTileId == -1) data.mDefendTileId = data.mTileId;
        SetTotalExp();
    }

    internal void fillLife()
    {
        if (ConfigData.mHp != 0) mPiecesData.m_curHp = mPiecesData.m_allHp = fullLife();
    }

    /// <summary>The most hit points that the unit has by its type, its rank as a special troop, and its owner.</summary>
    internal float fullLife()
    {
        float all = (ConfigData.mHp + chain(FormulaType.Formula_maxHpValue)) * (1 + chain(FormulaType.Formula_maxHpPecent));
        if (getTroopData() is { } troop) all = troop.lifeOf(all, Rank);
        return PieceCampId == mBoardLogic.getUserCamp() ? all : all * mBoardLogic.mBoardData.mEnemyHpPecent;
    }

    /// <summary>The experience that goes with a rank given from outside.</summary>
    public void SetTotalExp()
    {
        if (Rank is < 1 or > ConstantData.m_troopMaxLv || IsPlayerAi() || TroopId >= 0 || isBuildPiece() || ConfigData.mMoveDistance <= 0) return;
        if (GameConfigData.mTroopExpData.GetValueOrDefault(Rank) is { } info) Exp = info.m_totalExp;
    }

    public void initActionFlag() =>
        setMoveFlagVisible(mBoardLogic.mCurrentState != gameState.gameState_deploy && !(IsMoved && IsAttack));

    /// <summary>Begins on the board, after whoever made it has placed it.</summary>
    protected override void Start() => begin();

    /// <summary>Once: a unit that a saved battle holds inside another begins with the rest, not when it is set down.</summary>
    internal void begin()
    {
        if (mHasBegun) return;
        mHasBegun = true;
        if (facesAnEnemy() && CurDirection == -1)
        {
            mCurrentAnima = ConstantData.standbyAnimation;
            mSpineLoop = true;
            CurDirection = (int)(isNavy() ? direction.direction_downright : direction.direction_left);
        }
        flushDirectionRender();
        if (mLoaded.Count == 0)
            foreach (int guid in mPiecesData.m_zhuangzaiGuid)
                if (PieceManager.mInstance?.getPieceLogicByGuid(guid) is { } cargo) mLoaded.Add(cargo);
        if (!IsAi() && GeneralIdx >= 0) getPlayerGeneralKilNum();
        PiecesEventManager.onPiecesEvent(PEvent_PiecesStart, DataBundle.getDefaultBundle().setValue("pieces", this));
        if (!mBoardLogic.isfirstTrunLoadFromFile) checkAntiStealth(); // a save knows who had been found
    }

    private bool canBearMoveFlag() => !IsAi() && !isDiLei() && (getMoveDistance() > 0 || canBattleAble());

    private bool facesAnEnemy() => !isDiLei() && !typeOf(pieces_type.piece_type_MapBuild)
        && (!isBuildPiece() || getPieceType() == pieces_type.pieces_type_ArtilleryBuilding);

    private int room(int capacity, FormulaType value, FormulaType percent) => (int)((1 + chain(percent)) * (capacity + (int)chain(value)));

    private float chain(FormulaType kind) => getFormulaChainValue(kind, null, null);
}
