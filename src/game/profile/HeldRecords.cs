namespace Sandtable.Game;

/// <summary>A general that fights in a saved battle and is held for it.</summary>
public class UseGeneral
{
    public int m_id;
    public CampType m_campType;
    /// <summary>Position of the level in its camp's list.</summary>
    public int levelIndexInCamp;
    public game_DiffcultMode m_levelMode;

    public UseGeneral(int id, CampType camp, int levelId, game_DiffcultMode mode)
    {
        m_id = id;
        m_campType = camp;
        levelIndexInCamp = PlayerData.levelIndexInCamp(camp, levelId);
        m_levelMode = mode;
    }

    public bool isIn(CampType camp, int levelIndex, game_DiffcultMode mode) =>
        levelIndexInCamp == levelIndex && m_levelMode == mode && m_campType == camp;

    public void saveData(ByteWriter writer)
    {
        writer.Int(m_id);
        writer.Byte((byte)m_campType);
        writer.Int(levelIndexInCamp);
        writer.Byte((byte)m_levelMode);
    }

    public void loadData(ByteReader reader)
    {
        m_id = reader.Int();
        m_campType = (CampType)reader.Byte();
        levelIndexInCamp = reader.Int();
        m_levelMode = (game_DiffcultMode)reader.Byte();
    }
}

/// <summary>A special troop that fights in a saved battle and is held for it.</summary>
public class UseTroop
{
    public int m_idx;
    public CampType m_campType;
    /// <summary>Position of the level in its camp's list.</summary>
    public int levelIndexInCamp;
    public game_DiffcultMode m_levelMode;

    private UseTroop() { }

    public UseTroop(int troopId, CampType camp, int levelId, game_DiffcultMode mode)
    {
        m_idx = troopId;
        m_campType = camp;
        levelIndexInCamp = PlayerData.levelIndexInCamp(camp, levelId);
        m_levelMode = mode;
    }

    public static UseTroop newInstance() => new();

    public bool isIn(CampType camp, int levelIndex, game_DiffcultMode mode) =>
        levelIndexInCamp == levelIndex && m_levelMode == mode && m_campType == camp;

    public void saveData(ByteWriter writer)
    {
        writer.Int(m_idx);
        writer.Byte((byte)m_campType);
        writer.Int(levelIndexInCamp);
        writer.Byte((byte)m_levelMode);
    }

    public void loadData(ByteReader reader)
    {
        m_idx = reader.Int();
        m_campType = (CampType)reader.Byte();
        levelIndexInCamp = reader.Int();
        m_levelMode = (game_DiffcultMode)reader.Byte();
    }
}
