namespace Sandtable.Game;

/// <summary>
/// Reinforcements are told of once the player can look around, and bear a mark until his turn ends. Of the enemy's only
/// those that he sees.
/// </summary>
public partial class GameShow
{
    private readonly List<PiecesLogic> mArrived = [], mMarked = [];

    internal bool isNew(PiecesLogic unit) => mMarked.Contains(unit);

    /// <remarks>Its picture may still be on the way to its tile.</remarks>
    public override void arrived(PiecesLogic unit)
    {
        if (unit.PieceCampId != unit.mBoardLogic.getUserCamp() && unit.mBoardTileLogic?.isInFog() == true) return;
        mArrived.Add(unit);
        m_hasNews = true;
    }

    /// <summary>One line for each side; none when nobody has come.</summary>
    internal string[] takeArrivals()
    {
        mArrived.RemoveAll(static unit => !unit.IsAlive() || unit.isDead());
        mMarked.AddRange(mArrived);
        string[] news = [.. mArrived.ToLookup(static unit => unit.PieceCampId == unit.mBoardLogic.getUserCamp()).OrderByDescending(static side => side.Key)
            .Select(static side => Msg.getMsgByKey(side.Key ? "key_reinforced" : "key_enemyReinforced", UnitNames.list(side.Select(UnitNames.of))))];
        mArrived.Clear();
        return news;
    }
}
