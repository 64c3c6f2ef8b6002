namespace Sandtable.Game;

public sealed partial class PiecesData
{
    /// <summary>Notes a strategy or active skill as used; only a later round replaces an earlier one.</summary>
    public void addUsedMainSkill(int skillId, int round)
    {
        if (!mUsedMainSkill.TryGetValue(skillId, out int used) || round > used) mUsedMainSkill[skillId] = round;
    }

    public bool isMianSkillUsed(int skillId) => mUsedMainSkill.ContainsKey(skillId);

    public int getMianSkillUsedTurn(int skillId) => mUsedMainSkill.TryGetValue(skillId, out int round) ? round : -1;

    public void clearUsedMianSkill() => mUsedMainSkill.Clear();

    public void RemoveLastUsedMainSkill()
    {
        if (mUsedMainSkill.Count > 0) mUsedMainSkill.RemoveAt(mUsedMainSkill.Count - 1);
    }

    public void AddAttributeBuff(int skillId, int buffId, int turns, int stacks, int skillLevel)
    {
        var buff = new AttributeBuffLogic(buffId, turns, stacks, skillId, skillLevel);
        if (attributeBuffs.TryGetValue(buffId, out AttributeBuffLogic? held)) held.RefreshAttributeBuff(buff);
        else attributeBuffs.Add(buffId, buff);
    }

    /// <summary>Counts every buff down at the unit's turn end and drops those that ran out and may go.</summary>
    public void OverTurn()
    {
        for (int i = attributeBuffs.Count - 1; i >= 0; i--)
        {
            AttributeBuffLogic buff = attributeBuffs.GetAt(i).Value;
            if (!buff.OverTurn() && buff.GetAttributeBuffData() is not { canRemove: false }) attributeBuffs.RemoveAt(i);
        }
    }

    /// <summary>Each buff's stacks multiply the whole running sum, not its own share alone.</summary>
    public float GetAttributeValue(EAttribute attribute, valueType type)
    {
        float sum = 0;
        foreach (AttributeBuffLogic buff in attributeBuffs.Values)
        {
            AttributeBuffData? data = buff.GetAttributeBuffData();
            if (data == null || data.attributeType != attribute || data.valueType != type) continue;
            sum = (sum + data.valueNum + data.valueUp * buff.ParentSkillLevel) * buff.GetStacks();
        }
        return sum;
    }
}
