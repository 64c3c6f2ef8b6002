namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public partial class CustomGeneral
{
    public int getPointByAbilityIdx(int ability) => m_abilityPoint[ability];
    public void resetAbility() => Array.Clear(m_abilityPoint);
    public int getRemainPoint() => Math.Max(0, Level - 1 - m_abilityPoint.Sum());
}
