namespace Sandtable.Forge;

/// <param name="Color">Linear light, not sRGB; see <see cref="Tint"/>.</param>
/// <param name="Shine">Strength of the highlight.</param>
/// <param name="Wear">How bright scratched edges become.</param>
/// <param name="Glow">Own light, for windows.</param>
public readonly record struct Material(
    Vector3 Color, float Shine = .15f, float Wear = .5f, Finish Finish = Finish.Plain, float Glow = 0)
{
    public Material(string hex, float shine = .15f, float wear = .5f, Finish finish = Finish.Plain, float glow = 0)
        : this(Tint.FromHex(hex), shine, wear, finish, glow) { }

    /// <summary>The same part after a fire.</summary>
    public Material Burnt() => this with
    {
        Color = Vector3.Lerp(Color * .16f, new Vector3(.022f, .018f, .015f), .45f),
        Shine = Shine * .2f, Wear = .9f, Glow = 0,
    };
}
