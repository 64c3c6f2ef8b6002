namespace Sandtable.Game;

/// <summary>A general that the player shapes: own name and portrait, ability points and a pool of skills.</summary>
public partial class CustomGeneral : General
{
    private const int SavedLayout = 1;
    /// <summary>The face that everybody begins with, and its like in green: on the Soviet side a grey coat would be the enemy's.</summary>
    private const int GreyFace = 3, GreenFace = 16;

    /// <summary>His place in the table.</summary>
    public const int TableId = 0;
    /// <summary>The level at which each place for a skill opens.</summary>
    public static readonly int[] slotLevels = [1, 5, 10, 15, 20];

    public int mSaveId = SavedLayout;
    /// <summary>Empty until the name of the table is taken.</summary>
    public string mName = "";
    /// <summary>Portraits in the table's list: for the Allies and the tutorial, and for everybody else.</summary>
    public int mIconIdx, mIconIdx1 = GreyFace;
    public int[] m_abilityPoint = new int[5];
    /// <summary>Levels of all skills this general ever had.</summary>
    public OrderedDictionary<int, byte> mSkillPool = [];

    public CustomGeneral() { }

    /// <summary>The player has changed something about him.</summary>
    public bool isShaped => mName != "" || m_abilityPoint.Sum() > 0 || mSkillPool.Count > 0 || (mIconIdx, mIconIdx1) != (0, GreyFace);

    public CustomGeneral(General source) : base(source.m_idx) => copyData(source);

    public CustomGeneral(GeneralData config) : base(config.m_idx) => mName = config.m_name;

    public override int ownArm => Array.IndexOf(m_abilityPoint, m_abilityPoint.Max());

    public override string getGeneralName() => mName != "" ? mName : base.getGeneralName();

    /// <summary>The name of the table is not kept: it follows the language.</summary>
    public void setGeneralName(string name) => mName = name == base.getGeneralName() ? "" : name;

    /// <summary>The portrait that he has in this campaign, by its place in the table's list.</summary>
    public int face => Global.m_curSelectCamp switch
    {
        CampType.campType_Allies or CampType.campType_teach => mIconIdx,
        CampType.campType_Ussr when mIconIdx1 == GreyFace => GreenFace,
        _ => mIconIdx1,
    };

    public override string getIcon()
    {
        string[] icons = base.getIcon().Split(',');
        return icons[Math.Clamp(face, 0, icons.Length - 1)];
    }

    public int getPointByAbilityIdx(int ability) => m_abilityPoint[ability];

    public int getRemainPoint() => Math.Max(0, Level - 1 - m_abilityPoint.Sum());

    public void resetAbility() => Array.Clear(m_abilityPoint);

    public void addPointByAbilityIdx(int ability) => m_abilityPoint[ability]++;

    public override void setSkillLevel(int skillId, int level)
    {
        base.setSkillLevel(skillId, level);
        if (level > 0) mSkillPool[skillId] = (byte)level;
    }

    public int getSkillLevelAtSkillPool(int skillId) => mSkillPool.GetValueOrDefault(skillId);

    public override void saveData(ByteWriter writer)
    {
        base.saveData(writer);
        saveShape(writer);
    }

    public override void loadData(ByteReader reader)
    {
        base.loadData(reader);
        loadShape(reader);
    }

    /// <summary>What the player has made of him.</summary>
    public void saveShape(ByteWriter writer)
    {
        writer.Int(mSaveId);
        writer.Text(mName);
        writer.Int(mIconIdx);
        writer.ints(m_abilityPoint);
        writer.Int(mSkillPool.Count);
        foreach ((int skill, byte level) in mSkillPool)
        {
            writer.Int(skill);
            writer.Byte(level);
        }
        writer.Int(mIconIdx1);
    }

    public void loadShape(ByteReader reader)
    {
        int layout = reader.Int();
        mName = reader.Text();
        mIconIdx = reader.Int();
        List<int> points = reader.ints();
        for (int i = 0; i < m_abilityPoint.Length; i++) m_abilityPoint[i] = i < points.Count ? points[i] : 0;
        mSkillPool.Clear();
        for (int n = reader.Count(5); n > 0; n--)
        {
            int skill = reader.Int();
            mSkillPool[skill] = reader.Byte();
        }
        if (layout == SavedLayout) mIconIdx1 = reader.Int();
    }
}
