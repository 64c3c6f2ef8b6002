namespace Sandtable.Forge;

/// <summary>A general of the game: his number in its tables and his face.</summary>
public sealed record General(int Id, Face Face);
