using System.Numerics;
using Sandtable.Engine;
using SkiaSharp;

namespace Sandtable.Game.Tests;

/// <summary>Battles as somebody sees them.</summary>
public sealed class BoardViewTests
{
    [Fact]
    public void A_shown_exchange_ends_and_everything_of_it_fades()
    {
        using var game = new TestGame();
        BoardLogic board = enter(game, "Level_Ger_101");
        game.runUntil(() => board.mCurrentState == gameState.gameState_runing && board.isTouchEnable());
        PiecesLogic own = PieceManager.mInstance!.getPiecesByPlayerId(1).First(unit => unit.canBattleAble() && unit.getMoveDistance() > 0);
        PiecesLogic enemy = PieceManager.mInstance.getPiecesByPlayerId(2).First(unit => unit.canBattleAble() && unit.getMoveDistance() > 0);
        BoardTileLogic beside = own.mBoardTileLogic!.mAround.First(tile => tile is { PiecesCount: 0 })!;
        enemy.mBoardTileLogic!.removePieces(enemy);
        beside.addTopPieces(enemy);
        enemy.CurBoardTileLogic = beside;
        beside.flushRender();
        enemy.setHp(1);

        BoardView view = board.Node.Get<BoardView>()!;
        byte[] before = picture();
        bool ended = false;
        own.triggerAttack(enemy, () => ended = true, false, AttackMode.Attack_Normal);
        game.run(0.25f);
        Assert.False(before.SequenceEqual(picture()));
        game.runUntil(() => ended && !enemy.Node.IsAlive());
        game.run(2);
        Assert.True(view.isQuiet);
        Assert.DoesNotContain(GameShow.mCurrent!.mStates, state => state.mPl == enemy);
    }

    [Fact]
    public void Battles_that_were_seen_leave_nothing_over()
    {
        using var game = new TestGame();
        (int roots, int states, long memory) first = default;
        for (int i = 0; i < 12; i++)
        {
            BoardLogic board = enter(game, "Level_Tutorial");
            GameShow show = GameShow.mCurrent!;
            game.run(0.2f);
            picture();
            board.Node.Destroy();
            game.run(0.05f);
            Assert.Null(GameShow.mCurrent);
            Assert.Null(show.mView);
            (int roots, int states) now = (Stage.Current.Roots.Count, show.mStates.Count(state => state.IsAlive()));
            if (i == 3) first = (now.roots, now.states, GC.GetTotalMemory(forceFullCollection: true));
            if (i < 4) continue;
            Assert.Equal((first.roots, 0), now);
            // The ground of earlier tests may still be being painted: that goes, a leak stays
            TestGame.waitFor(() => GC.GetTotalMemory(forceFullCollection: true) - first.memory < 3_000_000);
        }
    }

    [Fact]
    public void Fog_is_soft_and_hides_nothing_once_it_has_lifted()
    {
        Dictionary<int, int> places = [];
        for (int row = 0; row < 6; row++)
            for (int column = 0; column < 8 - (row & 1); column++) places.Add(row * 1000 + column, places.Count);
        using var fog = new FogPicture(8, 6, places, places.Count);
        float[] densities = new float[places.Count];
        fog.Show(densities);
        Assert.True(fog.IsClear);

        densities[places[3003]] = 1;
        fog.Show(densities);
        Assert.False(fog.IsClear);
        using SKBitmap pixels = SKBitmap.FromImage(fog.Image);
        int at(float column, float row) => pixels.GetPixel((int)(fog.Origin.X + fog.Step.X * column), (int)(fog.Origin.Y + fog.Step.Y * row)).Alpha;
        int middle = at(3.5f, 3), edge = at(4, 3), far = at(6, 1);
        Assert.True(middle > edge && edge > far && far == 0, $"{middle} {edge} {far}");
    }

    [Fact]
    public void The_ground_of_a_continued_battle_is_painted_ahead_too()
    {
        using var game = new TestGame();
        BoardLogic board = enter(game, "Level_Ger_101");
        game.runUntil(() => board.mCurrentState == gameState.gameState_runing);
        byte[] save = board.BoardData.toBytes();
        board.Node.DestroyNow();
        File.WriteAllBytes(Global.mWritePath + BoardLogic.GetSaveFileName(), save);
        Global.mIsLoadLevelRecord = Global.mIsRemuseGame = true;

        BoardView.paintAhead("Level_Ger_101");
        TestGame.waitFor(() => BoardView.isPaintedAhead);
        board = enter(game, "Level_Ger_101");
        Assert.True(board.Node.Get<BoardView>()!.isReady); // painting takes longer than these few steps
    }

    /// <summary>Sixteen units fight and a crowd marches out of sight: who watches gets his turn back soon.</summary>
    [Fact]
    public void A_watched_turn_of_the_computer_is_short()
    {
        const int Fighters = 16;
        using var game = new TestGame();
        BoardLogic board = enter(game, "Level_Ger_104");
        game.runUntil(() => board.mCurrentState == gameState.gameState_runing && board.isTouchEnable());
        PieceManager units = PieceManager.mInstance!;
        foreach (PiecesLogic old in units.getPiecesByPlayerId(2).ToArray())
            if (!old.isBuildPiece()) old.removeWithoutDie("");
        int placed = 0;
        foreach (PiecesLogic own in units.getPiecesByPlayerId(1).Where(unit => unit.canBattleAble() && !unit.isPlane() && !unit.isBuildPiece()).ToArray())
        {
            own.mPiecesData.m_allHp = own.mPiecesData.m_curHp = 2000; // nobody falls
            foreach (BoardTileLogic? beside in own.mBoardTileLogic!.mAround)
                if (placed < Fighters && beside is { PiecesCount: 0 })
                {
                    placed++;
                    PiecesLogic foe = PiecesLogic.createByPiecesData(2101, 22, 2, beside, board, -1)!;
                    foe.mPiecesData.m_allHp = foe.mPiecesData.m_curHp = 2000;
                    foe.mPiecesData.mInStealth = false;
                }
        }
        Assert.Equal(Fighters, placed);
        PiecesLogic[] worthAnyPrice = [.. units.getPiecesByPlayerId(1)];
        board.mBoardData.m_GameTask = [new GameTaskData { m_taskType = -1, m_TurnNum = -1, m_objList = worthAnyPrice }];
        int strikes = 0;
        PiecesEventManager.addListener(PEvent.PEvent_readyAttack, (_, _) => strikes++);
        board.setNextPlayerTurn();
        float seconds = 0;
        for (; board.isAiContral() && seconds < 60; seconds += 0.05f) game.run(0.05f);
        Assert.True(strikes > Fighters * 3 / 4, $"only {strikes} fought in {seconds} s");
        Assert.InRange(seconds, 1, 15);
    }

    internal static BoardLogic enter(TestGame game, string levelObject)
    {
        LevelData? level = GameConfigData.mLevelDatas.Values.SelectMany(levels => levels).FirstOrDefault(one => one.mPrefab.EndsWith("/" + levelObject));
        Global.m_curSelectCamp = level?.mCampType ?? CampType.campType_teach;
        Global.curFightLevelId = level?.mId ?? 0;
        Stage.Current.LoadScene("GameScene");
        game.run(0.05f);
        Node node = Stage.Current.Add(GameShow.createLevel(levelObject));
        game.run(0.05f);
        return node.Get<BoardLogic>()!;
    }

    private static byte[] picture()
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo(320, 180, SKColorType.Rgba8888, SKAlphaType.Premul));
        Interface.Draw(surface.Canvas, 320, 180);
        using SKImage image = surface.Snapshot();
        using SKPixmap pixels = image.PeekPixels();
        return pixels.GetPixelSpan().ToArray();
    }
}
