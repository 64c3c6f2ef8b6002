using System.Runtime.CompilerServices;
namespace Sandtable.Engine.Ground;

/// <summary>Repeatable value noise: the same place always gives the same value, on every machine.</summary>
public static class Noise
{
    /// <summary>A value from 0 to 1 for a whole-numbered grid point.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)] public static float Hash(int x, int y, int z)
    {
        unchecked
        {
            uint h = (uint)(x * 374761393 + y * 668265263 + z * 2147483647);
            h = (h ^ (h >> 13)) * 1274126177;
            h ^= h >> 16;
            return (h & 0xffffff) / 16777216f;
        }
    }

    /// <summary>Smooth noise from 0 to 1 with features about one unit wide.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] public static float Smooth(float x, float y, float z)
    {
        int i = (int)MathF.Floor(x), j = (int)MathF.Floor(y), k = (int)MathF.Floor(z);
        float u = Ease(x - i), v = Ease(y - j), w = Ease(z - k);

        [MethodImpl(MethodImplOptions.AggressiveInlining)] float Row(int dy, int dz) => Lerp(Hash(i, j + dy, k + dz), Hash(i + 1, j + dy, k + dz), u);
        return v == 0 ? Lerp(Row(0, 0), Row(0, 1), w) : Lerp(Lerp(Row(0, 0), Row(1, 0), v), Lerp(Row(0, 1), Row(1, 1), v), w);
    }

    /// <summary>Several octaves of smooth noise, again from 0 to 1.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] public static float Fractal(float x, float y, float z, int octaves = 4)
    {
        float amplitude = .5f, sum = 0, total = 0;
        for (int octave = 0; octave < octaves; octave++)
        {
            sum += amplitude * Smooth(x, y, z);
            total += amplitude;
            amplitude *= .5f;
            (x, y, z) = (x * 2.03f + 17.1f, y * 2.03f + 3.7f, z * 2.03f + 9.2f);
        }
        return sum / total;
    }

    /// <summary>0 at <paramref name="from"/>, 1 at <paramref name="to"/>, with a soft start and end.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] public static float SmoothStep(float from, float to, float value) =>
        Ease(Math.Clamp((value - from) / (to - from), 0, 1));

    private static float Ease(float t) => t * t * (3 - 2 * t);

    private static float Lerp(float a, float b, float t) => a + (b - a) * t;
}
