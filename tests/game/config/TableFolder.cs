/*
 * Points the game's static content path at a new temporary folder for the life of one object,
 * fills that folder with tables on request, and on disposal restores the earlier path and deletes
 * the folder.
 */
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>A content folder of its own with the few tables that a test writes.</summary>
internal sealed class TableFolder : IDisposable
{
    private readonly string m_folder = Directory.CreateTempSubdirectory("tables-").FullName;
    /// <summary>
    /// Field initialisers run before the constructor body, so this holds the path that was in force
    /// before the swap.
    /// </summary>
    private readonly string m_before = Files.Content;

    public TableFolder()
    {
        Files.Content = m_folder;
        GameXmlLoader.m_languageCode = "en";
    }

    public TableFolder(string table, string xml) : this() => write(table, xml);

    public void write(string table, string xml)
    {
        string file = $"{m_folder}/xmlData/{table}.xml";
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, xml);
    }

    public void Dispose()
    {
        Files.Content = m_before;
        TestBattle.forgetTables();
        Directory.Delete(m_folder, recursive: true);
    }
}
