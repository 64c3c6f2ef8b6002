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

    /// <summary>Without what it doesn't cost.</summary>
    public string words => Figures.list(new[] { (money, "key_moneyAmount"), (oil, "key_oilAmount"), (steel, "key_steelAmount") }
        .Where(static part => part.Item1 > 0).Select(static part => Msg.getMsgByKey(part.Item2, Figures.number(part.Item1))));

    /// <summary>Text key of the first material that the user's side lacks.</summary>
    public string? shortage(BoardLogic board)
    {
        if (board.getMaterialNum(materials.materials_qian) < money) return "key_trs_morefund";
        if (board.getMaterialNum(materials.materials_oil) < oil) return "key_trs_moreoil";
        return board.getMaterialNum(materials.materials_steel) < steel ? "key_trs_moresteel" : null;
    }

    public void pay(BoardLogic board)
    {
        board.addMaterial(materials.materials_qian, -money);
        board.addMaterial(materials.materials_oil, -oil);
        board.addMaterial(materials.materials_steel, -steel);
        board.flushMaterial();
    }
}
