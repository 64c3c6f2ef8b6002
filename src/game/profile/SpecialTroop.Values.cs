namespace Sandtable.Game;

/// <summary>Attack, defence, hit points and prices.</summary>
public partial class SpecialTroop
{
    /// <summary>What a level adds, in percent.</summary>
    public static float getBufferValue(int level) => Global.GetScatterParamValue(ScatterParamType.troop_level_factor) * level * 100;

    public static float getAtkOfConfigData(PiecesConfig piece, int level) => piece.mDamage * (1 + getBufferValue(level) / 100);

    public static float getDefOnConfig(PiecesConfig piece, int level) => piece.mDefense * (1 + getBufferValue(level) / 100);

    /// <summary>What the troop that supports this one adds.</summary>
    public float supportAtk => fromFollower(troop => troop.getBaseAtk());
    public float supportDef => fromFollower(troop => troop.getBaseDef());

    public float getBaseAtk() => getAtkOfConfigData(config, getLevel()) + supportAtk;

    public float getBaseDef() => getDefOnConfig(config, getLevel()) + supportDef;

    public float getBaseHp() => lifeOf(config.mHp, getLevel());

    /// <summary>
    /// The full hit points of this troop at a level, in battle and on every page: the level raises those of the unit that it
    /// fights as, and the supporter's share comes on top.
    /// </summary>
    public float lifeOf(float unit, int level) => raised(unit, level) + fromFollower(troop => troop.getBaseHp());

    /// <summary>The same for a unit type that nobody owns yet.</summary>
    public static float getHpOfConfigData(PiecesConfig piece, int level) => raised(piece.mHp, level);

    /// <summary>Money for the rest of the way to the next level.</summary>
    public int nextLevelPrice()
    {
        int level = Math.Min(getLevel(), ConstantData.m_troopMaxLv - 1);
        if (!GameConfigData.mTroopExpData.TryGetValue(level, out TroopExpInfo? row)) return 0;
        return Math.Max(0, (int)((float)(row.m_nextExp - Global.getCurLevelExp(getExp())) * config.m_upgradeMoneyBase));
    }

    /// <summary>Money that the levels up to now are worth.</summary>
    public int GetLevelPrice()
    {
        float price = 0;
        for (int level = 0; level < getLevel(); level++)
            if (GameConfigData.mTroopExpData.TryGetValue(level, out TroopExpInfo? row)) price += (float)config.m_upgradeMoneyBase * row.m_nextExp;
        return (int)price;
    }

    private static float raised(float life, int level) => life + life * getBufferValue(level) / 100;

    // A follower's value holds what its own follower adds. The links form no circle: AwakeningManager sees to it.
    private float fromFollower(Func<SpecialTroop, float> value)
    {
        SpecialTroop? follower = PlayerData.getTroopData(AwakeningManager.Instance.GetSupportingTroop(m_idx));
        return follower == null ? 0
            : (int)MathF.Ceiling(Global.GetScatterParamValue(ScatterParamType.awaken_attribute_add_troop) / 100 * value(follower));
    }
}
