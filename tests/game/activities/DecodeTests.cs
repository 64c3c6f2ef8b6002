namespace Sandtable.Game.Tests;

/// <summary>The six digits, and the Easter exchange.</summary>
public sealed class DecodeTests : IDisposable
{
    private const string Board = "ui_Roulette/Canvas/Panel/bg/Decodegift/";
    private readonly TestGame m_game = new();

    public DecodeTests() => m_game.open(View_Id.bigMap);

    public void Dispose() => m_game.Dispose();

    [Theory]
    [InlineData(1, 1, 9)]
    [InlineData(3, 20, 5)]
    [InlineData(4, 40, 1)]
    [InlineData(4, 41, 2)]
    [InlineData(4, 71, 3)]
    [InlineData(6, 40, 7)]
    [InlineData(6, 100, 9)]
    public void Digits_follow_their_chances(int spin, int drawn, int digit) => Assert.Equal(digit, DecodeGift.digitFor(spin, drawn));

    private void open()
    {
        m_game.openDialog(View_Id.ui_Roulette);
        m_game.run(0.5f);
    }

    [Fact] public void One_digit_a_day_and_it_is_kept_at_once()
    {
        PlayerData.CanSpinRoulettleCount = 1;
        open();
        m_game.click(Board + "btn_spin");
        Assert.Equal([9], PlayerData.RouletteNumList);
        Assert.False(DecodeGift.canSpin);
        m_game.restart();
        Assert.Equal([9], PlayerData.RouletteNumList);
        Assert.Equal(1, PlayerData.SpinRouletteCount);
    }

    [Fact] public void Escape_puts_the_explanation_away_before_the_window()
    {
        open();
        Node note = m_game.dialog!.Node.Find("Canvas/Panel/bg/Decodegift/img_bubble")!;
        m_game.click(Board + "btn_wenhao");
        Assert.True(note.Active);
        BackKey.press();
        m_game.run(0.5f);
        Assert.Equal((false, true), (note.Active, m_game.dialog is ui_Roulette));
        BackKey.press();
        m_game.run(0.5f);
        Assert.Null(m_game.dialog);
    }

    [Theory]
    [InlineData(View_Id.ui_sevendays, 10, 1)]
    [InlineData(View_Id.ui_Roulette, 2, 2)]
    [InlineData(View_Id.ui_Roulette, 10, 5)]
    public void After_days_away_the_tab_gives_one_digit_and_the_dialog_up_to_five(View_Id screen, int days, int digits)
    {
        DecodeGift.spin();
        m_game.wait(TimeSpan.FromDays(days) + TimeSpan.FromHours(1));
        m_game.restart();
        m_game.open(View_Id.bigMap);
        Node root = m_game.openDialog(screen).Node.Find("Canvas/Panel/bg")!;
        root.Find("img_title/btn_decodegift")?.Get<Button>()!.Click();
        for (int tap = 0; tap < 6; tap++)
        {
            root.Find<Button>("Decodegift/btn_spin").Click();
            m_game.run(2);
        }
        Assert.Equal(1 + digits, PlayerData.RouletteNumList.Count);
        m_game.restart();
        m_game.open(View_Id.bigMap);
        Assert.False(DecodeGift.canSpin); // nothing is left over
    }

    [Fact] public void A_fivefold_prize_paid_for_behind_a_closed_panel_waits()
    {
        PlayerData.RouletteNumList = [9, 9, 5, 1, 7, 7];
        PlayerData.SpinRouletteCount = 6;
        Assert.Equal((1599, 77), (DecodeGift.money, DecodeGift.medals));
        Global.IsPayCashInRoulette = true;
        PurchaseHelper.mInstance!.LastPauches("order,1," + GameConfigData.mShopData[110].m_sku);
        m_game.run(0.2f);
        Assert.Equal(0, PlayerData.Money);
        open();
        m_game.click(Board + "btn_getx5Reward");
        Assert.Equal((5 * 1599, 5 * 77, true), (PlayerData.Money, PlayerData.Medal, PlayerData.IsGetRouletteReward));
        Assert.False(DecodeGift.isFivefoldPaid);
    }

    [Fact] public void A_fivefold_prize_is_the_purchase_that_the_tasks_beside_it_ask_for()
    {
        m_game.wait(TimeSpan.FromDays(10)); // the first week is over
        m_game.restart();
        m_game.open(View_Id.bigMap);
        Node tasks = m_game.openDialog(View_Id.ui_sevendays).Node.Find("Canvas/Panel/bg/dailyTask/RightPanel/Content")!;
        string purchase = GameConfigData.mDailyTaskConfig.Values.First(task => task.m_tasktype == TaskType.type_Chongzhi).m_des;
        Assert.Equal("0 / 1", progress());
        Global.IsPayCashInRoulette = true;
        PurchaseHelper.mInstance!.LastPauches("order,1," + GameConfigData.mShopData[110].m_sku);
        m_game.run(0.2f);
        Assert.Equal("1 / 1", progress());

        string progress() => tasks.Children.Single(row => row.Find<Text>("txt_des").Content == purchase).Find<Text>("txt_progress").Content;
    }

    [Fact] public void Eggs_buy_what_is_left()
    {
        PlayerData.OwnEggCount = 499;
        Assert.Null(EasterExchange.exchange(1));
        PlayerData.OwnEggCount = 1500;
        Assert.NotNull(EasterExchange.exchange(1));
        Assert.NotNull(EasterExchange.exchange(1));
        PlayerData.ExchangeCount[1] = 3;
        Assert.Null(EasterExchange.exchange(1));
        Assert.Equal((500, 200), (PlayerData.OwnEggCount, PlayerData.Medal));
        m_game.openDialog(View_Id.ui_EasterActicity).Node.Find("Canvas/Panel/bg/ExChangeItemList")!.Children[0].Find<Button>("btn_exchange").Click();
        m_game.run(0.5f);
        m_game.click("MsgDialog/Canvas/Bg/btnok");
        m_game.run(0.5f);
        Assert.Equal((499, 20, 98), (PlayerData.OwnEggCount, PlayerData.Money, EasterExchange.stock(0)));
        PlayerData.LeiChongRewardState[0] = 0;
        Assert.NotNull(EasterExchange.takeTier(0));
        Assert.Null(EasterExchange.takeTier(0));
        Assert.Equal(649, PlayerData.OwnEggCount);
    }
}
