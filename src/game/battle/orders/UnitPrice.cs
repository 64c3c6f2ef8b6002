namespace Sandtable.Game;

/// <summary>What a player pays for a unit or a structure in battle, with what skills and technologies change.</summary>
public readonly record struct UnitPrice(int money, int oil, int steel)
{
    public static UnitPrice of(int type, int playerId)
    {
        PiecesConfig config = GameConfigData.mPiecesConfig[type];
        float factor = config.getCostResPercent(playerId);
        return new((int)(factor * config.mCoastMoney), (int)(factor * config.mBuilCoatOil), (int)(factor * config.mCostGongSteel));
    }

    /// <summary>The first material that the user's side lacks.</summary>
    public Refusal? shortage(BoardLogic board)
    {
        if (board.getMaterialNum(materials.materials_qian) < money) return Refusal.NoMoney;
        if (board.getMaterialNum(materials.materials_oil) < oil) return Refusal.NoOil;
        return board.getMaterialNum(materials.materials_steel) < steel ? Refusal.NoSteel : null;
    }

    public void pay(BoardLogic board)
    {
        board.addMaterial(materials.materials_qian, -money);
        board.addMaterial(materials.materials_oil, -oil);
        board.addMaterial(materials.materials_steel, -steel);
        board.flushMaterial();
    }
}
