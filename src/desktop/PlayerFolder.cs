namespace Sandtable.Desktop;

/// <summary>Where this player's saves and settings are kept.</summary>
internal static class PlayerFolder
{
    /// <summary>Never empty, or saves would land in the current folder.</summary>
    public static string Usual()
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);
        return Path.Combine(home == "" ? AppContext.BaseDirectory : home, "SandTable");
    }
}
