/*
 * Prepares a heavy battle for measuring and returns the action that circles the camera over it.
 * Build writes a generated board to the save file, loads the scene, adds the level, waits until
 * the board view is ready and lets the opening pass. Board makes the tiles, the units and the two
 * sides. The game must have begun before, since the units come from its configuration; Launch sees
 * to that.
 */
using System.Numerics;
using Sandtable.Engine.Ground;
using Sandtable.Game;

namespace Sandtable.Desktop;

/// <summary>A board larger than any level's, full of units, in the rain, with half of it in fog.</summary>
internal static class BattleBench
{
    private const int Columns = 40, Rows = 30, Units = 150;
    private const int Plain = 23, Forest = 14, Mountain = 12, Hill = 21;

    /// <summary>Begins the battle and gives what moves the camera over it in each frame.</summary>
    public static Action<int> Build()
    {
        Global.curFightLevelId = 101;
        Global.mIsLoadLevelRecord = Global.mIsRemuseGame = true;
        // The board reaches the level only through this file, so it must be written before the
        // level is created.
        Files.Save(Global.mWritePath + BoardLogic.GetSaveFileName(), Board().toBytes());
        Stage.Current.LoadScene("GameScene");
        Stage.Current.Step(0);
        Node level = Stage.Current.Add(GameShow.createLevel("Level_Ger_101"));
        while (!level.Get<BoardView>()!.isReady) Thread.Sleep(10);
        // 180 steps of 1/60 make three seconds of game time, over before the measuring begins.
        for (int i = 0; i < 180; i++)
        {
            Stage.Current.Step(1 / 60f);
            Stage.Current.Find<GameUI>()?.keyExitTurnPanel();
        }
        PlayerData.CurWeatherType = WeatherType.wt_rain;
        Vector3 middle = level.Get<BoardLogic>()!.tilePosition(Rows / 2, Columns / 2);
        MianCamera camera = Stage.Current.Find<MianCamera>()!;
        return frame =>
        {
            (float sin, float cos) = MathF.SinCos(frame * 0.01f);
            // An ellipse, 16 to either side in x and 8 in z. A round takes 2π / 0.01, about 628
            // frames, so 600 measured frames see nearly all of it.
            camera.setCameraPos(middle + new Vector3(cos * 16, 0, sin * 8));
        };
    }

    private static BoardData Board()
    {
        // Camps 1 and 2 match the two sides added below, and their ids serve as player ids too. At
        // least one kind must pass, or the remainder by kinds.Length throws.
        int[] kinds = [.. GameConfigData.mPiecesConfig.Values.Where(kind => kind.m_campCfgId is 1 or 2 && kind.mMoveDistance > 0
            && !GameConfigData.isPieceTypeOf(kind.mType, pieces_type.pieces_type_navy)).Select(kind => kind.mIdx)];
        OrderedDictionary<int, BoardTile> tiles = [];
        // Odd rows are one tile shorter: 40 * 30 - 15 = 1185. A unit is placed whenever made lags
        // behind its share: the first on the second tile, the next on the ninth, as 1 * 1185 < 8 *
        // 150. This comes to 150 in all.
        int made = 0, count = Columns * Rows - Rows / 2;
        for (int row = 0; row < Rows; row++)
            for (int column = 0; column < Columns - (row & 1); column++)
            {
                float land = Noise.Fractal(column * 0.4f, 1, row * 0.4f);
                // Mountain is tested before Hill, so 0.7 is a mountain and 0.63 a hill.
                int ground = land < 0.36f ? Forest : land > 0.66f ? Mountain : land > 0.6f ? Hill : Plain;
                var tile = new BoardTile { mIdx = row * 1000 + column, mPieces = [new PiecesData { mPiecesIdx = ground }] };
                // Spread evenly over the board
                if (made * count < tiles.Count * Units)
                {
                    int kind = kinds[made * 7 % kinds.Length], camp = GameConfigData.mPiecesConfig[kind].m_campCfgId;
                    // Initializers run in the order written, so made is already raised after
                    // m_guid: the first unit has guid 0, but 20 + 13 = 33 health and rank 1.
                    // Health stays within 20 to 99.
                    tile.mPieces.Insert(0, new PiecesData
                    {
                        m_guid = made++, mPiecesIdx = kind, mPlayerId = camp, mCampId = camp, countryIdx = 11, mTileId = tile.mIdx,
                        m_allHp = 100, m_curHp = 20 + made * 13 % 80, m_rank = made % 8, mCurDirection = made % 6, mInStealth = false,
                    });
                }
                tiles.Add(tile.mIdx, tile);
            }
        var board = new BoardData(tiles) { m_tileW = 1.4f, m_tileH = 1.68f, m_tileNum_W = Columns, m_tileNum_H = Rows, m_UserPlayerId = 1 };
        for (int side = 1; side <= 2; side++)
            board.addCampData(new CampData { mId = side, mControllers = [new Player { mId = side, mCampId = side, mCountryId = 11 }] });
        board.m_GameTask = [new GameTaskData { m_taskType = -1, m_TurnNum = -1 }];
        board.createTurnData(100, 50, 25);
        return board;
    }
}
