using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Is there a sound, in exactly these letters, for every name in a table or level?</summary>
public static class KnownSounds
{
    private static readonly string[] Names =
        ["atk_audio", "move_audio", "bomb_audio", "atk_voice", "move_voice", "select_voice", "bgmusic", "bgm", "audioName"];

    public static void Check(Sources sources, Report report)
    {
        HashSet<string> known = [.. sources.Files("sounds", "*.ogg").Select(file => Path.GetFileNameWithoutExtension(file))];
        foreach (string file in sources.Files("tables", "*.xml").Concat(sources.Files("levels", "*.xml")))
            Check(TableRow.readFile(file, file), known, report);
    }

    private static void Check(TableRow row, HashSet<string> known, Report report)
    {
        foreach (string attribute in Names)
            foreach (string sound in row.optional(attribute)?.Split(',') ?? [])
                if (sound != "" && !known.Contains(sound)) report.Add(row, $"{attribute}: there is no sound {sound}");
        foreach (TableRow child in row.m_children) Check(child, known, report);
    }
}
