using System.Net;

namespace Sandtable.Game;

/// <summary>
/// Answers requests inside the process as long as no host is set for a service, so that everything works offline.
/// Each service adds its own answers, by the path of the address.
/// </summary>
public static class StandInServer
{
    public const string Host = "stand-in.invalid";

    public const string TimePath = "/FileServerTest/servlet/getServerTime";

    private static readonly Dictionary<string, Func<HttpRequestMessage, HttpResponseMessage>> m_answers = new()
    {
        [TimePath] = _ => text($"{Clock.Now.Year},{Clock.Now.Month - 1},{Clock.Now.Day}"),
    };

    public static void add(string path, Func<HttpRequestMessage, HttpResponseMessage> answer) => m_answers[path] = answer;

    public static bool answers(Uri address) => address.Host == Host;

    public static HttpResponseMessage answer(HttpRequestMessage request) =>
        m_answers.TryGetValue(request.RequestUri!.AbsolutePath, out var found) ? found(request) : new HttpResponseMessage(HttpStatusCode.NotFound);

    public static HttpResponseMessage text(string body) => new() { Content = new StringContent(body) };
}
