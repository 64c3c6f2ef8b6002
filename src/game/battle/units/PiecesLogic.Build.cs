namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    public bool isCanBuild(BoardTileLogic tile) => canBuild.Contains(tile);

    public void buildDuilding(BoardTileLogic tile, int piecesId)
    {
        mReadyBuildPiecesId = piecesId;
        buildDuilding(tile);
    }

    /// <summary>Builds the prepared structure there and pays for it. What takes several rounds begins as a site with no hit points.</summary>
    public void buildDuilding(BoardTileLogic tile)
    {
        if (!GameConfigData.mPiecesConfig.TryGetValue(mReadyBuildPiecesId, out PiecesConfig config) || !canPay(config)) return;
        if (mBoardLogic.BuildPieces(mReadyBuildPiecesId, CountryIdx, PlayerId, tile, false) is not { } building) return;
        IsMoved = IsAttack = true;
        mBoardLogic.mBoardData.m_curproductorbuildNum++;
        clearBuildAbleList();
        mBoardLogic.addMaterial(materials.materials_qian, -config.mCoastMoney);
        mBoardLogic.addMaterial(materials.materials_oil, -config.mBuilCoatOil);
        mBoardLogic.addMaterial(materials.materials_steel, -config.mCostGongSteel);
        mBoardLogic.flushMaterial();
        mBoardLogic.mShow.sound("build_put", Node.Position);
        if (config.mBuildRound < 2 || mPiecesData.createBuildData(building.mPiecesData) is not { } build) return;

        building.setHp(0);
        build.mBuildNeedRound = config.mBuildRound;
        mBuildList.Add(build);
        mBoardLogic.removeUnUsedPieces(this);
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_Build, DataBundle.getDefaultBundle()
            .setValue("pieces", this).setValue("target", building));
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

    public List<BoardTileLogic> getHelpBuildTiles() => [.. mBoardTileLogic!.mAroundByRow.OfType<BoardTileLogic>()
        .Where(tile => tile.getTopPieces()?.mPiecesData.mBuildData is { } build && build.mBuilderTileId != tile.mTile.mIdx)];

    /// <summary>One more round of work on the site; the helper may still attack.</summary>
    public void excuteBuildHelp(PiecesLogic building)
    {
        clearFlagList();
        building.addBuildRoundHp();
        mState = (int)pieces_state.free;
        IsMoved = true;
        mBoardLogic.setCurSelectTile(mBoardTileLogic);
        mBoardLogic.mShow.sound("build_put", Node.Position);
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_HelpBuild, DataBundle.getDefaultBundle()
            .setValue("pieces", this).setValue("target", building));
    }

    private bool canPay(in PiecesConfig config)
    {
        string? missing = mBoardLogic.getMaterialNum(materials.materials_qian) < config.mCoastMoney ? "key_trs_morefund"
            : mBoardLogic.getMaterialNum(materials.materials_oil) < config.mBuilCoatOil ? "key_trs_moreoil"
            : mBoardLogic.getMaterialNum(materials.materials_steel) < config.mCostGongSteel ? "key_trs_moresteel" : null;
        if (missing != null) mBoardLogic.mShow.showMessage(Msg.getMsgByKey(missing));
        return missing == null;
    }
}
