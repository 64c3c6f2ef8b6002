using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>Skills, weather and ground on the battle screen, by taps.</summary>
public class SkillPanelTests
{
    private const string Skills = BattleClicks.Screen + "skillPanel/";

    [Fact] public void A_general_gives_his_skills_by_taps()
    {
        using var game = new TestGame();
        BattleClicks clicks = BattleClicks.open(game, "Level_Ger_105");
        GeneralData general = GameConfigData.mGeneralDatas.Values.First(one => !PlayerData.hasGeneral(one.m_idx));
        (List<int>? skills, List<int>? levels) = (general.m_skillIds, general.m_skillUnlockLevel);
        (general.m_skillIds, general.m_skillUnlockLevel) = ([2004, 2001, 2007, 2101], [0, 0, 0, 0]);
        try
        {
            PiecesLogic unit = clicks.own(one => one.getMoveDistance() > 0 && one.canBattleAble() && one.typeOf(pieces_type.pieces_type_land));
            unit.addGeneral(general.m_idx);
            clicks.tap(unit.mBoardTileLogic!);
            game.run(0.5f);
            picture(game, "skills");
            float before = unit.getFormulaChainValue(FormulaType.Formula_reduceBeHarmedPercent, null, null);
            game.click(Skills + "skill_0/body/skill_bg");
            game.run(0.5f);
            picture(game, "detail");
            game.click(Skills + "release_bg/btn_release");
            game.run(0.4f);
            picture(game, "released");
            Assert.Equal(before + 0.24f, unit.getFormulaChainValue(FormulaType.Formula_reduceBeHarmedPercent, null, null), 3);

            game.run(2);
            clicks.board.clearSelected();
            clicks.tap(unit.mBoardTileLogic!);
            game.run(0.5f);
            release(game, 1);
            game.run(2.5f);
            picture(game, "prepared");
            Node sign = clicks.screen.mViewRoot.Find("unit/order")!;
            Assert.True(sign.Active && clicks.screen.getCmdObj(GameCmd.CMD_TAG_STANDBY) != null);
            clicks.screen.keyBack();
            Assert.Equal((false, unit.mBoardTileLogic), (sign.Active, clicks.board.mCurSelectedTile));
            (general.m_skillIds, general.m_skillUnlockLevel) = ([2101, 2005], [0, 0]); // one that waits for a tile
            unit.mSkills = null;
            clicks.board.reselectCurrentTile();
            game.run(0.5f);
            release(game, 1);
            Assert.True(sign.Active);
            unit.flagTileSelected(unit.mFlagList[0]);
            Assert.Equal((false, null), (sign.Active, clicks.screen.getCmdObj(GameCmd.CMD_TAG_STANDBY)));
            (general.m_skillIds, general.m_skillUnlockLevel) = ([2004, 2001, 2007, 2101], [0, 0, 0, 0]);
            clicks.screen.keyBack();
            Assert.Null(clicks.board.mCurSelectedTile);
            clicks.tap(unit.mBoardTileLogic!);
            game.run(0.5f);
            Assert.Equal("5", clicks.screen.mSkillPanel.Find<Text>("skill_0/body/txt_cooldown").Content);
            release(game, 3);
            game.run(0.9f);
            picture(game, "strategy");
            Assert.IsType<StrategySkillReleasePanel>(game.dialog);
            Assert.Equal(0.9f, Stage.Current.TimeScale);
            game.run(4);
            Assert.Null(game.dialog);
            Assert.Equal(PlayerData.mSpeedUpNum / 10f, Stage.Current.TimeScale);
        }
        finally { (general.m_skillIds, general.m_skillUnlockLevel) = (skills, levels); }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_refused_skill_leaves_the_unit_its_marks(bool hasPreparedAnother)
    {
        const int general = 101, needsTarget = 2002, forcedMarch = 2001;
        using var game = new TestGame();
        BattleClicks clicks = BattleClicks.open(game, "Level_Ger_105");
        PiecesLogic unit = clicks.own(one => one.getMoveDistance() > 0 && one.canBattleAble() && one.typeOf(pieces_type.pieces_type_land)
            && one.getAttackAbleList(true).Count == 0);
        PlayerData.addGeneral(general);
        PlayerData.getGeneralById(general)!.learnSkill(0, needsTarget);
        PlayerData.getGeneralById(general)!.learnSkill(1, forcedMarch);
        unit.addGeneral(general);
        clicks.tap(unit.mBoardTileLogic!);
        game.run(0.5f);
        if (hasPreparedAnother)
        {
            release(game, 1);
            game.run(2.5f);
            clicks.tap(unit.mBoardTileLogic!);
            game.run(0.5f);
        }
        release(game, 0);
        game.run(0.5f);
        Assert.False(clicks.screen.mSkillPanel.Find("skill_1/body/selected")!.Active); // what was prepared is dropped
        BoardTileLogic goal = unit.moveAblePath.First(tile => tile != unit.mBoardTileLogic);
        clicks.tap(goal);
        clicks.tap(goal);
        game.run(5);
        Assert.Same(goal, unit.mBoardTileLogic);
    }

    [Fact] public void An_open_weather_panel_needs_no_warning_beside_it_in_the_next_round_either()
    {
        using var game = new TestGame();
        BattleClicks clicks = BattleClicks.open(game, "Level_SU_306");
        Node strip = clicks.screen.mViewRoot.Find("UI_TopPart/img_weather")!;
        Assert.True(strip.Active);
        game.click(BattleClicks.Screen + "UI_LiftTop/btn_weather");
        game.run(1);
        Assert.False(strip.Active);
        clicks.endTurn();
        Assert.Equal((true, true, false), (clicks.screen.mWeatherPanelOpen, clicks.screen.isAlarmBgActive, strip.Active));
    }

    [Fact] public void The_weather_is_announced_shown_and_explained()
    {
        using var game = new TestGame();
        BattleClicks clicks = BattleClicks.open(game, "Level_Ger_105");
        int next = clicks.board.RoundCount + 2;
        (PlayerData.CurGameWeather, PlayerData.CurGameWeatherTurn) = ([WeatherType.wt_snow], [next]);
        Node strip = clicks.screen.mViewRoot.Find("UI_TopPart/img_weather")!, panel = clicks.screen.mViewRoot.Find("UI_weather")!;
        clicks.endTurn();
        Assert.Equal((true, "Rounds until snow: 1"), (strip.Active, strip.Find<Text>("txt_alarm").Content));
        picture(game, "warning");
        clicks.screen.showMessage("An older word");
        game.click(BattleClicks.Screen + "UI_TopPart/img_weather");
        game.run(0.7f);
        Assert.Null(clicks.screen.Node.Find("Canvas/toastText"));
        Assert.Equal((false, GameConfigData.mWeatherConfig[WeatherType.wt_snow].mWeatherEffects![0].mDes),
            (strip.Active, panel.Find<Text>("bg/next/des0/txt_des").Content));
        clicks.screen.closeWeatherPanel();
        game.run(0.7f);
        Assert.True(strip.Active);
        clicks.endTurn();
        Assert.Equal((false, WeatherType.wt_snow), (strip.Active, PlayerData.CurWeatherType));
        game.click(BattleClicks.Screen + "UI_LiftTop/btn_weather");
        game.run(0.7f);
        clicks.tap(clicks.board.mDicBoard.Values.First(tile => tile.PiecesCount == 0 && tile.mTile.mPieces is [.., var ground]
            && ground.config.mType == pieces_type.pieces_type_senlin));
        game.run(0.3f);
        picture(game, "weather");
        Assert.Equal("Snow", panel.Find<Text>("bg/title").Content);
        Assert.Equal("Defence +25%", clicks.screen.mViewRoot.Find<Text>("UI_LiftTop/terrain_buf/row0/txt_terrain_buf").Content);
    }

    /// <summary>By a double click: the second one must not reach the board and take back what the first has prepared.</summary>
    private static void release(TestGame game, int skill)
    {
        game.click(Skills + $"skill_{skill}/body/skill_bg");
        game.run(0.5f);
        game.doubleClick(new BattleClicks(game).screen.mSkillPanel.Find("release_bg/btn_release")!);
    }

    private static void picture(TestGame game, string name)
    {
        if (Environment.GetEnvironmentVariable("PICTURES") is { Length: > 0 } folder) game.shot(Path.Combine(folder, name + ".png"));
    }
}
