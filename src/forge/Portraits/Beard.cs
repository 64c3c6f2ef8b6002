namespace Sandtable.Forge;

/// <summary>
/// There is deliberately no short moustache: no face may remind of a real dictator. Handlebar and Imperial curl upwards far beyond the
/// mouth, and nobody of the Soviet Union wears them alone.
/// </summary>
public enum Beard { None, Stubble, Goatee, Sideburns, FullBeard, LongBeard, Handlebar, Imperial, Whiskers }
