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
        if (!refuses(unit)) unit.mBoardLogic.visiableHelpTiles(true);
        return true;
    }

    protected override bool knows(PiecesLogic unit) => BuildOrder.buildsByCommand(unit);

    protected override Refusal? idle(PiecesLogic unit)
    {
        if (!isFresh(unit) && unit.PreTileId < 0) return Refusal.HasActed;
        return sites(unit).Count == 0 ? Refusal.NoSite : null;
    }

    protected override Refusal? hindrance(PiecesLogic unit) => isFresh(unit) ? null : Refusal.BuildsBeforeMarch;
}
