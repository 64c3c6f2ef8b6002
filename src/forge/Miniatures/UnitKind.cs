namespace Sandtable.Forge;

/// <summary>Decides which frames a unit has and how it ends.</summary>
public enum UnitKind { Foot, Vehicle, Gun, Aircraft, Ship, Fort, Mine }
