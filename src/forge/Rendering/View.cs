namespace Sandtable.Forge;

/// <summary>Camera, light and finish of one rendered picture.</summary>
public sealed record View
{
    public required int Width { get; init; }
    public required int Height { get; init; }
    public required float PixelsPerUnit { get; init; }

    /// <summary>Pixel on which the model's origin falls.</summary>
    public required Vector2 Origin { get; init; }

    /// <summary>Height of the camera above the horizon, in degrees.</summary>
    public float Elevation { get; init; } = 52;

    /// <summary>Direction towards the sun.</summary>
    public Vector3 Sun { get; init; } = new(-.56f, .86f, .20f);

    public float SkyLight { get; init; } = 1;

    /// <summary>A cool light from behind the right shoulder, which lifts a bust off its background.</summary>
    public float BackLight { get; init; }

    /// <summary>Whether shadows fall on the ground; portraits hang in the air.</summary>
    public bool HasGround { get; init; } = true;

    /// <summary>Dark halo where the model meets the ground. Landscape melts into the ground without it.</summary>
    public float ContactShadow { get; init; } = 1;

    /// <summary>Width of the ink line round the silhouette; 0 for none.</summary>
    public float InkPixels { get; init; }

    /// <summary>Samples along each side of a pixel.</summary>
    public int Samples { get; init; } = 3;
}
