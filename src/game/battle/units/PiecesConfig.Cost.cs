namespace Sandtable.Game;

public partial struct PiecesConfig
{
    /// <summary>The population that the unit costs a player, with what skills and technologies change.</summary>
    public readonly int getPopulaceNum(int playerId) =>
        (int)(m_populace + PiecesLogic.getFormulaChainValue(FormulaType.Formula_needPopulace, mType, playerId));

    /// <summary>The factor on what the unit costs a player.</summary>
    public readonly float getCostResPercent(int playerId) =>
        1 + PiecesLogic.getFormulaChainValue(FormulaType.Formula_CostRes, mType, playerId);
}
