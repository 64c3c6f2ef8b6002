/*
 * Plays the campaign map as a player would, in a TestGame that runs for given seconds between
 * clicks. Most tests reach the map through Clicks.toMap, set progress with win, which reopens the
 * map, and then read nodes, texts or Global. They cover what is remembered, the chapter and its
 * signs, the orders, locked things, going back, zooming and dragging. Two longer tests step
 * through both campaigns and compare rectangles to find signs that are covered. Runs after clicks
 * matter, since dialogs, lists and toasts need time to appear or go.
 */
using Sandtable.Engine;
using SkiaSharp;

namespace Sandtable.Game.Tests;

public sealed class MapTests
{
    private static readonly game_DiffcultMode Easy = game_DiffcultMode.game_DiffcultMode_easy, Normal = game_DiffcultMode.game_DiffcultMode_normal;
    /// <summary>What lies over the map between its upper and its lower bar.</summary>
    private static readonly string[] Panels =
        ["btn_StartGame", "rightPanel", "leftPanel/ChapterField", "leftPanel/newPlayerTask", "leftPanel/dif_Field/mode", "btn_camp"];

    [Fact]
    public void Chapter_difficulty_camp_and_settings_are_as_the_player_left_them()
    {
        using var game = new TestGame();
        Clicks.toMap(game);
        // The first six levels get a star on normal here and on easy in win, so the second chapter
        // is open at both difficulties and can be chosen after the switch.
        for (int i = 0; i < 6; i++) PlayerData.UpdateStarNum(CampType.campType_Axis, i, 0, Normal);
        win(game, 6);
        game.click(Clicks.Map + "leftPanel/dif_Field/mode");
        game.run(0.5f);
        game.click(Clicks.Map + "leftPanel/dif_Field/mode1");
        game.run(1);
        game.click(Clicks.Map + "leftPanel/dif_Field/mode");
        game.run(0.5f);
        game.click(Clicks.Map + "leftPanel/ChapterField");
        game.run(0.5f);
        Assert.False(game.view.Node.Find("Canvas/Panel/bg/leftPanel/dif_Field/mode1")!.Active); // one list at a time
        Assert.Equal(2, game.view.Node.Find("Canvas/Panel/bg/ChapterSelectPanel/list/Content")!.Children.Count);
        game.view.Node.Find("Canvas/Panel/bg/ChapterSelectPanel/list/Content")!.Children[1].Get<Button>()!.Click();
        game.run(1);
        // The second entry of the list is chapter 102. Both values are checked now and again after
        // the restart, which shows that they were saved and not merely still in memory.
        Assert.Equal((102, Normal), (Global.ChapterId, Global.m_diffMode));
        game.click(Clicks.Map + "SmallBtnPanel/bg1/btn_Setting");
        game.run(1);
        const string Settings = "ui_OutGameSetting/Canvas/Panel/bg/bg/";
        game.dialog!.Node.Find<Slider>("Canvas/Panel/bg/bg/img_music_bg/slider_music").Value = 0;
        game.click(Settings + "btn_skip");
        game.click(Settings + "emp_language/btn_change");
        game.run(0.3f);
        // The third entry is German, in the fixed order that the next test checks; hence "Kapitel"
        // and "de" below.
        game.dialog!.Node.Find("Canvas/Panel/bg/bg/emp_language/sc_lanList/Viewport/Content")!.Children[2].Get<Button>()!.Click();
        game.click(Settings + "group_confirm/btn_continue");
        game.run(2);
        Assert.Equal("Kapitel", Msg.getMsgByKey(Msg_Key.key_chapter));

        // From here on all values must come from what was stored: language, music, skipping,
        // chapter and difficulty.
        game.restart();
        Assert.Equal("de", Language.getLanguageCode());
        Assert.False(AudioManager.m_musicEnable);
        Assert.Equal(0, PlayerData.m_musicVolume);
        Assert.Equal(1, Preferences.Int("AutoSkip"));
        game.run(0.5f);
        game.click(Clicks.Title + "bg");
        game.run(3);
        game.click("ui_newPlayer/Canvas/Panel/bg/btncancle"); // no battle was begun yet: the training is offered again
        game.run(1);
        game.click(Clicks.Title + "campList/camp1");
        game.run(1);
        game.click(Clicks.Title + "btn_campStart");
        game.runUntil(() => game.view is bigMap);
        game.run(1.5f);
        Assert.Equal((102, Normal), (Global.ChapterId, Global.m_diffMode));
        Assert.Equal("II", game.view.Node.Find<Text>("Canvas/Panel/bg/leftPanel/ChapterField/num").Content);
    }

    /// <summary>
    /// Runs in two languages because the list must not move the spoken one to the top or sort by
    /// translated names.
    /// </summary>
    [Theory, InlineData(Language.English), InlineData(Language.Spanish)]
    public void The_list_of_languages_keeps_its_order(int spoken)
    {
        using var game = new TestGame(spoken);
        game.open(View_Id.bigMap);
        Node group = game.openDialog(View_Id.ui_OutGameSetting).Node.Find("Canvas/Panel/bg/bg/emp_language")!;
        game.run(1);
        group.Find<Button>("btn_change").Click();
        int[] order = [Language.Chinese, Language.English, Language.German, Language.Spanish];
        Assert.Equal(order.Select(ui_OutGameSetting.GetShowLanguageText),
            group.Find("sc_lanList/Viewport/Content")!.Children.Select(item => item.Get<Panel>()!.Caption));
    }

    /// <summary>At the events while they are new; the pay for a task comes first, and whoever has followed is left alone.</summary>
    [Fact]
    public void One_arrow_at_most_points_the_way()
    {
        using var game = new TestGame();
        Clicks.toMap(game);
        win(game, 3);
        bool[] arrows()
        {
            // The broadcast makes the open map refresh itself, so the arrows are read without
            // opening the view anew.
            BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
            Node map = game.view.Node.Find("Canvas/Panel/bg")!;
            return [map.Find("leftPanel/newPlayerTask/teachEff")!.Active, map.Find("btn_EventLevel/teacheff")!.Active];
        }
        NewPlayerTask task = NewPlalyerTaskManager.findCurrentTask()!;
        Assert.Equal([false, true], arrows());
        // Raising the stored value to the target makes the task ready for its pay, which moves the
        // arrow from the events to the task. Taking the pay moves it back, and a click on the
        // events puts it out for good.
        NewPlalyerTaskManager.mTaskValues[task.mId] = task.TargetValue;
        Assert.Equal([true, false], arrows());
        NewPlalyerTaskManager.onTaskRewardReceived(task.mId);
        Assert.Equal([false, true], arrows());
        game.click(Clicks.Map + "btn_EventLevel");
        Assert.Equal([false, false], arrows());
    }

    /// <summary>Each mission names the round in which it ends at this difficulty.</summary>
    [Fact]
    public void Orders_tell_the_last_round()
    {
        using var game = new TestGame();
        LevelData[] levels = [.. GameConfigData.mLevelDatas.Values.SelectMany(all => all)];
        game_DiffcultMode[] modes = [Easy, Normal, game_DiffcultMode.game_DiffcultMode_hard];
        // No brace may be left in the text: one would mean that a placeholder such as the round
        // was never filled in. Training levels are left out.
        foreach (LevelData level in levels.Where(level => level.mCampType != CampType.campType_teach))
            Assert.All(modes, mode => Assert.Matches("^[^{}]*$", MissionGoal.of(level, mode)));
        // The second half compares with a real battle on hard, whose panel must contain the last
        // round that its board plays to.
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_105", modes[2]);
        Assert.Contains(battle.board.lastRound.ToString(), battle.screen.mTrunPanel.Find<Text>("bg/boxOther/box_missionGoal/bg/img_mission_bg/Text").Content);
    }

    [Fact]
    public void The_chapter_is_the_players_choice_and_one_just_opened_has_a_dot()
    {
        using var game = new TestGame();
        Clicks.toMap(game);
        // Five victories leave the first chapter unfinished. The sixth opens chapter 102, but the
        // view stays on 101 and only sets the dot, while the orders already name 2-1.
        win(game, 5);
        Assert.Equal((101, false), shown());
        win(game, 6);
        Assert.Equal((101, true), shown());
        Assert.Equal("2-1", game.view.Node.Find<Text>("Canvas/Panel/bg/btn_StartGame/text_Bg/Text").Content);
        chooseChapter(game, 1);
        Assert.Equal((102, false), shown());
        // Changing the difficulty and reopening the map must both keep chapter 102. Its first sign
        // is marked as next on easy alone, as the victories were won there.
        foreach (game_DiffcultMode mode in new[] { Normal, Easy }) // on normal nothing is open there yet
        {
            ((bigMap)game.view).changeDiffMode(mode, true);
            game.run(1);
            Assert.Equal((102, false), shown());
            Assert.Equal(mode == Easy, game.view.Node.Find("Canvas/Panel/bg/missionSelect/country/level0/next")!.Active);
            game.open(View_Id.bigMap);
            Assert.Equal((102, false), shown());
        }

        (int, bool) shown()
        {
            // Checked at each reading, so the name on screen can't drift from the chapter id.
            Assert.Equal(GameConfigData.ChapterDatas[Global.ChapterId].Name, ((bigMap)game.view).CurChapterName.Content);
            return (Global.ChapterId, ((bigMap)game.view).CurChapterReddot.Active);
        }
    }

    [Fact]
    public void Each_chapter_lights_one_sign_and_the_orders_keep_to_the_newest_level()
    {
        using var game = new TestGame();
        Clicks.toMap(game);
        // Eight victories are the six of the first chapter and two of the second, so 2-3 comes
        // next. Chapter one has no next level and lights its last, 1-6; the orders say 2-3 in both
        // views.
        win(game, 8);
        isLit("1-6");
        chooseChapter(game, 1);
        isLit("2-3");

        void isLit(string level)
        {
            Assert.Equal("2-3", game.view.Node.Find<Text>("Canvas/Panel/bg/btn_StartGame/text_Bg/Text").Content);
            // Children without a level plate are passed over by the null checks, and Single fails
            // both when no sign is lit and when two are.
            Node lit = Assert.Single(game.view.Node.Find("Canvas/Panel/bg/missionSelect/country")!.Children,
                node => node.Active && node.Find("bg_level")?.Get<LevelSign>()?.Lit == true);
            Assert.StartsWith(level, lit.Find<Text>("txt_level").Content);
        }
    }

    [Fact]
    public void Events_leave_the_difficulty()
    {
        using var game = new TestGame();
        Clicks.toMap(game);
        // The player's choice is kept per camp apart from the difficulty in force. Opening the map
        // must put the kept one back over the Easy set below.
        PlayerData.SelectDiffModeDic[CampType.campType_Axis] = Normal;
        Global.m_diffMode = Easy; // as an event battle leaves it
        win(game, 3);
        Assert.Equal(Normal, Global.m_diffMode);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_way_to_a_battle_of_the_other_side_changes_the_flag_too(bool fromOrders)
    {
        const CampType axis = CampType.campType_Axis;
        using var game = new TestGame();
        Clicks.toMap(game);
        win(game, 3);
        // The file at the save path and the saved index together make the first axis level count
        // as held. Its text is never read as a battle, because the test stops at the briefing.
        File.WriteAllText(LevelSaveManager.savePath(GameConfigData.mLevelDatas[axis][0], Easy), "a battle");
        LevelSaveManager.Instance.SaveLevelIndex(axis, 0, Easy);
        // The player now stands on the other side, so both ways must switch the camp back: the
        // orders button goes there directly, askToGo after a confirmed question.
        Global.SwitchCamp(game.view);
        game.run(2);
        Assert.Equal((CampType.campType_Ussr, flagOf(CampType.campType_Ussr)), (Global.m_curSelectCamp, flag()));
        if (fromOrders) game.click(Clicks.Map + "btn_StartGame");
        else
        {
            HeldLevel.askToGo(game.view, axis, 0, Easy);
            game.run(0.5f);
            game.click("MsgDialog/Canvas/Bg/btnok");
        }
        game.runUntil(() => game.dialog is ui_missionDetail);
        game.run(1);
        // Closing the briefing uncovers the map, where the camp in Global and the flag picture
        // have to agree.
        back(game);
        Assert.Equal((axis, flagOf(axis)), (Global.m_curSelectCamp, flag()));

        string flag() => game.view.Node.Find<Image>("Canvas/Panel/bg/btn_camp/flag").Picture;
        static string flagOf(CampType camp) => GameConfigData.mCampConfig[(int)camp].mFlagTexture;
    }

    [Fact]
    public void The_orders_of_a_won_campaign_name_the_next_difficulty()
    {
        using var game = new TestGame();
        Clicks.toMap(game);
        // Events don't count towards the campaign. One victory short of this number the hint at
        // the next difficulty must still be missing.
        int all = GameConfigData.mLevelDatas[CampType.campType_Axis].Count(level => !level.isEvent);
        string wayOn = Msg.getMsgByKey("key_goOnHarder", "Easy", "Normal");
        win(game, all - 1);
        Assert.DoesNotContain(wayOn, orders());
        win(game, all);
        game.run(3);
        Assert.Contains(wayOn, orders());
        // Three seconds on, no dialog may have come up: the way on is told in the orders only.
        Assert.Null(game.dialog);

        string orders() => game.view.Node.Find<Text>("Canvas/Panel/bg/btn_StartGame/text_Bg/txt_goal").Content;
    }

    [Fact]
    public void Locked_levels_and_difficulties_say_what_opens_them()
    {
        using var game = new TestGame();
        Clicks.toMap(game);
        // Signs count from 0, so level2 is mission 1-3, and the toast names 1-2 as the one that
        // opens it.
        game.click(Clicks.Map + "missionSelect/country/level2");
        Assert.Contains("1-2", toast(game));
        game.click(Clicks.Map + "leftPanel/dif_Field/mode");
        game.run(0.5f);
        // The click goes to the mask lying over the locked entry. It must answer with a toast and
        // leave the difficulty as it was.
        game.click(Clicks.Map + "leftPanel/dif_Field/mode1/mask");
        Assert.Equal(Msg.getMsgByKey("key_UnlockNormalMode"), toast(game));
        Assert.Equal(Easy, Global.m_diffMode);
        Assert.Null(game.dialog);
    }

    [Fact]
    public void A_general_beside_a_locked_sign_answers_like_the_sign()
    {
        using var game = new TestGame();
        Clicks.toMap(game);
        game.run(2);
        game.click(Clicks.Map + "missionSelect/country/level1/general/Image");
        LevelData level = GameConfigData.mLevelDatas[CampType.campType_Axis][1];
        string general = GameConfigData.mGeneralDatas[level.mGiftGeneral].m_name;
        // Two toasts are expected in this order: 1-1 opens the level, and the general joins after
        // 1-2, the level he stands beside. Comparing the whole list also rules out a third.
        Assert.Equal([Msg.getMsgByKey("key_chaptertip_unlockmissioneasy", "1-1"), Msg.getMsgByKey("key_joinsAfter", "1-2", general)],
            game.view.Node.Tree().Where(node => node.Name == "toastText").Select(node => node.Get<Text>()!.Content));
    }

    [Fact]
    public void A_reward_taken_over_the_map_opens_its_doors_and_moves_its_task()
    {
        using var game = new TestGame();
        Clicks.toMap(game);
        // Pays off each task listed before the one about owned troops, so that this one is
        // current. It relies on the order of the table.
        foreach (NewPlayerTask task in GameConfigData.mNewPlayerTask.Values.TakeWhile(one => one.mType != NewPlayerTaskType.ownTroopCount))
            NewPlalyerTaskManager.onTaskRewardReceived(task.mId);
        win(game, 1);
        Node map = game.view.Node.Find("Canvas/Panel/bg")!;
        string before = map.Find<Text>("leftPanel/newPlayerTask/text_npt").Content;
        Assert.True(map.Find("bottomPanel/btn2/lock")!.Active);
        // The map isn't reopened after the gift, so the lock and the task's text must change in
        // the view that is already open.
        Gift.give((RewardType.TYPE_TROOP, "1231", 1));
        Assert.False(map.Find("bottomPanel/btn2/lock")!.Active);
        Assert.NotEqual(before, map.Find<Text>("leftPanel/newPlayerTask/text_npt").Content);
    }

    [Fact]
    public void Escape_goes_back_from_everywhere()
    {
        using var game = new TestGame();
        Clicks.toMap(game);
        Clicks.toBriefing(game, 0);
        game.click(Clicks.Launch + "bg/troopList/slot0");
        game.run(1);
        // Each step back closes one layer: the troops, the briefing, then the settings opened
        // later, the map itself, and at the title a question. The game ends only when that
        // question is confirmed.
        back(game); // the troops
        Assert.IsType<ui_missionDetail>(game.dialog);
        back(game);
        Assert.Null(game.dialog);
        Assert.True(game.view.IsFocusView);
        game.click(Clicks.Map + "SmallBtnPanel/bg1/btn_Setting");
        game.run(1);
        back(game);
        Assert.Null(game.dialog);
        back(game); // like the arrow, at once
        game.run(2);
        Assert.IsType<ui_campSelect>(game.view);
        back(game);
        Assert.IsType<MsgDialog>(game.dialog);
        Assert.False(Host.Current.Ended);
        game.click("MsgDialog/Canvas/Bg/btnok");
        Assert.True(Host.Current.Ended);
    }

    [Fact]
    public void Two_fingers_zoom_the_map_and_tap_nothing()
    {
        using var game = new TestGame();
        Clicks.toMap(game);
        Node country = game.view.Node.Find("Canvas/Panel/bg/missionSelect/country")!;
        float rest = country.Scale.X;
        // The fingers start 200 apart and end 240 apart, so the scale must grow by 240 / 200 =
        // 1.2. The short runs let the game see each phase before the next one is told.
        Touches.Tell(0, TouchPhase.Began, new(500, 300));
        Touches.Tell(1, TouchPhase.Began, new(700, 300));
        game.run(0.05f);
        Touches.Tell(1, TouchPhase.Moved, new(740, 300));
        game.run(0.05f);
        Assert.Equal(rest * 1.2f, country.Scale.X, 0.001f);
        Touches.Tell(1, TouchPhase.Ended, new(740, 300));
        Touches.Tell(0, TouchPhase.Ended, new(500, 300));
        game.run(1);
        // Lifting the fingers must neither undo the zoom nor count as a tap, which would open a
        // briefing.
        Assert.Equal(rest * 1.2f, country.Scale.X, 0.001f);
        Assert.Null(game.dialog);
    }

    [Fact]
    public void The_wheel_zooms_the_map_and_the_mouse_drags_it_within_its_edges()
    {
        using var game = new TestGame();
        Clicks.toMap(game);
        Node country = game.view.Node.Find("Canvas/Panel/bg/missionSelect/country")!;
        float rest = country.Scale.X;
        Touches.Pointer = new(500, 300);
        Touches.Wheel = 2;
        game.run(1);
        Assert.True(country.Scale.X > rest * 1.1f);

        // The drag goes in steps of 300 far beyond the map's width, so it is sure to end at the
        // edge.
        Touches.Tell(0, TouchPhase.Began, new(500, 300));
        game.run(0.05f);
        for (int x = 500; x < 9000; x += 300)
        {
            Touches.Tell(0, TouchPhase.Moved, new(x, 300));
            game.run(0.02f);
        }
        Touches.Tell(0, TouchPhase.Ended, new(9000, 300));
        game.run(3);
        // The centred map can move by half of what it is wider than the canvas. A map 2000 wide at
        // scale 1.5 on a canvas of 1280 would stop at (3000 - 1280) / 2 = 860.
        float edge = (country.UseBox().Actual.X * country.Scale.X - Stage.Current.CanvasSize.X) / 2;
        Assert.Equal(edge, country.UseBox().Position.X, 1f);
    }

    [Fact]
    public void All_stars_of_the_missions_are_all_that_the_map_counts_and_it_congratulates()
    {
        using var game = new TestGame();
        List<LevelData> levels = GameConfigData.mLevelDatas[CampType.campType_Axis];
        // One counter runs through nine pairs: star / 3 is the star and star % 3 the difficulty,
        // so 5 means star 1 at difficulty 2. Events get none, because the map's total leaves them
        // out.
        for (int i = 0; i < levels.Count; i++)
            for (int star = 0; star < 9 && !levels[i].isEvent; star++)
                PlayerData.UpdateStarNum(CampType.campType_Axis, i, star / 3, (game_DiffcultMode)(star % 3));
        (Global.m_curSelectCamp, Global.ChapterId) = (CampType.campType_Axis, 101);
        // The text has the form "won / all"; equal halves mean that the map counts no star that
        // can't be earned.
        string[] count = game.open(View_Id.bigMap).Node.Find<Text>("Canvas/Panel/bg/ui_topComp/btn_stars/txt_stars").Content.Split(" / ");
        Assert.Equal(count[0], count[1]);
        LevelData last = levels.Last(level => !level.isEvent);
        // The orders then have two lines: the goal of the last mission that isn't an event, and
        // the congratulation with the total.
        Assert.Equal([MissionGoal.of(last, game_DiffcultMode.game_DiffcultMode_easy), Msg.getMsgByKey("key_allStars", count[1])],
            game.view.Node.Find<Text>("Canvas/Panel/bg/btn_StartGame/text_Bg/txt_goal").Content.Split('\n'));
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    [InlineData(1720, 720)]
    public void The_next_sign_and_the_one_after_it_lie_clear_of_all_panels(int width, int height)
    {
        using var game = new TestGame();
        Clicks.toMap(game);
        Interface.Resize(width, height);
        foreach (CampType camp in new[] { CampType.campType_Axis, CampType.campType_Ussr })
        {
            List<LevelData> levels = GameConfigData.mLevelDatas[camp].FindAll(level => !level.isEvent);
            Global.m_curSelectCamp = camp;
            for (int won = 0; won < levels.Count; won++)
            {
                // Only the newest victory is entered in each round, since the earlier ones stay;
                // the rounds must therefore run upwards.
                if (won > 0) PlayerData.UpdateStarNum(camp, won - 1, 0, Easy);
                PlayerData.setOpenLevel(camp, won);
                Global.ChapterId = levels[won].ChapterId;
                Node map = game.open(View_Id.bigMap).Node.Find("Canvas/Panel/bg")!;
                game.run(2);
                string[] panels = ["ui_topComp", "bar", .. Panels];
                // IndexInChapter starts at 1 and the signs' names at 0. At the end of a chapter
                // the sign after next doesn't exist or is inactive, and is skipped.
                int next = levels[won].IndexInChapter - 1;
                foreach (int sign in new[] { next, next + 1 })
                {
                    if (map.Find("missionSelect/country/level" + sign) is not { Active: true } node) continue;
                    // Only the plate and its number must be clear here, but of the upper and lower
                    // bars too, which the following test leaves out.
                    foreach (string part in new[] { "bg_level", "txt_level" })
                        Assert.DoesNotContain(panels, panel => map.Find(panel) is { Active: true } over
                            && GuiUtils.getWorldRect(over).IntersectsWith(GuiUtils.getWorldRect(node.Find(part)!)));
                }
            }
        }
    }

    [Theory]
    [InlineData(Language.English)]
    [InlineData(Language.German)]
    [InlineData(Language.Spanish)]
    [InlineData(Language.Chinese)]
    public void No_sign_covers_another_or_lies_below_a_panel(int language)
    {
        // Language matters because a longer text can widen a sign or a panel.
        using var game = new TestGame(language);
        Clicks.toMap(game);
        SortedSet<string> faults = [];
        foreach (CampType camp in new[] { CampType.campType_Axis, CampType.campType_Ussr })
        {
            List<LevelData> levels = GameConfigData.mLevelDatas[camp].FindAll(level => !level.isEvent);
            Global.m_curSelectCamp = camp;
            // Runs one step further than the test above, to the fully won campaign. Math.Min then
            // keeps to the last level's chapter, as levels[won] would be out of range.
            for (int won = 0; won <= levels.Count; won++)
            {
                if (won > 0) PlayerData.UpdateStarNum(camp, won - 1, 0, Easy);
                PlayerData.setOpenLevel(camp, won);
                Global.ChapterId = levels[Math.Min(won, levels.Count - 1)].ChapterId;
                Node map = game.open(View_Id.bigMap).Node.Find("Canvas/Panel/bg")!;
                game.run(2);
                Node[] signs = [.. map.Find("missionSelect/country")!.Children.Where(node => node.Active && node.Name.StartsWith("level"))];
                foreach (Node sign in signs)
                {
                    foreach (Node other in signs.Where(other => other != sign)) check(sign, parts(other), other.Find<Text>("txt_level").Content);
                    foreach (string panel in Panels)
                        if (map.Find(panel) is { Active: true } over) check(sign, [GuiUtils.getWorldRect(over)], $"{panel} after {won}");
                }
            }
        }
        // Faults are gathered and told together at the end, so one run shows every collision. The
        // set drops repeats of the same pair from later rounds.
        Assert.True(faults.Count == 0, string.Join("\n", faults));

        void check(Node sign, SKRect[] others, string name)
        {
            if (parts(sign).Any(part => others.Any(part.IntersectsWith))) faults.Add($"{sign.Find<Text>("txt_level").Content} and {name}");
        }

        // Only active parts count, but each sign must own all seven nodes, or Find gives null and
        // the test breaks off.
        static SKRect[] parts(Node sign) => [.. new[] { "bg_level", "marked", "next", "star0", "star1", "star2", "general" }
            .Select(part => sign.Find(part)!).Where(part => part.Active).Select(part => inner(GuiUtils.getWorldRect(part), part.Name == "bg_level" ? 5 : 1))];

        static SKRect inner(SKRect rect, float margin) // a figure leaves the corners of its place empty
        {
            // A negative margin shrinks the rectangle on all sides: with 5, a plate 60 wide is
            // tested as 50. Slight overlaps at the rims are thus allowed.
            rect.Inflate(-margin, -margin);
            return rect;
        }
    }

    [Fact]
    public void A_look_at_an_old_level_changes_neither_orders_nor_recommendation()
    {
        using var game = new TestGame();
        Clicks.toMap(game);
        win(game, 4);
        Assert.Equal("1-5", ordered());
        game.click(Clicks.Map + "missionSelect/country/level1");
        game.run(1.5f);
        back(game);
        // Four victories make 1-5 next, which is index 4. Opening the briefing of 1-2 and leaving
        // it must not change either value.
        Assert.Equal(("1-5", 4), (ordered(), ((bigMap)game.view).FindRecommendLevel()));

        string ordered() => game.view.Node.Find<Text>("Canvas/Panel/bg/btn_StartGame/text_Bg/Text").Content;
    }

    private static void back(TestGame game)
    {
        // Only tells that back was pressed; the run lets the game act on it and finish closing.
        Touches.Back = true;
        game.run(1.5f);
    }

    /// <summary>
    /// The place counts from 0 in the list, so 1 is chapter 102.
    /// </summary>
    private static void chooseChapter(TestGame game, int place)
    {
        game.click(Clicks.Map + "leftPanel/ChapterField");
        game.run(0.5f);
        game.view.Node.Find("Canvas/Panel/bg/ChapterSelectPanel/list/Content")!.Children[place].Get<Button>()!.Click();
        game.run(2);
    }

    /// <summary>Wins the first levels on easy and shows the map anew.</summary>
    private static void win(TestGame game, int levels)
    {
        for (int i = 0; i < levels; i++) PlayerData.UpdateStarNum(CampType.campType_Axis, i, 0, Easy);
        // The number of victories is also the index of the next level: after six the seventh, 2-1,
        // is open. Progress is set before the map opens, because the view is built from it.
        PlayerData.setOpenLevel(CampType.campType_Axis, levels);
        game.open(View_Id.bigMap);
        game.run(2);
    }

    private static string toast(TestGame game)
    {
        game.run(0.1f);
        // Older toasts may still be in the tree, so the last one is taken; with none at all, Last
        // throws.
        return game.view.Node.Tree().Last(node => node.Name == "toastText").Get<Text>()!.Content;
    }
}
