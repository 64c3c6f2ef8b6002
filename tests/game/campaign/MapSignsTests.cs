/*
 * Drives the map's offer signs through a running game: which dialog a sign opens, when it is shown
 * and when it bears a dot. Most tests prepare PlayerData, call openMap, click a sign and look at
 * the dialog or the dot. Some restart the game in between to prove that the state was kept. The
 * weighted draw of the special offer is tested directly on bigMap before the sign itself is looked
 * at.
 */
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>The strip of offers beside the orders.</summary>
public sealed class MapSignsTests : IDisposable
{
    private const string Strip = "bigMap/Canvas/Panel/bg/rightPanel/";

    /// <summary>
    /// xUnit builds a new instance of the class for each test case, so each gets its own game,
    /// which Dispose ends.
    /// </summary>
    private readonly TestGame m_game = new();

    public void Dispose() => m_game.Dispose();

    /// <summary>
    /// PlayerData is set before the view opens. After a restart this must be called again, since
    /// the tests then need the map on screen once more.
    /// </summary>
    private void openMap()
    {
        PlayerData.setOpenLevel(CampType.campType_Axis, 4);
        PlayerData.mIsTeachTroopView = true;
        m_game.open(View_Id.bigMap);
        m_game.run(1.5f);
    }

    /// <summary>
    /// Looks only at the sign's own switch, whereas hasDot also needs each parent of the dot to be
    /// active: a dot on a hidden sign doesn't count.
    /// </summary>
    private bool isShown(string sign) => m_game.view.Node.Find("Canvas/Panel/bg/rightPanel/" + sign)!.Active;

    private bool hasDot(string entry) => m_game.view.Node.Find($"Canvas/Panel/bg/{entry}/img_redpoint")!.ActiveInTree;

    private void click(string sign)
    {
        m_game.click(Strip + sign);
        m_game.run(0.5f);
    }

    /// <summary>
    /// Loops because closing one dialog can let another come up; the run after each gives the next
    /// one time to appear.
    /// </summary>
    private void closeDialogs()
    {
        while (m_game.dialog is { } dialog)
        {
            UIManager.DestoryView(dialog);
            m_game.run(0.5f);
        }
    }

    [Fact] public void The_thanks_for_a_first_purchase_wait_until_they_are_claimed_and_give_way_to_the_newcomers_pack()
    {
        openMap();
        click("FirstCharge");
        Assert.IsType<ui_giftDialog>(m_game.dialog); // nothing was bought: the newcomers' pack
        UIManager.DestoryView(m_game.dialog!);
        // The receipt is comma-separated text ending in the sku of shop item 104. The totals are
        // read only after the dialogs that follow are closed, so the later difference is the
        // claimed gift alone.
        PurchaseHelper.mInstance!.LastPauches("order,1," + GameConfigData.mShopData[104].m_sku);
        m_game.run(0.5f);
        closeDialogs();
        (int medals, int money, int troops) = (PlayerData.Medal, PlayerData.Money, PlayerData.getAllTroopCount(true));

        click("FirstCharge");
        // Leaving with back claims nothing: the money is unchanged, and after the restart the dot
        // still marks the waiting gift.
        Assert.IsType<ui_Specialgiftdialog>(m_game.dialog).keyBack();
        m_game.run(1);
        Assert.Equal(money, PlayerData.Money);
        m_game.restart();
        openMap();
        Assert.True(hasDot("rightPanel/FirstCharge"));
        click("FirstCharge");
        m_game.click("ui_Specialgiftdialog/Canvas/Panel/bg/btn_buy");
        m_game.run(1);
        Assert.Equal((medals + 60, money + 3000, troops + 1), (PlayerData.Medal, PlayerData.Money, PlayerData.getAllTroopCount(true)));
        Assert.False(hasDot("rightPanel/FirstCharge"));
        closeDialogs();

        // Once claimed, the gift must not return after a restart, so the same sign leads to the
        // newcomers' pack again.
        m_game.restart();
        openMap();
        click("FirstCharge");
        Assert.IsType<ui_giftDialog>(m_game.dialog);
    }

    [Fact] public void The_second_victory_brings_star_track_parcels_and_offers()
    {
        PlayerData.OwnEggCount = 50;
        PlayerData.IsCangetFirstChargeGift = true; // not even a waiting gift brings them sooner
        PlayerData.mIsTeachTroopView = true;
        // The same three entries are checked after each victory: all hidden with one won, all
        // shown with two.
        foreach (int won in new[] { 1, 2 })
        {
            PlayerData.setOpenLevel(CampType.campType_Axis, won);
            m_game.open(View_Id.bigMap);
            m_game.run(1.5f);
            foreach (string entry in new[] { "ui_topComp/btn_stars", "rightPanel/EasterExchange", "rightPanel/vip" })
                Assert.Equal((entry, won > 1), (entry, m_game.view.Node.Find("Canvas/Panel/bg/" + entry)!.ActiveInTree));
        }
        click("EasterExchange");
        Assert.IsType<ui_EasterActicity>(m_game.dialog);
    }

    [Fact] public void The_special_offer_is_drawn_by_weight_until_everything_is_bought()
    {
        // The weights add up to 100 and are used as running sums: up to 50 gives the first group,
        // 51 to 80 the second, 81 to 100 the third.
        GameConfigData.mActivityConfig[CampType.campType_Axis] = new ActivityConfig { giftItemIDs = [[33, 34], [13], [26]], giftRate = [50, 30, 20] };
        PlayerData.curShowShopIndex = 1;
        List<int>? draw(int random) => bigMap.GetCurShowActivity(CampType.campType_Axis, random);
        Assert.Equal([[33, 34], [13], [26]], new[] { draw(50), draw(51), draw(100) });
        PlayerData.setBoughtShopItem(33);
        Assert.Equal([33, 34], draw(1)); // the other half is still to be had
        PlayerData.setBoughtShopItem(34);
        // With the first group bought up, 55 still gives [13] and 60 gives [26]. This fits its 50
        // being shared out evenly, 30 + 25 = 55; sharing in proportion would make it 60, and the
        // second draw would give [13] too.
        Assert.Equal([[13], [26]], new[] { draw(55), draw(60) });
        // The draw also stores its result, so this is the group from draw(60).
        Assert.Equal([26], PlayerData.curShowAxisGiftIds);
        PlayerData.curShowShopIndex = 0;
        // By weight 100 would fall to [26]; at index 0 the number doesn't decide.
        Assert.Equal([13], draw(100)); // the first day
        PlayerData.setBoughtShopItem(13);
        PlayerData.setBoughtShopItem(26);
        // With nothing left to sell the draw gives null, and the map then hides the sign.
        Assert.Null(draw(1));
        openMap();
        Assert.False(isShown("activity"));
    }

    [Fact] public void A_pair_on_offer_flies_back_into_its_sign()
    {
        openMap();
        click("activity");
        Assert.IsType<ui_doubleGift>(m_game.dialog);
        m_game.click("ui_doubleGift/Canvas/Panel/bg/btn_close");
        m_game.run(1);
        Assert.Null(m_game.dialog);
    }

    [Theory, InlineData("NewYear"), InlineData("activity")]
    public void An_offer_bears_a_dot_until_it_was_looked_at(string sign)
    {
        PlayerData.setBoughtShopItem(Offers.the(OfferKind.newcomer, CampType.campType_Axis).m_id);
        PlayerData.IsGetFirstChargeReward = true;
        openMap();
        Assert.True(hasDot("rightPanel/" + sign));
        click(sign);
        m_game.dialog!.keyBack();
        m_game.run(1);
        // Looking removes only the dot; the sign stays. The check is repeated after a restart, so
        // having looked must be saved.
        Assert.Equal((true, false), (isShown(sign), hasDot("rightPanel/" + sign)));
        m_game.restart();
        openMap();
        Assert.Equal((true, false), (isShown(sign), hasDot("rightPanel/" + sign)));
    }

    [Fact] public void An_open_event_bears_a_dot_on_the_map_and_in_the_list_until_its_page_was_seen()
    {
        openMap();
        // The expected number comes from the table's own unlock check, so the test follows the
        // table as long as one to three events are open.
        int open = GameConfigData.mEventLevel.Values.Count(row => row.mCamp == (int)CampType.campType_Axis && row.IsAllowUnlockLevel());
        Assert.InRange(open, 1, 3); // some are still locked, and those bear none
        for (int unseen = open; unseen > 0; unseen--)
        {
            Assert.True(hasDot("btn_EventLevel"));
            Node list = m_game.openDialog(View_Id.ui_EventLevelPage).Node.Find("Canvas/Panel/bg/scroll_level/Content")!;
            Node[] marked = [.. list.Children.Where(cell => cell.Find("reddot")!.Active)];
            Assert.Equal(unseen, marked.Length);
            // Opening one marked page must clear just that dot, so the count falls by one each
            // round. The dialogs are closed before the map's own dot is read again, and that one
            // goes out only with the last event.
            marked[0].Get<Button>()!.Click();
            m_game.run(1);
            closeDialogs();
        }
        Assert.False(hasDot("btn_EventLevel"));
    }
}
