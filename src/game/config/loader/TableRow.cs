using System.Globalization;
using System.Xml;

namespace Sandtable.Game;

/// <summary>One element of a table file. Whatever cannot be read names the file, line, element and attribute.</summary>
public class TableRow(string file, string name, int line)
{
    public readonly string m_file = file;
    public readonly string m_name = name;
    public readonly int m_line = line;
    public readonly List<TableRow> m_children = [];
    public string m_text = "";
    private readonly List<(string name, string value)> m_attributes = [];

    /// <summary>A whole file as one element, the root among its children. Errors call it by the name it is shown as.</summary>
    public static TableRow readFile(string path, string shownAs)
    {
        TableRow document = new(shownAs, "", 0);
        try
        {
            using var stream = new FileStream(path, FileMode.Open, FileAccess.Read);
            using var reader = XmlReader.Create(stream, new XmlReaderSettings { IgnoreComments = true, IgnoreWhitespace = true });
            readInto(document, reader, (IXmlLineInfo)reader);
        }
        catch (XmlException problem)
        {
            throw new TableException($"{shownAs}({problem.LineNumber}): error: {problem.Message}");
        }
        catch (IOException problem)
        {
            throw new TableException($"{shownAs}: error: {problem.Message}");
        }
        return document;
    }

    /// <summary>The elements of one name below the root of a shipped table.</summary>
    public static IEnumerable<TableRow> read(string path, string root, string element)
    {
        string file = path + ".xml";
        TableRow? top = readFile(Files.Content + "/" + file, file).children(root).FirstOrDefault();
        return top?.children(element) ?? throw new TableException($"{file}: error: there is no <{root}>");
    }

    public IEnumerable<TableRow> children(string name) => m_children.Where(child => child.m_name == name);

    public IEnumerable<string> names() => m_attributes.Select(attribute => attribute.name);

    public string? optional(string attribute)
    {
        foreach ((string name, string value) in m_attributes)
            if (name == attribute) return value;
        return null;
    }

    public string text(string attribute) => optional(attribute) ?? throw fail(attribute, "is missing");

    public int integer(string attribute) => toInteger(attribute, text(attribute));

    /// <summary>The default stands for an empty value; the attribute must be there.</summary>
    public int integer(string attribute, int whenEmpty) =>
        text(attribute) is { Length: > 0 } value ? toInteger(attribute, value) : whenEmpty;

    /// <summary>The default stands for an empty value and for no attribute.</summary>
    public int optionalInteger(string attribute, int otherwise) =>
        optional(attribute) is { Length: > 0 } value ? toInteger(attribute, value) : otherwise;

    /// <summary>One of the names of an enumeration; the default stands for no attribute.</summary>
    public T optionalName<T>(string attribute, T otherwise) where T : struct, Enum => optional(attribute) is not { } name ? otherwise
        : Enum.GetNames<T>().Contains(name) ? Enum.Parse<T>(name) : throw fail(attribute, $"there is no \"{name}\"");

    public float number(string attribute) => toNumber(attribute, text(attribute));

    public DateTime date(string attribute) =>
        DateTime.TryParse(text(attribute), CultureInfo.InvariantCulture, out DateTime value)
            ? value : throw fail(attribute, $"\"{text(attribute)}\" is no date");

    public List<int> integers(string attribute) => toIntegers(attribute, text(attribute));

    /// <summary>None for an empty value and for no attribute.</summary>
    public List<int>? optionalIntegers(string attribute) =>
        optional(attribute) is { Length: > 0 } value ? toIntegers(attribute, value) : null;

    /// <summary>None for an empty value; the attribute must be there.</summary>
    public List<int>? integersOrNone(string attribute) =>
        text(attribute) is { Length: > 0 } value ? toIntegers(attribute, value) : null;

    /// <summary>Texts between commas; an empty value has none.</summary>
    public List<string> texts(string attribute) => text(attribute) is { Length: > 0 } value ? [.. value.Split(',')] : [];

    /// <summary>The parts of a value, which must be at least so many.</summary>
    public string[] parts(string attribute, string value, char separator, int atLeast)
    {
        string[] parts = value.Split(separator);
        return parts.Length >= atLeast ? parts : throw fail(attribute, $"\"{value}\" needs {atLeast} parts between '{separator}'");
    }

    /// <summary>Pieces of the form key=value, between vertical bars.</summary>
    public Dictionary<string, T> pairs<T>(string attribute, string value, Func<string, T> read)
    {
        Dictionary<string, T> pairs = [];
        foreach (string piece in value.Split('|'))
        {
            string[] pair = parts(attribute, piece, '=', 2);
            if (!pairs.TryAdd(pair[0], read(pair[1]))) throw fail(attribute, $"names \"{pair[0]}\" twice");
        }
        return pairs;
    }

    public int toInteger(string attribute, string value) =>
        int.TryParse(value, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number)
            ? number : throw fail(attribute, $"\"{value}\" is no whole number");

    public float toNumber(string attribute, string value) =>
        float.TryParse(value, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out float number)
            ? number : throw fail(attribute, $"\"{value}\" is no number");

    public List<int> toIntegers(string attribute, string value)
    {
        List<int> numbers = [];
        foreach (string piece in value.Split(',')) numbers.Add(toInteger(attribute, piece));
        return numbers;
    }

    /// <summary>Adds a record under a key that must be new.</summary>
    public void add<K, V>(OrderedDictionary<K, V> table, K key, V record) where K : notnull
    {
        if (!table.TryAdd(key, record)) throw new TableException($"{m_file}({m_line}): error: <{m_name}> {key} stands there twice");
    }

    public TableException fail(string attribute, string why) => new($"{m_file}({m_line}): error: <{m_name}> {attribute}: {why}");

    private static void readInto(TableRow parent, XmlReader reader, IXmlLineInfo place)
    {
        while (reader.Read() && reader.NodeType != XmlNodeType.EndElement)
        {
            if (reader.NodeType == XmlNodeType.Text) parent.m_text += reader.Value;
            if (reader.NodeType != XmlNodeType.Element) continue;
            TableRow row = new(parent.m_file, reader.Name, place.LineNumber);
            parent.m_children.Add(row);
            bool isEmpty = reader.IsEmptyElement;
            while (reader.MoveToNextAttribute()) row.m_attributes.Add((reader.Name, reader.Value));
            if (!isEmpty) readInto(row, reader, place);
        }
    }
}

/// <summary>A table of the game's design that cannot be read.</summary>
public class TableException(string message) : Exception(message);
