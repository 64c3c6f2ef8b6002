namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public sealed partial class BoardLogic
{
    public bool isAiFriendAiControl() => mBoardData.isAiFriendAiControl();

    /// <summary>Asks about each deploy tile in order until the answer is yes.</summary>
    public void dumpPlayerDeployTiles(Predicate<int> visitor) => mPlayerDeployTile.Exists(visitor);

    public int getAirDropPiecesId() => m_AirDropPiecesId;
    public int[] getSurroundTileIdxs(BoardTile tile) => HexRules.around(tile.mIdx);
    public OrderedDictionary<int, SpecialTroopTempData> TroopTmpDic { get => troopTmpDic; set => troopTmpDic = value; }
    public Dictionary<int, List<int>> PlayerFreeBuildType => mPlayerFreeBuildType;
    public bool IsPrepareMedalCure { get => mIsPrepareMedalCure; set => mIsPrepareMedalCure = value; }
    public int CurPlayerAiNum { get => m_curPlayerAiNum; set => m_curPlayerAiNum = value; }

    /// <summary>Nothing to do: every save of the battle saves the profile.</summary>
    public void setPlayerNeedSave() { }

    public int GetOccupyTownNum => mCurOccpuyTownNum;
    public int GetKillBubingNum => mCurKillBubingNum;
    public int GetKillZhanCheNum => mCurKillZhanCheNum;
    public int GetKillHuoPaoNum => mCurKillHuoPaoNum;
    public int GetKillAirNum => mCurKillAirNum;
    public int CurRoundCamp => mBoardData.CurRoundCamp;

    public PiecesLogic? getPlayerUnControlPiece(int index) =>
        (uint)index < (uint)mPlayerUnUsedPieces.Count ? mPlayerUnUsedPieces[index] : null;

    /// <summary>Selects one of the units that can still act, as a tap would, and looks at it.</summary>
    public bool selectPlayerUnControlPiecebyIndex(int index)
    {
        if (getPlayerUnControlPiece(index) is not { } unit || !unit.IsAlive()) return false;
        selectAndShow(unit);
        return true;
    }

    /// <summary>The unit that moved last belongs to the tile again from which it came; its picture follows by itself.</summary>
    public void onPiecesMoveBack(PiecesLogic unit)
    {
        if (mStartMoveTile is not { } start || unit.mBoardTileLogic is not { } end) return;
        end.removePieces(unit);
        start.addTopPieces(unit);
        unit.CurBoardTileLogic = mCurSelectedTile = start;
    }
}
