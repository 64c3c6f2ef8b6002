using static Sandtable.Forge.UnitKind;

namespace Sandtable.Forge;

/// <summary>Every unit type that has a miniature. To add one, write a build function and a line here.</summary>
public static class UnitCatalog
{
    public static readonly IReadOnlyList<Unit> All =
    [
        new("infantry", Foot, Soldiers.Infantry, HasGun: false),
        new("militia", Foot, Soldiers.Militia, HasGun: false),
        new("guards", Foot, Soldiers.Guards, HasGun: false),
        new("mountain", Foot, Soldiers.MountainTroops, HasGun: false),
        new("paratrooper", Foot, Soldiers.Paratroopers, HasGun: false),
        new("commando", Foot, Soldiers.Commandos, HasGun: false),
        new("engineer", Foot, Soldiers.Engineers, HasGun: false),
        new("machinegun", Foot, Soldiers.MachineGunTeam),
        new("flamethrower", Foot, Soldiers.FlameThrowers, HasGun: false),
        new("mortar", Foot, Soldiers.MortarTeam),
        new("cavalry", Foot, Soldiers.Cavalry, HasGun: false),

        new("motorcycle", Vehicle, Vehicles.Motorcycle),
        new("armoredcar", Vehicle, Vehicles.ArmouredCar),
        new("halftrack", Vehicle, Vehicles.HalfTrack),
        new("radiocar", Vehicle, Vehicles.RadioCar, HasGun: false),
        new("truck", Vehicle, Vehicles.Truck, HasGun: false),
        new("supplytruck", Vehicle, Vehicles.SupplyTruck, HasGun: false),
        new("radartruck", Vehicle, Vehicles.RadarTruck, HasGun: false),
        new("rocket", Vehicle, Vehicles.RocketLauncher),

        new("earlylighttank", Vehicle, Tanks.EarlyLight),
        new("lighttank", Vehicle, Tanks.Light),
        new("earlytank", Vehicle, Tanks.Early),
        new("mediumtank", Vehicle, Tanks.Medium),
        new("latetank", Vehicle, Tanks.Late),
        new("heavytank", Vehicle, Tanks.Heavy),
        new("lateheavytank", Vehicle, Tanks.LateHeavy),
        new("superheavytank", Vehicle, Tanks.SuperHeavy),
        new("assaultgun", Vehicle, Tanks.AssaultGun),
        new("siegegun", Vehicle, Tanks.SiegeGun),
        new("tankdestroyer", Vehicle, Tanks.TankDestroyer),
        new("spartillery", Vehicle, Tanks.SelfPropelledGun),
        new("flaktank", Vehicle, Tanks.FlakTank),

        new("lightantitank", Gun, Guns.LightAntiTank),
        new("antitank", Gun, Guns.AntiTank),
        new("artillery", Gun, Guns.Field),
        new("howitzer", Gun, Guns.Howitzer),
        new("antiair", Gun, Guns.AntiAircraft),
        new("heavyantiair", Gun, Guns.HeavyAntiAircraft),
        new("railwaygun", Gun, Guns.Railway),

        new("fighter", Aircraft, Planes.Fighter, HasGun: false),
        new("latefighter", Aircraft, Planes.LateFighter, HasGun: false),
        new("divebomber", Aircraft, Planes.DiveBomber, HasGun: false),
        new("attackplane", Aircraft, Planes.AttackPlane, HasGun: false),
        new("bomber", Aircraft, Planes.Bomber, HasGun: false),
        new("strategicbomber", Aircraft, Planes.StrategicBomber, HasGun: false),
        new("transport", Aircraft, Planes.Transport, HasGun: false),

        new("patrolboat", Ship, Ships.PatrolBoat),
        new("destroyer", Ship, Ships.Destroyer),
        new("cruiser", Ship, Ships.Cruiser),
        new("heavycruiser", Ship, Ships.HeavyCruiser),
        new("battleship", Ship, Ships.Battleship),
        new("carrier", Ship, Ships.Carrier, HasGun: false),
        new("submarine", Ship, Ships.Submarine, HasGun: false),
        new("landing", Ship, Ships.LandingCraft, HasGun: false),
        new("ladenlanding", Ship, Ships.LadenLandingCraft, HasGun: false),
        new("freighter", Ship, Ships.Freighter, HasGun: false),

        new("bunker", Fort, Forts.Bunker),
        new("coastgun", Fort, Forts.CoastalGun),
        new("fortressgun", Fort, Forts.FortressGun),
        new("tanktrap", Mine, Forts.TankTrap, HasGun: false),
        new("mine", Mine, Forts.Mine, HasGun: false),
        new("seamine", Mine, Forts.SeaMine, HasGun: false),
    ];

    private static readonly Dictionary<string, Unit> ByName = All.ToDictionary(unit => unit.Name);

    public static Unit Get(string name) => ByName[name];
}
