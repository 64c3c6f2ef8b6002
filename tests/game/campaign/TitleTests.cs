using Sandtable.Engine;

namespace Sandtable.Game.Tests;

public sealed class TitleTests
{
    /// <summary>A host with an advertiser behind it.</summary>
    private sealed class AdHost(Ending known) : SampleHost
    {
        public List<string> Told { get; } = [];
        public override void UpdateConsent(Action<Answer> answer)
        {
            Told.Add("update");
            answer(new Answer(known, "7: no network"));
        }

        public override void AskConsent(Action<Answer> answer)
        {
            Told.Add("ask");
            answer(new Answer(Ending.Done));
        }

        public override bool HasConsent => true;
        public override void StartAds(bool hasConsent, IReadOnlyDictionary<string, string> privacy) =>
            Told.Add($"start {hasConsent} {privacy["do_not_sell"]}");
    }

    [Theory]
    [InlineData(Ending.Done, "update ask start True true")]
    [InlineData(Ending.Refused, "update start True true")]
    public void Consent_is_settled_once_in_a_run(Ending known, string told)
    {
        using var game = new TestGame();
        game.expect("no network");
        var host = new AdHost(known);
        Host.Current = host;
        openCampaigns(game);
        openCampaigns(game);
        Assert.Equal(told, string.Join(' ', host.Told));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Before_the_first_film_Europeans_are_asked_about_their_data(bool allows)
    {
        using var game = new TestGame();
        game.run(0.1f);
        Global.CountryOfUserGeoId = 94;
        for (int film = 0; film < 2; film++)
        {
            Answer? answer = null;
            Host.Current.ShowFilm(isRewarded: true, one => answer = one);
            game.run(1);
            if (film == 0 && allows) game.click("MsgDialog/Canvas/Bg/Permissions/btn_agree");
            else if (film == 0) game.dialog!.keyBack(); // refuses
            game.run(6);
            game.click("ui_sampleAd/Canvas/Panel/bg/btn_close");
            game.run(0.1f);
            Assert.True(answer!.IsDone);
            Assert.Equal(allows, PlayerData.allowAdPersonalization);
        }
    }

    [Fact]
    public void Seven_taps_on_the_title_open_everything_for_testers_alone()
    {
        using var game = new TestGame();
        ui_campSelect title = openCampaigns(game);
        Assert.False(title.Node.Find("Canvas/Panel/bg/titleImg/tap")!.Active || title.Node.Find("Canvas/Panel/bg/testers")!.Active);
        Host.Current = new SampleHost { IsForTesters = true };
        ui_campSelect.reset(); // the cover is shown once in a run
        title = openTitle(game);
        Button picture = title.Node.Find<Button>("Canvas/Panel/bg/titleImg/tap");
        for (int i = 0; i < 6; i++) picture.Click();
        Assert.False(ui_campSelect.isCanOpenUssr());
        picture.Click();
        Assert.True(ui_campSelect.isCanOpenUssr());
        Assert.Equal(3, PlayerData.GetStarsNum(CampType.campType_Ussr, Global.de_kurskLevelID, Global.su_kurskLevelID));
        var playable = GameConfigData.mScienceData.Values.Where(one => one.m_campType != CampType.campType_Allies);
        Assert.All(playable, one => Assert.True(PlayerData.IsPlayerHasScience(one.m_id, one.m_campType)));
    }

    private static ui_campSelect openCampaigns(TestGame game)
    {
        ui_campSelect title = openTitle(game);
        if (title.Node.Find("Canvas/Panel/bg/tab")!.Active) title.Node.Find<Button>("Canvas/Panel/bg/bg").Click();
        game.run(1);
        return title;
    }

    private static ui_campSelect openTitle(TestGame game)
    {
        game.run(0.1f);
        PlayerData.isPlayedBenginVideo = true;
        PlayerData.mIsNewPlayer = false;
        var title = (ui_campSelect)game.open(View_Id.ui_campSelect);
        game.run(3);
        return title;
    }
}
