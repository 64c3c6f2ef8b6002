namespace Sandtable.Game;

/// <summary>The steps by which a gun turns in its place.</summary>
public static class PiecesExtendMethold
{
    private static readonly int[] Back = [6, 11, 10, 9, 8, 7]; // the anticlockwise step that begins at each facing

    /// <summary>Steps of a sixth from one facing to another, the short way round; a half turn goes clockwise.</summary>
    public static int[] findDirCW(int from, int to)
    {
        if (from is < 0 or > 5 || to is < 0 or > 5) return [];
        int clockwise = (to - from + 6) % 6;
        return clockwise <= 3
            ? [.. Enumerable.Range(0, clockwise).Select(i => (from + i) % 6)]
            : [.. Enumerable.Range(0, 6 - clockwise).Select(i => Back[(from - i + 6) % 6])];
    }
}
