using System.Diagnostics.CodeAnalysis;

namespace Sandtable.Engine;

/// <summary>Where the game reads what it ships with and writes what belongs to the player.</summary>
public static partial class Files
{
    /// <summary>The shipped content; read only.</summary>
    public static string Content { get; set; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>
    /// The player's own folder. Whoever starts the game names it: there is no default, so that a test or a tool can
    /// never write over somebody's saved game.
    /// </summary>
    /// <exception cref="InvalidOperationException">Nobody has named one.</exception>
    [AllowNull]
    public static string Own
    {
        get => _own ?? throw new InvalidOperationException("No folder was named for the player's files (Files.Own)");
        set => _own = value;
    }

    public static bool HasOwn => _own != null;

    private static string? _own;

    /// <summary>What a file that is being written is called behind its name.</summary>
    private const string NextEnding = ".new";

    private static readonly HashSet<string> Spoiled = [];

    /// <summary>
    /// Where copies of the player's game are kept: best outside the folder whose loss they are for. Without one they go
    /// into that folder.
    /// </summary>
    [AllowNull]
    public static string Copies
    {
        get => field ?? Path.Combine(Own, "copies");
        set;
    }

    public static void Reset()
    {
        Copies = null;
        Content = Path.Combine(AppContext.BaseDirectory, "content");
        Own = null;
        lock (Writing)
        {
            Lost.Clear();
            Spoiled.Clear();
        }
    }

    /// <summary>
    /// Replaces a file as a whole: a new file is written, flushed and renamed over the old one, which stays as
    /// name + ".bak". A crash at any moment leaves the old or the new file, never half of one.
    /// </summary>
    public static void Save(string path, ReadOnlySpan<byte> bytes, bool keepLast = true)
    {
        lock (Writing)
        {
            Forget(path);
            Write(path, bytes, keepLast);
        }
    }

    /// <summary>How long <see cref="Read"/> tries.</summary>
    public static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(5);

    /// <summary>
    /// A whole file. Virus scanners and programs that synchronise folders hold a file for a moment: that is waited for,
    /// and only then is it an error.
    /// </summary>
    public static byte[] Read(string path)
    {
        for (long start = Environment.TickCount64; ; Thread.Sleep(20))
        {
            try { return File.ReadAllBytes(path); }
            catch (Exception problem) when (problem is IOException and not (FileNotFoundException or DirectoryNotFoundException) or UnauthorizedAccessException)
            {
                if (Environment.TickCount64 - start >= Patience.TotalMilliseconds) throw;
            }
        }
    }

    /// <summary>
    /// A crash between writing and renaming leaves a newer file beside the old one. If it is whole it takes its place.
    /// </summary>
    public static void Complete(string path, Func<byte[], bool> isWhole)
    {
        lock (Writing)
        {
            try
            {
                if (!File.Exists(path + NextEnding) || !isWhole(Read(path + NextEnding))) return;
                if (File.Exists(path) && !isWhole(Read(path))) Spoiled.Add(path);
                Replace(path, keepLast: true);
            }
            catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
            {
                Log.Warn($"What was being written to {Path.GetFileName(path)} cannot be taken over: {problem.Message}");
            }
        }
    }

    /// <summary>The file is damaged and stays where it is: the next save must not make it the last good copy.</summary>
    public static void Spoil(string path)
    {
        lock (Writing) Spoiled.Add(path);
    }

    private static void Write(string path, ReadOnlySpan<byte> bytes, bool keepLast)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        string next = path + NextEnding;
        try
        {
            using var file = new FileStream(next, FileMode.Create, FileAccess.Write, FileShare.None);
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }
        catch (IOException)
        {
            File.Delete(next); // half a file would only take what room is left
            throw;
        }
        Replace(path, keepLast);
    }

    // The old file gets a second name instead of being copied: that takes no room and is never half done.
    private static void Replace(string path, bool keepLast)
    {
        string next = path + NextEnding;
        if (keepLast && File.Exists(path) && !Spoiled.Contains(path))
        {
            try
            {
                File.Replace(next, path, path + ".bak", ignoreMetadataErrors: true);
                return;
            }
            catch (Exception problem) when (problem is IOException or UnauthorizedAccessException && File.Exists(next))
            {
                Log.Warn($"{Path.GetFileName(path)} is saved without its last copy: {problem.Message}");
            }
        }
        File.Move(next, path, overwrite: true);
        Spoiled.Remove(path);
    }
}
