namespace Sandtable.Forge;

public enum CloudKind { Fireball, Water, Dirt, Smoke, Flame, Flak }
