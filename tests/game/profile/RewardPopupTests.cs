namespace Sandtable.Game.Tests;

public sealed class RewardPopupTests
{
    private const string GetButton = "ui_itemGet/Canvas/Panel/bg/none/btn_get";

    [Fact]
    public void Troops_come_one_by_one_and_the_rest_flies_into_the_purses()
    {
        using var game = new TestGame();
        (PlayerData.Money, PlayerData.Medal) = (5500, 20);
        int closed = 0;
        ui_itemGet popup = open(() => closed++, new(RewardType.TYPE_TROOP, troop() + "|-1", 1), new(RewardType.TYPE_MONEY, "-1", 500),
            new(RewardType.TYPE_MEDAL, "-1", 20));
        game.run(1);
        Assert.Equal(("5,000", "0"), (number(popup, "bg_moneyRes"), number(popup, "bg_medalRes")));
        Assert.Equal(GameConfigData.mPiecesConfig[troop()].mName, popup.Node.Find<Text>("Canvas/Panel/bg/none/txt_name").Content);
        game.click(GetButton);
        popup.keyNext(); // a tap in the middle of the change is not heard
        game.run(1.5f);
        Assert.Equal([-100f, 100f], popup.Node.Find("Canvas/Panel/bg/none/normalPanel")!.Children.Where(line => line.Active).Select(line => line.Position.X));
        game.click(GetButton);
        game.run(1.4f);
        Assert.Equal(("5,500", "20"), (number(popup, "bg_moneyRes"), number(popup, "bg_medalRes")));
        game.run(2);
        Assert.Equal((1, false), (closed, popup.IsAlive()));
    }

    [Fact]
    public void A_general_after_a_unit_fills_his_frame_and_the_unit_is_gone()
    {
        using var game = new TestGame();
        ui_itemGet popup = open(() => { }, new(RewardType.TYPE_TROOP, troop() + "|-1", 1), new(RewardType.TYPE_GENERAL, "102", 1));
        Node card = popup.Node.Find("Canvas/Panel/bg/none")!, unit = card.Find("img_icon")!;
        Panel general = card.Find<Panel>("portrait");
        game.run(1.5f);
        Assert.Equal((true, false), (unit.Active, general.Node.Active));
        game.click(GetButton);
        game.run(1.5f);
        Assert.Equal((false, true), (unit.Active, general.Node.Active));
        Assert.Equal(card.Find("back")!.UseBox().Size, general.Node.UseBox().Size);
        Assert.NotNull(Pictures.Get(general.Icon));
    }

    [Fact]
    public void What_is_given_in_one_moment_is_one_picture_and_the_purse_counts_once()
    {
        using var game = new TestGame();
        (PlayerData.Money, PlayerData.Medal) = (0, 0);
        int closed = 0;
        Gift.give((RewardType.TYPE_MEDAL, "-1", 50), (RewardType.TYPE_MEDAL, "-1", 100));
        RewardShow.popup(Global.addItems([(RewardType.TYPE_MEDAL, "-1", 100), (RewardType.TYPE_MONEY, "-1", 7)]), () => closed++);
        game.run(1);
        ui_itemGet popup = Assert.IsType<ui_itemGet>(game.dialog);
        Assert.Equal([(RewardType.TYPE_MEDAL, 250), (RewardType.TYPE_MONEY, 7)], popup.m_rewardItemList.Select(one => (one.m_rewardType, one.m_rewardNum)));
        Assert.Equal("0", number(popup, "bg_medalRes"));
        game.click(GetButton);
        game.run(4);
        Assert.Null(game.dialog);
        Assert.Equal((1, 250), (closed, PlayerData.Medal));
    }

    [Fact]
    public void Every_general_and_troop_of_a_gift_has_a_tap_of_its_own()
    {
        using var game = new TestGame();
        (RewardType, string, int) unit = (RewardType.TYPE_TROOP, troop().ToString(), 1);
        Gift.give((RewardType.TYPE_MONEY, "-1", 500), (RewardType.TYPE_GENERAL, "102", 1), unit, unit);
        game.run(1);
        Node shown = game.dialog!.Node.Find("Canvas/Panel/bg/none")!;
        string unitName = GameConfigData.mPiecesConfig[troop()].mName;
        foreach (string name in new[] { GameConfigData.mGeneralDatas[102].m_name, unitName, unitName })
        {
            Assert.Equal((name, false), (shown.Find<Text>("txt_name").Content, shown.Find("normalPanel")!.Active));
            game.click(GetButton);
            game.run(1);
        }
        Assert.Equal("500", Assert.Single(shown.Find("normalPanel")!.Children, line => line.ActiveInTree).Find<Text>("txt_num").Content);
    }

    [Fact]
    public void A_small_sum_passes_by_itself_and_takes_up_the_next()
    {
        using var game = new TestGame();
        game.open(View_Id.bigMap);
        PlayerData.Medal = 0;
        Gift.give((RewardType.TYPE_MEDAL, "-1", 10));
        game.run(0.7f);
        ui_itemGet card = Assert.IsType<ui_itemGet>(game.dialog);
        Gift.give((RewardType.TYPE_MEDAL, "-1", 5));
        game.run(0.7f);
        Assert.Same(card, game.dialog);
        Assert.Equal(15, Assert.Single(card.m_rewardItemList).m_rewardNum);
        game.click("bigMap/Canvas/Panel/bg/bottomPanel/btn5"); // what lies below is in the player's hand
        Assert.IsType<ui_help>(game.dialog);
        game.run(2);
        Assert.False(card.IsAlive());
        Assert.IsType<ui_help>(game.dialog);
        for (int i = 0; i < 2; i++) // Escape is for the dialog below, but leaves no view by mistake
        {
            Gift.give((RewardType.TYPE_MEDAL, "-1", 10));
            game.run(0.7f);
            BackKey.press();
            game.run(1);
            Assert.Equal((null, typeof(bigMap)), (game.dialog, game.view.GetType()));
        }
    }

    [Fact]
    public void Late_rewards_are_told_even_if_the_game_ended_before()
    {
        using var game = new TestGame();
        LateRewards.pay(LateSource.dailyTasks, (RewardType.TYPE_MEDAL, "-1", 30), (RewardType.TYPE_TROOP, troop().ToString(), 1));
        PlayerData.saveToFile();
        game.restart();
        game.open(View_Id.bigMap);
        game.run(2);
        string? message = Assert.IsType<MsgDialog>(game.dialog).m_showMessage;
        Assert.Contains("30 medals", message);
        Assert.Contains("Daily tasks", message);
        game.restart();
        game.open(View_Id.bigMap);
        game.run(2);
        Assert.Null(game.dialog);
    }

    [Fact]
    public void Many_lines_stand_in_rows_and_a_unit_moves()
    {
        using var game = new TestGame();
        IEnumerable<RewardItemData> money = Enumerable.Range(1, 11).Select(n => new RewardItemData(RewardType.TYPE_MONEY, "-1", n));
        ui_itemGet popup = open(() => { }, [new(RewardType.TYPE_TROOP, "1220", 1), .. money]);
        HashSet<System.Numerics.Vector2> places = [];
        for (int i = 0; i < 30; i++)
        {
            game.run(0.1f);
            places.Add(popup.Node.Find("Canvas/Panel/bg/none/img_icon")!.UseBox().Position);
        }
        Assert.True(places.Count > 1);
        game.click(GetButton);
        game.run(1.5f);
        Node[] lines = [.. popup.Node.Find("Canvas/Panel/bg/none/normalPanel")!.Children.Where(line => line.Active)];
        Assert.Equal((11, 2), (lines.Length, lines.Select(line => line.Position.Y).Distinct().Count()));
        Assert.All(lines, line => Assert.InRange(Math.Abs(line.Position.X), 0, 500));
    }

    [Fact]
    public void Nothing_to_show_closes_at_once_and_still_calls_back()
    {
        using var game = new TestGame();
        int closed = 0;
        ui_itemGet popup = open(() => closed++);
        game.run(1);
        Assert.Equal((1, false), (closed, popup.IsAlive()));
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(-1, false)]
    public void A_large_sum_comes_in_a_chest(int more, bool isBig)
    {
        using var game = new TestGame();
        ui_itemGet popup = open(() => { }, new RewardItemData(RewardType.TYPE_MONEY, "-1", GameConfigData.mShopData[119].m_rewardNums[0] + more));
        game.run(0.1f);
        Assert.Equal((isBig, !isBig), (popup.isBigReward, popup.Node.Find("Canvas/Panel/bg/none")!.Active));
        game.run(2);
        Assert.True(popup.Node.Find("Canvas/Panel/bg/none")!.Active);
    }

    [Fact]
    public void One_troop_or_general_can_be_presented()
    {
        using var game = new TestGame();
        ui_generalTroopGet popup = ui_generalTroopGet.showDialog(new uiParam().PutIntValue("rewardType", (int)RewardType.TYPE_TROOP)
            .PutIntValue("rewardId", troop()))!;
        game.run(1.2f);
        game.click("ui_generalTroopGet/Canvas/Panel/bg/none/btn_get");
        game.run(1.2f);
        Assert.False(popup.IsAlive());
    }

    [Fact]
    public void The_bar_shows_what_the_player_owns_and_opens_one_shop()
    {
        using var game = new TestGame();
        Node bar = Templates.Make("Prefabs/uiPrefab/ui_topComp", game.view.m_Canvas!.Node)!;
        ui_topComp top = bar.Get<ui_topComp>()!;
        top.SetTextTitle("Generals");
        game.run(0.1f);
        PlayerData.Money = 1234567;
        PlayerData.Honor = 8;
        Assert.Equal(("1,234,567", "8"), (bar.Find<Text>("bg_moneyRes/bg_num/num").Content, bar.Find<Text>("bg_awakeCoinRes/bg_num/num").Content));
        Global.isShowCoin = true;
        top.KeyShop(2);
        Assert.Null(game.dialog);
        Global.isShowCoin = false;
        foreach (string purse in new[] { "bg_awakeCoinRes", "bg_moneyRes", "bg_medalRes" })
        {
            bar.Find<Button>(purse + "/btn_add").Click();
            game.run(0.1f);
            ui_shop shop = Assert.IsType<ui_shop>(game.dialog);
            Assert.Equal((int)ShopPage.page_medal, shop.curSelectPageIdx);
            UIManager.DestoryView(shop);
            game.run(0.1f);
        }
        bar.Destroy();
        game.run(0.1f);
        PlayerData.Honor = 9; // nobody listens any more
    }

    [Fact]
    public void A_lost_save_is_told_on_the_title_screen()
    {
        using var game = new TestGame();
        game.expect("Not a player save");
        Files.Finish();
        File.Delete(PlayerData.savePath + ".bak");
        File.WriteAllText(PlayerData.savePath, "rubbish");
        game.restart();
        game.run(1);
        Assert.Equal(Msg.getMsgByKey("key_saveLost"), Assert.IsType<MsgDialog>(game.dialog).m_showMessage);
    }

    private static int troop() => GameConfigData.mPiecesConfig.Values.First(piece => piece.m_canShowInTroop).mIdx;

    private static string number(ui_itemGet popup, string purse) => popup.Node.Find<Text>($"Canvas/Panel/bg/ui_topComp/{purse}/bg_num/num").Content;

    private static ui_itemGet open(Action closed, params List<RewardItemData> rewards) =>
        ui_itemGet.showDialog(new uiParam().setValue("rewardItems", rewards).setValue("closeEvent", closed))!;
}
