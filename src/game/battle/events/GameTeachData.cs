namespace Sandtable.Game;

/// <summary>The tutorial of a level; it stands on the level object.</summary>
public sealed partial class GameTeachData : Component
{
    public int mTriggerType = -1; // 0 begins in round mTurn
    public int mIdx;
    public int mTurn;
    public List<TeachData> mTeachDatas = [];

    public void pass(ProfileStream s)
    {
        s.small(ref mTriggerType);
        s.item(ref mIdx);
        s.item(ref mTurn);
        s.list(mTeachDatas, leastSize: 4, (ref step) => (step ??= new TeachData()).pass(s));
    }
}
