namespace Sandtable.Content;

/// <summary>
/// Is everything used that is finished? What is not stands in unused.txt below a reason, and leaves that list as soon as
/// something uses it.
/// </summary>
public static class Unused
{
    public static void Check(Sources sources, Report report)
    {
        HashSet<string> unused = [.. Leftovers.Of(sources)], listed = [];
        string file = sources.PathOf("unused.txt");
        bool hasReason = false;
        foreach ((int number, string line) in File.ReadLines(file).Index())
        {
            string thing = line.Trim();
            if (thing == "" || thing[0] == '#') hasReason = thing != "";
            else if (!listed.Add(thing)) Tell($"{thing} stands there twice");
            else if (!unused.Contains(thing)) Tell($"{thing} is used now, or gone: take this line out");
            else if (!hasReason) Tell($"{thing} needs a reason: a line with # above its group");

            void Tell(string text) => report.Add(file, number + 1, text);
        }
        foreach (string thing in unused.Except(listed).Order(StringComparer.Ordinal))
            report.Add(file, 1, $"nothing uses {thing}: connect it, delete it, or list it with a reason");
    }
}
