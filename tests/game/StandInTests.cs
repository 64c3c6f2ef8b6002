using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>The requests that the game makes, answered without any network.</summary>
public sealed class StandInTests : IDisposable
{
    private readonly string _own = Directory.CreateTempSubdirectory("standin").FullName;
    private readonly Node _screen;
    private readonly Owner _owner = new();

    private sealed class Owner : Component;

    public StandInTests()
    {
        Files.Own = _own;
        ServerHosts.reset();
        Clock.Use(() => new DateTime(2026, 3, 9, 12, 0, 0));
        _screen = Stage.Reset().Add(new Node("screen"));
        _screen.Add(_owner);
    }

    public void Dispose()
    {
        Files.Finish();
        Files.Reset();
        Preferences.Reset();
        Clock.Reset();
        Directory.Delete(_own, recursive: true);
    }

    [Fact]
    public void The_date_comes_in_a_later_frame_and_not_at_all_when_the_screen_is_gone()
    {
        Assert.Equal((true, "2026,2,9"), Ask("time", "/FileServerTest/servlet/getServerTime"));

        int calls = 0;
        _owner.StartRoutine(HttpUtils.GET(ServerHosts.of("time") + "/FileServerTest/servlet/getServerTime", null, (httpCallBack)((_, _) => calls++)));
        _screen.Destroy();
        for (int i = 0; i < 5; i++) Stage.Current.Step(0.1f);
        Assert.Equal(0, calls);
    }

    [Fact]
    public void A_backup_comes_back_unchanged_and_only_to_its_account()
    {
        Dictionary<string, string> one = new() { ["accountid"] = "../../one", ["game"] = "g" }, other = new() { ["accountid"] = "two", ["game"] = "g" };
        string host = ServerHosts.of("backup") + "/vrkWeb/servlet/";
        Assert.Equal("null", Ask("backup", "/vrkWeb/servlet/GameBackUpData", one).text);

        byte[] save = [0, 1, 2, 255];
        string answer = "";
        Run(HttpUtils.uploadFile(host + "UploadFile", one, save, "x.dat", (_, _, text) => answer = text));
        Assert.Contains("success", answer);
        Assert.Matches(@"^\w+=1\|\w+=\d{13}$", Ask("backup", "/vrkWeb/servlet/GameBackUpData", one).text);

        byte[]? back = null;
        Run(HttpUtils.DownLoadFile(host + "DownLoadUpFile", one, (_, bytes, _) => back = bytes));
        Assert.Equal(save, back);
        bool found = true;
        Run(HttpUtils.DownLoadFile(host + "DownLoadUpFile", other, (success, _, _) => found = success));
        Assert.False(found);
    }

    [Fact]
    public void Codes_count_once()
    {
        const string invites = "/vrkWeb/servlet/IniteCode", codes = "/vrkWeb/servlet/getCodeReward";
        Assert.Matches("^success:requestCode=[A-Z0-9]{6}$", Ask("invite", invites, new() { ["action"] = "requestCode" }).text);
        Dictionary<string, string> friend = new() { ["action"] = "invite", ["invitee"] = StandInAnswers.FriendsCode };
        Assert.StartsWith("error:3", Ask("invite", invites, new() { ["action"] = "invite", ["invitee"] = "NOBODY" }).text);
        Assert.StartsWith("success:", Ask("invite", invites, friend).text);
        Assert.StartsWith("error:7", Ask("invite", invites, friend).text);
        Assert.Equal("success:getCodeNum=1", Ask("invite", invites, new() { ["action"] = "getCodeNum" }).text);

        Assert.Equal("3", Ask("codes", codes, new() { ["code"] = "SANDTABLE" }).text);
        Assert.Equal("error", Ask("codes", codes, new() { ["code"] = "SANDTABLE" }).text);
        Assert.Equal("error", Ask("codes", codes, new() { ["code"] = "x" }).text);
    }

    private (bool success, string text) Ask(string service, string path, Dictionary<string, string>? values = null)
    {
        (bool, string) answer = default;
        Run(HttpUtils.GET(ServerHosts.of(service) + path, values, (success, text) => answer = (success, text)));
        return answer;
    }

    private void Run(IEnumerator<Wait> request)
    {
        Routine routine = _owner.StartRoutine(request);
        for (int i = 0; i < 200 && routine.Running; i++)
        {
            Stage.Current.Step(0.1f);
            Thread.Sleep(1);
        }
        Assert.False(routine.Running);
    }
}
