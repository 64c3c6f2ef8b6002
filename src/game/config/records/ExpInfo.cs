namespace Sandtable.Game;

/// <summary>Experience of one general level.</summary>
public class GeneralExpInfo
{
    public int m_id;
    public int m_nextExp;
    public int m_totalExp;
}

/// <summary>Experience of one special-troop level.</summary>
public class TroopExpInfo
{
    public int m_id;
    public int m_nextExp;
    public int m_totalExp;
    public float m_troopAdd;
    public float troopRecover;
}
