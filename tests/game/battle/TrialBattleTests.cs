using Sandtable.Content;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>The computer against itself, with the real rules on the real levels.</summary>
public class TrialBattleTests
{
    [Theory]
    [InlineData("Level_Ger_101", 0)]
    [InlineData("Level_Ger_104", 2)]
    [InlineData("Level_Ger_907", 1)]
    [InlineData("Level_SU_304", 1)]
    [InlineData("Level_SU_312", 2)]
    [InlineData("Level_SU_904", 0)]
    public void A_battle_comes_to_its_end_with_its_books_in_order(string level, int difficulty)
    {
        using var trial = new Trial(level, difficulty, rounds: 30, check: BooksInOrder);
        trial.run();
        Assert.NotNull(trial.Won);
    }

    [Fact] public void A_watched_battle_ends_like_an_unseen_one()
    {
        List<string> unseen = states(fast: true);
        Assert.Equal(unseen, states(fast: false));
        Assert.True(unseen.Count >= 5);

        static List<string> states(bool fast)
        {
            using var trial = new Trial("Level_Ger_103", 1, rounds: 6, fast);
            trial.run();
            return trial.states;
        }
    }

    private static void BooksInOrder(BoardLogic board)
    {
        PiecesLogic[] units = [.. PieceManager.mInstance!.mPieces.Values.SelectMany(list => list)];
        int enemies = units.Count(unit => !unit.isDead() && !unit.isBuildPiece() && unit.PieceCampId != board.getUserCamp());
        Assert.Equal(enemies, board.CurEnemyNum);
        foreach (BoardTileLogic tile in board.mDicBoard.Values)
        {
            Assert.Equal(tile.Tile.mPieces.SkipLast(1), tile.mPiecesLogic.Select(unit => unit.PiecesData));
            Assert.All(tile.mPiecesLogic, unit => Assert.True(unit.mBoardTileLogic == tile && !unit.isDead() && units.Contains(unit)));
            Assert.Equal(units.Count(unit => unit.mSightTiles.Contains(tile)), tile.MiWuCount);
        }
        Assert.All(units, unit => Assert.True(unit.mBoardTileLogic != null || PieceManager.mInstance.mLoadedPieces.Contains(unit)));
        Assert.False(board.InZaoyuzhan);
    }

    private sealed class Trial : Referee, IDisposable
    {
        private readonly string m_own = Directory.CreateTempSubdirectory("trial-").FullName;
        private readonly BoardLogic m_board;
        private readonly int m_rounds;
        private readonly Action<BoardLogic>? m_check;
        private readonly List<string> m_problems = [];

        public List<string> states = []; // at the start of each round

        public Trial(string level, int difficulty, int rounds, bool fast = true, Action<BoardLogic>? check = null)
        {
            Files.Reset();
            Files.Own = m_own;
            Play.ReadTables(Files.Content);
            (m_rounds, m_check) = (rounds, check);
            Log.Written += hear;
            m_board = Play.Begin(level, difficulty, 7, this, fast);
        }

        public void run()
        {
            for (int frames = 0; frames < 300_000 && Won == null && m_board.RoundCount <= m_rounds; frames++)
                Stage.Current.Step(0.1f);
        }

        public override void showTurnPanel(BoardLogic board, int[] income, int allLost, int killed, IReadOnlyDictionary<int, int> lost)
        {
            m_check?.Invoke(board);
            states.Add($"{board.RoundCount} " + Convert.ToHexString(System.Security.Cryptography.SHA1.HashData(board.BoardData.toBytes())));
            base.showTurnPanel(board, income, allLost, killed, lost);
        }

        public void Dispose()
        {
            m_board.Node.DestroyNow();
            Log.Written -= hear;
            Stage.Reset();
            Files.Reset();
            Directory.Delete(m_own, recursive: true);
            Assert.Empty(m_problems);
        }

        private void hear(LogLevel level, string text, string trace)
        {
            if (level != LogLevel.Info) m_problems.Add(text + trace);
        }
    }
}
