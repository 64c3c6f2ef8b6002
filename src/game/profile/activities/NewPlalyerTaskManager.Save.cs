namespace Sandtable.Game;

public static partial class NewPlalyerTaskManager
{
    public static void saveToStream(ByteWriter writer)
    {
        writer.Int(mSavedVersion);
        writer.taskValues(mTaskValues, mReceivedIdxs);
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
        if (keep) reader.taskValues(mTaskValues, mReceivedIdxs);
        else reader.taskValues([], []);
    }
}
