using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>A lamp hangs over the table: warm in the middle, dim towards the corners.</summary>
public sealed partial class BoardView
{
    /// <summary>A mesh with coloured corners costs far less than a gradient that is worked out for every pixel.</summary>
    private const int LightColumns = 16, LightRows = 9;

    private readonly SKPaint mLightPaint = new() { Color = SKColors.White };
    private SKVertices? mLight;
    private Vector2 mLitSize;

    private void drawLight(SKCanvas canvas)
    {
        if (mLight == null || mLitSize != mSize)
        {
            mLight?.Dispose();
            (mLight, mLitSize) = (lightFor(mSize), mSize);
        }
        canvas.DrawVertices(mLight, SKBlendMode.Dst, mLightPaint);
    }

    private static SKVertices lightFor(Vector2 size)
    {
        List<SKPoint> places = [];
        List<SKColor> colors = [];
        List<ushort> corners = [];
        for (int row = 0; row <= LightRows; row++)
            for (int column = 0; column <= LightColumns; column++)
            {
                Vector2 at = size * new Vector2((float)column / LightColumns, (float)row / LightRows);
                places.Add(new(at.X, at.Y));
                colors.Add(lightAt(Vector2.Distance(at, size * new Vector2(0.47f, 0.46f)) / (size.Length() * 0.56f)));
                if (row == 0 || column == 0) continue;
                int here = places.Count - 1, above = here - LightColumns - 1;
                foreach (int corner in (int[])[above - 1, above, here, above - 1, here, here - 1]) corners.Add((ushort)corner);
            }
        return SKVertices.CreateCopy(SKVertexMode.Triangles, [.. places], null, [.. colors], [.. corners]);
    }

    /// <param name="distance">From the lamp; at 1 it is darkest.</param>
    private static SKColor lightAt(float distance) => distance < 0.5f
        ? new SKColor(255, 236, 190, (byte)(18 * (1 - distance * 2)))
        : new SKColor(10, 14, 20, (byte)(120 * Math.Min(1, distance * 2 - 1)));
}
