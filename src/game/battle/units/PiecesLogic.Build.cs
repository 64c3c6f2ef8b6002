namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    public bool isCanBuild(BoardTileLogic tile) => canBuild.Contains(tile);

    /// <summary>Builds the prepared structure there, or says what is missing for it.</summary>
    public void buildDuilding(BoardTileLogic tile)
    {
        if (!GameConfigData.mPiecesConfig.ContainsKey(mReadyBuildPiecesId)) return;
        if (BattleOrders.build.carryOut(this, mReadyBuildPiecesId, tile) == null)
        {
            if (UnitPrice.of(mReadyBuildPiecesId, PlayerId).shortage(mBoardLogic) is { } missing)
                mBoardLogic.mShow.tell(new BattleNews.Refused(missing));
            return;
        }
        clearBuildAbleList();
        mBoardLogic.mShow.sound("build_put", Node.Position);
    }

    public void clearBuildAbleList()
    {
        canBuild.Clear();
        mCanBuildFlag.Clear();
    }

    /// <summary>Offers the building sites around the unit that it can lend a hand to, or takes the offer back.</summary>
    public void showHelpTiles(bool visible)
    {
        if (visible) unSelected();
        else selected(mBoardTileLogic!);
        if (visible) mState = (int)pieces_state.help_build;
        offer(getHelpBuildTiles(), visible ? ConstantData.m_buildFlag : null);
    }

    public List<BoardTileLogic> getHelpBuildTiles() => BattleOrders.helpBuild.sites(this);

    public void excuteBuildHelp(PiecesLogic building)
    {
        clearFlagList();
        BattleOrders.helpBuild.carryOut(this, building);
        mState = (int)pieces_state.free;
        mBoardLogic.setCurSelectTile(mBoardTileLogic);
        mBoardLogic.mShow.sound("build_put", Node.Position);
    }
}
