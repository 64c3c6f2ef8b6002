namespace Sandtable.Forge;

/// <summary>The materials behind the surfaces of a model.</summary>
public sealed class Palette
{
    private readonly Material[] materials = new Material[Enum.GetValues<Surface>().Length];

    public Material this[Surface surface]
    {
        get => materials[(int)surface];
        init => materials[(int)surface] = value;
    }

    public Palette() { }

    /// <summary>A copy, to be changed in an object initialiser.</summary>
    public Palette(Palette other) => other.materials.CopyTo(materials, 0);

    public IReadOnlyList<Material> Materials => materials;

    public Palette Burnt()
    {
        var burnt = new Palette(this);
        for (int i = 0; i < materials.Length; i++) burnt.materials[i] = materials[i].Burnt();
        return burnt;
    }
}
