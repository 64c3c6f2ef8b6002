namespace Sandtable.Forge;

/// <summary>The features of an invented general. Most sizes are 1 for an ordinary man.</summary>
public sealed record Face
{
    public Camp Camp { get; init; }
    public Headgear Headgear { get; init; }
    public HairStyle Hair { get; init; } = HairStyle.Short;
    public Beard Beard { get; init; }
    public string HairColor { get; init; } = "4a3524";
    public string SkinColor { get; init; } = "d29e7e";
    public string EyeColor { get; init; } = "4a6a7c";
    public bool IsWoman { get; init; }
    public Expression Expression { get; init; } = Expression.Calm;

    /// <summary>0 young, 1 old: wrinkles and bags under the eyes.</summary>
    public float Age { get; init; } = .3f;

    public float Width { get; init; } = 1;
    public float Jaw { get; init; } = 1;

    /// <summary>What a long face adds below the eyes; negative for a short one.</summary>
    public float Length { get; init; }

    /// <summary>0 lean, 1 stout: cheeks, second chin and neck.</summary>
    public float Fullness { get; init; } = .3f;

    public float Nose { get; init; } = 1;

    /// <summary>How far the bridge of the nose stands out: an eagle's at 1, turned up below 0.</summary>
    public float Hook { get; init; }

    public float Brow { get; init; } = 1;
    public float Ears { get; init; } = 1;

    /// <summary>Breadth of the shoulders.</summary>
    public float Build { get; init; } = 1;

    /// <summary>Where the head looks, in degrees; negative to the viewer's left.</summary>
    public float Turn { get; init; } = -16;

    /// <summary>Head leaning to a shoulder, in degrees.</summary>
    public float Tilt { get; init; }

    /// <summary>Chin down, in degrees; negative raises it.</summary>
    public float Nod { get; init; }

    public Collar Collar { get; init; }
    public bool HasGlasses { get; init; }
    public bool HasMonocle { get; init; }
    public bool HasPipe { get; init; }
    public bool HasScar { get; init; }
    public bool HasFreckles { get; init; }
    public bool HasBandage { get; init; }
    public bool HasHeadphones { get; init; }
}

/// <summary>What is worn round the neck; Uniform is what camp and headgear call for.</summary>
public enum Collar { Uniform, Scarf, Greatcoat, Fur }
