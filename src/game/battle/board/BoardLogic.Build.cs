using System.Numerics;

namespace Sandtable.Game;

public sealed partial class BoardLogic
{
    /// <summary>Distance of the rows in board units, for tiles of the usual height.</summary>
    public const float RowStep = 0.99f;
    private const float TileHeight = 1.68f;

    public float m_BoardW;
    public float m_BoardH;
    public float minX; // column 0
    public float maxY; // row 0; rows go down from here

    public void createBoard()
    {
        Node.Position = Vector3.Zero;
        int columns = mBoardData.m_tileNum_W, rows = mBoardData.m_tileNum_H;
        minX = -(columns - 1) * 0.5f * mBoardData.m_tileW;
        maxY = mBoardData.m_tileH * ((rows - 1) * 0.5f);
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns - (row & 1); column++)
            {
                int id = row * 1000 + column;
                BoardTile? tile = mBoardData.getTileData(id);
                if (tile == null)
                {
                    Log.Error($"getTileData error id={id}");
                    continue;
                }
                BoardTileLogic logic = BoardTileLogic.createTileLogic(tile, this);
                logic.Node.Position = tilePosition(row, column);
                logic.mPlace = mDicBoard.Count;
                mDicBoard.Add(id, logic);
                logic.flushRender();
            }
        foreach (BoardTileLogic tile in mDicBoard.Values)
        {
            tile.mAround = Array.ConvertAll(HexRules.around(tile.mTile.mIdx), getTileDataByIdx);
            tile.mAroundByRow = Array.ConvertAll(HexRules.aroundByRow(tile.mTile.mIdx), getTileDataByIdx);
        }
        bornAllCoverAreaPieces();
    }

    /// <summary>Units on several tiles take the tiles beside them, once all tiles exist.</summary>
    public void bornAllCoverAreaPieces()
    {
        foreach (PiecesLogic unit in mNeedBornCoverAreaPieces.ToArray()) unit.bornCoverAreaPieces();
        clearNeedBornCoverAreaPieces();
    }

    public void addNeedBornCoverAreaPieces(PiecesLogic unit)
    {
        if (unit.ConfigData.mCoverAreaType != PCoverAreaType.PCoverAreaType_None) mNeedBornCoverAreaPieces.Add(unit);
    }

    public void clearNeedBornCoverAreaPieces() => mNeedBornCoverAreaPieces.Clear();

    /// <summary>Keeps the troops and generals of a unit from the file out of other battles as long as this one lasts.</summary>
    public void notePlayersOwn(PiecesLogic unit)
    {
        if (unit.TroopId >= 0 && !troopTmpDic.ContainsKey(unit.TroopId)) addLoadLevelSpecialTroopTempData(unit.TroopId);
        if (!Global.mIsLoadLevelRecord || unit.IsAi() || unit.GeneralIdx < 0 || PlayerData.isGeneralInFighting(unit.GeneralIdx)) return;
        PlayerData.AddUsedGeneral(unit.GeneralIdx, Global.m_curSelectCamp, Global.curFightLevelId, Global.m_diffMode);
    }

    /// <summary>The ground that the camera may show.</summary>
    public void setCamerEdge()
    {
        float width = mBoardData.m_tileW, height = mBoardData.m_tileH;
        int columns = mBoardData.m_tileNum_W, rows = mBoardData.m_tileNum_H;
        m_BoardW = width * (columns + 1);
        m_BoardH = height * (rows + 1);
        float left = tilePosition(0, 0).X - width / 2, right = tilePosition(0, columns - 1).X + width / 2;
        float top = tilePosition(0, 0).Z + 2 * height, bottom = tilePosition(rows - 1, 0).Z - height;
        mShow.setCameraEdge(new(left, 0, top), new(right, 0, top), new(left, 0, bottom), new(right, 0, bottom));
    }

    public Vector3 tilePosition(int row, int column)
    {
        float width = mBoardData.m_tileW;
        return new(minX + column * width + (row & 1) * width * 0.5f, 0, maxY - row * RowStep * mBoardData.m_tileH / TileHeight);
    }

    public void setBoardTileGridVisiable(bool visible)
    {
        foreach (BoardTileLogic tile in mDicBoard.Values)
        {
            if (visible) tile.showBox();
            else tile.disBox();
        }
    }
}
