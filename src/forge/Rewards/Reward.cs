namespace Sandtable.Forge;

/// <summary>Something the player receives, as a lead model in the same light as the units.</summary>
public sealed record Reward(string Name, Action<Model> Build)
{
    public Model Model()
    {
        var model = new Model();
        Build(model);
        return model;
    }

    public static View ViewOf(int size) => new()
    {
        Width = size, Height = size, PixelsPerUnit = size / 1.72f, Origin = new Vector2(size * .42f, size * .74f),
        Elevation = 38, Sun = new Vector3(-.34f, .9f, .28f), // high, so that the shadow stays in the picture
        InkPixels = size / 85f,
    };
}
