namespace Sandtable.Game;

/// <summary>Does one more round of work on a building site that somebody else has begun.</summary>
public sealed class HelpBuildOrder() : BattleOrder(GameCmd.CMD_TAG_HELP_BUILD, "key_help_build", "building", 5)
{
    public override string marker => ConstantData.m_buildFlag;

    public List<BoardTileLogic> sites(PiecesLogic helper) => [.. helper.mBoardTileLogic!.mAroundByRow.OfType<BoardTileLogic>()
        .Where(tile => tile.getTopPieces()?.mPiecesData.mBuildData is { } build && build.mBuilderTileId != tile.mTile.mIdx)];

    /// <summary>The helper may still attack.</summary>
    public void carryOut(PiecesLogic helper, PiecesLogic site)
    {
        site.addBuildRoundHp();
        helper.IsMoved = true;
        PiecesEventManager.onPiecesEvent(PEvent_HelpBuild, DataBundle.getDefaultBundle()
            .setValue("pieces", helper).setValue("target", site));
    }

    public override bool begin(PiecesLogic unit)
    {
        if (refusal(unit) is { } reason) unit.mBoardLogic.mShow.showMessage(Msg.getMsgByKey(reason));
        else unit.mBoardLogic.visiableHelpTiles(true);
        return true;
    }

    protected override bool knows(PiecesLogic unit) => BuildOrder.buildsByCommand(unit);

    protected override string? idle(PiecesLogic unit) => !isFresh(unit) && unit.PreTileId < 0 ? HasActed : sites(unit).Count == 0 ? "key_orderNoSite" : null;

    protected override string? hindrance(PiecesLogic unit) => isFresh(unit) ? null : BuildOrder.BeforeMarch;
}
