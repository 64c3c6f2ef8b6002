namespace Sandtable.Forge;

/// <summary>A general of the game: his number in its tables and what he wears.</summary>
public sealed record General(int Id, Camp Camp, Headgear Headgear, bool IsWoman = false)
{
    public Face Face => FaceGenerator.Create(Id, Camp, Headgear, IsWoman);
}
