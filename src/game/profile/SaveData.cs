namespace Sandtable.Game;

/// <summary>The forms that all parts of the player save share.</summary>
internal static class SaveData
{
    public static void date(this ByteWriter writer, DateTime date) => writer.Text(GameDate.toText(date));

    public static DateTime date(this ByteReader reader)
    {
        string text = reader.Text();
        return GameDate.tryParse(text, out DateTime date) ? date : throw reader.Damaged("a date cannot be read");
    }

    public static void ints(this ByteWriter writer, ICollection<int> values)
    {
        writer.Int(values.Count);
        foreach (int value in values) writer.Int(value);
    }

    public static List<int> ints(this ByteReader reader)
    {
        int count = reader.Count(4);
        var values = new List<int>(count);
        for (int i = 0; i < count; i++) values.Add(reader.Int());
        return values;
    }

    public static void pairs(this ByteWriter writer, OrderedDictionary<int, int> values)
    {
        writer.Int(values.Count);
        foreach ((int key, int value) in values)
        {
            writer.Int(key);
            writer.Int(value);
        }
    }

    /// <summary>Replaces what the map held. Of two entries for one key the later one counts.</summary>
    public static void pairs(this ByteReader reader, OrderedDictionary<int, int> values)
    {
        values.Clear();
        for (int n = reader.Count(8); n > 0; n--)
        {
            int key = reader.Int();
            values[key] = reader.Int();
        }
    }
}
