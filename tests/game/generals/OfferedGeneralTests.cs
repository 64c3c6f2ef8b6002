namespace Sandtable.Game.Tests;

/// <summary>The generals of the shop, the star track, the season and the supporters' event, with the game's own tables.</summary>
public sealed class OfferedGeneralTests : IDisposable
{
    private const string Detail = "Canvas/root/panel_generalDetail", Buttons = Detail + "/body/left_part/buyBtnList/";

    private readonly TestGame m_game = new(now: new DateTime(2026, 5, 6, 12, 0, 0));

    public OfferedGeneralTests() => (PlayerData.mIsTeachGeneralView, PlayerData.Medal) = (true, 5000);

    public void Dispose() => m_game.Dispose();

    private static CampType campOf(int general) => (CampType)GameConfigData.mGeneralDatas[general].m_campCfgId;

    private static bool isCellOf(Node cell, int general) => cell.Find<Text>("bg/txt_name").Content == GeneralShow.nameOf(general);

    /// <summary>From the Axis side: the filter lists the other side's generals, too.</summary>
    [Theory]
    [InlineData(102, typeof(ui_giftDialog), true), InlineData(304, typeof(ui_giftDialog), true)]
    [InlineData(114, typeof(ui_starGift), true), InlineData(314, typeof(ui_starGift), true)]
    [InlineData(115, typeof(ui_BattlePassGift), false), InlineData(315, typeof(ui_BattlePassGift), false)]
    [InlineData(374, typeof(UI_RechargeActivityPanel), false), InlineData(377, typeof(UI_RechargeActivityPanel), false)]
    public void He_is_listed_and_leads_to_an_offer_that_shows_him(int general, Type offer, bool isAlsoForMedals)
    {
        Global.m_curSelectCamp = CampType.campType_Axis;
        var screen = (ui_general)m_game.open(View_Id.ui_general);
        screen.keyGeneralCampCheck((int)campOf(general));
        m_game.run(0.7f);
        ScrollList list = screen.Node.Find<ScrollList>("Canvas/root/panel_generalList/ScrollView");
        for (int line = 0; line < list.mCellItemNum && !list.shown.Any(one => isCellOf(one, general)); line++) list.setOffSet(line * list.mCellItemSize.Y);
        open(Assert.Single(list.shown, one => isCellOf(one, general)), showsPrice: false);
        Assert.Equal(isAlsoForMedals, screen.Node.Find(Buttons + "img_buyGeneral1")!.Active);
        m_game.click($"ui_general/{Buttons}img_buyGeneral");
        m_game.run(1);
        Assert.IsType(offer, m_game.dialog);
        Assert.Contains(m_game.dialog!.Node.Tree().SelectMany(node => node.GetAll<Panel>()), panel => panel.Icon == GeneralPortrait.iconOf(general));
    }

    [Theory]
    [InlineData(102, typeof(ui_giftDialog)), InlineData(314, typeof(ui_starGift)), InlineData(115, typeof(ui_BattlePassGift))]
    public void In_the_choice_for_a_troop_only_his_offer_brings_him(int general, Type offer)
    {
        BaseUI choice = openInChoice(general, showsPrice: false);
        Assert.False(choice.Node.Find(Buttons + "img_buyGeneral1")!.Active);
        m_game.click($"ui_troopBindgeneral/{Buttons}img_buyGeneral");
        m_game.run(1);
        Assert.IsType(offer, m_game.dialog);
    }

    [Theory, InlineData(374), InlineData(377)]
    public void The_choice_knows_no_events_and_hires_their_generals_for_medals(int general)
    {
        openInChoice(general, showsPrice: true);
        m_game.click($"ui_troopBindgeneral/{Buttons}img_buyGeneral");
        m_game.run(1);
        m_game.click("BuyDialog/Canvas/Panel/Bg/btn_buy");
        Assert.Equal((true, 5000 - GameConfigData.mGeneralDatas[general].Price), (PlayerData.hasGeneral(general), PlayerData.Medal));
    }

    private BaseUI openInChoice(int general, bool showsPrice)
    {
        Global.m_curSelectCamp = campOf(general);
        BaseUI choice = m_game.openDialog(View_Id.ui_troopBindgeneral, new uiParam());
        m_game.run(0.7f);
        open(Assert.Single(choice.Node.Find("Canvas/root/panel_generalList/ScrollView/Content")!.Children, one => isCellOf(one, general)), showsPrice);
        return choice;
    }

    private void open(Node cell, bool showsPrice)
    {
        Assert.Equal((showsPrice, !showsPrice), (cell.Find("bg/hire")!.Active, cell.Find("bg/offer")!.Active));
        cell.Get<Button>()!.Click();
        m_game.run(0.7f);
    }
}
