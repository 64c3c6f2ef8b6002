namespace Sandtable.Game;

/// <summary>
/// Brings a special troop back to full strength for a cure item, a few times a battle. It belongs to the player and not to
/// a unit, so it has a button of its own. The items are bought for medals.
/// </summary>
public static class TroopCure
{
    public static int left(BoardLogic board) => ConstantData.mMedalCureCount - board.mCuresUsed;

    /// <summary>Items that the player has: those of the profile, less what it doesn't know to be spent yet.</summary>
    public static int held(BoardLogic board) =>
        Math.Max(0, PlayerData.MedalToCureTroopPropCount + PlayerData.UsedMedalToCureTroopTimes - board.mCuresUsed);

    public static bool isOffered(BoardLogic board) => left(board) > 0 && board.isHaveTroopInBoard();

    /// <summary>Those who are carried must get off first.</summary>
    public static List<PiecesLogic> patients(BoardLogic board) => board.getLossHpTroopInBoard().FindAll(unit => unit.mBoardTileLogic != null);

    /// <summary>Gives the hit points that the troop got.</summary>
    public static float carryOut(PiecesLogic troop)
    {
        float missing = troop.getMaxHp() - troop.getCurHp();
        troop.addHp(missing);
        troop.mBoardLogic.mCuresUsed++;
        return missing;
    }
}
