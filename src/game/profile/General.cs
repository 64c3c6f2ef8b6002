namespace Sandtable.Game;

/// <summary>A general the player owns: a row of the general table and what the player made of it.</summary>
public partial class General
{
    private const int Slots = 5;
    /// <summary>Nobody gets past this level without being awakened.</summary>
    private const int AwakeningLevel = 25;

    public int m_idx;
    /// <summary>Skill of each slot, −1 for none.</summary>
    public int[] m_skillDataId = [-1, -1, -1, -1, -1];
    /// <summary>Level of the skill in each slot, from 0.</summary>
    public int[] m_skillDataLv = new int[Slots];
    /// <summary>Kills of units under this command. Only the kinds listed are counted.</summary>
    public OrderedDictionary<pieces_type, int> m_commandKillDic = new()
    {
        { pieces_type.pieces_type_infantry, 0 },
        { pieces_type.pieces_type_armor, 0 },
        { pieces_type.pieces_type_Artillery, 0 },
        { pieces_type.pieces_type_navy, 0 },
        { pieces_type.pieces_type_air, 0 },
    };

    public General() { }

    public General(int id)
    {
        m_idx = id;
        Level = config.minLevel;
        learnUnlockedSkills();
    }

    public int Level { get; set; }
    /// <summary>Experience gathered since the last level.</summary>
    public int Exp { get; set; }

    /// <summary>Only awakening leads on.</summary>
    public bool isAtBarrier => Level == AwakeningLevel && m_idx != 0 && !AwakeningManager.Instance.IsGeneralAwakening(m_idx);

    private GeneralData config => GameConfigData.mGeneralDatas[m_idx];

    /// <summary>Experience that a level asks for; at the top that of the last step.</summary>
    public static int nextExp(int level) =>
        GameConfigData.mGeneralExpData.GetValueOrDefault(Math.Min(level, ConstantData.m_generalMaxLv - 1))?.m_nextExp ?? 0;

    public static General newInstance() => new();

    public void copyData(General other)
    {
        m_idx = other.m_idx;
        Level = other.Level;
        Exp = other.Exp;
        m_skillDataId = other.m_skillDataId;
        m_skillDataLv = other.m_skillDataLv;
        m_commandKillDic = other.m_commandKillDic;
    }

    /// <summary>Gains one level at most; what is left over counts towards the next.</summary>
    public void addExp(int exp)
    {
        if (isAtBarrier) return;
        Exp += exp;
        OrderedDictionary<int, GeneralExpInfo> rows = GameConfigData.mGeneralExpData;
        if (Level >= Math.Min(rows.Count, ConstantData.m_generalMaxLv)) return;
        if (!rows.TryGetValue(Level, out GeneralExpInfo? row) || Exp < row.m_nextExp) return;
        Exp -= row.m_nextExp;
        Level++;
        learnUnlockedSkills();
    }

    public virtual string getGeneralName() => config.m_name;

    public virtual string getIcon() => config.m_icon;

    /// <summary>The arm that he leads best.</summary>
    public virtual int ownArm => config.ownArm;

    public float getCoeByType(pieces_type type) => config.getCoeByPieceType(type, Level);

    /// <summary>What he adds to attack and defence of a kind of unit, in percent, with his command medal.</summary>
    public float commandOf(pieces_type type, int moreLevels = 0) =>
        config.getCoeByPieceType(type, Level + moreLevels) + getCommandAddPer(Global.getMainPieceType(type));

    public void addCommandKillNum(pieces_type type, int count)
    {
        if (m_commandKillDic.ContainsKey(type)) m_commandKillDic[type] += count;
    }

    public int getCommandKillNum(pieces_type type) => m_commandKillDic.GetValueOrDefault(type);

    /// <summary>The command medal for a kind of unit.</summary>
    public int getCommandAddLevel(pieces_type type)
    {
        if (!m_commandKillDic.TryGetValue(type, out int kills)) return 0;
        return Math.Max(0, Array.FindLastIndex(ConstantData.GENERAL_MEDAL_KILL, least => least <= kills));
    }

    /// <summary>What the command medal adds, in percent.</summary>
    public int getCommandAddPer(pieces_type type) =>
        m_commandKillDic.ContainsKey(type) ? ConstantData.GENERAL_MEDAL_ADD[getCommandAddLevel(type)] : 0;
}
