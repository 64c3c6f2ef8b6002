namespace Sandtable.Game;

/// <summary>One general, as the table describes him. Ability index: infantry, armour, artillery, navy, air.</summary>
public partial class GeneralData
{
    private const float PercentOfStar = 6;
    private const int MostStars = 6;

    public int m_idx;
    public int m_Shopid;
    public string m_name = "";
    public string m_describ = "";
    public bool m_canBuy;
    public int Price { get; set; }
    public string m_icon = "";
    public int m_campCfgId;
    public int m_countryId;
    /// <summary>In hundredths.</summary>
    public int upgradePrice;
    public int[] m_Ability = new int[5];
    /// <summary>Gain of each ability with every level.</summary>
    public float[] m_Ability_coe = new float[5];
    public List<int>? m_skillIds;
    /// <summary>The level at which the skill at the same position unlocks.</summary>
    public List<int>? m_skillUnlockLevel;
    public string full_name = "";
    public string liftTime = "";
    /// <summary>Stations of his life.</summary>
    public OrderedDictionary<string, string>? desDic;
    public int mDeputySkillId;
    public int minLevel = 1;
    public int multipleUnlock;
    public int getFromActivity;

    public float upgradePricefloat => upgradePrice / 100f;

    /// <summary>No general lifts morale by himself.</summary>
    public float getMoraleCoe(int level) => 0;

    public GeneralQuality getQuality() => getSkillMax() switch
    {
        < 4 => GeneralQuality.GeneralQuality_Junior,
        4 => GeneralQuality.GeneralQuality_Intermediate,
        _ => GeneralQuality.GeneralQuality_Senior,
    };

    /// <summary>Stars from 0 to 6 for one ability, so that a general's own arm has more than the others; awakening does not count.</summary>
    public int getStarNum(int abilityIdx, int Level) => Math.Min(MostStars, starsOf(ownAbility(abilityIdx, Level)).count);

    /// <summary>
    /// The stars that go with a percentage, and how much of the last of them is his: a whole one stands for 6 percent. The best
    /// generals reach twice the six that a row has.
    /// </summary>
    public static (int count, float share) starsOf(float value)
    {
        if (value < 1) return (0, 0);
        int count = Math.Min(2 * MostStars, (int)((value - 1) / PercentOfStar) + 1);
        return (count, Math.Clamp(value / PercentOfStar - (count - 1), 0, 1));
    }

    /// <summary>The arm that he leads best.</summary>
    public int ownArm => Array.IndexOf(m_Ability_coe, m_Ability_coe.Max());

    public int getSkillMax() => m_skillIds?.Count ?? 0;

    public int getInitSkillId() => m_skillIds is { Count: > 0 } ? m_skillIds[0] : -1;

    private float ownAbility(int abilityIdx, int level) => m_Ability_coe[abilityIdx] * level + m_Ability[abilityIdx];
}
