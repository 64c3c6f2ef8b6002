namespace Sandtable.Game;

/// <summary>
/// What a march can change in a unit, its own or another that sees it come and go: fuel, fright, who has been found. A march
/// that is taken back leaves all of it as it was.
/// </summary>
internal readonly record struct UnitBefore(PiecesLogic unit)
{
    private readonly PiecesData record = unit.mPiecesData;
    private readonly int oil = unit.getCurOil(), preTile = unit.PreTileId, direction = unit.CurDirection, morale = unit.getShiqi(),
        movedDistance = unit.m_movedDistance;
    private readonly bool isMoved = unit.IsMoved, hasAttacked = unit.IsAttack, isHidden = unit.mPiecesData.m_ishide, isInStealth = unit.mPiecesData.mInStealth,
        isLowOnOil = unit.mLowOilFlag, bearsFlag = unit.mMoveFlagVisible;
    private readonly bool[] crossed = [.. unit.CrossState];

    public void restore()
    {
        (record.m_curOil, record.mPreTileId, record.mCurDirection, record.m_shiqi) = (oil, preTile, direction, morale);
        (record.m_isMoved, record.m_isAttack) = (isMoved, hasAttacked);
        crossed.CopyTo(record.m_crossState, 0);
        (unit.m_movedDistance, unit.mLowOilFlag, unit.mMoveFlagVisible) = (movedDistance, isLowOnOil, bearsFlag);
        if ((record.m_ishide, record.mInStealth) != (isHidden, isInStealth)) unit.resumeStealth((isHidden, isInStealth));
    }
}
