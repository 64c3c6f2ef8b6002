namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public sealed partial class BoardLogic
{
    public bool isAiFriendAiControl() => mBoardData.isAiFriendAiControl();

    /// <summary>Asks about each deploy tile in order until the answer is yes.</summary>
    public void dumpPlayerDeployTiles(Predicate<int> visitor) => mPlayerDeployTile.Exists(visitor);

    /// <summary>A move is taken back: the unit stands where it came from.</summary>
    public void onPiecesMoveBack(PiecesLogic unit)
    {
        if (mStartMoveTile is not { } start || unit.mBoardTileLogic is not { } end) return;
        end.removePieces(unit);
        start.addTopPieces(unit);
        unit.CurBoardTileLogic = mCurSelectedTile = start;
    }

    public int getAirDropPiecesId() => m_AirDropPiecesId;
    public int[] getSurroundTileIdxs(BoardTile tile) => HexRules.around(tile.mIdx);
    public OrderedDictionary<int, SpecialTroopTempData> TroopTmpDic { get => troopTmpDic; set => troopTmpDic = value; }
    public Dictionary<int, List<int>> PlayerFreeBuildType => mPlayerFreeBuildType;
    public bool IsPrepareMedalCure { get => mIsPrepareMedalCure; set => mIsPrepareMedalCure = value; }
    public int CurPlayerAiNum { get => m_curPlayerAiNum; set => m_curPlayerAiNum = value; }
    public int GetOccupyTownNum => mCurOccpuyTownNum;
    public int GetKillBubingNum => mCurKillBubingNum;
    public int GetKillZhanCheNum => mCurKillZhanCheNum;
    public int GetKillHuoPaoNum => mCurKillHuoPaoNum;
    public int GetKillAirNum => mCurKillAirNum;
    public int CurRoundCamp => mBoardData.CurRoundCamp;
}
