namespace Sandtable.Game;

public static partial class SevenDayActivityManager
{
    private const int mSavedVersion = 100;

    public static void saveToStream(ByteWriter writer)
    {
        writer.Int(mSavedVersion);
        writer.date(mLastTime);
        writer.Int(mOpenDay);
        writer.Int(mTaskValues.Count);
        foreach ((int id, int value) in mTaskValues)
        {
            writer.Int(id);
            writer.Int(value);
            writer.Bool(isReceivedReward(id));
        }
    }

    public static void initFromStream(ByteReader reader)
    {
        clear();
        read(reader, keep: true);
    }

    public static void ReadWithoutSet(ByteReader reader) => read(reader, keep: false);

    internal static void clear()
    {
        mReceivedIdxs.Clear();
        mTaskValues.Clear();
        initData();
    }

    private static void read(ByteReader reader, bool keep)
    {
        reader.Int(); // version
        DateTime last = reader.date();
        int open = reader.Int();
        if (keep) (mLastTime, mOpenDay) = (last, open);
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
