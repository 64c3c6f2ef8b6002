using System.Text;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>The words of one language: lines of the form name=text.</summary>
public sealed class Texts
{
    private readonly Dictionary<string, (string Text, int Line)> _texts = [];

    public Texts(string file)
    {
        File = file;
        int number = 0;
        foreach (string line in System.IO.File.ReadLines(file))
        {
            number++;
            if (line == "" || line[0] == '#') continue;
            int middle = line.IndexOf('=');
            if (middle < 0) throw new TableException($"{file}({number}): error: no = between name and text");
            if (!_texts.TryAdd(line[..middle], (line[(middle + 1)..], number)))
                throw new TableException($"{file}({number}): error: {line[..middle]} stands there twice");
        }
    }

    public string File { get; }
    public IEnumerable<string> Names => _texts.Keys;
    public string? this[string name] => _texts.TryGetValue(name, out var found) ? found.Text : null;
    public int Line(string name) => _texts.TryGetValue(name, out var found) ? found.Line : 0;

    public static void Build(Sources sources, Output output)
    {
        foreach (string language in Sources.Languages)
        {
            Texts texts = sources.Texts(language);
            StringBuilder lines = new();
            foreach (string name in texts.Names) lines.Append(name).Append('=').Append(texts[name]).Append('\n');
            output.Write($"xmlData/msg_{language}.txt", lines.ToString());
        }
    }
}
