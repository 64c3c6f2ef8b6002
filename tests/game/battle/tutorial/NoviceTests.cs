using System.Numerics;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>A player who has never seen the game and taps exactly where the tutorial points.</summary>
public sealed class NoviceTests
{
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    public void Tapping_where_it_points_leads_to_the_victory(int width, int height)
    {
        using var game = new TestGame();
        Interface.Resize(width, height);
        BoardLogic board = BattleClicks.load(game, "Level_Tutorial");
        GameUI screen = ((GameShow)board.mShow).screen!;
        play(game, board, screen);
        game.run(3);
        Assert.IsType<ui_settlement>(game.dialog);
        Assert.False(FingerContral.mEnable && Global.mIsTeaching);
    }

    [Fact]
    public void The_first_start_leads_through_the_training_to_the_camps()
    {
        using var game = new TestGame();
        game.run(0.3f);
        game.click(Clicks.Title + "btn_skip");
        game.run(3);
        game.click(Clicks.Title + "bg");
        game.run(3);
        game.click("ui_newPlayer/Canvas/Panel/bg/btnok");
        game.runUntil(() => UIManager.GetCurrView() is GameUI);
        BoardLogic board = Stage.Current.Find<BoardLogic>()!;
        int medals = PlayerData.Medal;
        play(game, board, ((GameShow)board.mShow).screen!);
        game.runUntil(() => game.dialog is ui_settlement);
        game.run(3);
        game.click("ui_settlement/Canvas/Panel/bg_teach/btn");
        game.runUntil(() => UIManager.GetCurrView() is ui_campSelect);
        Assert.True(PlayerData.Medal > medals && PlayerData.mCompleteTeachLevel);
        game.run(2);
        game.click(Clicks.Title + "campList/camp1");
        game.run(1);
        game.click(Clicks.Title + "btn_campStart");
        game.run(4);
        if (game.view is ui_campSelect) game.click(Clicks.Title + "btn_skip");
        game.runUntil(() => game.view is bigMap);
    }

    [Fact]
    public void The_pause_opens_while_a_pointer_covers_everything_else()
    {
        using var game = new TestGame();
        BoardLogic board = BattleClicks.load(game, "Level_Tutorial");
        GameUI screen = ((GameShow)board.mShow).screen!;
        play(game, board, screen, () => TeachManager.getCurrentStep() == (int)teach_step.teach_selectCMD);
        Vector2 settings = Interface.MiddleOf(screen.mViewRoot.Find("UI_TopPart/btn_stop")!);
        Assert.True(Vector2.Distance(settings, Interface.MiddleOf(screen.mTeachPanel!.Node.Find("open")!)) < 1);
        game.click("GameUI/Canvas/teachPanel(Clone)/open");
        game.run(1);
        Assert.Equal("key_leaveExercise", screen.mPausePanel.Find<Text>("bg/txt_leave").Key);
        for (int press = 0; press < 3; press++) // closes, opens, closes
        {
            BackKey.press();
            game.run(1);
            Assert.Equal(press == 1, screen.mPausePanel.Active);
        }
    }

    /// <summary>Whoever leaves the full screen in the middle of a lesson goes on with it.</summary>
    [Fact]
    public void What_a_lesson_points_at_can_be_tapped_also_when_the_window_has_changed_its_shape()
    {
        using var game = new TestGame();
        GameUI screen = BattleClicks.open(game, "Level_Ger_101").screen;
        foreach (string target in new[] { "btn_next", "UI_LiftTop/btn_mission" })
        {
            Interface.Resize(1680, 720);
            screen.handleTeach(screen.mViewRoot.Find(target)!, null);
            game.run(1.2f);
            Interface.Resize(1024, 768);
            game.run(1.2f);
            foreach (string open in new[] { target, "UI_TopPart/btn_stop" })
            {
                Node? hit = Interface.At(Interface.MiddleOf(screen.mViewRoot.Find(open)!));
                Assert.Equal(open == target ? screen.mViewRoot.Find(target) : screen.mTeachPanel!.Node.Find("open"), hit);
            }
        }
    }

    /// <summary>Steps that cannot be done, that name what is not there, or of which the shipped tutorial has none.</summary>
    [Fact]
    public void No_step_locks_a_player_out()
    {
        using var game = new TestGame();
        BoardLogic board = BattleClicks.load(game, "Level_Tutorial");
        GameUI screen = ((GameShow)board.mShow).screen!;
        int enemy = PieceManager.mInstance!.getEnemy(board.getUserPlayerId())[^1].m_guid,
            own = PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId())[^1].m_guid;
        const int Nowhere = 99099, Ground = 6004, Barracks = 4001;
        List<TeachData> steps = board.Node.Get<GameTeachData>()!.mTeachDatas;
        steps.Clear();
        void add(teach_step kind, int number = 0, string text = "", string tips = "teach.tip.turn") =>
            steps.Add(new TeachData { mStep = kind, mIntVa = number, mStrVal = text, mTips = tips });
        foreach (teach_step kind in new[] { teach_step.teach_selectTile, teach_step.teach_moveToTarget, teach_step.teach_help_build,
            teach_step.teach_build_piece, teach_step.teach_moveCamera }) add(kind, Nowhere);
        add(teach_step.teach_attackTarget, Nowhere);
        add(teach_step.teach_supply_piece, Nowhere);
        add(teach_step.teach_broke_piece, Nowhere);
        add(teach_step.teach_moveToTarget, Ground); // nobody is selected
        add(teach_step.teach_attackTarget, enemy); // still nobody
        add(teach_step.teach_supply_piece, own);
        add(teach_step.teach_help_build, Ground);
        add(teach_step.teach_build_piece, Ground);
        add(teach_step.teach_selectCMD, 0, GameCmd.CMD_TAG_LAND);
        add(teach_step.teach_useSkill, 1);
        add(teach_step.teach_none, tips: "");
        add(teach_step.teach_none);
        add(teach_step.teach_showGameTarget);
        add(teach_step.teach_show_terrain);
        add(teach_step.teach_openBlackEdge);
        add(teach_step.teach_closeBlackEdge);
        add(teach_step.teach_show_dialog, 0, "None");
        add(teach_step.teach_show_dialog, 0, "Building");
        add(teach_step.teach_selectTile, Barracks);
        add(teach_step.teach_selectCMD, 0, GameCmd.CMD_TAG_PRODUCT);
        add(teach_step.teach_gameEnd, 1);
        game.expect("asks for the command");
        game.runUntil(() => screen.mTrunPanel.Active);
        board.addMaterial(materials.materials_qian, -board.getMaterialNum(materials.materials_qian));
        play(game, board, screen);
    }

    /// <summary>The shipped training has no lesson on goals and skills; a battle may, and its player taps twice at once.</summary>
    [Fact]
    public void Goals_and_skills_are_learnt_also_by_hasty_fingers()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_105");
        GeneralData general = GameConfigData.mGeneralDatas.Values.First(one => !PlayerData.hasGeneral(one.m_idx));
        (List<int>? skills, List<int>? levels) = (general.m_skillIds, general.m_skillUnlockLevel);
        (general.m_skillIds, general.m_skillUnlockLevel) = ([2002, 2004], [0, 0]);
        try
        {
            PiecesLogic unit = battle.own(one => one.getMoveDistance() > 0 && one.canBattleAble());
            unit.addGeneral(general.m_idx);
            battle.board.Node.Add(new GameTeachData
            {
                mTriggerType = 0,
                mTurn = 1,
                mTeachDatas =
                [
                    new TeachData { mStep = teach_step.teach_showGameTarget },
                    new TeachData { mStep = teach_step.teach_selectTile, mIntVa = unit.getTileId() },
                    new TeachData { mStep = teach_step.teach_useSkill, mIntVa = 2004 },
                    new TeachData { mStep = teach_step.teach_gameEnd, mIntVa = 1 },
                ],
            });
            TeachManager.exitGame();
            battle.board.mShow.teach(battle.board);
            TeachManager.onTurnPanelClosed();
            play(game, battle.board, battle.screen, isHasty: true);
            Assert.True(unit.mPiecesData.getMianSkillUsedTurn(2004) > 0);
        }
        finally { (general.m_skillIds, general.m_skillUnlockLevel) = (skills, levels); }
    }

    private static void play(TestGame game, BoardLogic board, GameUI screen, Func<bool>? isEnough = null, bool isHasty = false)
    {
        int taps = 0;
        while (!board.isOver && isEnough?.Invoke() != true)
        {
            int index = TeachManager.getTeachIndex();
            for (float waited = 0; !board.isOver && pointed(game, board, screen) == null; waited += 0.1f)
            {
                Assert.True(waited < 20, $"Nothing happens at step {TeachManager.getTeachIndex()}, {(teach_step)TeachManager.getCurrentStep()}");
                game.run(0.1f);
            }
            if (board.isOver) break;
            game.run(0.8f); // he reads
            Assert.True(++taps < 80, $"He is lost at step {index}, {(teach_step)TeachManager.getCurrentStep()}");
            if (pointed(game, board, screen) is not { } place) continue;
            tap(game, place);
            if (isHasty) tap(game, place);
        }
    }

    /// <summary>The place that a button, the arrow or an open hole shows; none while something moves.</summary>
    private static Vector2? pointed(TestGame game, BoardLogic board, GameUI screen)
    {
        if (screen.mTrunPanel.Active) return reachable(screen.mTrunPanel.Find("btn_close")!);
        if (game.dialog is CinemaView cinema) return reachable(cinema.Node.Find("Canvas/touch")!);
        if (screen.mTeachPanel.IsAlive()) return Interface.MiddleOf(screen.mTeachPanel.mClip);
        if (screen.Node.Find("Canvas/ui_teachTextPanel(Clone)/Panel") is { ActiveInTree: true } hint && hint.Get<Button>()!.Interactable)
            return reachable(hint);
        if (game.dialog is ui_teachInstruction lesson) return reachable(lesson.Node.Find("Canvas/Panel/root/btn_next")!);
        if (screen.Node.Find("Canvas/tips/game_teach_hand(Clone)") is not { Active: true } hand || Stage.Current.Find<MianCamera>()!.isSliding) return null;
        Vector2 place = Interface.MiddleOf(hand);
        Assert.False(Touches.OverInterface(place), $"{Interface.At(place)?.Path} hides the tile of step {TeachManager.getTeachIndex()}");
        Assert.True(place is { X: > 0, Y: > 0 } && place.X < Stage.Current.CanvasSize.X
            && place.Y < Stage.Current.CanvasSize.Y, "The tile lies outside the window");
        return place;
    }

    private static Vector2? reachable(Node node)
    {
        Vector2 place = Interface.MiddleOf(node);
        return Interface.At(place) is { } top && (top == node || top.Path.StartsWith(node.Path)) ? place : null;
    }

    private static void tap(TestGame game, Vector2 place)
    {
        Touches.Tell(0, TouchPhase.Began, place);
        Touches.Tell(0, TouchPhase.Ended, place);
        game.run(0.2f);
    }
}
