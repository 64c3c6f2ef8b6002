namespace Sandtable.Game;

/// <summary>
/// Everything about a unit that outlives a frame. Its tile lists the same record; a transport holds only the guids
/// of what it carries.
/// </summary>
public sealed partial class PiecesData
{
    public int m_guid;
    public int mPiecesIdx;
    public int m_GeneralId = -1;
    public int m_GeneralLevl;
    public int m_troopId = -1;
    public int countryIdx = -1;
    public int mCampId = -1;
    public bool m_isMoved;
    public bool m_isAttack;
    public bool m_canLoaded = true;
    public float m_allHp;
    public float m_curHp;
    public int m_curOil;
    public int m_allOil;
    public int m_curBullet;
    public int m_allBullet;
    public int m_rank;
    public int m_exp;
    public int m_shiqi; // morale, 0 to 100
    public bool[] m_crossState = new bool[3];
    public int m_attackNum;
    public string m_AIName = "";
    public int m_killNum;
    public bool m_ishide;
    public List<int> m_zhuangzaiGuid = []; // carried units in loading order
    public int mTileId = -1;
    public int mPreTileId = -1;
    public int m_MoveTargetTileId = -1;
    public int m_CreateTurn;
    public bool mInStealth = true;
    public int m_dodgeRate;
    public bool mInLighting; // burning
    public bool mInPermanentBurn;
    public int mSaveVersionId = 1;
    public int mDieNum;
    public int mLimitMoveTurn;
    public int mLimitAtkTurn;
    public OrderedDictionary<int, int> mUsedMainSkill = []; // skill id, round of use
    public OrderedDictionary<int, AttributeBuffLogic> attributeBuffs = []; // by buff id
    public string mTag = "default";
    public int mPlayerId = -1;
    public int mCurDirection = -1;
    public bool mIsNeedBeSave = true;
    public int mDefendTileId = -1;
    public int mCurAiMode = (int)ai_mode.ai_mode_atk;
    public BuildData? mBuildData;
    public ProductSet[]? mProducts;
    public TagSet[]? mTagSet;
    public int mProductDelta = -1;
    public int mProductDeltaDef = 1;
    public int fightBackCount;

    /// <summary>Constructions met while reading, so that builder and building share one record.</summary>
    public static readonly List<BuildData> mBuildList = [];

    private PiecesConfig mConfig;
    private int mConfigIdx = int.MinValue;

    /// <summary>The unit type. Rules ask for it all the time and the record is large, so it is looked up once.</summary>
    public ref readonly PiecesConfig config
    {
        get
        {
            if (mConfigIdx != mPiecesIdx)
            {
                mConfig = GameConfigData.mPiecesConfig.GetValueOrDefault(mPiecesIdx);
                mConfigIdx = mPiecesIdx;
            }
            return ref mConfig;
        }
    }

    public bool isTerrain() => GameConfigData.isPieceTypeOf(config.mType, pieces_type.pieces_type_Map);

    /// <summary>A copy with another general, to be read only: it shares its lists with this record.</summary>
    internal PiecesData under(int generalId, int level)
    {
        var copy = (PiecesData)MemberwiseClone();
        (copy.m_GeneralId, copy.m_GeneralLevl) = (generalId, level);
        return copy;
    }

    public static void clearBuildList() => mBuildList.Clear();

    /// <summary>Begins a construction with this unit as its builder.</summary>
    public BuildData? createBuildData(PiecesData building)
    {
        if (mBuildData != null)
        {
            Log.Info("createBuildData failed cause mBuildData is not null");
            return null;
        }
        mBuildData = building.mBuildData = new BuildData
        {
            midx = m_guid,
            mBuilderId = m_guid,
            mBuilderTileId = mTileId,
            mBuildId = building.m_guid,
            mBuildTileId = building.mTileId,
        };
        return mBuildData;
    }

    public void clearBuildData() => mBuildData = null;
}
