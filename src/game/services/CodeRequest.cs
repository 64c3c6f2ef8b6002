using System.Globalization;

namespace Sandtable.Game;

/// <summary>Asks the service what a code is worth. It answers with the number of a reward class, or refuses.</summary>
internal static class CodeRequest
{
    private static string address(string code) =>
        $"{ServerHosts.of("codes")}/vrkWeb/servlet/getCodeReward?pf=android&pkg={Account.Game}&code={Uri.EscapeDataString(code)}";

    /// <param name="answer">Whether the service was reached, and the class; none if the code is not valid.</param>
    public static IEnumerator<Wait> ask(string code, Action<bool, int?> answer) => HttpUtils.GET(address(code), null, (success, data) =>
        answer(success, success && int.TryParse(data.Trim(), NumberStyles.Integer, CultureInfo.InvariantCulture, out int kind) ? kind : null));
}
