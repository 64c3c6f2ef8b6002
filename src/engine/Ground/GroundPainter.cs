using System.Runtime.CompilerServices;
using System.Numerics;
using SkiaSharp;

namespace Sandtable.Engine.Ground;

/// <summary>
/// Paints the ground of a whole board as one picture: kinds of land melt into each other, coasts and roads wander.
/// The game runs this once when a level loads.
/// </summary>
public static class GroundPainter
{
    private static readonly Vector3 Deep = Tint.FromHex("2b5f74"), Middle = Tint.FromHex("3f7f8e"),
        Shallow = Tint.FromHex("74aca4");
    private static readonly Vector3 Foam = Tint.FromHex("eaf2ea"), Beach = Tint.FromHex("dcc994"),
        SnowyBeach = Tint.FromHex("dfe6e8");
    private static readonly Vector3 Road = Tint.FromHex("c6ac7e"), RoadEdge = Tint.FromHex("75663f");
    private static readonly Vector3 Beyond = Tint.FromHex("121614");

    /// <summary>What the picture fades into at its rim.</summary>
    public static readonly SKColor Rim = new(0x12, 0x16, 0x14);
    private static readonly int Kinds = Enum.GetValues<Terrain>().Length;

    /// <summary>How much the ground is squashed, as the camera looks down on it at an angle.</summary>
    public const float Squash = .7880108f;

    /// <summary>Land beyond the board that the tilted camera shows, in tiles and rows.</summary>
    private const int BesideBoard = 5, AboveBoard = 3;
    private const float BelowBoard = 3.5f; // there the battle's orders lie over it

    /// <summary>The whole board with the land around it, which sinks into shadow.</summary>
    public static GroundPicture PaintBoard(GroundPlan plan, float pixelsPerUnit = 50) => Paint(plan, pixelsPerUnit,
        new Vector2(-1 - 2 * BesideBoard, -1.1547f - AboveBoard * GroundPlan.RowStep),
        new Vector2(2 * (plan.Columns + BesideBoard) - 1, (plan.Rows - 1 + BelowBoard) * GroundPlan.RowStep + 1.1547f));

    private static GroundPicture Paint(GroundPlan plan, float pixelsPerUnit, Vector2 corner, Vector2 end)
    {
        Vector2 scale = new(pixelsPerUnit, pixelsPerUnit * Squash), size = (end - corner) * scale;
        using SKBitmap bitmap = Paint(plan, (int)size.X, (int)size.Y, pixelsPerUnit, corner, isRimDark: true);
        return new GroundPicture(SKImage.FromBitmap(bitmap), -corner * scale, new Vector2(2, GroundPlan.RowStep) * scale);
    }

    /// <summary>Any part of a plan.</summary>
    /// <param name="corner">The point in the picture's upper left corner.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static SKBitmap Paint(GroundPlan plan, int width, int height, float pixelsPerUnit, Vector2 corner,
        bool isRimDark = false)
    {
        // What bends borders and ways, and the lie of the land, change slowly: that saves two thirds of the work
        int wide = Math.Max(1, (int)(pixelsPerUnit / 12)), fine = Math.Max(1, (int)(pixelsPerUnit / 25));
        Field Slow(int spacing, Func<float, float, float> value) => new(width, height, spacing,
            [MethodImpl(MethodImplOptions.AggressiveOptimization)] (column, row) =>
                value(corner.X + column / pixelsPerUnit, corner.Y + row / (pixelsPerUnit * Squash)));
        Field borderX = Slow(wide, [MethodImpl(MethodImplOptions.AggressiveOptimization)] (x, z) => (Noise.Fractal(x * .9f, 11, z * .9f, 3) - .5f) * 1.1f);
        Field borderZ = Slow(wide, [MethodImpl(MethodImplOptions.AggressiveOptimization)] (x, z) => (Noise.Fractal(x * .9f, 23, z * .9f, 3) - .5f) * 1.1f);
        Field wayX = Slow(wide, [MethodImpl(MethodImplOptions.AggressiveOptimization)] (x, z) => Wandering(plan, x, z, 31));
        Field wayZ = Slow(wide, [MethodImpl(MethodImplOptions.AggressiveOptimization)] (x, z) => Wandering(plan, x, z, 37));
        Field relief = Slow(fine, Relief);

        var pixels = new PixelBuffer(width, height);
        Parallel.For(0, height, [MethodImpl(MethodImplOptions.AggressiveOptimization)] (row) =>
        {
            Span<float> shares = stackalloc float[Kinds];
            float z = corner.Y + row / (pixelsPerUnit * Squash);
            for (int column = 0; column < width; column++)
            {
                float x = corner.X + column / pixelsPerUnit;
                Weigh(plan, x + borderX[column, row], z + borderZ[column, row], shares);
                Vector3 color = ColorAt(plan, x, z, new Vector2(x + wayX[column, row], z + wayZ[column, row]), relief[column, row], shares);
                pixels.Set(column, row, isRimDark ? Vector3.Lerp(color, Beyond, Darkness(plan, x, z)) : color);
            }
        });
        return pixels.ToBitmap();
    }

    /// <summary>How far roads and rivers lie off their straight line, along one axis.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] private static float Wandering(GroundPlan plan, float x, float z, int seed)
    {
        float nearest = float.MaxValue;
        foreach (Vector2 crossing in plan.Crossings) nearest = MathF.Min(nearest, Vector2.Distance(crossing, new Vector2(x, z)));
        return (Noise.Fractal(x * 1.1f, seed, z * 1.1f, 2) - .5f) * .55f * Noise.SmoothStep(.8f, 1.6f, nearest);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)] private static float Darkness(GroundPlan plan, float x, float z)
    {
        float besides = MathF.Max(-1 - x, x - (2 * plan.Columns - 1));
        float aboveOrBelow = MathF.Max(-1.1547f - z, z - ((plan.Rows - 1) * GroundPlan.RowStep + 1.1547f));
        float end = MathF.Max(besides / (2 * BesideBoard), -z / ((AboveBoard + .5f) * GroundPlan.RowStep));
        return .8f * Noise.SmoothStep(.3f, 2.4f, MathF.Max(besides, aboveOrBelow)) + .2f * Noise.SmoothStep(.5f, 1, end);
    }

    /// <param name="wandering">The point to look for ways from: they wander a little off the straight line.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static Vector3 ColorAt(GroundPlan plan, float x, float z, Vector2 wandering, float relief, ReadOnlySpan<float> shares)
    {
        float sea = shares[(int)Terrain.Sea], water = sea + shares[(int)Terrain.Shallow] + shares[(int)Terrain.Lake];

        float river = Noise.SmoothStep(.34f, .20f, plan.Rivers.DistanceTo(wandering));
        float wetness = MathF.Max(water, river * .78f);
        if (wetness >= .5f) return Water(x, z, (wetness - .5f) * 2, sea, shares[(int)Terrain.Shallow]);

        Vector3 color = Land(x, z, shares) * relief;
        if (wetness > .30f)
        {
            Vector3 bank = shares[(int)Terrain.Snow] > .3f ? SnowyBeach : Beach;
            color = Vector3.Lerp(color, bank * (.92f + .16f * Noise.Smooth(x * 20, 1, z * 20)),
                Noise.SmoothStep(.30f, .47f, wetness) * .85f);
        }
        return WithRoad(color, x, z, plan.Roads.DistanceTo(wandering), relief);
    }

    /// <summary>How much each kind of terrain counts at a point; the shares add up to 1.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] private static void Weigh(GroundPlan plan, float x, float z, Span<float> shares)
    {
        shares.Clear();
        int nearRow = (int)MathF.Round(z / GroundPlan.RowStep);
        float sum = 0;
        for (int row = nearRow - 1; row <= nearRow + 1; row++)
        {
            int nearColumn = (int)MathF.Round(x / 2 - (row & 1) * .5f);
            for (int column = nearColumn - 1; column <= nearColumn + 1; column++)
            {
                float distance = (GroundPlan.CenterOf(column, row) - new Vector2(x, z)).LengthSquared();
                float share = MathF.Exp(-distance * 3.2f);
                shares[(int)plan[column, row]] += share;
                sum += share;
            }
        }
        for (int i = 0; i < shares.Length; i++) shares[i] /= sum;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)] private static Vector3 Land(float x, float z, ReadOnlySpan<float> shares)
    {
        Vector3 sum = default;
        float total = 0;
        for (int i = 0; i < shares.Length; i++)
        {
            if ((Terrain)i is Terrain.Sea or Terrain.Shallow or Terrain.Lake) continue;
            float share = MathF.Pow(shares[i], 2.6f); // sharpens the border between two kinds
            if (share < .002f) continue;
            sum += TerrainTexture.At((Terrain)i, x, z) * share;
            total += share;
        }
        return total > 0 ? sum / total : Beach;
    }

    /// <summary>Gentle bumps, lit from the upper left like the miniatures.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] private static float Relief(float x, float z)
    {
        const float step = .035f;
        [MethodImpl(MethodImplOptions.AggressiveOptimization)] static float Height(float x, float z) => Noise.Fractal(x * 1.35f, 51, z * 1.35f);
        float slope = (Height(x + step, z + step) - Height(x - step, z - step)) / step;
        return Math.Clamp(1 + slope * .14f, .80f, 1.22f);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)] private static Vector3 WithRoad(Vector3 color, float x, float z, float distance, float relief)
    {
        if (distance >= .20f) return color;
        color = Vector3.Lerp(color, RoadEdge * relief, Noise.SmoothStep(.19f, .14f, distance) * .55f);
        float ruts = 1 - .13f * Noise.SmoothStep(.03f, 0, MathF.Abs(distance - .055f));
        return Vector3.Lerp(color, Road * (.86f + .24f * Noise.Smooth(x * 9, 2, z * 9)) * ruts,
            Noise.SmoothStep(.135f, .10f, distance));
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)] private static Vector3 Water(float x, float z, float depth, float sea, float shallow)
    {
        float swell = Noise.Fractal(x * 1.6f + Noise.Fractal(x * .5f, 1, z * .5f, 2) * 2, 70, z * 4.2f, 3);
        Vector3 color = Vector3.Lerp(Shallow, Middle, Noise.SmoothStep(0, .42f, depth));
        color = Vector3.Lerp(color, Deep, Noise.SmoothStep(.45f, 1, depth) * MathF.Max(sea, .25f));
        // The bottom shines through where men can wade.
        Vector3 ford = Vector3.Lerp(Shallow, Beach, .06f + .34f * Noise.SmoothStep(.35f, .7f, Noise.Fractal(x * 1.1f, 33, z * 1.5f, 3)));
        color = Vector3.Lerp(color, ford, Noise.SmoothStep(.35f, .75f, shallow) * .75f);
        color = color * (.90f + .22f * swell) + new Vector3(.06f, .078f, .078f) * Noise.SmoothStep(.66f, .76f, swell);

        float surf = Noise.SmoothStep(.05f, 0, MathF.Abs(depth - .055f - .03f * Noise.Smooth(x * 5, 3, z * 5)));
        float breakers = Noise.SmoothStep(.035f, 0, MathF.Abs(depth - .22f - .07f * Noise.Smooth(x * 3, 9, z * 3)))
            * Noise.SmoothStep(.42f, .6f, Noise.Smooth(x * 2.3f, 4, z * 2.3f));
        return Vector3.Lerp(color, Foam, MathF.Max(surf * .75f, breakers * .5f));
    }
}
