/*
 * Compiles each level file once for every difficulty it has and writes the bytes under the name of
 * the level object. The unit kinds are loaded once and shared by all the compilations.
 */
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Makes the level files: one for each difficulty, and one for the tutorial.</summary>
public static class Levels
{
    public static void Build(Sources sources, Output output)
    {
        UnitKinds kinds = new(sources);
        foreach (TableRow level in All(sources))
            foreach ((string file, int difficulty) in FilesOf(level))
                output.Write(file, new LevelCompiler(sources, kinds, level, difficulty).Compile().toBytes());
    }

    public static IEnumerable<TableRow> All(Sources sources)
    {
        // The level is the first child of what readFile returns. Files are read one by one as the
        // caller goes on, so a broken one shows up only when its turn comes.
        foreach (string file in sources.Files("levels", "Level_*.xml")) yield return TableRow.readFile(file, file).m_children[0];
    }

    public static IEnumerable<(string File, int Difficulty)> FilesOf(TableRow level)
    {
        string name = level.text("object");
        // The tutorial has one difficulty and therefore no number in its file name.
        if (name == "Level_Tutorial") return [(name + ".assets", 1)];
        return [(name + "_1.assets", 1), (name + "_2.assets", 2), (name + "_3.assets", 3)];
    }
}
