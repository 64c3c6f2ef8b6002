namespace Sandtable.Game;

/// <summary>What the technologies of a side give to its units: numbers by kind of unit, and abilities.</summary>
public sealed partial class ScienceManager
{
    public static ScienceManager? mInstance;

    private readonly BoardLogic mBoardLogic;
    private readonly Dictionary<(int player, pieces_type type), ScienceSet> mSets = [];
    private int mKnown; // technologies of the user when the sets were made

    private ScienceManager(BoardLogic board)
    {
        mBoardLogic = board;
        for (FormulaType kind = 0; kind < FormulaType.Formula_max; kind++) PiecesLogic.addFormulaInterfacePType(kind, piecesAttributeValue);
    }

    public static void init(BoardLogic board) => mInstance = new ScienceManager(board);

    public static void OnDestroy() => mInstance = null;

    public float piecesAttributeValue(FormulaType kind, pieces_type type, int playerId, float sum, pieces_type other)
    {
        ScienceSet set = setOf(type, playerId);
        if (set.isEmpty) return 0;
        float num(Effect_Attribut attribute) => set.value(attribute, valueType.valueType_num, pieces_type.pieces_type_none);
        float percent(Effect_Attribut attribute) => set.value(attribute, valueType.valueType_pecent, pieces_type.pieces_type_none) / 100;
        return kind switch
        {
            FormulaType.Formula_atkValue => num(Effect_Attribut.Attribut_addAtk) - num(Effect_Attribut.Attribut_reduceAtk),
            FormulaType.Formula_atkPecent => percent(Effect_Attribut.Attribut_addAtk) - percent(Effect_Attribut.Attribut_reduceAtk),
            FormulaType.Formula_defValue => num(Effect_Attribut.Attribut_addDefend) - num(Effect_Attribut.Attribut_reduceDefend),
            FormulaType.Formula_defPecent => percent(Effect_Attribut.Attribut_addDefend) - percent(Effect_Attribut.Attribut_reduceDefend),
            FormulaType.Formula_damageValue => set.value(Effect_Attribut.Attribut_addDamageNum, valueType.valueType_num, other)
                - set.value(Effect_Attribut.Attribut_reduceDamageNum, valueType.valueType_num, other),
            FormulaType.Formula_damageAddPecent => set.value(Effect_Attribut.Attribut_addDamagePecent, valueType.valueType_pecent, other) / 100,
            FormulaType.Formula_damageReducePecent => percent(Effect_Attribut.Attribut_reduceDamagePecent),
            FormulaType.Formula_CriticalRate => num(Effect_Attribut.Attribut_addCriticalRate) - num(Effect_Attribut.Attribut_reduceCriticalRate),
            FormulaType.Formula_CriticalVal => percent(Effect_Attribut.Attribut_addCriticalDamage) - percent(Effect_Attribut.Attribut_reduceCriticalDamage),
            FormulaType.Formula_damagemole => percent(Effect_Attribut.Attribut_damageMole),
            FormulaType.Formula_moveValue => num(Effect_Attribut.Attribut_addMove) - num(Effect_Attribut.Attribut_reduceMove),
            FormulaType.Formula_movePecent => percent(Effect_Attribut.Attribut_addMove) - percent(Effect_Attribut.Attribut_reduceMove),
            FormulaType.Formula_AtkDistance => num(Effect_Attribut.Attribut_addAtkDistance),
            FormulaType.Formula_MissRate => num(Effect_Attribut.Attribut_addMissRate) - num(Effect_Attribut.Attribut_reduceMissRate),
            FormulaType.Formula_Shiye => num(Effect_Attribut.Attribut_addShiye) - num(Effect_Attribut.Attribut_reduceShiye),
            FormulaType.Formula_maxHpValue => num(Effect_Attribut.Attribut_addMaxHP),
            FormulaType.Formula_maxHpPecent => percent(Effect_Attribut.Attribut_addMaxHP),
            FormulaType.Formula_maxBulletValue => num(Effect_Attribut.Attribut_addMaxBullet),
            FormulaType.Formula_maxBulletPecent => percent(Effect_Attribut.Attribut_addMaxBullet),
            FormulaType.Formula_maxOilValue => num(Effect_Attribut.Attribut_addMaxOil),
            FormulaType.Formula_maxOilPecent => percent(Effect_Attribut.Attribut_addMaxOil),
            FormulaType.Formula_loadingCap => num(Effect_Attribut.Attribut_addLoadingCap),
            FormulaType.Formula_costBulletNum => num(Effect_Attribut.Attribute_addCostingBullet) - num(Effect_Attribut.Attribute_reduceCostingBullet),
            FormulaType.Formula_costBulletPercent =>
                percent(Effect_Attribut.Attribute_addCostingBullet) - percent(Effect_Attribut.Attribute_reduceCostingBullet),
            FormulaType.Formula_costOilNum => num(Effect_Attribut.Attribute_addCostingOil) - num(Effect_Attribut.Attribute_reduceOilCost),
            FormulaType.Formula_costOilPercent => percent(Effect_Attribut.Attribute_addCostingOil) - percent(Effect_Attribut.Attribute_reduceOilCost),
            FormulaType.Formula_needPopulace => num(Effect_Attribut.Attribute_addNeedPopulace) - num(Effect_Attribut.Attribute_reduceNeedPopulace),
            FormulaType.Formula_CostRes => percent(Effect_Attribut.Attribute_addCostRes) - percent(Effect_Attribut.Attribute_reduceCostRes),
            _ => 0,
        };
    }

    /// <summary>The share of the plain technologies alone.</summary>
    public static float getScienceValByBase(pieces_type type, Effect_Attribut attribute, bool isAi, int playerId)
    {
        IEnumerable<int>? ids = isAi ? mInstance?.mBoardLogic.getAiPlayerBaseScienceId(playerId)
            : PlayerData.getPlayerScienceByCamp(Global.m_curSelectCamp, ScienceType.type_base);
        float sum = 0;
        foreach (int id in ids ?? [])
            if (GameConfigData.mScienceData.TryGetValue(id, out ScienceData? science) && science.m_attributeType == attribute
                && science.canAffectPiece((int)type)) sum += science.m_Value;
        return sum;
    }

    /// <summary>The value of the first technology of the unit's side that grants it the ability; none without one.</summary>
    public static object? hasSkillFunctionForScience(PiecesLogic unit, pieces_type type, Effect_Function function) =>
        mInstance?.setOf(unit.getPieceType(), unit.PlayerId).functionOf(function);

    private ScienceSet setOf(pieces_type type, int playerId)
    {
        bool isUser = playerId == mBoardLogic.getUserPlayerId();
        int known = PlayerData.getPlayerScienceByCamp(Global.m_curSelectCamp)?.Count ?? 0;
        if (known != mKnown) mSets.Clear();
        mKnown = known;
        if (mSets.TryGetValue((playerId, type), out ScienceSet? set)) return set;
        int[]? reforms = isUser ? PlayerData.getReformSkillIdByCamp(Global.m_curSelectCamp) : mBoardLogic.getAiPlayerReformSkillIdForScience(playerId);
        if (reforms == null) return ScienceSet.None; // nobody's units
        set = new ScienceSet(type, reforms, attribute => getScienceValByBase(type, attribute, !isUser, playerId));
        mSets.Add((playerId, type), set);
        return set;
    }
}
