namespace Sandtable.Content;

/// <summary>Does the table of factors have a row and a column for every kind that has a place in it?</summary>
public static class SuppressionTable
{
    public static void Check(Sources sources, Report report)
    {
        int[] places = [.. sources.Rows("TypeGroup", "item").Select(row => row.integer("suppressIdx")).Where(place => place >= 0).Order()];
        if (!places.SequenceEqual(Enumerable.Range(0, places.Length))) report.Add(sources.Table("TypeGroup"), "suppressIdx: must run from 0 without gaps");
        string file = sources.PathOf("tables/supressdata.csv");
        string[] lines = File.ReadAllLines(file);
        if (lines.Length != places.Length + 1) report.Add(file, lines.Length, $"needs a heading and {places.Length} rows");
        foreach ((int number, string line) in lines.Index())
            if (line.Split(',').Length != lines.Length + 1) report.Add(file, number + 1, $"needs {places.Length} factors");
    }
}
