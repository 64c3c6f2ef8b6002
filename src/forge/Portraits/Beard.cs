namespace Sandtable.Forge;

/// <summary>There is deliberately no short moustache: no face may remind of a real dictator.</summary>
public enum Beard { None, Goatee, Sideburns, FullBeard }
