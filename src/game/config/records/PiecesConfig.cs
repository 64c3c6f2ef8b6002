namespace Sandtable.Game;

/// <summary>One unit type, as the table describes it. A value: who looks one up owns the copy.</summary>
public partial struct PiecesConfig
{
    public int mIdx;
    public pieces_type mType;
    public int mCoastMoney;
    /// <summary>Oil paid for moving in battle; producing the unit costs <see cref="mBuilCoatOil"/>.</summary>
    public int mCostGongOil;
    public int mBuilCoatOil;
    public int mCostGongSteel;
    public int mBuildRound;
    public float mHp;
    public float mDamage;
    public float mDefense;
    public int mCostMove;
    public int mMoveDistance;
    /// <summary>How far it comes on open ground.</summary>
    public readonly int movesTiles => mMoveDistance / ConstantData.mDefaultMoveCost;
    public int mAttackDistance;
    public string mName = "";
    public string mDescrib = "";
    public string mPrefabPath = "";
    public string mIcon = "";
    /// <summary>For places where the unit is shown large; the small one if there is no other.</summary>
    public readonly string largePicture => Pictures.Exists(LargePictures + mPrefabPath) ? LargePictures + mPrefabPath : mIcon ?? "";
    public const string LargePictures = "models/";
    public int mShiye;
    public List<int>? m_productedIdx;
    public List<int> m_materials = [];
    public List<int> m_materialsNum = [];
    public int m_country;
    public int m_campCfgId;
    public int m_oilCap;
    public int m_bulletCap;
    public int m_loadingCap;
    public int m_dropExp;
    public int ConscriptionPrice { get; set; }
    public int m_conscriptionLevel;
    public string m_atkAudio = "";
    public string m_bombAudio = "";
    public string m_moveAudio = "";
    public string m_typeName = "";
    /// <summary>"Rifle company · Infantry"; the type only where the name does not say it.</summary>
    public readonly string withType(string name) =>
        string.IsNullOrEmpty(m_typeName) || name.Contains(m_typeName, StringComparison.CurrentCultureIgnoreCase) ? name : $"{name} · {m_typeName}";
    public List<int> m_moveLimit = [];
    public int m_minAtkDis;
    public int unlockTaskLevel;
    public int m_upgradeMoneyBase;
    /// <summary>Bits numbered by <see cref="Pfunction"/>.</summary>
    public int mFunction;
    public string mAtkEffect = "";
    public string[] mAtkedEffect = [];
    public int m_unlockshopIdx;
    public bool m_canShowInTroop;
    public int m_rankId;
    public List<int>? skillIdxs;
    public string? mAtkAIName;
    public string? mDefAiName;
    public List<int>? mLoadAbleType;
    /// <summary>Kinds of ground in which the unit is hidden.</summary>
    public List<int>? mStealthAbleType;
    public int mCostLoadCap;
    public PAttackType mAtkType;
    public string mDestroyEffect = "";
    public string mHurtEffect = "";
    public List<int>? mAntiStealth;
    public int m_populace;
    public List<string>? mMoveVoice;
    public List<string>? mAtkVoice;
    public List<string>? mSelectedVoice;
    public int mGivePopulation;
    public bool mCanAddGeneral;
    public PCoverAreaType mCoverAreaType;
    public int mRuinPieceIdx;
    public float hit_delay;
    public int isHaveSPecialAttackAnima;
    public string? shopGiftIcon;
    public string? shopGiftTitle;
    public int airRecover;
    public int troopMinLevel;
    public string? assistanceSkill;
    public int extraSpecialSkill;

    public PiecesConfig() { }

    /// <summary>A mine blows itself up and lies hidden.</summary>
    public readonly bool isDiLei() =>
        mAtkType == PAttackType.PAttackType_SelfExplosion && mStealthAbleType is { Count: > 0 };

    /// <summary>Whether ground of this kind, or of a kind above it in the tree, is closed to the unit.</summary>
    public readonly bool moveLimitContains(pieces_type type)
    {
        foreach (int limit in m_moveLimit)
            if (GameConfigData.isPieceTypeOf(type, (pieces_type)limit)) return true;
        return false;
    }

    public readonly string getRandomVoice(List<string> voices) => voices[Dice.Show.Index(voices.Count)];
}
