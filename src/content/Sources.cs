using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>The readable sources, each read once.</summary>
public sealed class Sources(string folder)
{
    public static readonly string[] Languages = [.. Language.codes];

    private readonly Dictionary<string, TableRow> _tables = [];
    private readonly Dictionary<string, Texts> _texts = [];

    public string PathOf(string file) => Path.Combine(folder, file);

    /// <summary>The files of one folder, by name.</summary>
    public IEnumerable<string> Files(string subfolder, string pattern) =>
        Directory.EnumerateFiles(PathOf(subfolder), pattern).Order(StringComparer.Ordinal);

    /// <summary>The root element of a table.</summary>
    public TableRow Table(string name)
    {
        if (_tables.TryGetValue(name, out TableRow? table)) return table;
        string file = PathOf($"tables/{name}.xml");
        return _tables[name] = TableRow.readFile(file, file).m_children[0];
    }

    /// <summary>The elements at a path such as "Group/Info" below the root of a table.</summary>
    public IEnumerable<TableRow> Rows(string table, string path)
    {
        IEnumerable<TableRow> rows = [Table(table)];
        foreach (string element in path.Split('/')) rows = rows.SelectMany(row => row.children(element));
        return rows;
    }

    /// <summary>The names of all decision graphs.</summary>
    public HashSet<string> Graphs => [.. Files("ai", "*.xml")
        .SelectMany(file => TableRow.readFile(file, file).m_children[0].m_children).Select(graph => graph.text("name"))];

    /// <summary>The letters that all levels share, each for a kind of ground.</summary>
    public IEnumerable<TableRow> Legend
    {
        get
        {
            string file = PathOf("levels/_legend.xml");
            if (!_tables.TryGetValue(file, out TableRow? table)) _tables[file] = table = TableRow.readFile(file, file).m_children[0];
            return table.children("legend");
        }
    }

    public Texts Texts(string language)
    {
        if (!_texts.TryGetValue(language, out Texts? texts))
            _texts[language] = texts = new Texts(PathOf($"texts/{language}.txt"));
        return texts;
    }
}
