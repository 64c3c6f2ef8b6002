namespace Sandtable.Game;

/// <summary>Puts up a structure next to the builder. What takes several rounds begins as a site with no hit points.</summary>
public sealed class BuildOrder() : BattleOrder(GameCmd.CMD_TAG_BUILD, "key_Build", "building", 3)
{
    public static bool buildsByCommand(PiecesLogic unit) => unit.hasFunction(Pfunction.Pfunction_build) && !putsUpFieldworks(unit);

    /// <summary>Some dig in without a command: their fieldworks are offered as soon as they are selected, and a tap on the marker builds.</summary>
    public static bool putsUpFieldworks(PiecesLogic unit) =>
        unit.hasFunction(Pfunction.Pfunction_build) && !unit.isNavy() && offers(unit).Exists(isFieldwork);

    /// <summary>The first fieldwork for which there is ground next to the unit, and that ground.</summary>
    public static (int type, List<BoardTileLogic> places)? fieldwork(PiecesLogic builder)
    {
        foreach (int id in offers(builder).FindAll(isFieldwork))
        {
            List<int> closed = GameConfigData.mPiecesConfig[id].m_moveLimit;
            List<BoardTileLogic> places = [.. builder.mBoardTileLogic!.mAround.OfType<BoardTileLogic>()
                .Where(tile => tile.mTile.mPieces is [var ground] && ground.isTerrain() && !closed.Contains((int)ground.config.mType))];
            if (places.Count > 0) return (id, places);
        }
        return null;
    }

    public static bool isFieldwork(int type) => GameConfigData.mPiecesConfig.TryGetValue(type, out PiecesConfig made) && made.m_moveLimit.Contains(-1);

    public static List<int> offers(PiecesLogic builder) => builder.ConfigData.m_productedIdx ?? [];

    /// <summary>The neighbours where a structure of that type can stand.</summary>
    public List<BoardTileLogic> places(PiecesLogic builder, int type)
    {
        PiecesConfig building = GameConfigData.mPiecesConfig[type];
        return [.. builder.mBoardTileLogic!.mAround.OfType<BoardTileLogic>().Where(tile => tile.canBulidByEvent(building))];
    }

    /// <summary>Why the builder can't make this type now.</summary>
    public Refusal? refusal(PiecesLogic builder, int type) =>
        ProduceOrder.shortage(builder.mBoardLogic, type, builder.PlayerId) ?? (places(builder, type).Count == 0 ? Refusal.NoPlaceToBuild : null);

    /// <summary>Builds there and pays; none, and nothing has changed, when the price can't be paid.</summary>
    public PiecesLogic? carryOut(PiecesLogic builder, int type, BoardTileLogic tile)
    {
        BoardLogic board = builder.mBoardLogic;
        UnitPrice price = UnitPrice.of(type, builder.PlayerId);
        if (price.shortage(board) != null || board.BuildPieces(type, builder.CountryIdx, builder.PlayerId, tile, false) is not { } building) return null;
        spend(builder);
        price.pay(board);
        board.mBoardData.m_curproductorbuildNum++;
        int rounds = building.ConfigData.mBuildRound;
        if (rounds < 2 || builder.mPiecesData.createBuildData(building.mPiecesData) is not { } site) return building;

        building.setHp(0);
        site.mBuildNeedRound = rounds;
        PiecesLogic.mBuildList.Add(site);
        PiecesEventManager.onPiecesEvent(PEvent_Build, DataBundle.getDefaultBundle()
            .setValue("pieces", builder).setValue("target", building));
        return building;
    }

    protected override bool knows(PiecesLogic unit) => buildsByCommand(unit);

    protected override Refusal? idle(PiecesLogic unit)
    {
        if (!isFresh(unit) && !(unit.PreTileId >= 0 && hasPlace(unit))) return Refusal.HasActed;
        return unit.mBoardLogic.getSurroundTiles(unit.mBoardTileLogic!.mTile).Exists(next => next.PiecesCount == 0) ? null : Refusal.NoPlaceToBuild;
    }

    protected override Refusal? hindrance(PiecesLogic unit) => !hasPlace(unit) ? Refusal.NoPlaceToBuild : isFresh(unit) ? null : Refusal.BuildsBeforeMarch;

    private bool hasPlace(PiecesLogic unit) => offers(unit).Exists(type => places(unit, type).Count > 0);
}
