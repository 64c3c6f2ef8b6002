namespace Sandtable.Forge;

public enum CloudKind { Fireball, Smoke, Flame, Flak }
