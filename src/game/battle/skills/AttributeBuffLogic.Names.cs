namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public sealed partial class AttributeBuffLogic
{
    public void AddStack(int num) => stacks += num;
    public void ReduceStack(int num) => stacks -= num;
    public int ParentSkillId => parentSkillId;
}
