using static Sandtable.Forge.Headgear;
using static Sandtable.Engine.Kit.Camp;

namespace Sandtable.Forge;

/// <summary>Every general in the game's tables. Sailors, pilots and tankers are known by their hats.</summary>
public static class GeneralCatalog
{
    public static readonly IReadOnlyList<General> All =
    [
        new(101, Axis, FieldCap), new(102, Axis, PeakedCap), new(103, Axis, SideCap), new(104, Axis, FieldCap),
        new(105, Axis, PilotCap), new(106, Axis, NavyCap), new(107, Axis, Helmet), new(108, Axis, SideCap),
        new(109, Axis, FieldCap), new(110, Axis, PeakedCap), new(111, Axis, PilotCap), new(112, Axis, PeakedCap),
        new(113, Axis, Helmet), new(114, Axis, PeakedCap), new(115, Axis, SideCap), new(374, Axis, PilotCap),

        new(201, Allies, BrimmedHelmet), new(202, Allies, Beret), new(203, Allies, SideCap),
        new(204, Allies, NavyCap), new(205, Allies, PilotCap), new(206, Allies, PeakedCap),

        new(301, Ussr, SideCap), new(302, Ussr, PeakedCap), new(303, Ussr, PilotCap), new(304, Ussr, TankerCap),
        new(305, Ussr, TankerCap), new(306, Ussr, NavyCap), new(307, Ussr, FurHat),
        new(308, Ussr, PilotCap, IsWoman: true), new(309, Ussr, SideCap), new(310, Ussr, Helmet),
        new(311, Ussr, TankerCap), new(312, Ussr, PeakedCap), new(313, Ussr, FurHat), new(314, Ussr, PeakedCap),
        new(315, Ussr, PilotCap, IsWoman: true), new(377, Ussr, PilotCap),
    ];
}
