using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Shows a file that the build or a battle wrote as a readable source.</summary>
public static class Dump
{
    public static string Print(string file, Sources sources)
    {
        byte[] bytes = File.ReadAllBytes(file);
        string name = Path.GetFileNameWithoutExtension(file);
        if (Path.GetFileName(file) == AIManager.FileName) return GraphPrinter.Print(bytes).ToString();
        bool isSave = name.Contains("_game_DiffcultMode_");
        return new LevelPrinter(BoardData.fromBytes(bytes, null, isSave), sources).Print(name).ToString();
    }
}
