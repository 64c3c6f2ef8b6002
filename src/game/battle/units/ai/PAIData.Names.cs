namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public sealed partial class PAIData
{
    public int Id => mId;
    public int Condition => mCondition;
    public int Intvalue => mIntvalue;
    public int OtherId => mOtherId;
    public bool IsFirst => mIsFirst;
}
