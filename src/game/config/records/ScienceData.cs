namespace Sandtable.Game;

/// <summary>One tile of the technology screen.</summary>
public class ScienceGroup
{
    public int m_id;
    public string m_name = "";
    public string m_icon = "";
    /// <summary>Groups of one kind stand in one row.</summary>
    public int m_type;
    public int m_camp;
    /// <summary>Locked until this many levels are open.</summary>
    public int m_unLockMission;
    public List<ScienceData> m_sicienceDatas = [];
}

/// <summary>One technology.</summary>
public class ScienceData
{
    public int m_id;
    public string m_name = "";
    public string m_describ = "";
    public string m_icon = "";
    public CampType m_campType;
    public ScienceType m_type;
    /// <summary>Affected unit kinds, the unlocked unit or the granted skill, as the type says.</summary>
    public List<int> m_relatedID = [];
    public Effect_Attribut m_attributeType = Effect_Attribut.Attribut_none;
    public float m_Value;
    public int m_unitType = -1;
    public ScienceBasePage m_page;
    /// <summary>Points that owning it adds to the camp.</summary>
    public int m_techlogyPoint;
    public int m_needPoint;
    public int m_costCash;
    public int m_costMedal;
    public int m_groupId;
    /// <summary>The technology it builds on; -1 none.</summary>
    public int m_preId = -1;

    public bool canAffectPiece(int unitType)
    {
        if (m_type != ScienceType.type_base) return false;
        if (m_relatedID.Count == 0 || m_relatedID.Contains(-1)) return true;
        foreach (int related in m_relatedID)
            if (GameConfigData.isPieceTypeOf((pieces_type)unitType, (pieces_type)related)) return true;
        return false;
    }
}

/// <summary>The technologies of a computer player.</summary>
public class AiScienceConfig
{
    public int mId;
    public List<int> mScienceIdList = [];
}
