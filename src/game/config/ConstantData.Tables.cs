namespace Sandtable.Game;

/// <summary>The numbers that the tables themselves are read with.</summary>
public static partial class ConstantData
{
    public const int m_troopMaxLv = 50;
    public const int m_generalMaxLv = 50;
    /// <summary>Movement cost of a tile where nothing else decides it.</summary>
    public const int mDefaultMoveCost = 25;
}
