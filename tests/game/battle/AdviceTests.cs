using System.Numerics;

namespace Sandtable.Game.Tests;

/// <summary>What the board tells a player about things that he would notice too late.</summary>
public sealed class AdviceTests
{
    private sealed class Listener : BattleShow
    {
        public readonly List<string> toasts = [], messages = [];
        public override void toast(PiecesLogic unit, string text, Vector4 color, float delay, float duration, string icon) => toasts.Add(text);
        public override void showMessage(string text) => messages.Add(text);
    }

    [Fact]
    public void Dwindling_ammunition_is_told_at_the_unit_and_explained_once_it_is_chosen()
    {
        var show = new Listener();
        using TestBattle battle = TestBattle.level("Level_Ger_101", show: show, watched: false);
        PiecesLogic[] companies = [.. PieceManager.mInstance!.getPiecesByPlayerId(1).Where(unit => unit.PiecesIdx == 1101 && unit.mBoardTileLogic!.PiecesCount == 1)];
        PiecesLogic unit = companies[0], other = companies[1];
        battle.board.setCurSelectTile(unit.mBoardTileLogic);
        Assert.Empty(show.messages);
        while (unit.getCurBullet() > 0) unit.useButtle();
        Assert.Equal(["Little ammunition", "Out of ammunition"], show.toasts);

        other.mPiecesData.m_curBullet = 3;
        battle.board.setCurSelectTile(null);
        battle.board.setCurSelectTile(other.mBoardTileLogic);
        battle.board.setCurSelectTile(null);
        battle.board.setCurSelectTile(unit.mBoardTileLogic);
        Assert.Contains("supply trucks", Assert.Single(show.messages));
        Assert.StartsWith("Out of ammunition", unit.supplyAdvice);

        PiecesLogic enemy = PieceManager.mInstance.getPiecesByPlayerId(2).First(one => one.canBattleAble());
        enemy.mPiecesData.m_curBullet = 0;
        Assert.Null(enemy.supplyAdvice);
    }

    [Fact]
    public void Factories_that_could_make_something_are_found()
    {
        using TestBattle battle = TestBattle.level("Level_Ger_101");
        BoardLogic board = battle.board;
        PiecesLogic factory = board.readyFactories().Single(building => building.PiecesIdx == 611);
        PiecesLogic barracks = board.readyFactories().Single(building => building.PiecesIdx == 610);
        Assert.NotNull(board.BuildPieces(1101, 11, 1, barracks.mBoardTileLogic!, false));
        Assert.Equal([factory], board.readyFactories());
        board.addMaterial(materials.materials_qian, -board.getMaterialNum(materials.materials_qian));
        Assert.Empty(board.readyFactories());
    }

    [Fact]
    public void A_place_that_was_to_be_held_may_be_retaken_in_the_next_round_and_the_star_says_so()
    {
        using TestBattle battle = TestBattle.level("Level_Ger_101");
        BoardLogic board = battle.board;
        int star = BoardLogic.levelData()!.mTaskIds[1];
        PiecesLogic village = battle.board.mBoardData.getBranchTaskData(0).m_objList![0]!;
        string name = PlaceNames.of(village);
        village.PieceCampId = 2;
        string[] texts = [.. new[] { 6, 7, 8 }.Select(round =>
        {
            board.mBoardData.CurTurnData.m_RoundCount = round;
            return board.describeTask(star);
        })];
        Assert.StartsWith("Hold", texts[0]);
        Assert.Equal($"Last chance: retake {name} this round", texts[1]);
        Assert.StartsWith("Hold", texts[2]);
    }

    [Fact]
    public void Countries_call_their_arms_by_their_own_names()
    {
        using TestBattle battle = TestBattle.level("Level_Ger_101");
        string nameOf(int type) => UnitNames.of(PieceManager.mInstance!.getPiecesByPlayerId(2).First(unit => unit.PiecesIdx == type));
        Assert.Equal(("75 mm field gun", "Rifle company"), (nameOf(2310), nameOf(2101)));
        Assert.Equal("25-pounder", UnitNames.of(22, GameConfigData.mPiecesConfig[2310]));
    }
}
