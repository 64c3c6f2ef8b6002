namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    public bool excuteZhuangzai(BoardTileLogic tile, PiecesLogic cargo) => BattleOrders.load.carryOut(this, tile, cargo);

    public void Zhuangzai(PiecesLogic cargo)
    {
        cargo.disappearLighting();
        cargo.mHurtEffect = false;
        mLoaded.Add(cargo);
        if (!mPiecesData.m_zhuangzaiGuid.Contains(cargo.m_guid)) mPiecesData.m_zhuangzaiGuid.Add(cargo.m_guid);
    }

    public void excuteXiezai(BoardTileLogic? tile, PiecesLogic? cargo)
    {
        if (tile != null && cargo != null) UnloadOrder.carryOut(this, tile, cargo);
    }

    /// <summary>Offers the airfields that the plane reaches this turn.</summary>
    public void showLandingTiles()
    {
        unSelected();
        mState = (int)pieces_state.landing;
        findReach(mBoardTileLogic!, getMoveDistance());
        offer(BattleOrders.land.airfields(this), ConstantData.m_landingFlag);
    }

    public bool excuteLanding()
    {
        bool landed = BattleOrders.land.carryOut(this);
        unSelected();
        return landed;
    }
}
