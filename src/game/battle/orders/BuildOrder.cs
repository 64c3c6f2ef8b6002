namespace Sandtable.Game;

/// <summary>Puts up a structure next to the builder. What takes several rounds begins as a site with no hit points.</summary>
public sealed class BuildOrder() : BattleOrder(GameCmd.CMD_TAG_BUILD, "key_Build", "building", 3)
{
    public const string NoPlace = "key_unablebuild", BeforeMarch = "key_buildsBeforeMarch";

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

    /// <summary>While the builder's places are marked: what a tap on one puts up, and for what price.</summary>
    public static string? invitation(PiecesLogic builder) => builder.mCanBuildFlag.Count > 0 && (pieces_state)builder.mState is (pieces_state.selected or pieces_state.readyBuild)
        ? offerOf("key_buildsFor", builder, builder.mReadyBuildPiecesId) : null;

    /// <summary>Who has no button for it says elsewhere what he can put up.</summary>
    public static string? promise(PiecesLogic builder) =>
        putsUpFieldworks(builder) && builder.mCanBuildFlag.Count == 0 ? offerOf("key_buildsByRiver", builder, offers(builder).Find(isFieldwork)) : null;

    private static string? offerOf(string words, PiecesLogic builder, int type) => !GameConfigData.mPiecesConfig.TryGetValue(type, out PiecesConfig made)
        ? null : Msg.getMsgByKey(words, UnitNames.of(builder.CountryIdx, made), UnitPrice.of(type, builder.PlayerId).words);

    public static List<int> offers(PiecesLogic builder) => builder.ConfigData.m_productedIdx ?? [];

    /// <summary>The neighbours where a structure of that type can stand.</summary>
    public List<BoardTileLogic> places(PiecesLogic builder, int type)
    {
        PiecesConfig building = GameConfigData.mPiecesConfig[type];
        return [.. builder.mBoardTileLogic!.mAround.OfType<BoardTileLogic>().Where(tile => tile.canBulidByEvent(building))];
    }

    /// <summary>Why the builder can't make this type now.</summary>
    public string? refusal(PiecesLogic builder, int type) =>
        ProduceOrder.shortage(builder.mBoardLogic, type, builder.PlayerId) ?? (places(builder, type).Count == 0 ? NoPlace : null);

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

    protected override string? idle(PiecesLogic unit)
    {
        if (!isFresh(unit) && !(unit.PreTileId >= 0 && hasPlace(unit))) return HasActed;
        return unit.mBoardLogic.getSurroundTiles(unit.mBoardTileLogic!.mTile).Exists(next => next.PiecesCount == 0) ? null : NoPlace;
    }

    protected override string? hindrance(PiecesLogic unit) => !hasPlace(unit) ? NoPlace : isFresh(unit) ? null : BeforeMarch;

    private bool hasPlace(PiecesLogic unit) => offers(unit).Exists(type => places(unit, type).Count > 0);

    private static bool isFieldwork(int type) => GameConfigData.mPiecesConfig.TryGetValue(type, out PiecesConfig made) && made.m_moveLimit.Contains(-1);
}
