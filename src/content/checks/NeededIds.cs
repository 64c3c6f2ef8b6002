namespace Sandtable.Content;

/// <summary>Are the ids there that the code asks for by number?</summary>
public static class NeededIds
{
    private static readonly (string Kind, int[] Ids)[] Needed =
    [
        ("kind", [0, 1, 2, 3, 4, 6, 7, 600, 601, 602, 603]),
        ("unit", [600, 601, 602, 603]),
        ("skill", [1112, 2074, .. Enumerable.Range(3001, 50)]),
        ("general", [0]),
        ("level", [0, 101, 301, .. Enumerable.Range(901, 8)]),
        ("chapter", [101, 301]),
        ("tuning number", [.. Enumerable.Range(0, 19), 21, 22]),
        ("weather", [-1, 10, 11, 12, 13]),
        ("emblem", [0, 2, 18]),
        ("prize", [.. Enumerable.Range(2, 8)]),
        ("view", [0, 1, 6, 26, 28, 32, 34, 39, 40, 41, 44, 60, 70, 73]),
        ("level of experience", [.. Enumerable.Range(0, 51)]),
    ];

    public static int[] Of(string kind) => Array.Find(Needed, one => one.Kind == kind).Ids ?? [];

    public static void Check(Sources sources, Report report)
    {
        foreach ((string kind, int[] ids) in Needed)
        {
            HashSet<int> known = Ids.Of(sources, kind);
            foreach (int id in ids)
                if (!known.Contains(id)) report.Add(Ids.Home(sources, kind), $"the code needs {kind} {id}");
        }
    }
}
