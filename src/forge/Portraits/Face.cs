namespace Sandtable.Forge;

/// <summary>The features of an invented general.</summary>
public sealed record Face
{
    public Camp Camp { get; init; }
    public Headgear Headgear { get; init; }
    public HairStyle Hair { get; init; } = HairStyle.Short;
    public Beard Beard { get; init; }
    public string HairColor { get; init; } = "4a3524";
    public string SkinColor { get; init; } = "dca27c";
    public bool IsWoman { get; init; }

    /// <summary>0 young, 1 old: wrinkles and heavier lids.</summary>
    public float Age { get; init; } = .4f;

    public float Width { get; init; } = 1;
    public float Chin { get; init; } = 1;
    public float Nose { get; init; } = 1;
    public float Brow { get; init; } = 1;

    /// <summary>0 calm, 1 frowning.</summary>
    public float Sternness { get; init; } = .5f;

    /// <summary>Where the head looks, in degrees; negative to the viewer's left.</summary>
    public float Turn { get; init; } = -20;

    public bool HasGlasses { get; init; }
    public bool HasPipe { get; init; }
    public bool HasScar { get; init; }
    public int Medals { get; init; } = 2;
}
