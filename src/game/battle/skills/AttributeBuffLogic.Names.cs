namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public sealed partial class AttributeBuffLogic
{
    public void AddStack(int num) => stacks += num;
    public void ReduceStack(int num) => stacks -= num;
    public void SaveToFile(ByteWriter writer) => pass(new ProfileStream(writer));

    public static AttributeBuffLogic LoadFromFile(ByteReader reader)
    {
        AttributeBuffLogic buff = new();
        buff.pass(new ProfileStream(reader, walksPast: false));
        return buff;
    }

    public int ParentSkillId => parentSkillId;
}
