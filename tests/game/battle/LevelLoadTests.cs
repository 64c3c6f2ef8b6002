using Sandtable.Content;

namespace Sandtable.Game.Tests;

/// <summary>Every shipped level stands on the board as its source says.</summary>
public class LevelLoadTests
{
    public static TheoryData<string> levels() =>
        [.. Directory.EnumerateFiles(Engine.Files.Content, "Level_*.assets").Select(file => Path.GetFileNameWithoutExtension(file)!).Order()];

    [Theory, MemberData(nameof(levels))]
    public void A_level_begins(string file)
    {
        bool tutorial = file == "Level_Tutorial";
        using TestBattle battle = TestBattle.level(tutorial ? file : file[..^2], tutorial ? 0 : (game_DiffcultMode)(file[^1] - '1'));
        BoardLogic board = battle.board;
        Assert.Equal(gameState.gameState_runing, board.CurrentGameState);
        Assert.Equal((1, board.getUserPlayerId()), (board.RoundCount, board.CurRoundPlayerId));
        Assert.True(board.CurEnemyNum > 0 && board.CurPlayerUnitNum > 0);
        Assert.True(board.BoardData.getGameTaskNum() > 0);
        foreach (BoardTileLogic tile in board.mDicBoard.Values)
        {
            Assert.True(tile.Tile.mPieces[^1].isTerrain());
            Assert.Equal(tile.Tile.mPieces.SkipLast(1), tile.mPiecesLogic.Select(unit => unit.PiecesData));
        }
        foreach (PiecesLogic unit in PieceManager.mInstance!.mPieces.Values.SelectMany(units => units))
            Assert.True(unit.PiecesData.m_curHp > 0 || unit.ConfigData.mHp == 0, unit.Node.Name);
        for (int i = 0; i < board.BoardData.getGameTaskNum(); i++)
            Assert.All(board.BoardData.getGameTaskData(i).m_objList ?? [], unit => Assert.NotNull(unit));
    }
}
