namespace Sandtable.Forge;

public enum Headgear
{
    None, PeakedCap, NavyCap, FieldCap, SideCap, Helmet, BrimmedHelmet, Beret, FurHat, TankerCap, PilotCap,
    FeatherHat, PlumedHelmet, FleeceHat,
}
