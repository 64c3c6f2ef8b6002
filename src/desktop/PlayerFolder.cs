namespace Sandtable.Desktop;

/// <summary>Where this player's saves and settings are kept. One game at a time may use it.</summary>
internal static class PlayerFolder
{
    private static FileStream? _held;

    /// <summary>Never empty, or saves would land in the current folder. <see cref="Hold"/> makes it, or says why not.</summary>
    public static string Usual()
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return Path.Combine(home == "" ? AppContext.BaseDirectory : home, "SandTable");
    }

    /// <summary>Where the player finds them, and backs them up with his own papers; none on a machine without such a folder.</summary>
    public static string? UsualCopies()
    {
        string documents = Environment.GetFolderPath(Environment.SpecialFolder.MyDocuments);
        return documents == "" ? null : Path.Combine(documents, GameWindow.Title);
    }

    /// <summary>
    /// Keeps other runs of the game out until this one ends, however it ends; false if another one is here already. A
    /// folder that cannot be written to is nobody's: the game says so when it saves.
    /// </summary>
    public static bool Hold()
    {
        try
        {
            Directory.CreateDirectory(Files.Own);
            _held = new FileStream(Path.Combine(Files.Own, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            return true;
        }
        catch (IOException problem) when (IsHeld(problem)) { return false; }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            Log.Print($"{Files.Own} cannot be written to: {problem.Message}");
            return true;
        }
    }

    public static void Leave()
    {
        _held?.Dispose();
        _held = null;
    }

    /// <summary>The system's number for "another process holds it": Windows, macOS, Linux.</summary>
    private static bool IsHeld(IOException problem) =>
        (problem.HResult & 0xffff) == (OperatingSystem.IsWindows() ? 32 : OperatingSystem.IsMacOS() ? 35 : 11);
}
