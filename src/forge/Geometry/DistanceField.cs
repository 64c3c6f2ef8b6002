namespace Sandtable.Forge;

/// <summary>
/// A finished model as the renderer sees it. Before a walk through space the renderer asks for the few solids
/// that can matter there; measuring only those is what makes baking thousands of sprites bearable.
/// </summary>
public sealed class DistanceField
{
    private readonly Solid[] solids, washes;

    public DistanceField(Model model)
    {
        solids = [.. model.Solids.Where(solid => solid.Wash is null)];
        washes = [.. model.Solids.Where(solid => solid.Wash is not null)];
        Top = solids.Length == 0 ? 0 : solids.Max(TopOf);
    }

    public int Count => solids.Length;

    /// <summary>Nothing reaches higher than this.</summary>
    public float Top { get; }

    private static float TopOf(Solid solid) =>
        solid.Shape == Shape.Mountain ? solid.Size.Y * 1.35f : solid.Center.Y + solid.Bound;

    /// <summary>
    /// Collects the solids within <paramref name="margin"/> of a ray. <paramref name="spread"/> widens the ray
    /// with its length, which soft shadows need.
    /// </summary>
    public ReadOnlySpan<int> NearRay(Vector3 start, Vector3 direction, float margin, float spread, int[] buffer)
    {
        int count = 0;
        for (int i = 0; i < solids.Length; i++)
        {
            Solid solid = solids[i];
            Vector3 toCenter = solid.Center - start;
            float along = Vector3.Dot(toCenter, direction);
            float reach = solid.Bound + solid.Blend + margin + spread * MathF.Max(0, along + solid.Bound);
            if (along < -reach) continue;
            if (toCenter.LengthSquared() - along * along <= reach * reach) buffer[count++] = i;
        }
        return buffer.AsSpan(0, count);
    }

    /// <summary>Collects the solids within <paramref name="distance"/> of a point.</summary>
    public ReadOnlySpan<int> NearPoint(Vector3 point, float distance, int[] buffer)
    {
        int count = 0;
        for (int i = 0; i < solids.Length; i++)
        {
            float reach = solids[i].Bound + solids[i].Blend + distance;
            if ((solids[i].Center - point).LengthSquared() <= reach * reach) buffer[count++] = i;
        }
        return buffer.AsSpan(0, count);
    }

    public float Distance(ReadOnlySpan<int> candidates, Vector3 point) => Distance(candidates, point, out _);

    public float Distance(ReadOnlySpan<int> candidates, Vector3 point, out Surface surface)
    {
        float nearest = 1e9f;
        surface = default;
        foreach (int index in candidates)
        {
            Solid solid = solids[index];
            float atLeast = (point - solid.Center).Length() - solid.Bound;
            if (solid.Carves)
            {
                if (atLeast > -nearest && atLeast > .001f) continue;
                float hole = -solid.Distance(point);
                if (hole <= nearest) continue;
                nearest = hole;
                surface = solid.Surface;
                continue;
            }

            if (atLeast > nearest + solid.Blend) continue;
            float distance = solid.Distance(point);
            if (distance < nearest) surface = solid.Surface;
            nearest = solid.Blend > 0 && nearest < 1e8f
                ? SmoothMinimum(nearest, distance, solid.Blend)
                : MathF.Min(nearest, distance);
        }
        return nearest;
    }

    /// <summary>The colour there under all paint that was laid on it.</summary>
    public Vector3 Washed(Vector3 color, Surface surface, Vector3 point, Palette palette)
    {
        foreach (Solid solid in washes)
        {
            Wash wash = solid.Wash!.Value;
            if (wash.On != surface || (point - solid.Center).Length() > solid.Bound + wash.Fade) continue;
            float amount = wash.Strength * Noise.SmoothStep(wash.Fade, 0, solid.Distance(point));
            color = Vector3.Lerp(color, palette[solid.Surface].Color, amount);
        }
        return color;
    }

    private static float SmoothMinimum(float a, float b, float blend)
    {
        float overlap = MathF.Max(blend - MathF.Abs(a - b), 0) / blend;
        return MathF.Min(a, b) - overlap * overlap * blend * .25f;
    }
}
