namespace Sandtable.Game;

public enum AttackMode
{
    Attack_Normal = 0,
    Attack_SupportFightback = 1,
    Attack_HelpAtk = 2,
}

/// <summary>What happened in one exchange of fire.</summary>
public struct atkInfo()
{
    public PiecesLogic? attacker;
    public PiecesLogic? defender;
    public bool atksuccess;
    public bool fightbackSuccess;
    public float atkDamage;
    public float fightbackDamage;
    public bool isSkill;
    public int turnNum;
    public int mDieState = -1; // 1 the defender died, 0 the attacker

    public static atkInfo getDefault() => new();
}
