using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>What the rules decide reaches the ear: deeds in a shipped battle, and what the sound device is asked for.</summary>
public sealed class BattleSoundTests
{
    private const int Rifles = 1101, RepairTruck = 1261, FastBoat = 1500, Submarine = 1550, EnemySubmarine = 3550;

    [Fact]
    public void Mines_torpedoes_sonar_healing_and_supply_are_heard()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_111");
        BoardLogic board = battle.board;
        List<PiecesLogic> enemies = PieceManager.mInstance!.getPiecesByPlayerId(2);

        PiecesLogic prey = enemies.First(unit => unit.PiecesIdx == EnemySubmarine);
        BoardTileLogic deep = board.mDicBoard.Values.First(tile => isSea(tile) && tile.isInFog() && around(tile).Count(isSea) == 6);
        prey.mBoardTileLogic!.removePieces(prey);
        deep.addTopPieces(prey);
        prey.CurBoardTileLogic = deep;
        prey.Node.Position = deep.Node.Position;
        prey.checkSelfStealth();
        PiecesLogic hunter = add(board.mDicBoard.Values.First(tile => isSea(tile) && distance(tile, deep) == 5), FastBoat);
        game.run(0.5f);
        heard("sonar", prey, () =>
        {
            hunter.selected(hunter.mBoardTileLogic!);
            walk(hunter, hunter.moveAblePath.MinBy(tile => distance(tile, deep))!);
        });
        PiecesLogic boat = add(around(deep).First(isSea), Submarine);
        heard("torpedo", prey, () => boat.triggerAttack(prey, null, false, AttackMode.Attack_Normal));

        PiecesLogic mine = enemies.First(unit => unit.isDiLei() && around(unit.mBoardTileLogic!).Any(isOpen));
        PiecesLogic rifles = add(around(mine.mBoardTileLogic!).First(isOpen), Rifles);
        game.run(1);
        heard("explosion_small", rifles, () => walk(rifles, mine.mBoardTileLogic!));

        PiecesLogic patient = battle.own(unit => unit.PiecesIdx == Rifles && around(unit.mBoardTileLogic!).Any(isOpen));
        BoardTileLogic beside = around(patient.mBoardTileLogic!).First(isOpen);
        PiecesLogic truck = add(beside, RepairTruck);
        patient.setHp(1);
        patient.mPiecesData.m_curBullet = 0;
        heard("supply_get", patient, () => order(GameCmd.CMD_TAG_BUJI));
        truck.IsAttack = truck.IsMoved = false;
        heard("add_hp", patient, () => order(GameCmd.CMD_TAG_CURE));

        void heard(string sound, PiecesLogic at, Action deed)
        {
            Stage.Current.Find<MianCamera>()!.setCameraPos(at.Node.Position);
            SoundDevice.Current.Played.Clear();
            deed();
            game.run(3);
            Assert.Contains(sound, SoundDevice.Current.Played);
        }
        void order(string tag)
        {
            battle.tap(beside);
            battle.command(tag);
            battle.tap(patient.mBoardTileLogic!);
        }
        PiecesLogic add(BoardTileLogic tile, int type)
        {
            int user = board.getUserPlayerId();
            PiecesLogic unit = board.BuildPieces(type, board.mBoardData.getPlayerById(user)!.mCountryId, user, tile, false)!;
            unit.IsMoved = unit.IsAttack = false;
            return unit;
        }
        static void walk(PiecesLogic unit, BoardTileLogic to)
        {
            unit.selected(unit.mBoardTileLogic!);
            Assert.True(unit.supportMoveTo(to));
            unit.findAndShowAlonePath(to);
            unit.moveToTarget();
        }
    }

    private static int distance(BoardTileLogic one, BoardTileLogic other) => HexRules.distance(one.mTile.mIdx, other.mTile.mIdx);
    private static IEnumerable<BoardTileLogic> around(BoardTileLogic tile) => tile.mAround.OfType<BoardTileLogic>();
    private static bool isSea(BoardTileLogic tile) => isBare(tile, pieces_type.pieces_type_haiyang);
    private static bool isOpen(BoardTileLogic tile) => isBare(tile, pieces_type.piece_type_pingddi);
    private static bool isBare(BoardTileLogic tile, pieces_type ground) => tile is { PiecesCount: 0, mTile.mPieces: [var only] } && only.config.mType == ground;
}
