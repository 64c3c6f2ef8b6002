using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>What is shown by itself, and how rarely.</summary>
public sealed class OfferTests : IDisposable
{
    private readonly TestGame m_game = new(now: new DateTime(2026, 5, 6, 22, 0, 0), reminders: true);

    public void Dispose() => m_game.Dispose();

    private static PopupConfigData rule(int id, popup_exclusive exclusive = popup_exclusive.exclusive_none, popup_content content = popup_content.content_gift,
        string keepsAway = "") =>
        new() { mId = id, m_exclusive = exclusive, m_content = content, m_exclusiveParam = new() { ["contentType"] = keepsAway } };

    /// <summary>Goes to the map and closes what opens there; tells what it was.</summary>
    private List<Type> visitMap()
    {
        List<Type> seen = [];
        m_game.open(View_Id.bigMap);
        for (int i = 0; i < 5; i++)
        {
            for (int wait = 0; wait < 20 && m_game.dialog == null; wait++) m_game.run(0.2f);
            if (m_game.dialog is not { } dialog) break;
            if (dialog is not ui_itemGet) seen.Add(dialog.GetType());
            if (dialog is ui_dailyReward) dialog.keyBack(); // takes what it brings
            else UIManager.DestoryView(dialog);
        }
        return seen;
    }

    [Fact] public void A_newcomer_s_first_day_brings_the_sign_in_after_the_second_victory_and_nothing_else()
    {
        List<(int won, Type dialog)> seen = [];
        for (int won = 0; won <= 9; won++)
            foreach (bool isWin in new[] { true, false })
            {
                PlayerData.setOpenLevel(CampType.campType_Axis, won);
                if (won > 0) (Global.LastFinishLevelId, Global.mLastFinishLevelWinState) = (100 + won, isWin);
                seen.AddRange(visitMap().Select(dialog => (won, dialog)));
            }
        Assert.Equal([(2, typeof(ui_dailyReward))], seen);
    }

    [Fact] public void Rules_that_pass_together_are_shown_one_after_another()
    {
        OrderedDictionary<int, PopupConfigData> rules = PopupManager.Instance!.mConfigData;
        rules.Clear();
        foreach (View_Id view in new[] { View_Id.ui_Roulette, View_Id.ui_DailyTask, View_Id.ui_EasterActicityPoster })
        {
            PopupConfigData one = rules[(int)view] = rule((int)view, content: popup_content.content_taregtView);
            (one.m_trigger, one.m_conditionUseType, one.mRate) = (popup_trigger.popup_trigger_onGameLoaded, popup_conditionUseType.conditionUseType_and, 100);
            one.m_contentParam = new() { ["viewid"] = $"{(int)view}" };
        }
        Assert.Equal([typeof(ui_Roulette), typeof(ui_DailyTask), typeof(ui_EasterActicityPoster)], visitMap());
    }

    [Fact] public void Later_the_sign_in_shows_once_a_day()
    {
        PlayerData.setOpenLevel(CampType.campType_Axis, 3);
        Assert.Equal([typeof(ui_dailyReward)], visitMap());
        Assert.Empty(visitMap());
    }

    [Fact] public void The_sign_in_and_the_word_about_late_rewards_come_one_after_the_other()
    {
        PlayerData.setOpenLevel(CampType.campType_Axis, 3);
        LateRewards.countPoints(40);
        Assert.Equal([typeof(ui_dailyReward), typeof(MsgDialog)], visitMap());
    }

    [Theory, InlineData(CampType.campType_Axis), InlineData(CampType.campType_Ussr)]
    public void The_sign_in_reaches_whoever_goes_on_at_once_on_either_map(CampType map)
    {
        Global.m_curSelectCamp = map;
        PlayerData.setOpenLevel(CampType.campType_Axis, 3);
        m_game.open(View_Id.bigMap);
        for (int tap = 0; tap < 8; tap++) tapBriefing();
        Assert.True(PlayerData.isGetDailySignRew);
        Assert.NotEqual(0, PlayerData.Money);
    }

    [Fact] public void A_click_that_was_meant_for_the_map_does_not_close_an_offer_unread()
    {
        PlayerData.setOpenLevel(CampType.campType_Axis, 5);
        PlayerData.isGetDailySignRew = true;
        OrderedDictionary<int, PopupConfigData> rules = PopupManager.Instance!.mConfigData;
        PopupConfigData poster = rules[20];
        rules.Clear();
        rules[20] = poster;
        (poster.m_limit, poster.m_limitParam) = ([], []);
        m_game.open(View_Id.bigMap);
        m_game.run(0.6f);
        tapBriefing();
        m_game.run(0.5f);
        Assert.IsType<ui_EasterActicityPoster>(m_game.dialog);
        tapBriefing(); // beside its window
        m_game.run(0.5f);
        Assert.Null(m_game.dialog);
    }

    /// <summary>Where the map has its big button, whatever lies above it.</summary>
    private void tapBriefing()
    {
        foreach (TouchPhase phase in new[] { TouchPhase.Began, TouchPhase.Ended })
        {
            Touches.Tell(0, phase, Interface.MiddleOf(m_game.view.Node.Find("Canvas/Panel/bg/btn_StartGame/action")!));
            m_game.run(0.1f);
        }
    }

    [Fact] public void Counts_survive_a_restart_and_a_damaged_file_starts_anew()
    {
        PlayerData.setOpenLevel(CampType.campType_Axis, 5);
        SevenDayActivityManager.mOpenDay = 7;
        Assert.Equal([typeof(ui_dailyReward)], visitMap());
        Assert.Equal([typeof(ui_DailyTask)], visitMap());
        PlayerData.saveToFile();
        m_game.restart();
        Assert.Empty(visitMap());
        Files.Finish();
        File.WriteAllBytes(Global.mWritePath + "PopupManager.assets", [1, 2, 3]);
        m_game.expect("PopupManager.assets cannot be read");
        m_game.restart();
        Assert.True(PopupManager.mIsFirstLoad);
        Assert.Equal([typeof(ui_DailyTask)], visitMap());
    }

    [Fact] public void Rules_drive_each_other_out()
    {
        PopupConfigData plain = rule(1), all = rule(2, popup_exclusive.exclusive_all), other = rule(3, popup_exclusive.exclusive_all);
        Assert.Equal([all, other], PopupRules.exclusive([plain, all, other]));
        PopupConfigData first = rule(4, popup_exclusive.exclusive_content, keepsAway: "0,1"), sign = rule(5, content: popup_content.content_sign);
        Assert.Equal([first, sign], PopupRules.exclusive([first, plain, sign]));
    }

    [Fact] public void A_pick_by_weight_fills_what_is_missing()
    {
        List<int> weights = [20, 30];
        Assert.InRange(Global.AverageRandom(weights), 0, 1);
        Assert.Equal([45, 55], weights);
    }

    [Fact] public void A_film_pays_once_seen_to_its_end()
    {
        m_game.open(View_Id.bigMap);
        m_game.openDialog(View_Id.UI_WatchAdsPanel);
        m_game.run(0.5f);
        void watch(float seconds)
        {
            m_game.click("UI_WatchAdsPanel/Canvas/Panel/bg/btn_watch");
            m_game.run(seconds);
            m_game.click("ui_sampleAd/Canvas/Panel/bg/btn_close");
            m_game.run(0.5f);
        }
        watch(2);
        Assert.Equal((0, 0), (PlayerData.Medal, PlayerData.mAdsCount));
        watch(6);
        Assert.Equal((5, 1), (PlayerData.Medal, PlayerData.mAdsCount));
        Assert.IsType<ui_itemGet>(m_game.dialog);
    }

    [Fact] public void Chests_are_drawn_when_they_are_bought()
    {
        for (int i = 0; i < 200; i++)
        {
            Assert.Contains(MedalChests.draw(1), new[] { 6, 8 });
            Assert.InRange(MedalChests.draw(5), 4, 9);
            Assert.InRange(MedalChests.draw(9), 2, 9);
        }
        PurchaseHelper.mInstance!.LastPauches("order,1," + GameConfigData.mShopData[64].m_sku);
        m_game.run(0.1f);
        Assert.Equal(12, PlayerData.mMedalGifts.Count);
        int[] prizes = [.. PlayerData.mMedalGifts];
        m_game.restart();
        Assert.Equal(prizes, PlayerData.mMedalGifts);
    }

    [Fact] public void A_tap_on_the_star_track_claims_one_reward_and_medals_stand_for_a_general_who_is_owned()
    {
        for (int star = 0; star < 3; star++) PlayerData.UpdateStarNum(CampType.campType_Axis, 0, star, game_DiffcultMode.game_DiffcultMode_easy);
        PlayerData.setBoughtShopItem(2);
        PlayerData.addGeneral(114); // the paid reward of the first column
        Node column = m_game.openDialog(View_Id.ui_starGift).Node.Find("Canvas/Panel/bg/scroll/Content")!.Children[0];
        column.Find<Button>("pay").Click();
        m_game.run(0.1f);
        int price = GameConfigData.mGeneralDatas[114].Price;
        RewardItemData shown = Assert.Single(Assert.IsType<ui_itemGet>(m_game.dialog).m_rewardItemList);
        Assert.Equal((RewardType.TYPE_MEDAL, price), (shown.m_rewardType, shown.m_rewardNum));
        Assert.Equal((0, price, true), (PlayerData.Money, PlayerData.Medal, StarTrack.isAnyWaiting(CampType.campType_Axis)));
        column.Find<Button>("free").Click();
        Assert.Equal((600, price, false), (PlayerData.Money, PlayerData.Medal, StarTrack.isAnyWaiting(CampType.campType_Axis)));
    }

    [Theory, InlineData(51, 0.5f), InlineData(102, 1), InlineData(108, 1)]
    public void The_star_track_is_full_at_its_last_reward(int stars, float share)
    {
        for (int i = 0; i < stars; i++) PlayerData.UpdateStarNum(CampType.campType_Axis, i / 9, i / 3 % 3, (game_DiffcultMode)(i % 3));
        Node track = m_game.openDialog(View_Id.ui_starGift).Node.Find("Canvas/Panel/bg")!;
        Assert.Equal((Figures.outOf(stars, 102), share), (track.Find<Text>("txt_star").Content, track.Find<Panel>("img_progress").Share));
    }

    [Fact] public void The_star_track_gives_what_stars_and_passes_open()
    {
        Global.m_curSelectCamp = CampType.campType_Ussr;
        foreach (StarTrack row in StarTrack.of(Global.m_curSelectCamp)) row.claim(3);
        Assert.Equal((8, 8, 8, 0, 0, 0), (PlayerData.m_starFreeAllies, PlayerData.m_starPayAllies, PlayerData.m_starPay2Ussr,
            PlayerData.m_starFreeGermen, PlayerData.m_starPayGermen, PlayerData.m_starPay2Germen));
        Assert.Equal([true, false, false], StarTrack.of(Global.m_curSelectCamp).Select(row => row.isBought));
    }

    [Fact] public void The_picture_of_a_reward_belongs_to_the_card_that_claims_it()
    {
        RechargeActivityManager.Instance.AddUSDCost(5);
        m_game.openDialog(View_Id.UI_RechargeActivityPanel);
        m_game.run(0.5f);
        m_game.click("UI_RechargeActivityPanel/Canvas/Panel/bg/recharge_0(Clone)/RewardList/tier 0/reward/img");
        Assert.Equal((60, 2000), (PlayerData.Medal, PlayerData.Money));
    }
}
