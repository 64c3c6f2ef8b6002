using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>Sharing over a network that has to be started and signed in to.</summary>
public sealed class SharingTests : IDisposable
{
    private readonly Network m_network = new();
    private readonly TestGame m_game;
    private readonly List<string?> m_logins = [];
    private readonly List<(bool, string)> m_shares = [];

    public SharingTests()
    {
        m_game = new TestGame(before: () => Host.Current = m_network);
        FaceBookUtils network = FaceBookUtils.FaceBookInstance;
        (network.mLoginCallBack, network.mShareCallBack) = (m_logins.Add, (isDone, text) => m_shares.Add((isDone, text)));
    }

    public void Dispose() => m_game.Dispose();

    private static FaceBookUtils network => FaceBookUtils.FaceBookInstance;

    [Fact] public void A_sign_in_before_the_start_happens_once_when_the_network_is_there()
    {
        network.Login();
        Assert.Empty(m_logins);
        m_network.start(new Answer(Ending.Done));
        Assert.Equal("Success77", Assert.Single(m_logins));
        Assert.Equal("77", Preferences.Text("m_fbUserId"));
    }

    [Fact] public void What_is_shared_waits_for_a_sign_in_that_succeeds()
    {
        m_network.start(new Answer(Ending.Done));
        m_network.login = new Answer(Ending.Cancelled);
        network.shareFeed("", "ignored", "分享", "first", "");
        m_network.login = new Answer(Ending.Refused, "closed");
        network.shareFeed("", "ignored", "分享", "second", "");
        Assert.Equal(["Cancelled:", null], m_logins);
        Assert.Empty(m_network.shared);
        m_network.login = new Answer(Ending.Done, "77");
        network.Login();
        Assert.Equal(("Sand Table", "second"), (Assert.Single(m_network.shared).Title, m_network.shared[0].Text));
    }

    [Fact] public void A_waiting_link_comes_before_a_waiting_entry_which_is_forgotten()
    {
        m_network.start(new Answer(Ending.Done));
        m_network.login = new Answer(Ending.Cancelled);
        network.shareLink("https://link.invalid", "", "link", "picture");
        network.shareFeed("", "", "", "entry", "");
        m_network.login = new Answer(Ending.Done, "77");
        network.Login();
        network.Login();
        Assert.Equal("link", Assert.Single(m_network.shared).Text);
    }

    /// <summary>The medals come with what was really shared, once a day.</summary>
    [Fact] public void A_general_is_shared_for_medals_only_when_it_succeeds()
    {
        m_network.start(new Answer(Ending.Done));
        m_game.open(View_Id.bigMap);
        uiParam param = new uiParam().PutIntValue("ShareType", 1).PutStringValue("sharegdName", "Brandt");
        BaseUI share = m_game.openDialog(View_Id.ui_share, param);
        m_game.run(0.5f);
        m_network.outcome = new Answer(Ending.Cancelled);
        m_game.click("ui_share/Canvas/Panel/bg/SharePanel/btnFb");
        Assert.Equal(0, PlayerData.Medal);
        m_network.outcome = new Answer(Ending.Done);
        m_game.click("ui_share/Canvas/Panel/bg/SharePanel/btnFb");
        Assert.Equal((5, false), (PlayerData.Medal, share.Node.Find("Canvas/Panel/bg/SharePanel/txt_reward")!.Active));
        Assert.Contains("Brandt", m_network.shared[^1].Text);
    }

    [Theory]
    [InlineData(true, "I won “On the Bzura” on the sand table in 1 round.")]
    [InlineData(false, "“On the Bzura” is a hard battle.")]
    public void A_battle_is_shared_by_its_name_and_a_victory_with_its_rounds(bool isWin, string beginning)
    {
        m_network.start(new Answer(Ending.Done));
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_101");
        battle.board.GameOver(isWin);
        battle.readStory();
        m_game.runUntil(() => m_game.dialog is ui_settlement);
        m_game.run(3);
        m_game.dialog!.Node.FindDeep("sharePanel")!.Find<Button>("btn").Click();
        m_game.run(0.5f);
        m_game.click("ui_share/Canvas/Panel/bg/SharePanel/btnFb");
        Assert.StartsWith(beginning, m_network.shared[^1].Text);
    }

    private sealed class Network : SampleHost
    {
        public Action<Answer> start = null!;
        public Answer login = new(Ending.Done, "77"), outcome = new(Ending.Done);
        public readonly List<SharedEntry> shared = [];

        public override void StartNetwork(Action<Answer> answer) => start = answer;
        public override void SignInToNetwork(Action<Answer> answer) => answer(login);

        public override void Share(SharedEntry entry, Action<Answer> answer)
        {
            shared.Add(entry);
            answer(outcome);
        }
    }
}
