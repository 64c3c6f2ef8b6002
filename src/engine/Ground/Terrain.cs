namespace Sandtable.Engine.Ground;

/// <summary>How land may look.</summary>
public enum Terrain { Grass, Field, Steppe, Desert, Snow, Swamp, Urban, Forest, Rock, Sea, Shallow, Ice, Lake }
