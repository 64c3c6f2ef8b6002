using System.Globalization;
using System.Text.RegularExpressions;

namespace Sandtable.Game;

/// <summary>Names of battle saves: the level's template, the difficulty and ".assets".</summary>
public partial class LevelSaveManager
{
    private static readonly string[] m_modeWords = ["easy", "normal", "hard"];

    // Event levels had names of their own: place, mark of the side, and the level it is today
    private static readonly (string place, string side, CampType camp, int levelId)[] m_oldEventNames =
    [
        ("Moscow", "1", CampType.campType_Axis, Global.de_annLevelID),
        ("Moscow", "3", CampType.campType_Ussr, Global.su_annLevelID),
        ("Stalingrad", "Ger", CampType.campType_Axis, Global.de_chriLevelID),
        ("Stalingrad", "SU", CampType.campType_Ussr, Global.su_chriLevelID),
        ("Kurskaya", "Ger", CampType.campType_Axis, Global.de_kurskLevelID),
        ("Kurskaya", "SU", CampType.campType_Ussr, Global.su_kurskLevelID),
        ("Kollaa", "Ger", CampType.campType_Axis, Global.de_kollaaLevelID),
        ("Kollaa", "SU", CampType.campType_Ussr, Global.su_kollaaLevelID),
    ];

    public static string saveName(LevelData level, game_DiffcultMode mode) =>
        $"{level.mPrefab[(level.mPrefab.LastIndexOf('/') + 1)..]}_{mode}.assets";

    public static string savePath(LevelData level, game_DiffcultMode mode) => Global.mWritePath + saveName(level, mode);

    /// <summary>Deletes a battle save and the turn before it.</summary>
    public static void deleteSave(string path)
    {
        Files.Delete(path + ".bak");
        Files.Delete(path);
    }

    /// <summary>
    /// Keeps a damaged battle save under another name and puts the turn before it in its place; false when there is none.
    /// </summary>
    public static bool takeTurnBefore(string path)
    {
        try
        {
            if (File.Exists(path)) File.Move(path, path + ".damaged", overwrite: true);
            if (!File.Exists(path + ".bak")) return false;
            File.Move(path + ".bak", path);
            return true;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"{Path.GetFileName(path)} cannot be put aside: {problem.Message}");
            return false;
        }
    }

    /// <summary>
    /// All battle saves in the player's folder. Only the file's own name counts: the folder may be called anything.
    /// </summary>
    public static string[] findSaves() => !Directory.Exists(Files.Own) ? []
        : [.. Directory.GetFiles(Files.Own, "*.assets").Where(path => isSaveName(Path.GetFileName(path))).Order(StringComparer.Ordinal)];

    private static bool isSaveName(string name) => name.Contains("Level", StringComparison.Ordinal) && Path.GetFileName(name) == name;

    /// <summary>Takes over a battle whose save has a name of the old scheme. One that cannot be placed changes nothing.</summary>
    public void ReadLevelSave(string path)
    {
        string name = Path.GetFileName(path);
        foreach ((string place, string side, CampType eventCamp, int levelId) in m_oldEventNames)
        {
            if (!name.Contains(place) || !name.Contains(side)) continue;
            SaveLevel(eventCamp, levelId, game_DiffcultMode.game_DiffcultMode_easy);
            return;
        }
        CampType camp = !name.Contains("Ger") && name.Contains("SU") ? CampType.campType_Ussr : CampType.campType_Axis;
        Match number = Regex.Match(name, @"_(\d+)");
        if (!number.Success || !int.TryParse(number.Groups[1].Value, CultureInfo.InvariantCulture, out int index)) return;
        index -= name.Contains("Level_Ger_5") ? 2 : name.Contains("Level_Ger_4") ? 0 : 1;
        if (index >= 0 && modeInName(name) is { } mode) SaveLevelIndex(camp, index, mode);
    }

    private static game_DiffcultMode? modeInName(string name)
    {
        int mode = Array.FindIndex(m_modeWords, name.Contains);
        return mode < 0 ? null : (game_DiffcultMode)mode;
    }
}
