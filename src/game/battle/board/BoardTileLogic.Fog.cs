namespace Sandtable.Game;

public sealed partial class BoardTileLogic
{
    /// <summary>How dense the fog cover is drawn: 1 hides the tile.</summary>
    public float mFogAlpha { get; private set; } = 1;

    /// <summary>Observers of the user's camp who see the tile; none means fog.</summary>
    public int MiWuCount
    {
        get => mTile.MiWuCount;
        set
        {
            mTile.MiWuCount = value;
            reflushMiWu();
        }
    }

    public bool isInFog() => mTile.MiWuCount <= 0;

    public void reflushMiWu()
    {
        if (isInFog()) openMiWu();
        else closeMiWu(false);
    }

    /// <summary>Fog falls.</summary>
    public void openMiWu()
    {
        if (mFogAlpha == 1) return;
        mFogAlpha = 1;
        foreach (PiecesLogic unit in mPiecesLogic)
            if (hidesInFog(unit)) unit.hide();
    }

    /// <summary>Fog lifts; hidden enemies show only when asked for.</summary>
    public void closeMiWu(bool revealStealth)
    {
        mFogAlpha = 0;
        showUnits(revealStealth);
    }

    /// <summary>Sets the counter and lets the fog thin out over some seconds; true when the tile came into view.</summary>
    public bool setMiwuCountWithAction(BoardLogic board, int count, float seconds)
    {
        bool wasInFog = isInFog();
        mTile.MiWuCount = count;
        if (isInFog())
        {
            openMiWu();
            return false;
        }
        if (!wasInFog) return false;
        if (seconds > 0 && !board.IsFast) Node.Value(seconds, () => mFogAlpha, 0, alpha => mFogAlpha = isInFog() ? 1 : alpha);
        else mFogAlpha = 0;
        showUnits(false);
        return true;
    }

    private void showUnits(bool revealStealth)
    {
        foreach (PiecesLogic unit in mPiecesLogic.ToArray())
        {
            if (!hidesInFog(unit)) continue;
            if (unit.mPiecesData.mInStealth && !revealStealth) unit.checkSelfStealth();
            else unit.show();
        }
    }

    private bool hidesInFog(PiecesLogic unit) =>
        unit.PieceCampId != mBoardLogic.getUserCamp() && (unit.canBattleAble() || unit.getMoveDistance() > 0);
}
