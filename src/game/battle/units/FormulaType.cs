/*
 * Keys for the changes that rules ask for by kind, through calls such as getFormulaChainValue and
 * chain. The answer is combined with a base number where it is used: value kinds are added,
 * percent kinds scale, as the sums for movement, population and cost show.
 */
namespace Sandtable.Game;

/// <summary>
/// Numbers of a unit that skills, commanders, technologies and the weather change. Percent kinds are fractions
/// (0.25 is 25 %), rates are percent points.
/// </summary>
public enum FormulaType
{
    Formula_none = -1,
    Formula_atkValue = 0,
    Formula_atkPecent = 1,
    Formula_defValue = 2,
    Formula_defPecent = 3,
    Formula_damageValue = 4,
    Formula_damageAddPecent = 5,
    Formula_damageReducePecent = 6,
    Formula_CriticalRate = 7,
    Formula_CriticalVal = 8,
    Formula_damagemole = 9,
    Formula_moveValue = 10,
    /// <summary>
    /// With a base of 4, a move value of 1 and 0.25 here, movement is 1.25 * 5 = 6.25, cut to 6.
    /// </summary>
    Formula_movePecent = 11,
    Formula_MorleValue = 12,
    Formula_AtkDistance = 13,
    Formula_MissRate = 14,
    Formula_Shiye = 15,
    Formula_maxHpValue = 16,
    Formula_maxHpPecent = 17,
    Formula_maxBulletValue = 18,
    Formula_maxBulletPecent = 19,
    Formula_maxOilValue = 20,
    Formula_maxOilPecent = 21,
    Formula_loadingCap = 22,
    Formula_costBulletNum = 23,
    Formula_costBulletPercent = 24,
    Formula_costOilNum = 25,
    Formula_costOilPercent = 26,
    Formula_needPopulace = 27,
    /// <summary>
    /// Added to 1 to give a factor, so -0.2 leaves 0.8 of the cost.
    /// </summary>
    Formula_CostRes = 28,
    Formula_costBulletAddFireEnd = 29,
    Formula_addHpByMaxHp = 30,
    Formula_addBeHarmedPecent = 31,
    Formula_ExtraCriticalRate = 32,
    Formula_ExtraMissRate = 33,
    Formula_reduceBeHarmedPercent = 34,
    Formula_extraMaxHpValue = 35,
    Formula_extraMaxHpPecent = 36,
    /// <summary>
    /// One past the last kind.
    /// </summary>
    Formula_max = 37,
}
