namespace Sandtable.Game;

/// <summary>Sets carried troops down next to the carrier, or lets carried planes take off; both act again next turn.</summary>
/// <param name="kind">Who travels on such a carrier.</param>
public sealed class UnloadOrder(string tag, string text, string icon, int place, pieces_type kind) : BattleOrder(tag, text, icon, place)
{
    public override string marker => kind == pieces_type.pieces_type_air ? ConstantData.m_takeoffFlag : ConstantData.m_debuskFlag;

    /// <summary>The neighbours on which a carried unit can be set down.</summary>
    public static List<BoardTileLogic> places(PiecesLogic carrier, PiecesLogic cargo) => carrier.mBoardTileLogic is not { } tile
        ? [] : carrier.mBoardLogic.getSurroundTiles(tile.mTile).FindAll(next => next.canAddTopPieces(cargo));

    public static void carryOut(PiecesLogic carrier, BoardTileLogic tile, PiecesLogic cargo)
    {
        if (!carrier.mLoaded.Remove(cargo)) return;
        carrier.mPiecesData.m_zhuangzaiGuid.Remove(cargo.m_guid);
        tile.addTopPieces(cargo);
        cargo.CurBoardTileLogic = tile;
        cargo.Node.Position = tile.Node.Position;
        spend(cargo);
        cargo.CanLoaded = false;
        tile.flushRender();
        cargo.setMoveFlagVisible(false);
        if (cargo.PieceCampId == cargo.mBoardLogic.getUserCamp()) cargo.mBoardLogic.updateXieXiaMiwu(tile, cargo);
        carrier.clearFlagList();
        cargo.Node.Active = true;
        cargo.playClip(ConstantData.standbyAnimation, true);
        if (cargo.mPiecesData.mCurAiMode == (int)ai_mode.ai_mode_def && cargo.mPiecesData.mDefendTileId < 0) cargo.setDefendTileId(tile.mTile.mIdx);
        carrier.mState = (int)pieces_state.free;
        bool isByHand = !cargo.IsAi() && !carrier.mBoardLogic.isPlayedByComputer;
        if (isByHand && carrier.mBoardTileLogic != null) carrier.mBoardLogic.setCurSelectTile(carrier.mBoardTileLogic);
        cargo.checkOccupy();
        cargo.checkSelfStealth();
        cargo.checkAntiStealth();
        cargo.checkHurtEffect();
        PiecesEventManager.onPiecesEvent(PEvent_PiecesUnload, DataBundle.getDefaultBundle()
            .setValue("pieces", cargo).setValue("loader", carrier));
        carrier.mBoardLogic.refreshCommands(); // his general serves the carrier now
    }

    protected override bool knows(PiecesLogic unit) =>
        unit.ConfigData.mLoadAbleType is [var first, ..] && GameConfigData.isPieceTypeOf((pieces_type)first, kind);

    protected override Refusal? idle(PiecesLogic unit) => unit.mLoaded.Count == 0 ? Refusal.NobodyAboard : null;

    protected override Refusal? hindrance(PiecesLogic unit) => unit.mLoaded.Exists(cargo => places(unit, cargo).Count > 0) ? null : noPlace(unit);

    /// <summary>Ground below one's own planes looks free.</summary>
    public static Refusal noPlace(PiecesLogic carrier)
    {
        bool carriesTroops = carrier.mLoaded.Exists(static cargo => !cargo.isPlane());
        return carriesTroops && carrier.getSurroundFriend(1, false).Exists(barsGround) ? Refusal.PlanesInTheWay : Refusal.NoWayOut;

        bool barsGround(PiecesLogic near) => near.isPlane() && near.mBoardTileLogic is { PiecesCount: 1 } below
            && carrier.mLoaded.Exists(cargo => below.mTile.admits(cargo.ConfigData));
    }
}
