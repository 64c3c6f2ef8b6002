namespace Sandtable.Game;

/// <summary>Whose turn it is in a battle. Battle files store both records under these very names.</summary>
public class TurnData
{
    public int m_curRoundPlayerId;
    public int m_curRoundCamp;
    public ResourceDataInGame m_userData = new();
    public int m_firstRoundPlayerId;
    public int m_RoundCount;
}

/// <summary>A player's resources in a battle.</summary>
public class ResourceDataInGame
{
    /// <summary>Indexed by <see cref="materials"/>.</summary>
    public int[] m_materials = new int[4];
    public int m_myCountry;
    public int m_myCamp;
    public int m_myPlayerId;
}

/// <summary>A special troop as it was when it entered the battle.</summary>
public class SpecialTroopTempData(int id, int level, int exp, float hpPercent)
{
    public int m_id = id;
    public int m_level = level;
    public int m_exp = exp;
    /// <summary>Hit points as a fraction of the maximum.</summary>
    public float m_hpPercent = hpPercent;
}
