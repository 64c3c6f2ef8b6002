namespace Sandtable.Game;

/// <summary>The tutorial of a level; it stands on the level object.</summary>
public sealed class GameTeachData : Component
{
    public int mTriggerType = -1; // 0 begins in round mTurn
    public int mIdx;
    public int mTurn;
    public List<TeachData> mTeachDatas = [];

    public void saveToFile(ByteWriter writer)
    {
        writer.Byte((byte)mTriggerType);
        writer.Int(mIdx);
        writer.Int(mTurn);
        writer.Int(mTeachDatas.Count);
        foreach (TeachData step in mTeachDatas) step.exportToFile(writer);
    }

    public void readFromFile(ByteReader reader)
    {
        mTriggerType = reader.Byte();
        mIdx = reader.Int();
        mTurn = reader.Int();
        for (int left = reader.Count(4); left > 0; left--)
        {
            var step = new TeachData();
            step.loadFromFile(reader);
            mTeachDatas.Add(step);
        }
    }
}
