using System.Security.Cryptography;

namespace Sandtable.Game;

/// <summary>
/// A sum behind the last item of a save: a turned bit would else read as another number. Saves of older versions have
/// none and are taken as they are.
/// </summary>
internal static class SaveSeal
{
    private const int SumLength = 8;
    private static ReadOnlySpan<byte> mark => "SUM1"u8;

    public static byte[] close(byte[] content) => [.. content, .. sumOf(content), .. mark];

    /// <summary>Whether there is a sum: older versions wrote none.</summary>
    public static bool isClosed(byte[] bytes) => bytes.AsSpan().EndsWith(mark);

    /// <summary>What stands before the sum; none if it has changed since.</summary>
    public static byte[]? open(byte[] bytes)
    {
        if (!isClosed(bytes)) return bytes;
        int length = bytes.Length - mark.Length - SumLength;
        if (length < 0) return null;
        byte[] content = bytes[..length];
        return bytes.AsSpan(length, SumLength).SequenceEqual(sumOf(content)) ? content : null;
    }

    private static ReadOnlySpan<byte> sumOf(byte[] content) => SHA256.HashData(content).AsSpan(0, SumLength);
}
