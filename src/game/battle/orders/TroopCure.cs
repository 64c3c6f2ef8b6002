namespace Sandtable.Game;

/// <summary>
/// Brings a special troop back to full strength for a cure item, a few times a battle. It belongs to the player and not to
/// a unit, so it has a button of its own. The items are bought for medals.
/// </summary>
public static class TroopCure
{
    public static int left => ConstantData.mMedalCureCount - PlayerData.UsedMedalToCureTroopTimes;

    public static bool isOffered(BoardLogic board) => left > 0 && board.isHaveTroopInBoard();

    /// <summary>Those who are carried must get off first.</summary>
    public static List<PiecesLogic> patients(BoardLogic board) => board.getLossHpTroopInBoard().FindAll(unit => unit.mBoardTileLogic != null);

    /// <summary>Gives the hit points that the troop got.</summary>
    public static float carryOut(PiecesLogic troop)
    {
        float missing = troop.getMaxHp() - troop.getCurHp();
        troop.addHp(missing);
        PlayerData.MedalToCureTroopPropCount = Math.Max(0, PlayerData.MedalToCureTroopPropCount - 1);
        PlayerData.UsedMedalToCureTroopTimes++;
        troop.mBoardLogic.setPlayerNeedSave(); // with the battle: else a game that ends now would lose the item and keep the wound
        return missing;
    }
}
