namespace Sandtable.Engine;

/// <summary>
/// Says what a picture name shows, as "pictures/names.txt" tells: a file without extension, "atlas:sprite" or "words:key".
/// </summary>
public sealed class PictureNames
{
    private sealed record Rule(string Start, string End, string Target)
    {
        public int Length => Start.Length + End.Length;

        public bool Fits(string name) => name.Length >= Length
            && name.StartsWith(Start, StringComparison.Ordinal) && name.EndsWith(End, StringComparison.Ordinal);

        public string Apply(string name) => Target.Replace("*", name[Start.Length..^End.Length]);
    }

    private readonly Dictionary<string, string> exact = [];
    private readonly Rule[] rules;

    /// <summary>Answers given before: pictures are looked up whenever they are drawn.</summary>
    private readonly Dictionary<string, string> known = [];

    public PictureNames(IEnumerable<string> lines)
    {
        var found = new List<Rule>();
        int number = 0;
        foreach (string line in lines)
        {
            number++;
            if (line.Trim() == "" || line[0] == '#') continue;
            string[] sides = line.Split(" = ");
            if (sides.Length != 2) throw new FormatException($"names.txt({number}): \"{line}\" is not of the form \"name = file\".");
            (string name, string target) = (sides[0].Trim(), sides[1].Trim());
            int star = name.IndexOf('*');
            if (star >= 0) found.Add(new Rule(name[..star], name[(star + 1)..], target));
            else if (!exact.TryAdd(name, target)) throw new FormatException($"names.txt({number}): \"{name}\" has a line already.");
        }
        rules = [.. found.OrderByDescending(rule => rule.Length)];
    }

    public static PictureNames Load(string file) => new(File.ReadLines(file));

    /// <summary>Everything that some name may show, with stars where a rule fills in a part.</summary>
    public IEnumerable<string> Targets => exact.Values.Concat(rules.Select(rule => rule.Target));

    /// <summary>A name that no line tells about is itself a file.</summary>
    public string Find(string name)
    {
        if (exact.TryGetValue(name, out string? target) || known.TryGetValue(name, out target)) return target;
        foreach (Rule rule in rules)
            if (rule.Fits(name)) return known[name] = rule.Apply(name);
        return known[name] = name;
    }
}
