namespace Sandtable.Game;

/// <summary>One timed, stackable change of an attribute on one unit.</summary>
public sealed partial class AttributeBuffLogic
{
    public int parentSkillId;
    public int parentSkillLevel;
    public int attributeBuffId;
    public int remainTurn;
    public int stacks;

    public AttributeBuffLogic() { }

    public AttributeBuffLogic(int buffId, int turns, int stackNum, int skillId, int skillLevel)
    {
        attributeBuffId = buffId;
        remainTurn = turns;
        stacks = stackNum;
        parentSkillId = skillId;
        parentSkillLevel = skillLevel;
    }

    public int ParentSkillLevel => parentSkillLevel;

    public int GetRemainTurn() => remainTurn;

    public int GetStacks() => stacks;

    public AttributeBuffData? GetAttributeBuffData() => GameConfigData.attributeBuffDatas.GetValueOrDefault(attributeBuffId);

    /// <summary>Counts one turn down; true while turns remain.</summary>
    public bool OverTurn() => --remainTurn > 0;

    /// <summary>Merges the same buff applied again; the first application keeps its skill and level.</summary>
    public void RefreshAttributeBuff(AttributeBuffLogic other)
    {
        if (other.attributeBuffId != attributeBuffId) return;
        remainTurn = Math.Max(remainTurn, other.remainTurn);
        stacks = Math.Min(stacks + other.stacks, GetAttributeBuffData()?.maxStack ?? int.MaxValue);
        Log.Info($"buff {attributeBuffId} stacks={stacks}");
    }

    internal void pass(ProfileStream s)
    {
        s.item(ref attributeBuffId);
        s.item(ref remainTurn);
        s.item(ref stacks);
        s.item(ref parentSkillId);
        s.item(ref parentSkillLevel);
    }
}
