namespace Sandtable.Forge;

public enum HairStyle { Bald, Receding, Short, SweptBack, Forelock, Wild, Bun, Waves, Bob, Braids }
