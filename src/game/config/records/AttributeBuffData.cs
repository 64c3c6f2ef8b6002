namespace Sandtable.Game;

/// <summary>A lasting change of one attribute that skills put on a unit.</summary>
public class AttributeBuffData
{
    public int id;
    public string buffName = "";
    public int maxStack;
    /// <summary>Whether it wears off when its turns run out.</summary>
    public bool canRemove;
    public EAttribute attributeType;
    public valueType valueType;
    /// <summary>The value at skill level 0; every level adds <see cref="valueUp"/>.</summary>
    public int valueNum;
    public int valueUp;
}

/// <summary>One game-wide tuning number.</summary>
public class ScatterParamData
{
    public ScatterParamType mParamType;
    public float mParamValue;
}
