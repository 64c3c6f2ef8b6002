namespace Sandtable.Forge;

public enum HairStyle { Bald, Receding, Short, SweptBack, Bun, Waves, Bob }
