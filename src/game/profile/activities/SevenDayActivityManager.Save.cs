namespace Sandtable.Game;

public static partial class SevenDayActivityManager
{
    private const int mSavedVersion = 100;

    public static void saveToStream(ByteWriter writer)
    {
        writer.Int(mSavedVersion);
        writer.date(mLastTime);
        writer.Int(m_passed);
        writer.taskValues(mTaskValues, mReceivedIdxs);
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
        if (keep) (mLastTime, m_passed) = (last, open);
        if (keep) reader.taskValues(mTaskValues, mReceivedIdxs);
        else reader.taskValues([], []);
    }
}
