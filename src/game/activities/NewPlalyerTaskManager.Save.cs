namespace Sandtable.Game;

public static partial class NewPlalyerTaskManager
{
    public static void saveToStream(ByteWriter writer)
    {
        writer.Int(mSavedVersion);
        writer.Int(mTaskValues.Count);
        foreach ((int id, int value) in mTaskValues)
        {
            writer.Int(id);
            writer.Int(value);
            writer.Bool(isReceivedReward(id));
        }
    }

    public static void loadFromStream(ByteReader reader)
    {
        clear();
        read(reader, keep: true);
    }

    public static void ReadWithoutSet(ByteReader reader) => read(reader, keep: false);

    private static void read(ByteReader reader, bool keep)
    {
        int version = reader.Int();
        if (keep) mSavedVersion = version;
        for (int n = reader.Count(9); n > 0; n--)
        {
            int id = reader.Int(), value = reader.Int();
            bool received = reader.Bool();
            if (!keep) continue;
            mTaskValues[id] = value;
            if (received) mReceivedIdxs.Add(id);
        }
    }
}
