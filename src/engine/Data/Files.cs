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
        lock (Writing) Lost.Clear();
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

    private static void Write(string path, ReadOnlySpan<byte> bytes, bool keepLast)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        string next = path + ".new";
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
        if (keepLast && File.Exists(path))
        {
            // Copied first under a third name, so that the last good copy is never half written.
            string last = path + ".bak", keep = path + ".keep";
            File.Copy(path, keep, overwrite: true);
            File.Move(keep, last, overwrite: true);
        }
        File.Move(next, path, overwrite: true);
    }
}
