namespace Sandtable.Forge;

public enum PropKind
{
    /// <summary>Buildings and bridges: thin ink line.</summary>
    Building,
    /// <summary>Trees, rocks, reeds: no ink line.</summary>
    Plants,
    /// <summary>Mountains and hills: no ink line and no dark foot, so that they grow out of the ground.</summary>
    Relief,
    /// <summary>A building that covers seven tiles.</summary>
    Fortress,
}

/// <summary>Something that stands on a tile and belongs to no camp. Owners are shown by a flag drawn on top.</summary>
public sealed record Prop(string Name, PropKind Kind, Action<Model, Scatter> Build)
{
    public Model Model()
    {
        var model = new Model();
        Build(model, new Scatter(Name));
        return model;
    }
}
