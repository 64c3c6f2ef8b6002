namespace Sandtable.Game;

/// <summary>What the player should know of his own unit beside its values; its card and the information show the same.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>A line each; empty where there is nothing to say.</summary>
    public string notes => IsAi() ? "" : string.Join('\n', new[] { flightNote, aboardNote, idleNote, BuildOrder.promise(this), isAfloat ? Msg.getMsgByKey("key_onRaft") : null }.OfType<string>());

    /// <summary>Used and whole room of a carrier.</summary>
    public string roomText => Figures.tiedOutOf(getCurLoadedCapacity(), getLoadCapacity());

    /// <summary>Men and vehicles cross water on a raft; on a port they stand on its piers.</summary>
    public bool isAfloat => mBoardTileLogic is { mTile.isWater: true } tile && !isNavy() && !isPlane() && !isDiLei()
        && !tile.mPiecesLogic.Exists(unit => unit.isBuildPiece());

    /// <summary>Some factories have no work in some battles.</summary>
    private string? idleNote => PlayerId == mBoardLogic.getUserPlayerId() && isBuildPiece() && hasFunction(Pfunction.Pfunction_product)
        && (!canProductAble() || BattleOrders.produce.offers(this).Count == 0) ? Msg.getMsgByKey("key_producesNothing") : null;

    /// <summary>A special troop's own, else that of its type.</summary>
    public string properName => getTroopData()?.m_name ?? UnitNames.of(this);

    private string? aboardNote
    {
        get
        {
            if (!loadAble() || getLoadCapacity() <= 0) return null;
            string room = Msg.getMsgByKey("key_aboard", roomText);
            return mLoaded.Count == 0 ? room : $"{room}: " + Figures.list(mLoaded.GroupBy(cargo => cargo.properName)
                .Select(same => same.Count() > 1 ? $"{same.Key} {Figures.times(same.Count())}" : same.Key));
        }
    }
}
