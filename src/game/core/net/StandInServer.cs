using System.Net;

namespace Sandtable.Game;

/// <summary>
/// Answers requests inside the process as long as no host is set for a service, so that everything works offline.
/// </summary>
public static class StandInServer
{
    public const string Host = "stand-in.invalid";

    public const string TimePath = "/FileServerTest/servlet/getServerTime";

    public static bool answers(Uri address) => address.Host == Host;

    public static HttpResponseMessage answer(HttpRequestMessage request) =>
        StandInAnswers.of(request) ?? new HttpResponseMessage(HttpStatusCode.NotFound);

    public static HttpResponseMessage text(string body) => new() { Content = new StringContent(body) };
}
