using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>Shares out the room of one picture among its signs: who comes first keeps his place, the others make way.</summary>
public sealed class SignRoom
{
    /// <summary>Between two signs side by side, in canvas units.</summary>
    public const float Gap = 0.25f;

    private readonly List<SKRect> mTaken = [];

    public IReadOnlyList<SKRect> taken => mTaken;

    public void clear() => mTaken.Clear();

    /// <param name="half">Half the width and height of the sign.</param>
    /// <returns>Its middle.</returns>
    public Vector2 take(Vector2 middle, Vector2 half)
    {
        mTaken.Add(areaOf(middle, half));
        return middle;
    }

    public bool isFree(Vector2 middle, Vector2 half) => coveredBy(areaOf(middle, half)) == null;

    /// <summary>The nearest free place at the height of the wanted one, where the sign stays between the two bounds.</summary>
    public Vector2? findAlong(float left, float right, Vector2 wanted, Vector2 half)
    {
        (left, right) = (left + half.X, right - half.X);
        Vector2 start = wanted with { X = MathF.Max(left, MathF.Min(wanted.X, right)) }, toLeft = start, toRight = start;
        while (toLeft.X >= left && coveredBy(areaOf(toLeft, half)) is { } other) toLeft.X = other.Left - half.X - Gap;
        while (toRight.X <= right && coveredBy(areaOf(toRight, half)) is { } other) toRight.X = other.Right + half.X + Gap;
        if (toLeft.X < left) return toRight.X <= right ? toRight : null;
        return toRight.X <= right && toRight.X - start.X <= start.X - toLeft.X ? toRight : toLeft;
    }

    private SKRect? coveredBy(SKRect area)
    {
        foreach (SKRect other in mTaken)
            if (other.IntersectsWith(area)) return other;
        return null;
    }

    private static SKRect areaOf(Vector2 middle, Vector2 half) => new(middle.X - half.X, middle.Y - half.Y, middle.X + half.X, middle.Y + half.Y);
}
