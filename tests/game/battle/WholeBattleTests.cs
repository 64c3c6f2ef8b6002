using System.Security.Cryptography;

namespace Sandtable.Game.Tests;

/// <summary>Whole battles, computer against computer.</summary>
public class WholeBattleTests
{
    public static TheoryData<string> levels() => LevelLoadTests.levels();

    /// <summary>Every level ends or is still going on after thirty rounds: nobody hangs and no book is wrong.</summary>
    [Theory, MemberData(nameof(levels))]
    public void The_computer_plays_to_the_end(string file)
    {
        using TestBattle battle = start(file);
        int frames = 0;
        battle.playUntil(31, () =>
        {
            if (++frames % 50 == 0) checkBooks(battle.board);
        });
        checkBooks(battle.board);
    }

    /// <summary>The same dice and orders give the same battle, whether somebody watches or not.</summary>
    [Theory]
    [InlineData("Level_Ger_101_1")]
    [InlineData("Level_Ger_107_3")]
    [InlineData("Level_SU_302_2")]
    [InlineData("Level_SU_312_1")]
    [InlineData("Level_SU_908_3")]
    public void Watching_changes_nothing(string file)
    {
        List<string> seen = statesOf(file, watched: true), unseen = statesOf(file, watched: false);
        Assert.True(unseen.Count > 3);
        for (int i = 0; i < Math.Min(seen.Count, unseen.Count); i++) Assert.True(unseen[i] == seen[i], $"round {i + 2} differs");
        Assert.Equal(unseen.Count, seen.Count);
    }

    /// <summary>A battle that is left goes on from the user's last turn start, with nothing lost or paid twice.</summary>
    [Theory]
    [InlineData("Level_Ger_102_2", 10)]
    [InlineData("Level_Ger_103_2", 2)]
    [InlineData("Level_Ger_109_1", 5)]
    [InlineData("Level_SU_310_3", 9)]
    public void A_saved_battle_goes_on_as_it_stood(string file, int round)
    {
        var show = new TurnStarts();
        using TestBattle battle = start(file, show, watched: false);
        battle.playUntil(round);
        byte[] before = show.last;
        battle.resume();
        Assert.Equal(round, battle.board.RoundCount);
        Assert.Equal(withoutSight(before), withoutSight(show.last));
    }

    /// <summary>Who sees a tile is counted anew when a battle is loaded; a unit made in that very moment is counted only then.</summary>
    private static byte[] withoutSight(byte[] save)
    {
        BoardData data = BoardData.fromBytes(save, null, saveMode: true);
        foreach (BoardTile tile in data.mTiles.Values) tile.MiWuCount = 0;
        return data.toBytes();
    }

    /// <summary>Keeps the battle as it stood when the user's last turn began.</summary>
    private sealed class TurnStarts : BattleShow
    {
        public byte[] last = [];

        public override void showTurnPanel(BoardLogic board, int[] income, int allLost, int killed, IReadOnlyDictionary<int, int> lost)
        {
            last = board.BoardData.toBytes();
            base.showTurnPanel(board, income, allLost, killed, lost);
        }
    }

    /// <summary>As the user's turns began: a fast first go may fall into the same frame.</summary>
    private static List<string> statesOf(string file, bool watched)
    {
        var show = new TurnStarts();
        using TestBattle battle = start(file, show, watched);
        List<string> states = [];
        for (int round = 2; round <= 12 && !battle.board.isOver; round++)
        {
            battle.playUntil(round);
            states.Add(Convert.ToHexString(SHA256.HashData(show.last)));
        }
        return states;
    }

    private static TestBattle start(string file, BattleShow? show = null, bool watched = true)
    {
        bool tutorial = file == "Level_Tutorial";
        return TestBattle.level(tutorial ? file : file[..^2], tutorial ? 0 : (game_DiffcultMode)(file[^1] - '1'), show, watched);
    }

    private static void checkBooks(BoardLogic board)
    {
        HashSet<PiecesLogic> listed = [.. PieceManager.mInstance!.mPieces.Values.SelectMany(units => units)];
        foreach (BoardTileLogic tile in board.mDicBoard.Values)
        {
            Assert.Equal(tile.Tile.mPieces.Where(record => !record.isTerrain()), tile.mPiecesLogic.Select(unit => unit.PiecesData));
            foreach (PiecesLogic unit in tile.mPiecesLogic) Assert.True(unit.mBoardTileLogic == tile && listed.Contains(unit));
        }
        int enemies = board.CurEnemyNum, own = board.CurPlayerUnitNum;
        board.recountUnits();
        Assert.Equal((enemies, own), (board.CurEnemyNum, board.CurPlayerUnitNum));
    }
}
