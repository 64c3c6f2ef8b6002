using System.Runtime.CompilerServices;
using System.Numerics;

namespace Sandtable.Engine.Ground;

/// <summary>The colour of each kind of land, in linear light, for any point of the board.</summary>
public static class TerrainTexture
{
    private static Vector3 Hex(string hex) => Tint.FromHex(hex);

    private static readonly Vector3 Grass = Hex("74853d"), GrassLight = Hex("97a255");
    private static readonly Vector3 Steppe = Hex("a89a58"), SteppeLight = Hex("c2ae6c");
    private static readonly Vector3 Desert = Hex("d0ab6b"), DesertLight = Hex("e3c48a");
    private static readonly Vector3 Snow = Hex("c3d0da"), SnowLight = Hex("eef2f1");
    private static readonly Vector3 Swamp = Hex("66733f"), SwampLight = Hex("7f8848"), Pool = Hex("47625a");
    private static readonly Vector3 Urban = Hex("a79c7c"), UrbanLight = Hex("bdb08c");
    private static readonly Vector3 Forest = Hex("55692f"), ForestLight = Hex("6d7f3c");
    private static readonly Vector3 Rock = Hex("777650"), RockLight = Hex("8f8a62");
    private static readonly Vector3 Ice = Hex("b5d2dc"), IceLight = Hex("e4f0f2");
    private static readonly Vector3 Hedge = Hex("66773a");
    private static readonly (float UpTo, Vector3 Color)[] Crops =
        [(.26f, Hex("c2ad68")), (.5f, Hex("939d57")), (.72f, Hex("86964a")), (.86f, Hex("a98c5a")), (1.1f, Hex("aeae66"))];

    [MethodImpl(MethodImplOptions.AggressiveOptimization)] public static Vector3 At(Terrain terrain, float x, float z)
    {
        float noise = Noise.Fractal(x * 1.3f, 1, z * 1.3f), grain = Noise.Smooth(x * 17, 3, z * 17);
        float mottled = .92f + .16f * grain;
        switch (terrain)
        {
            case Terrain.Field:
                return Fields(x, z) * (.9f + .2f * noise);
            case Terrain.Steppe:
                return Vector3.Lerp(Steppe, SteppeLight, noise) * (.94f + .12f * grain);
            case Terrain.Desert:
                float ripple = MathF.Sin((z + x * .45f + 1.2f * Noise.Fractal(x * .9f, 4, z * .9f, 2)) * 15);
                return Vector3.Lerp(Desert, DesertLight, noise + .08f * ripple) * (.97f + .05f * grain);
            case Terrain.Snow:
                float drift = Noise.Fractal(x * 2.4f + Noise.Fractal(x, 4, z, 2) * 2, 12, z * 5.5f, 3);
                return Vector3.Lerp(Snow, SnowLight,
                    Noise.SmoothStep(.28f, .62f, noise * .5f + drift * .5f)) * (.97f + .05f * grain);
            case Terrain.Swamp:
                float pool = Noise.SmoothStep(.53f, .58f, Noise.Fractal(x * 2.2f, 6, z * 2.2f, 3));
                return Vector3.Lerp(Vector3.Lerp(Swamp, SwampLight, noise), Pool, pool);
            case Terrain.Urban: return Vector3.Lerp(Urban, UrbanLight, noise) * mottled;
            case Terrain.Forest: return Vector3.Lerp(Forest, ForestLight, noise) * mottled;
            case Terrain.Rock: return Vector3.Lerp(Rock, RockLight, noise) * mottled;
            case Terrain.Ice: return Vector3.Lerp(Ice, IceLight, Noise.SmoothStep(.3f, .6f, noise));
            default:
                float wide = Noise.Fractal(x * .35f + 9, 2, z * .35f, 2), tuft = Noise.Smooth(x * 9, 33, z * 13);
                float tufts = 1 - .16f * Noise.SmoothStep(.72f, .82f, tuft) + .10f * Noise.SmoothStep(.26f, .18f, tuft);
                return Vector3.Lerp(Grass, GrassLight, noise * .75f + wide * .35f) * tufts * (.93f + .14f * grain);
        }
    }

    /// <summary>A patchwork of farm plots with furrows and hedges.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] private static Vector3 Fields(float x, float z)
    {
        const float turn = .35f, plotWidth = .95f, plotDepth = .62f;
        float wavyX = x + .25f * Noise.Fractal(x * .8f, 5, z * .8f, 2), wavyZ = z + .25f * Noise.Fractal(x * .8f, 8, z * .8f, 2);
        float u = wavyX * MathF.Cos(turn) - wavyZ * MathF.Sin(turn), v = wavyX * MathF.Sin(turn) + wavyZ * MathF.Cos(turn);
        int row = (int)MathF.Floor(v / plotDepth);
        u += Noise.Hash(row, 3, 1) * .9f;
        int column = (int)MathF.Floor(u / plotWidth);
        float inX = u / plotWidth - column, inZ = v / plotDepth - row;

        float kind = Noise.Hash(column, row, 7);
        Vector3 crop = Array.Find(Crops, crop => kind < crop.UpTo).Color;
        bool isAcross = Noise.Hash(column, row, 2) > .5f;
        crop *= 1 + .07f * MathF.Sin((isAcross ? inX * plotWidth : inZ * plotDepth) * 70);
        float toHedge = MathF.Min(MathF.Min(inX, 1 - inX) * plotWidth, MathF.Min(inZ, 1 - inZ) * plotDepth);
        return Vector3.Lerp(Hedge, crop, Noise.SmoothStep(.008f, .035f, toHedge));
    }
}
