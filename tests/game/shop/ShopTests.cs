namespace Sandtable.Game.Tests;

public sealed class ShopTests : IDisposable
{
    private readonly TestGame m_game = new();

    public void Dispose() => m_game.Dispose();

    [Theory]
    [InlineData(99, "$0.99")]
    [InlineData(100, "$1")]
    [InlineData(150, "$1.5")]
    public void Prices_are_short(int hundredths, string text) => Assert.Equal(text, Figures.price(hundredths));

    [Theory]
    [InlineData(2, 3, 0, 0, "2 DAYS")]
    [InlineData(0, 3, 5, 0, "03:05")]
    [InlineData(0, 0, 7, 0, "00:07")]
    [InlineData(0, 0, 0, 40, "")]
    public void Offers_say_how_long_they_last(int days, int hours, int minutes, int seconds, string text) =>
        Assert.Equal(text, ShopRules.timeFormat(new TimeSpan(days, hours, minutes, seconds)));

    [Fact] public void Small_cards_fill_the_gaps_that_wide_ones_leave() =>
        Assert.Equal([(0, 0), (1, 0), (0, 1), (3, 0), (2, 1)], ShopRules.places(4, [1, 2, 2, 1, 1]));

    [Fact] public void What_is_sold_out_comes_last()
    {
        PlayerData.setBoughtShopItem(97);
        m_game.open(View_Id.ui_shop);
        List<int> medals = ((ui_shop)m_game.view).m_pageDataDic[ShopPage.page_medal];
        Assert.Equal((97, 104), (medals[^1], medals[0]));
    }

    /// <summary>The card of an offer on the page on show.</summary>
    /// <summary>What the player sees who lacks so many medals.</summary>
    private Node openForShortage(int medals)
    {
        m_game.open(View_Id.bigMap);
        m_game.run(1);
        ShopDialogs.openLittle(new Price(medals: medals));
        m_game.run(0.5f);
        return m_game.dialog!.Node.Find("Canvas/Panel/bg")!;
    }

    private Node cardOf(int shopId)
    {
        string name = ShopRules.nameOf(GameConfigData.mShopData[shopId]);
        return Assert.IsType<ui_shop>(m_game.view).m_rightPanel.Find("Content")!.Children
            .Single(card => card.FindDeep("txt_name")!.Get<Text>()!.Content.Equals(name, StringComparison.OrdinalIgnoreCase));
    }

    private void openPageOf(int shopId)
    {
        ui_shop.showView(GameConfigData.mShopData[shopId].m_pageIdx, (int)View_Id.ui_shop);
        m_game.run(0.5f);
    }

    private void tapPicture(int shopId)
    {
        Node picture = cardOf(shopId).Find("img_icon")!;
        picture.GetAbove<ScrollView>()!.Show(picture);
        m_game.run(0.5f);
        foreach (TouchPhase phase in new[] { TouchPhase.Began, TouchPhase.Ended })
        {
            Touches.Tell(0, phase, Interface.MiddleOf(picture));
            m_game.run(0.1f);
        }
    }

    [Theory, InlineData(97, null), InlineData(4, null), InlineData(2, typeof(ui_starGift)), InlineData(131, typeof(ui_BattlePassGift))]
    public void The_picture_of_what_is_bought_opens_nothing_but_a_track(int shopId, Type? opened)
    {
        m_game.wait(new DateTime(2026, 5, 6, 12, 0, 0) - Clock.Now); // in the first season
        m_game.restart();
        PlayerData.SevenDaystime = "";
        PlayerData.setBoughtShopItem(shopId);
        openPageOf(shopId);
        tapPicture(shopId);
        Assert.Equal(opened, m_game.dialog?.GetType());
    }

    [Fact] public void A_pack_around_a_general_whom_the_player_has_is_sold_and_says_what_comes_in_place_of_him()
    {
        const int Pack = 4, General = 102;
        PlayerData.addGeneral(General);
        int price = GameConfigData.mGeneralDatas[General].Price;
        openPageOf(Pack);
        PopupConfigData rule = new() { m_content = popup_content.content_gift, m_contentParam = new() { ["ids"] = $"{Pack}", ["random"] = "100" } };
        foreach (Action offer in new[] { () => tapPicture(Pack), () => Global.showConfigPopup(rule) })
        {
            offer();
            m_game.run(0.5f);
            ui_giftDialog dialog = Assert.IsType<ui_giftDialog>(m_game.dialog);
            Assert.EndsWith($"{price} medals instead.", dialog.Node.Find<Text>("Canvas/Panel/bg/txt_des").Content);
            UIManager.DestoryView(dialog);
        }
        PurchaseHelper.mInstance!.LastPauches("order,1," + GameConfigData.mShopData[Pack].m_sku);
        m_game.run(0.1f);
        Assert.Equal(price, PlayerData.Medal);
    }

    [Theory, InlineData(2001), InlineData(2004)]
    public void The_daily_gift_and_its_page_have_a_dot_until_it_is_looked_at(int gift)
    {
        PlayerData.mIsHadBuyFreeMedalGift = 1;
        DailyGiftManager.Instance.todayGiftId = gift;
        openPageOf(gift);
        Panel page = ((ui_shop)m_game.view).m_leftPanel.Find("Content")!.Children[GameConfigData.mShopData[gift].m_pageIdx].Get<Panel>()!;
        Assert.Equal((true, true), (page.Marked, cardOf(gift).Find("img_icon/img_red")!.Active));
        tapPicture(gift);
        m_game.run(0.5f);
        m_game.click("UI_DailyGift/Canvas/Panel/bg/btn_close");
        Assert.Equal((false, false), (page.Marked, cardOf(gift).Find("img_icon/img_red")!.Active));
    }

    [Fact] public void At_midnight_the_open_shop_shows_the_new_daily_gift_and_what_yesterday_paid()
    {
        SevenDayActivityManager.mOpenDay = 7;
        DailyTaskData done = PlayerData.dailytaskdata.Find(task => GameConfigData.mDailyTaskConfig[task.m_id].m_rewardMoney > 0)!;
        done.m_isCanget = true;
        m_game.wait(Clock.Now.Date.AddDays(1).AddSeconds(-5) - Clock.Now);
        DailyGiftManager gifts = DailyGiftManager.Instance;
        foreach (int id in gifts.GetAllDailyGift()) GameConfigData.mShopData[id].m_pageIdx = (int)ShopPage.page_medal; // whichever is drawn
        gifts.BuyGift();
        openPageOf(gifts.todayGiftId);
        m_game.runUntil(gifts.CanBuyGift);
        m_game.run(0.1f);
        Assert.True(cardOf(gifts.todayGiftId).Find<Button>("btn_buy").Interactable);
        Assert.Equal(Figures.number(GameConfigData.mDailyTaskConfig[done.m_id].m_rewardMoney),
            ((ui_shop)m_game.view).ui_TopComp.mBgMoneyRes.AllBelow<Text>().First().Content);
        tapPicture(gifts.todayGiftId);
        Assert.IsType<UI_DailyGift>(m_game.dialog);
    }

    [Theory]
    [InlineData(0.1f)] // before the hint has come
    [InlineData(1f)]
    public void A_purse_that_is_clicked_says_its_sentence_once(float restsBefore)
    {
        m_game.open(View_Id.ui_shop);
        m_game.run(1);
        Touches.Pointer = Interface.MiddleOf(m_game.view.Node.GetBelow<ui_topComp>()!.mBgHonorRes.Find("about")!);
        m_game.run(restsBefore);
        Touches.Tell(0, TouchPhase.Began, Touches.Pointer);
        Touches.Tell(0, TouchPhase.Ended, Touches.Pointer);
        m_game.run(1);
        Assert.Single(m_game.view.Node.AllBelow<Text>(), text => text.Node.ActiveInTree && text.Content == Msg.getMsgByKey("key_useHonour"));
    }

    /// <summary>Whatever costs more gives more for each coin; what is sold once is no worse than the sums around it, doubled as they begin.</summary>
    [Fact] public void Dearer_is_better_value()
    {
        static double value(int id) => (double)GameConfigData.mShopData[id].m_rewardNums[0] / GameConfigData.mShopData[id].Price;
        foreach (int[] ladder in new int[][] { [104, 105, 106, 107, 108, 109], [100, 101, 102, 103, 119], [61, 64, 65] })
            Assert.Equal(ladder, ladder.OrderBy(value));
        Assert.InRange(value(97), 2 * value(105), 2 * value(106));
        Assert.True(value(2001) > 2 * value(104));
    }

    [Fact] public void From_the_generals_of_whom_those_for_hire_stand_first_one_returns_to_the_same_page()
    {
        PlayerData.addGeneral(101);
        PlayerData.mIsTeachGeneralView = true;
        ui_shop shop = ui_shop.showView((int)ShopPage.page_coin, (int)View_Id.ui_shop)!;
        m_game.run(0.5f);
        shop.keyPage((int)ShopPage.page_general);
        m_game.runUntil(() => m_game.view is ui_general);
        Assert.Contains("shut", Assert.Throws<InvalidOperationException>( // a tap that was meant for the shop
            () => m_game.click("ui_general/Canvas/root/Box_base/ui_topComp/btn_close")).Message);
        m_game.run(1);
        Assert.True(m_game.view.Node.Find<ScrollList>("Canvas/root/panel_generalList/ScrollView").shown.First().Find("bg/hire")!.Active);
        Assert.IsType<ui_general>(m_game.view).keyBack();
        m_game.run(1);
        Assert.Equal((int)ShopPage.page_coin, Assert.IsType<ui_shop>(m_game.view).curSelectPageIdx);
    }

    [Fact] public void Of_the_offers_for_a_shortage_those_that_cover_it_stand_first()
    {
        Node cards = openForShortage(620).Find("img_bg/img_mask/content")!;
        Text[] names = [.. cards.Children.Select(card => card.FindDeep("txt_name")!.Get<Text>()!)];
        int[] medals = [.. names.Select(name => int.Parse(string.Concat(name.Content.Where(char.IsDigit))))];
        Assert.Contains(medals, one => one < 620);
        Assert.True(medals[0] >= 620);
        Assert.Equal(medals.OrderByDescending(one => one >= 620), medals);
    }

    [Fact] public void A_purchase_is_seen_behind_it_among_the_offers_for_a_shortage()
    {
        Node root = openForShortage(300);
        Assert.StartsWith("300 medals missing", root.Find<Text>("txt_des").Content);
        PurchaseHelper.mInstance!.LastPauches("order,1," + GameConfigData.mShopData[104].m_sku);
        m_game.run(0.1f);
        Assert.Equal("", root.Find<Text>("txt_des").Content);
        Assert.Contains("200 medals", root.AllBelow<Text>(alsoInactive: false).Select(text => text.Content));
    }

    [Theory, InlineData(View_Id.ui_LittleShop, "minishop_succes_200 minishop_succes_800 minishop_succes_2800"), InlineData(View_Id.ui_GameMinishop, "")]
    public void The_little_shop_reports_the_medals_that_it_sells_without_the_store(View_Id shop, string reports)
    {
        foreach (int id in new[] { 104, 105, 106 }) GameConfigData.mShopData[id].m_payType = PayType.TYPE_MONEY;
        PlayerData.Money = 5000;
        Node cards = m_game.openDialog(shop, new uiParam().PutIntValue("Lacktype", 1)).Node.Find("Canvas/Panel/bg/img_bg/img_mask/content")!;
        foreach (Node card in cards.Children) card.Find<Button>("btn_buy").Click();
        Assert.Equal(200 + 800 + 2800, PlayerData.Medal);
        IEnumerable<string> sent = TalkingDataUtils.m_Instance!.m_events.Select(one => one.name);
        Assert.Equal(reports, string.Join(' ', sent.Where(name => name.StartsWith("minishop_succes", StringComparison.Ordinal))));
    }

    [Fact] public void A_pass_pays_again_from_midnight_on_while_its_dialog_is_open()
    {
        Subscription.monthly.begin();
        Button claim = m_game.openDialog(View_Id.ui_vipsvipDialog).Node.Find<Button>("Canvas/Panel/bg/svip/btn_receive");
        Assert.False(claim.Interactable);
        m_game.wait(TimeSpan.FromHours(12));
        m_game.run(1.1f);
        Assert.True(claim.Interactable);
    }

    [Fact] public void The_free_medals_have_a_card_of_their_own_and_come_at_one_tap()
    {
        ui_shop shop = ui_shop.showView((int)ShopPage.page_medal, (int)View_Id.ui_shop)!;
        m_game.run(0.5f);
        Assert.Equal("30 medals", first());
        Assert.True(ShopDialogs.isAnyWaiting);
        m_game.click("ui_shop/Canvas/Panel/bg/rightPanel/Content/shopItem(Clone)/btn_buy");
        Assert.Equal((30, typeof(ui_itemGet), false), (PlayerData.Medal, m_game.dialog!.GetType(), ShopDialogs.isAnyWaiting));
        Assert.NotEqual("30 medals", first());
        m_game.openDialog(View_Id.ui_MedalGiftDialog);
        Assert.False(m_game.dialog!.Node.Find("Canvas/Panel/bg/packs/free")!.Active);

        string first()
        {
            m_game.run(0.1f);
            return shop.m_rightPanel.Find("Content")!.Children[0].FindDeep("txt_name")!.Get<Text>()!.Content;
        }
    }

    [Fact] public void Money_is_paid_with_medals_and_a_shortage_leads_to_them()
    {
        ui_shop shop = ui_shop.showView(3, (int)View_Id.ui_shop)!;
        m_game.run(0.5f);
        m_game.click("ui_shop/Canvas/Panel/bg/rightPanel/Content/shopItem(Clone)/btn_buy");
        Assert.Equal((2, 0), (shop.curSelectPageIdx, PlayerData.Money));
        PlayerData.Medal = 250;
        shop.keyPage(3);
        m_game.run(0.5f);
        m_game.click("ui_shop/Canvas/Panel/bg/rightPanel/Content/shopItem(Clone)/btn_buy");
        Assert.Equal(250, PlayerData.Medal); // it asks first
        m_game.run(0.5f);
        m_game.click("BuyDialog/Canvas/Panel/Bg/btn_buy");
        Assert.Equal((50, 4000), (PlayerData.Medal, PlayerData.Money));
        Assert.IsType<ui_itemGet>(m_game.dialog);
    }

    [Fact] public void The_first_purchase_of_a_sum_is_called_what_it_brings()
    {
        foreach (string sum in new[] { "16,000 medals", "8,000 medals" })
        {
            PlayerData.Medal = 0;
            Assert.Equal(sum, ShopRules.nameOf(GameConfigData.mShopData[107]));
            PurchaseHelper.mInstance!.LastPauches("order,1," + GameConfigData.mShopData[107].m_sku);
            m_game.run(0.1f);
            Assert.Equal(sum, RewardShow.words(RewardType.TYPE_MEDAL, "-1", PlayerData.Medal));
        }
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_weekly_pass_pays_seven_times_wherever_it_was_bought(bool inItsDialog)
    {
        if (inItsDialog) m_game.openDialog(View_Id.ui_vipsvipDialog);
        PurchaseHelper.mInstance!.LastPauches("order,1," + GameConfigData.mShopData[0].m_sku);
        m_game.run(0.1f);
        Assert.Equal((200, 10000, 1), (PlayerData.Medal, PlayerData.Money, PlayerData.m_VipDayCount));
        Assert.False(Subscription.weekly.isClaimable);
        for (int day = 2; day <= 7; day++)
        {
            Assert.True(Subscription.weekly.isActive);
            PlayerData.m_preWeekVipGetTime = PlayerData.m_preWeekVipGetTime.AddDays(-1);
            Assert.True(Subscription.weekly.isClaimable);
            Subscription.weekly.claim();
        }
        Assert.Equal((1400, false, 0), (PlayerData.Medal, PlayerData.m_isVip, PlayerData.m_VipDayCount));
    }

    [Fact] public void An_honour_pack_paid_for_after_its_dialog_closed_still_counts()
    {
        PurchaseHelper.mInstance!.LastPauches("order,1," + GameConfigData.mShopData[120].m_sku);
        m_game.run(0.1f);
        m_game.restart();
        Assert.Equal((100, 1), (PlayerData.Honor, PlayerData.mHonorGiftBoughtCount));
        PurchaseHelper.mInstance!.LastPauches("order,1," + GameConfigData.mShopData[120].m_sku);
        m_game.run(0.1f);
        Assert.True(Global.HasBoughtHonorGift());
    }

    [Fact] public void A_pair_of_packs_is_sold_out_when_both_are_bought()
    {
        ShopData first = GameConfigData.mShopData.Values.First(one => one.m_slaveID > 0);
        foreach (int id in new[] { first.m_id, first.m_slaveID })
        {
            Assert.False(Global.hasLimitShopItem(first));
            PlayerData.setBoughtShopItem(id);
        }
        Assert.True(Global.hasLimitShopItem(first));
    }

    [Fact] public void The_daily_purchase_is_one_in_the_store()
    {
        DailyTaskData task = PlayerData.dailytaskdata.Find(one => GameConfigData.mDailyTaskConfig[one.m_id].m_tasktype == TaskType.type_Chongzhi)!;
        PlayerData.Medal = 200;
        ui_shop shop = (ui_shop)m_game.open(View_Id.ui_shop);
        shop.keyPage(3);
        m_game.run(0.5f);
        m_game.click("ui_shop/Canvas/Panel/bg/rightPanel/Content/shopItem(Clone)/btn_buy");
        m_game.run(0.5f);
        m_game.click("BuyDialog/Canvas/Panel/Bg/btn_buy");
        Assert.Equal((0, 0), (PlayerData.Medal, task.m_Curval));
        PurchaseHelper.mInstance!.LastPauches("order,1," + GameConfigData.mShopData[104].m_sku);
        m_game.run(0.1f);
        Assert.Equal(1, task.m_Curval);
    }

    [Fact] public void Every_pack_has_a_picture()
    {
        m_game.open(View_Id.ui_shop);
        foreach (ShopData item in GameConfigData.mShopData.Values)
        {
            if (item.m_pageIdx < 0 || item.m_giftIcon == "" || item.mIsDailyGift || item.m_slaveID >= 0 || item.m_id == 0) continue;
            m_game.openDialog(View_Id.ui_giftDialog, new uiParam().PutIntValue("shopIdx", item.m_id));
            m_game.run(0.1f);
            UIManager.DestoryCurActived();
            m_game.run(0.1f);
        }
    }
}
