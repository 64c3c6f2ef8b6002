namespace Sandtable.Forge;

/// <summary>The colour of a surface before light falls on it.</summary>
public static class SurfacePainter
{
    private static readonly Vector3 Grass = Tint.FromHex("7e8c48"), HillGrass = Tint.FromHex("66753a"),
        DryGrass = Tint.FromHex("9a9350");
    private static readonly Vector3 Sand = Tint.FromHex("d9b877");
    private static readonly Vector3 Snow = Tint.FromHex("d6dfe5"), OldSnow = Tint.FromHex("c4d0d8");

    public static Vector3 Color(in Material material, Vector3 point, Vector3 normal, float modelTop) =>
        material.Finish switch
        {
            Finish.Plain => material.Color,
            Finish.Camouflage => Camouflage(material.Color, point),
            Finish.Hair => Strands(material.Color, point),
            Finish.Skin => Brushed(material.Color, point),
            // One snow line for all mountains, whatever their height
            _ => Landscape(material, point, normal, point.Y / (material.Finish == Finish.Rock ? 1.5f : modelTop)),
        };

    private static Vector3 Camouflage(Vector3 color, Vector3 point)
    {
        float patch = Noise.Fractal(point.X * 3.1f + 5, point.Y * 3.1f, point.Z * 3.1f + 2, 3);
        return Vector3.Lerp(color, color * .52f, Noise.SmoothStep(.50f, .54f, patch) * .3f);
    }

    private static Vector3 Strands(Vector3 color, Vector3 point)
    {
        float around = MathF.Atan2(point.X, point.Z + .35f);
        float strand = .55f * Noise.Smooth(around * 55, point.Y * 6, 3) + .45f * Noise.Smooth(around * 130, point.Y * 9, 7);
        return color * (.55f + .9f * strand);
    }

    private static Vector3 Brushed(Vector3 color, Vector3 point)
    {
        float warm = Noise.Fractal(point.X * 9 + 4, point.Y * 7, point.Z * 9, 2) - .5f;
        float stroke = Noise.Smooth((point.X + point.Y) * 26, (point.Y - point.X) * 75, point.Z * 26) - .5f;
        return color * (new Vector3(1 + .10f * warm, 1 - .10f * warm, 1 - .22f * warm) + new Vector3(.14f * stroke));
    }

    private static Vector3 Landscape(in Material material, Vector3 point, Vector3 normal, float height)
    {
        float noise = Noise.Fractal(point.X * 5, point.Y * 5, point.Z * 5, 3);
        float level = normal.Y + (noise - .5f) * .25f;
        Vector3 rock = material.Color * (.75f + .6f * noise);
        float flat = Noise.SmoothStep(.62f, .86f, level);

        if (material.Finish == Finish.GrassyHill)
        {
            Vector3 grass = Vector3.Lerp(HillGrass, DryGrass, Noise.SmoothStep(.3f, .95f, height + (noise - .5f) * .4f));
            return Vector3.Lerp(grass * (.8f + .4f * noise), rock, Noise.SmoothStep(.66f, .46f, level) * .8f);
        }
        if (material.Finish == Finish.DesertRock)
            return Vector3.Lerp(rock, Sand, flat * .6f);

        bool isWinter = material.Finish == Finish.SnowyRock;
        float foot = Noise.SmoothStep(.55f, .08f, height + (noise - .5f) * .3f) * MathF.Max(flat, .35f);
        Vector3 slope = Vector3.Lerp(rock, isWinter ? OldSnow : Grass, foot);
        float snowLine = isWinter ? .12f : .42f;
        float snow = Noise.SmoothStep(snowLine, snowLine + .13f, height + (noise - .5f) * .28f);
        return Vector3.Lerp(slope, Snow, snow * Noise.SmoothStep(isWinter ? .42f : .3f, isWinter ? .68f : .62f, normal.Y + (noise - .5f) * .3f));
    }
}
