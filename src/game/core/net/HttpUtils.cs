using System.Net;
using System.Text;

namespace Sandtable.Game;

public delegate void httpCallBack(bool success, string data);
public delegate void httpCallBackWithBuffer(bool success, byte[]? buffer, string data);

/// <summary>
/// Web requests as routines. Whoever runs one is called back exactly once in a later frame, and never after it is gone.
/// </summary>
public static class HttpUtils
{
    private const int LongestReply = 1 << 20, LongestBackup = 16 << 20;
    private static readonly HttpClient m_client = new() { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>For a whole request, from the first sign sent to the last one received.</summary>
    internal static TimeSpan longest = TimeSpan.FromSeconds(20);

    public static IEnumerator<Wait> GET(string url, Dictionary<string, string>? get, httpCallBack callback) =>
        GET(url, get, (success, buffer, data) => callback(success, success ? Encoding.UTF8.GetString(buffer!) : data));

    public static IEnumerator<Wait> GET(string url, Dictionary<string, string>? get, httpCallBackWithBuffer callback)
    {
        Task<Reply> request = send(HttpMethod.Get, get is { Count: > 0 } ? url + "?" + query(get) : url);
        yield return Wait.Until(() => request.IsCompleted);
        Reply answer = request.Result;
        if (answer.error == "") callback(true, answer.body, "success");
        else
        {
            Log.Warn("httpError :" + answer.error);
            callback(false, null, answer.error);
        }
    }

    /// <summary>Sends a file as the part "gamedata" of a form.</summary>
    public static IEnumerator<Wait> uploadFile(string url, Dictionary<string, string> param, byte[] filebuf, string filename, httpCallBackWithBuffer? callback)
    {
        MultipartFormDataContent form = new() { { new ByteArrayContent(filebuf), "gamedata", filename } };
        Task<Reply> request = send(HttpMethod.Post, url + "?" + query(param), form);
        yield return Wait.Until(() => request.IsCompleted);
        Reply answer = request.Result;
        if (answer.error != "") Log.Warn("httpError :" + answer.error);
        if (answer.status == HttpStatusCode.OK) callback?.Invoke(true, answer.body, Encoding.UTF8.GetString(answer.body));
        else callback?.Invoke(false, null, answer.error);
    }

    /// <summary>A reply that does not say how long it is holds a message instead of a file.</summary>
    public static IEnumerator<Wait> DownLoadFile(string url, Dictionary<string, string> param, httpCallBackWithBuffer? callback)
    {
        Task<Reply> request = send(HttpMethod.Post, url + "?" + query(param), new FormUrlEncodedContent([]), LongestBackup);
        yield return Wait.Until(() => request.IsCompleted);
        Reply answer = request.Result;
        if (answer.error != "") Log.Warn("httpError :" + answer.error);
        if (answer.status != HttpStatusCode.OK) callback?.Invoke(false, null, answer.error);
        else if (answer.hasLength) callback?.Invoke(true, answer.body, "success");
        else callback?.Invoke(false, null, Encoding.UTF8.GetString(answer.body));
    }

    private static string query(Dictionary<string, string> param) =>
        string.Join('&', param.Select(one => Uri.EscapeDataString(one.Key) + "=" + Uri.EscapeDataString(one.Value)));

    /// <summary>Never fails itself: what went wrong stands in the reply.</summary>
    private static async Task<Reply> send(HttpMethod method, string url, HttpContent? content = null, int most = LongestReply)
    {
        using CancellationTokenSource limit = new(longest);
        try
        {
            using HttpRequestMessage request = new(method, url) { Content = content };
            using HttpResponseMessage response = StandInServer.answers(request.RequestUri!)
                ? StandInServer.answer(request)
                : await m_client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, limit.Token);
            bool hasLength = response.Content.Headers.Contains("Content-Length");
            await response.Content.LoadIntoBufferAsync(most, limit.Token);
            byte[] body = await response.Content.ReadAsByteArrayAsync();
            string error = response.IsSuccessStatusCode ? "" : $"HTTP {(int)response.StatusCode} {response.ReasonPhrase}";
            return new Reply(response.StatusCode, body, hasLength, error);
        }
        catch (OperationCanceledException)
        {
            return new Reply(0, [], false, $"no answer within {longest.TotalSeconds:0} s");
        }
        catch (Exception problem) when (isFailedRequest(problem))
        {
            return new Reply(0, [], false, problem.Message);
        }
    }

    /// <summary>The network, the address or the stand-in's folder is at fault, not the program.</summary>
    private static bool isFailedRequest(Exception problem) =>
        problem is HttpRequestException or UriFormatException or InvalidOperationException or IOException or UnauthorizedAccessException;

    private sealed record Reply(HttpStatusCode status, byte[] body, bool hasLength, string error);
}
