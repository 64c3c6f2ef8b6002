namespace Sandtable.Forge;

public enum Shape
{
    Box,
    /// <summary>A box whose top face is scaled: hulls, turrets, roofs.</summary>
    Taper,
    Cylinder,
    /// <summary>A rounded bar between two points, with a radius at each end.</summary>
    Capsule,
    Ellipsoid,
    /// <summary>A flat star with five points, the first of them ahead.</summary>
    Star,
    /// <summary>Where two discs overlap: the gap between two lids.</summary>
    Lens,
    /// <summary>A ship's hull, pointed at both ends.</summary>
    Hull,
    /// <summary>A height field: mountains, hills and dunes.</summary>
    Mountain,
}
