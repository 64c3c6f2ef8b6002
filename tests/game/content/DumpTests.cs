/*
 * Checks that dumping and compiling are inverse to each other. A test prints a built file as XML,
 * writes that to a temporary folder, compiles it from there and compares the result with the built
 * file byte for byte.
 */
using Sandtable.Content;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>What a build or a battle wrote can be read by people, and built again.</summary>
public sealed class DumpTests : IDisposable
{
    private readonly string m_folder = Directory.CreateTempSubdirectory("dump-").FullName;
    private readonly Sources m_sources = new(Path.Combine(CheckerTests.Root(), "content"));

    /// <summary>What a battle before has counted would be written into the levels.</summary>
    public DumpTests() => BoardData.globalVariableDic.Clear();

    public void Dispose() => Directory.Delete(m_folder, recursive: true);

    [Fact] public void Every_level_becomes_the_same_file_again()
    {
        UnitKinds kinds = new(m_sources);
        foreach (string file in Directory.EnumerateFiles(Files.Content, "Level_*.assets"))
        {
            string source = write("level.xml", Dump.Print(file, m_sources));
            // Only the first child of what readFile returns is handed to the compiler.
            byte[] again = new LevelCompiler(m_sources, kinds, TableRow.readFile(source, source).m_children[0], 1).Compile().toBytes();
            // Comparing spans gives a plain bool, so a failure can name the level file.
            Assert.True(File.ReadAllBytes(file).AsSpan().SequenceEqual(again), file);
        }
    }

    [Fact] public void So_do_the_decision_graphs()
    {
        string file = Path.Combine(Files.Content, AIManager.FileName);
        // These sources are rooted in the temporary folder, so the graphs are built from this dump
        // alone and not from the shipped ones.
        Directory.CreateDirectory(Path.Combine(m_folder, "ai"));
        write("ai/all.xml", Dump.Print(file, m_sources));
        Graphs.Build(new Sources(m_folder), new Output(Path.Combine(m_folder, "built")));
        Assert.Equal(File.ReadAllBytes(file), File.ReadAllBytes(Path.Combine(m_folder, "built", AIManager.FileName)));
        AIManager.clear();
    }

    private string write(string name, string text)
    {
        string path = Path.Combine(m_folder, name);
        File.WriteAllText(path, text);
        return path;
    }
}
