using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>The maker's pages, and what a visit brings.</summary>
public sealed class SocialTests : IDisposable
{
    private TestGame m_game = new();

    public SocialTests() => m_game.open(View_Id.bigMap);

    public void Dispose() => m_game.Dispose();

    private static void name(params string[] services)
    {
        string entries = string.Join(", ", services.Select(one => $"\"{one}\": \"https://{one}.invalid\""));
        File.WriteAllText(Path.Combine(Files.Own, "servers.json"), "{" + entries + "}");
        ServerHosts.reset();
    }

    /// <summary>Taps a button of a dialog that it opens, and closes what comes up.</summary>
    private void follow(View_Id view, string button)
    {
        m_game.openDialog(view);
        m_game.run(0.5f);
        m_game.click($"{view}/Canvas/Panel/bg/{button}");
        m_game.run(0.5f);
        m_game.open(View_Id.bigMap);
        m_game.run(0.5f);
    }

    [Fact] public void The_first_visit_of_a_day_pays_on_whichever_screen_and_fifteen_days_at_most()
    {
        name("page", "pictures");
        follow(View_Id.ui_socialentrance, "pages/btn_instagram");
        follow(View_Id.ui_fansPage, "facebok");
        Assert.Equal((10, 1), (PlayerData.Medal, PlayerData.rewardFacebookOrInCount));
        PlayerData.rewardFacebookOrInCount = 15;
        PlayerData.initDailySign(false);
        follow(View_Id.ui_fansPage, "facebok");
        Assert.Equal(10, PlayerData.Medal);
    }

    [Theory, InlineData(Language.English, "mPanelContactUs_en/pages/mFacebook/btn"), InlineData(Language.Chinese, "mPanelContactUs_zh/offQQ/btn")]
    public void Getting_in_touch_pays_once_and_is_remembered(int language, string button)
    {
        m_game.Dispose();
        m_game = new TestGame(language);
        name("page", "group");
        m_game.open(View_Id.bigMap);
        follow(View_Id.ui_contactus, button);
        Assert.Equal(50, PlayerData.Medal);
        m_game.restart();
        m_game.open(View_Id.bigMap);
        follow(View_Id.ui_contactus, button);
        Assert.Equal(50, PlayerData.Medal);
    }

    [Theory]
    [InlineData("store", false)]
    [InlineData("site", true)]
    public void The_settings_lead_to_the_contacts_where_one_of_them_has_an_address(string service, bool isContact)
    {
        const string Button = "Canvas/Panel/bg/bg/group_confirm/btn_contact";
        name(service);
        Assert.Equal(isContact, m_game.openDialog(View_Id.ui_OutGameSetting).Node.Find(Button)!.Active);
        if (!isContact) return;
        m_game.run(1);
        m_game.click("ui_OutGameSetting/" + Button);
        Node pages = Assert.IsType<ui_contactus>(m_game.dialog).Node.Find("Canvas/Panel/bg/mPanelContactUs_en/pages")!;
        Assert.Equal("mWebsite", Assert.Single(pages.Children, row => row.Active).Name);
    }

    [Fact] public void A_page_with_an_address_opens_in_the_browser_and_one_without_is_not_offered()
    {
        name("page");
        m_game.openDialog(View_Id.ui_notice);
        m_game.run(0.5f);
        m_game.click("ui_notice/Canvas/Panel/bg/mContactustxt/btn_Facebook");
        Assert.Equal("https://page.invalid/", Host.Current.LastPage);
        Assert.False(m_game.dialog!.Node.Find("Canvas/Panel/bg/mContactustxt/btn_Instagram")!.Active);
    }

    [Theory, InlineData(false, false), InlineData(true, false), InlineData(false, true)]
    public void Pages_their_task_and_their_pay_are_shown_to_whoever_can_open_them(bool hasAddress, bool isTester)
    {
        if (hasAddress) name("page");
        Host.Current = new SampleHost { IsForTesters = isTester };
        bool isShown = hasAddress || isTester;
        Assert.Equal(isShown, SocialReward.isNews);
        m_game.openDialog(View_Id.ui_socialentrance);
        Assert.Equal(isShown, m_game.dialog!.Node.Find("Canvas/Panel/bg/txt_reward")!.Active);
        PlayerData.ResetDailyTask();
        m_game.openDialog(View_Id.ui_DailyTask);
        Node rows = m_game.dialog!.Node.Find("Canvas/Panel/bg/dailyTask/RightPanel/Content")!;
        Assert.Equal(PlayerData.dailytaskdata.Count - (isShown ? 0 : 1), rows.Children.Count);
        if (!isTester) return;
        m_game.openDialog(View_Id.ui_notice);
        m_game.run(0.5f);
        m_game.click("ui_notice/Canvas/Panel/bg/mContactustxt/btn_Instagram");
        Assert.IsType<ui_samplePage>(m_game.dialog);
    }

    /// <summary>The same code is worth another sum there than on the map's entry.</summary>
    [Fact] public void Codes_are_redeemed_where_one_writes_to_the_maker()
    {
        m_game.openDialog(View_Id.ui_contactus);
        m_game.run(0.5f);
        m_game.dialog!.Node.Find<InputField>("Canvas/Panel/bg/mPanelContactUs_en/InputField").Content = "SANDTABLE";
        m_game.click("ui_contactus/Canvas/Panel/bg/mPanelContactUs_en/confirmbtn");
        m_game.run(1);
        Assert.Equal((20, typeof(MsgDialog)), (PlayerData.Medal, m_game.dialog!.GetType()));
    }

    /// <summary>Its native part does nothing yet: no page opens, and no cover stays over the screen.</summary>
    [Fact] public void A_phone_with_iOS_is_asked_over_its_bridge()
    {
        Host.Current = new SampleHost { IsIos = true };
        Assert.True(IOSBrige.s_InstanceExists);
        mobileMethd.openWeb("https://page.invalid");
        mobileMethd.copyTextToClipboar("text");
        mobileMethd.showProgress("...", m_game.view);
        Assert.Equal(("", "", false), (Host.Current.LastPage, Host.Current.Clipboard, mobileMethd.isBusy));
    }
}
