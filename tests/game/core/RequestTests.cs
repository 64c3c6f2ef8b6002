using System.Net;
using System.Text;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>Requests against a small server on this machine.</summary>
public sealed class RequestTests : IDisposable
{
    private sealed class Asker : Component;

    private readonly TestGame m_game = new();
    private readonly HttpListener m_server = new();
    private readonly string m_address = "http://localhost:" + freePort() + "/";
    private readonly Asker m_asker = new();
    private string m_asked = "", m_received = "";
    private (bool success, byte[]? bytes, string text)? m_answer;

    public RequestTests()
    {
        m_server.Prefixes.Add(m_address);
        m_server.Start();
        Stage.Current.Add(new Node("asker")).Add(m_asker);
        m_game.expect("httpError");
        HttpUtils.longest = Timeout.InfiniteTimeSpan; // the machine may be slow
    }

    public void Dispose()
    {
        HttpUtils.longest = TimeSpan.FromSeconds(20);
        m_server.Close();
        m_game.Dispose();
    }

    private static int freePort()
    {
        using System.Net.Sockets.TcpListener probe = new(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }

    private void serve(int status, string body, bool withLength = true) => m_server.BeginGetContext(result =>
    {
        HttpListenerContext context = m_server.EndGetContext(result);
        m_asked = context.Request.RawUrl!;
        m_received = new StreamReader(context.Request.InputStream).ReadToEnd();
        context.Response.StatusCode = status;
        byte[] bytes = Encoding.UTF8.GetBytes(body);
        if (withLength) context.Response.ContentLength64 = bytes.Length;
        else context.Response.SendChunked = true;
        context.Response.OutputStream.Write(bytes);
        context.Response.Close();
    }, null);

    private (bool success, string text) wait()
    {
        while (m_answer == null)
        {
            Thread.Sleep(2);
            m_game.run(0.01f);
        }
        return (m_answer!.Value.success, m_answer.Value.text);
    }

    private void answer(bool success, byte[]? bytes, string text) => m_answer = (success, bytes, text);

    [Fact]
    public void Names_and_values_are_encoded()
    {
        serve(200, "héllo");
        m_asker.StartRoutine(HttpUtils.GET(m_address + "a", new() { ["a b"] = "1&2", ["c"] = "=" }, (success, text) => answer(success, null, text)));
        Assert.Equal((true, "héllo"), wait());
        Assert.Equal("/a?a%20b=1%262&c=%3D", m_asked);
    }

    [Fact]
    public void A_file_goes_up_in_a_form()
    {
        serve(200, "success");
        m_asker.StartRoutine(HttpUtils.uploadFile(m_address, [], Encoding.UTF8.GetBytes("the save"), "save.bin", answer));
        Assert.Equal((true, "success"), wait());
        Assert.Contains("the save", m_received);
        Assert.Contains("gamedata", m_received);
    }

    [Theory]
    [InlineData(200, true, true, "success")]
    [InlineData(200, false, false, "a message")]
    [InlineData(404, true, false, "HTTP 404 Not Found")]
    public void A_download_without_a_length_is_a_message(int status, bool withLength, bool success, string text)
    {
        serve(status, "a message", withLength);
        m_asker.StartRoutine(HttpUtils.DownLoadFile(m_address, [], answer));
        Assert.Equal((success, text), wait());
    }

    [Fact]
    public void Who_is_gone_is_not_called_back()
    {
        serve(200, "late");
        m_asker.StartRoutine(HttpUtils.GET(m_address, null, answer));
        m_asker.Node.Destroy();
        for (int i = 0; i < 50; i++)
        {
            Thread.Sleep(2);
            m_game.run(0.01f);
        }
        Assert.Null(m_answer);
    }

    /// <summary>The head comes at once, the rest never.</summary>
    [Fact]
    public void A_reply_without_an_end_is_given_up()
    {
        m_server.BeginGetContext(result =>
        {
            HttpListenerResponse response = m_server.EndGetContext(result).Response;
            response.ContentLength64 = 1000;
            response.OutputStream.Write("half"u8);
            response.OutputStream.Flush();
        }, null);
        HttpUtils.longest = TimeSpan.FromSeconds(1);
        m_asker.StartRoutine(HttpUtils.GET(m_address, null, answer));
        Assert.False(wait().success);
    }

    [Fact]
    public void A_reply_longer_than_any_is_refused()
    {
        serve(200, new string('x', 2_000_000));
        m_asker.StartRoutine(HttpUtils.GET(m_address, null, answer));
        Assert.False(wait().success);
    }
}
