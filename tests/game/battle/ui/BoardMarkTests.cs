using System.Numerics;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>The marks and signs on the board.</summary>
public sealed class BoardMarkTests : BattleScreenFixture
{
    [Fact]
    public void A_chosen_unit_alone_asks_for_no_new_picture()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_101");
        PiecesLogic unit = battle.own(one => !one.isBuildPiece());
        battle.board.keySelectByTouch(unit.mBoardTileLogic!);
        m_game.run(3);
        Assert.Contains(Enumerable.Range(0, 5), _ => // flags and marks move in some frames
        {
            Stage.Current.Seen();
            m_game.run(0.01f);
            return !Stage.Current.Changed;
        });
    }

    /// <summary>Friends may still strike along when the player chooses his next unit.</summary>
    [Fact]
    public void Who_is_chosen_during_a_fight_can_go_where_the_beaten_stood()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_102");
        PiecesLogic fighter = battle.own(one => one.getMoveDistance() > 0 && one.getAttackAbleList(true).Exists(isTroop));
        BoardTileLogic place = fighter.attackAbleTile.Find(isTroop)!, beside = place.mAround.First(tile => tile?.canBulidByEvent(fighter.ConfigData) == true)!;
        PiecesLogic enemy = place.getTopPieces()!, next = battle.board.BuildPieces(fighter.PiecesIdx, fighter.CountryIdx, fighter.PlayerId, beside, false)!;
        enemy.setHp(1);
        next.IsMoved = next.IsAttack = false;
        battle.tap(beside);
        Assert.Contains(place, next.mAttackFlag);
        fighter.triggerAttack(place, null, false);
        m_game.runUntil(() => enemy.isDead());
        m_game.run(2);
        Assert.Equal((true, false), (next.mMoveFlag.Contains(place), next.mAttackFlag.Contains(place)));
    }

    [Fact]
    public void Who_plans_a_strike_at_somebody_who_falls_meanwhile_only_marches()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_102");
        PiecesLogic fighter = battle.own(one => one.getMoveDistance() > 0 && one.getAttackAbleList(true).Exists(isTroop));
        BoardTileLogic place = fighter.attackAbleTile.Find(isTroop)!;
        PiecesLogic next = battle.own(one => one != fighter && one.canAttackAfterMove() && standOf(one) != null);
        place.getTopPieces()!.setHp(1);
        fighter.triggerAttack(place, null, false);
        battle.board.keySelectByTouch(standOf(next)!);
        Assert.Contains(place, next.mAttackFlag);
        m_game.run(3);
        Assert.Equal(((int)pieces_state.decisionMove, false), (next.mState, next.mAttackFlag.Contains(place)));

        BoardTileLogic? standOf(PiecesLogic unit)
        {
            battle.board.clearSelected();
            battle.board.setCurSelectTile(unit.mBoardTileLogic);
            return unit.mMoveFlag.Find(tile => unit.canStrikeFrom(tile, place));
        }
    }

    [Fact]
    public void Who_strikes_and_is_chosen_again_at_once_neither_marches_nor_keeps_marks()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_102");
        PiecesLogic gun = battle.own(one => one.isPao() && one.getAttackAbleList(true).Count > 0);
        BoardTileLogic place = gun.mBoardTileLogic!;
        battle.tap(place);
        m_game.run(0.4f);
        BoardTileLogic away = gun.mMoveFlag[0];
        battle.tap(gun.attackAbleTile[0]);
        Touches.Next = true;
        m_game.run(0.02f);
        battle.tap(place);
        Assert.Equal((false, place), (gun.IsAttack, battle.board.mCurSelectedTile)); // the shot still flies
        Assert.Empty(gun.mMoveFlag);
        for (int i = 0; i < 2; i++) battle.board.keySelectByTouch(away);
        m_game.run(2);
        Assert.Equal((true, place, 0), (gun.IsAttack, gun.mBoardTileLogic, gun.mMoveFlag.Count + gun.mAttackFlag.Count));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Who_may_strike_once_more_shows_it_while_he_is_chosen(bool isChosen)
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_102");
        PiecesLogic unit = battle.own(one => one.getMoveDistance() > 0 && one.getAttackAbleList(true).Count > 0);
        unit.IsMoved = unit.IsAttack = true;
        battle.tap((isChosen ? unit : battle.own(one => one != unit && one.mBoardTileLogic != null && one.getMoveDistance() > 0)).mBoardTileLogic!);
        battle.board.ProcessWork(SkillManager.Instance!.setTargetPiecesCanAtkAgain(unit));
        m_game.run(0.1f);
        Assert.Equal((false, isChosen), (unit.IsAttack, unit.mAttackFlag.Count > 0));
        Assert.True(battle.screen.getCmdObj(GameCmd.CMD_TAG_STANDBY)?.Node.ActiveInTree);
    }

    /// <summary>Untouched as it is, it must not look empty.</summary>
    [Fact]
    public void An_enemys_town_shows_the_strength_that_has_to_be_broken()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_105");
        PiecesLogic town = PieceManager.mInstance!.getPieceDatasByMismatchCamp(battle.board.getUserCamp())
            .First(one => one.isWalled && one.mBoardTileLogic is { PiecesCount: 1 } tile && !tile.isInFog());
        Assert.Equal(town.getMaxHp(), town.getCurHp());
        camera.setCameraPos(town.Node.Position);
        m_game.run(0.2f);
        int held = red();
        town.setHp(0);
        m_game.run(1);
        Assert.True(held > red() + 60, $"{held} red before, {red()} after");

        int red() => BoardEye.around(town.Node).Count(pixel => pixel.Red > 170 && pixel.Green < 100 && pixel.Blue < 90);
    }

    /// <summary>Places from the upper left: over the button that ends the turn, over the unit's card, and beyond three edges.</summary>
    [Theory, InlineData(1140, 680), InlineData(180, 650), InlineData(1400, 300), InlineData(-60, 700), InlineData(700, -50)]
    public void A_target_that_is_hidden_is_marked_where_it_can_be_seen(float x, float y)
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_105");
        battle.board.setCurSelectTile(battle.own(static one => !one.isBuildPiece()).mBoardTileLogic);
        m_game.run(0.2f);
        Assert.Null(battle.screen.besideHidden(new(640, 360)));
        Assert.Null(battle.screen.besideHidden(battle.screen.besideHidden(new(x, y))!.Value));
    }

    [Fact]
    public void A_tap_on_the_sign_for_a_hidden_target_means_the_target()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_105");
        PiecesLogic unit = battle.own(one =>
        {
            battle.board.setCurSelectTile(one.mBoardTileLogic);
            return one.mAttackFlag.Count > 0;
        });
        BoardTileLogic target = unit.mAttackFlag[0];
        Vector2 belowEndOfTurn = camera.selfCamera!.GroundBelow(new(1140, 40));
        Vector2 way = new Vector2(target.Node.Position.X, target.Node.Position.Z) - belowEndOfTurn;
        camera.Node.Position += new Vector3(way.X, 0, way.Y);
        m_game.run(0.1f);
        BoardEye.look();
        Vector2 size = Stage.Current.CanvasSize, at = camera.selfCamera.TouchAt(target.Node.Position);
        Vector2 sign = battle.screen.besideHidden(at with { Y = size.Y - at.Y })!.Value;
        sign.Y = size.Y - sign.Y;
        Assert.NotEqual(target, battle.board.tileBelow(sign, out _));
        Assert.Equal(target, battle.board.mShow.signAt(sign));
    }

    [Fact]
    public void Announced_enemies_come_out_on_every_marked_tile()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_105");
        BoardTileLogic[] marked() => [.. ((GameShow)battle.board.mShow).mEffects.Where(effect => effect.mAdvice != "")
            .Select(effect => battle.board.mDicBoard.Values.First(tile => tile.Node.Position == effect.Node.WorldPosition))];
        while (marked().Length == 0) battle.endTurn();
        BoardTileLogic[] announced = marked();
        battle.tap(announced[^1]);
        Assert.Contains(battle.screen.Node.AllBelow<Text>(), text => text.Content == Msg.getMsgByKey("key_enemyComesBeside"));
        battle.endTurn();
        Assert.Empty(marked());
        Assert.Equal(3, announced.Length);
        bool isEnemy(PiecesLogic unit) => !unit.isBuildPiece() && unit.PieceCampId >= 0 && unit.PieceCampId != battle.board.getUserCamp();
        Assert.All(announced, tile => Assert.True(tile.mPiecesLogic.Exists(isEnemy)));
    }

    private static bool isTroop(BoardTileLogic tile) => tile.mPiecesLogic is [{ } only] && !only.isBuildPiece();
}
