namespace Sandtable.Game;

/// <summary>
/// The user sees what the units of his camp see. Every tile counts its observers; a unit remembers the area that it
/// was counted for, so that exactly that area is taken back.
/// </summary>
public sealed partial class BoardLogic
{
    private const float FogStep = 0.06f; // seconds between one tile's thinning out and the next

    /// <summary>Counts every observer once, after the board stands.</summary>
    public void FirstUpdateMiWuAndMine()
    {
        PiecesLogic[] units = [.. PieceManager.mInstance!.mPieces.Values.SelectMany(list => list)];
        (bool, bool)[] saved = Array.ConvertAll(units, unit => (unit.mPiecesData.m_ishide, unit.mPiecesData.mInStealth));
        foreach (PiecesLogic unit in units)
        {
            unit.checkSelfStealth();
            if (unit.PieceCampId == getUserCamp() || unit.isBuildPiece()) continue;
            if (unit.canBattleAble() || unit.hasFunction(Pfunction.Pfunction_move) || unit.isDiLei()) unit.hide();
        }
        foreach (PiecesLogic unit in units)
            if (isObserver(unit) && unit.mBoardTileLogic != null) addSight(unit, unit.mBoardTileLogic);
        if (!Global.mIsLoadLevelRecord) return;
        for (int i = 0; i < units.Length; i++) units[i].resumeStealth(saved[i]); // a save knows who had been found or given away
    }

    /// <summary>The top unit of the first tile has come there, from the other one.</summary>
    public void updateMiWu(BoardTileLogic? reached, BoardTileLogic? left)
    {
        if (reached?.getTopPieces() is not { } unit) return;
        if (unit.PieceCampId != getUserCamp())
        {
            if (reached.isInFog()) unit.hide();
            else if (unit.mPiecesData.mInStealth) unit.checkSelfStealth();
            else unit.show();
            return;
        }
        if (left == null || !isObserver(unit)) return;
        HashSet<BoardTileLogic> old = [.. unit.mSightTiles];
        removeSight(unit);
        int k = 0;
        foreach (BoardTileLogic tile in takeSight(unit, reached))
        {
            if (old.Contains(tile) || InZaoyuzhan) tile.MiWuCount++;
            else tile.setMiwuCountWithAction(this, tile.MiWuCount + 1, k++ * FogStep);
        }
    }

    /// <summary>The weather has changed how far everybody sees.</summary>
    public void recountSight()
    {
        foreach (PiecesLogic unit in PieceManager.mInstance!.mPieces.Values.SelectMany(units => units).ToArray())
        {
            if (!isObserver(unit) || unit.mBoardTileLogic is not { } tile) continue;
            removeSight(unit);
            revealSight(unit, tile);
        }
    }

    /// <summary>A skill changed how far a unit sees.</summary>
    public void UpdateMiWu(string name, DataBundle? bundle)
    {
        BoardTileLogic? tile = bundle?.getValue<PiecesLogic?>("targetPieces", null)?.mBoardTileLogic;
        if (tile != null) updateMiWu(tile, tile);
    }

    /// <summary>A unit leaves the board or the user's camp.</summary>
    public void UpdateDieMiWu(BoardTileLogic? tile, PiecesLogic? unit)
    {
        if (unit != null) removeSight(unit);
    }

    /// <summary>A building has changed hands.</summary>
    public void UpdateOccupyMiWu(BoardTileLogic tile, PiecesLogic building, int oldCamp)
    {
        removeSight(building);
        if (isObserver(building)) revealSight(building, tile);
    }

    /// <summary>A unit has come onto the board or into the user's camp.</summary>
    public void updateXieXiaMiwu(BoardTileLogic tile, PiecesLogic unit)
    {
        if (tile.PiecesCount == 0) return;
        removeSight(unit);
        revealSight(unit, tile);
    }

    /// <summary>A unit goes aboard a transport.</summary>
    public void updateZhuangzaiMiwu(BoardTileLogic tile, PiecesLogic unit) => removeSight(unit);

    /// <summary>A new unit begins to see one moment after its creation.</summary>
    public void updateBuidPiecesMiWu(BoardTileLogic tile, PiecesLogic unit) => after(0, () =>
    {
        if (unit.IsAlive() && unit.mBoardTileLogic != null && isObserver(unit)) updateXieXiaMiwu(unit.mBoardTileLogic, unit);
    });

    public void getShiyeList(List<BoardTileLogic> list, BoardTileLogic tile, int range)
    {
        getSurroundTileIdxs(list, tile.mTile, range);
        if (range > 0 && !list.Contains(tile)) list.Add(tile);
    }

    private bool isObserver(PiecesLogic unit) => unit.PieceCampId == getUserCamp() && !unit.isMapData();

    /// <summary>The area that the unit sees from the tile, nearest first; from now on it is counted for it.</summary>
    private List<BoardTileLogic> takeSight(PiecesLogic unit, BoardTileLogic tile)
    {
        List<BoardTileLogic> area = [];
        getShiyeList(area, tile, unit.getShiyeVal());
        unit.mSightTiles = [.. area.OrderBy(one => getDistanceByTile(tile.mTile, one.mTile))];
        return unit.mSightTiles;
    }

    private void addSight(PiecesLogic unit, BoardTileLogic tile)
    {
        foreach (BoardTileLogic seen in takeSight(unit, tile)) seen.MiWuCount++;
    }

    private void revealSight(PiecesLogic unit, BoardTileLogic tile)
    {
        int k = 0;
        foreach (BoardTileLogic seen in takeSight(unit, tile))
            if (seen.setMiwuCountWithAction(this, seen.MiWuCount + 1, k * FogStep)) k++;
    }

    private static void removeSight(PiecesLogic unit)
    {
        List<BoardTileLogic> area = unit.mSightTiles;
        unit.mSightTiles = [];
        foreach (BoardTileLogic tile in area) tile.MiWuCount--;
    }
}
