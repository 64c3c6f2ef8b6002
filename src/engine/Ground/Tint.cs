using System.Runtime.CompilerServices;
using System.Numerics;

namespace Sandtable.Engine.Ground;

/// <summary>Colours in linear light, in which mixing and lighting look right.</summary>
public static class Tint
{
    /// <summary>Stored brightness by the root of the linear one, which spreads the dark tones.</summary>
    private static readonly float[] Curve = [.. Enumerable.Range(0, 4096).Select(i => MathF.Pow(i / 4095f, 2 / 2.2f) * 255)];

    [MethodImpl(MethodImplOptions.AggressiveOptimization)] public static Vector3 FromHex(string hex)
    {
        int value = Convert.ToInt32(hex.TrimStart('#'), 16);
        static float Linear(int channel) => MathF.Pow((channel & 255) / 255f, 2.2f);
        return new Vector3(Linear(value >> 16), Linear(value >> 8), Linear(value));
    }

    /// <summary>A linear channel as the byte that a picture stores, times its opacity.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] public static byte ToByte(float channel, float opacity = 1) =>
        (byte)(Curve[(int)(MathF.Sqrt(Math.Clamp(channel, 0, 1)) * (Curve.Length - 1) + .5f)] * opacity);
}
