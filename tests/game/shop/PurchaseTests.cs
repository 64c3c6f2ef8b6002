using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>From the store's answer to the goods in the profile.</summary>
public sealed class PurchaseTests : IDisposable
{
    private const string Store = "ui_testService/Canvas/Panel/bg/";
    private readonly TestGame m_game = new();
    private readonly List<int> m_heard = [];

    public PurchaseTests() => BroadcastCenter.addListener(ConstantData.BUY_SUCCESS, (_, bundle) => m_heard.Add(bundle!.getValue("shopid", -1)));

    public void Dispose() => m_game.Dispose();

    private void answer(string results)
    {
        PurchaseHelper.mInstance!.LastPauches(results);
        m_game.run(0.1f);
    }

    private static string paid(int shopId) => $"order,1,{GameConfigData.mShopData[shopId].m_sku};";

    [Fact] public void Medals_are_doubled_the_first_time()
    {
        answer(paid(105));
        Assert.Equal(1600, PlayerData.Medal);
        answer(paid(105));
        Assert.Equal(2400, PlayerData.Medal);
        Assert.Equal([105, 105], m_heard);
        Assert.Equal(598, PlayerData.m_payCount);
        m_game.restart();
        Assert.Equal(2400, PlayerData.Medal);
        Assert.True(PlayerData.hasBoughtShopItem(105));
    }

    [Fact] public void Two_answers_in_one_frame_both_count_whatever_was_asked_last()
    {
        PurchaseHelper.mInstance!.mCurRequestId = 106;
        answer(paid(104) + "order,0," + GameConfigData.mShopData[106].m_sku + ";" + paid(97));
        Assert.Equal(400 + 2750, PlayerData.Medal);
        Assert.Equal([104, 97], m_heard);
    }

    [Fact] public void Chests_are_shown_beside_the_medals_that_come_with_them()
    {
        ShopData pack = GameConfigData.mShopData.Values.First(one => one.m_chests > 1);
        answer(paid(pack.m_id));
        m_game.run(1);
        IEnumerable<string> amounts = m_game.dialog!.Node.Find("Canvas/Panel/bg/none/normalPanel")!.Children.Where(line => line.Active)
            .Select(line => line.Find<Text>("txt_num").Content);
        Assert.Equal([Figures.number(pack.m_rewardNums[0]), Figures.number(pack.m_chests)], amounts);
    }

    [Fact] public void A_season_pack_brings_no_goods_but_counts()
    {
        answer(paid(141));
        Assert.True(PlayerData.hasBoughtShopItem(141));
        Assert.Equal((0, 0, 999), (PlayerData.Medal, PlayerData.Money, PlayerData.m_payCount));
        Assert.Null(m_game.dialog);
    }

    [Fact] public void Spending_opens_each_tier_once_it_is_passed()
    {
        PlayerData.m_EasterActivityPayCount = 1998 - 999;
        answer(paid(106));
        Assert.Equal([0, 0, -1, -1, -1], PlayerData.LeiChongRewardState);
        answer(paid(104));
        Assert.Equal([0, 0, 0, -1, -1], PlayerData.LeiChongRewardState);
    }

    [Fact] public void The_roulettes_purchase_is_not_taken_for_another()
    {
        Global.IsPayCashInRoulette = true;
        answer(paid(104));
        Assert.Equal(400, PlayerData.Medal);
        Assert.True(Global.IsPayCashInRoulette);
        answer("order,0," + GameConfigData.mShopData[110].m_sku);
        Assert.False(Global.IsPayCashInRoulette);
        Global.IsPayCashInRoulette = true;
        answer(paid(110));
        Assert.Equal((400, false), (PlayerData.Medal, Global.IsPayCashInRoulette));
    }

    [Fact] public void A_daily_gift_paid_for_before_a_restart_is_given()
    {
        Assert.Equal(Global.invalid, Global.mDailyGiftRewardId);
        answer(paid(2001));
        Assert.Equal((420, false), (PlayerData.Medal, DailyGiftManager.Instance.CanBuyGift()));
    }

    [Fact] public void What_an_older_version_still_owed_is_given_once()
    {
        Preferences.Set("unappliedPurchases", "61,120");
        Preferences.Save();
        PlayerData.saveToFile();
        for (int i = 0; i < 2; i++)
        {
            m_game.restart();
            Assert.Equal((1, 1), (PlayerData.mMedalGifts.Count, PlayerData.mHonorGiftBoughtCount));
        }
    }

    /// <summary>Once, once of a pair, once a day, twice a month, once a season; the second row of the star track is sold after the third, too.</summary>
    [Theory]
    [InlineData(97, false, 97), InlineData(4, false, 4), InlineData(33, false, 33), InlineData(34, true, 33), InlineData(2002, false, 2001)]
    [InlineData(120, true, 120), InlineData(120, false, 120, 120), InlineData(131, false, 131), InlineData(2, true, 19), InlineData(104, true, 104)]
    public void The_store_is_not_asked_for_what_is_sold_out(int wanted, bool isSold, params int[] bought)
    {
        m_game.open(View_Id.ui_shop);
        answer(string.Concat(bought.Select(paid)));
        mobileMethd.Pauches(wanted, GameConfigData.mShopData[wanted].m_sku, "", 0, 0);
        m_game.run(0.1f);
        Assert.Equal(isSold, m_game.dialog is ui_testService);
    }

    [Fact] public void What_the_store_has_charged_is_delivered_though_it_is_sold_out()
    {
        answer(paid(97) + paid(97));
        Assert.Equal(2 * 2750, PlayerData.Medal);
    }

    private void buy(params string[] buttons)
    {
        mobileMethd.Pauches(106, GameConfigData.mShopData[106].m_sku, "", 0, 0);
        m_game.run(0.5f);
        foreach (string button in buttons) m_game.click(Store + button);
        m_game.run(1);
    }

    [Fact] public void The_test_store_can_succeed_fail_and_cancel()
    {
        m_game.open(View_Id.ui_shop);
        buy();
        Assert.False(m_game.dialog!.Node.Find("Canvas/Panel/bg/btn_fail")!.Active); // not for players
        m_game.click(Store + "btn_close");
        Host.Current = new SampleHost { IsForTesters = true };
        buy("btn_fail", "btn_close");
        Assert.Empty(m_heard);
        buy("btn_buy");
        Assert.Equal(5600, PlayerData.Medal);
        Assert.IsType<ui_itemGet>(m_game.dialog);
    }
}
