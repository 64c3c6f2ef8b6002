namespace Sandtable.Game;

/// <summary>Tasks in saves: each one's value and whether it is paid out.</summary>
internal static class TaskValues
{
    public static void taskValues(this ByteWriter writer, OrderedDictionary<int, int> values, List<int> received)
    {
        writer.Int(values.Count);
        foreach ((int id, int value) in values)
        {
            writer.Int(id);
            writer.Int(value);
            writer.Bool(received.Contains(id));
        }
    }

    public static void taskValues(this ByteReader reader, OrderedDictionary<int, int> values, List<int> received)
    {
        for (int n = reader.Count(9); n > 0; n--)
        {
            int id = reader.Int();
            values[id] = reader.Int();
            if (reader.Bool()) received.Add(id);
        }
    }
}
