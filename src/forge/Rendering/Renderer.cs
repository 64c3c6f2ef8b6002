namespace Sandtable.Forge;

/// <summary>
/// Ray-marches a model with sun, sky, soft shadows and ink line. Light and shape are worked out once and then
/// painted with several palettes, because the camps' units differ in nothing but paint.
/// </summary>
public sealed class Renderer
{
    private const float HitDistance = .0016f;
    private const float SunShadowStrength = .46f;
    private static readonly Vector3 ShadowColor = new(.012f, .016f, .03f);
    private static readonly Vector3 SunColor = new(2.05f, 1.84f, 1.45f);

    private readonly DistanceField field;
    private readonly View view;
    private readonly IReadOnlyList<Palette> palettes;
    private readonly Vector3 sun, forward, up;

    private Renderer(Model model, IReadOnlyList<Palette> palettes, View view)
    {
        field = new DistanceField(model);
        this.view = view;
        this.palettes = palettes;
        float elevation = view.Elevation * MathF.PI / 180;
        (float sin, float cos) = MathF.SinCos(elevation);
        forward = new Vector3(0, -sin, -cos);
        up = new Vector3(0, cos, -sin);
        sun = Vector3.Normalize(view.Sun);
    }

    public static SKBitmap Render(Model model, Palette palette, View view) => Render(model, [palette], view)[0];

    /// <summary>One picture for each palette.</summary>
    public static SKBitmap[] Render(Model model, IReadOnlyList<Palette> palettes, View view) =>
        new Renderer(model, palettes, view).Render();

    private SKBitmap[] Render()
    {
        var images = palettes.Select(_ => new PixelBuffer(view.Width, view.Height)).ToArray();
        Parallel.For(0, view.Height,
            () => new Worker(field.Count, palettes.Count),
            (y, _, worker) =>
            {
                for (int x = 0; x < view.Width; x++) RenderPixel(x, y, worker, images);
                return worker;
            },
            _ => { });
        return images.Select(image => (view.InkPixels > 0 ? InkLine.Draw(image, view.InkPixels) : image).ToBitmap())
            .ToArray();
    }

    /// <summary>Buffers that one thread reuses from pixel to pixel.</summary>
    private sealed class Worker(int solids, int palettes)
    {
        public readonly int[] OnRay = new int[solids], Around = new int[solids], TowardsSun = new int[solids];
        public readonly Vector3[] Color = new Vector3[palettes];
        public float Opacity;
    }

    private void RenderPixel(int x, int y, Worker worker, PixelBuffer[] images)
    {
        Array.Clear(worker.Color);
        worker.Opacity = 0;
        Vector3 behindModel = OnScreen(x + .5f, y + .5f) - forward * 10;
        ReadOnlySpan<int> onRay = field.NearRay(behindModel, forward, 1 / view.PixelsPerUnit, 0, worker.OnRay);

        int samples = view.Samples;
        for (int sample = 0; sample < samples * samples; sample++)
        {
            float u = x + (sample % samples + .5f) / samples, v = y + (sample / samples + .5f) / samples;
            AddSample(OnScreen(u, v), onRay, worker);
        }

        if (worker.Opacity <= 0) return;
        float opacity = worker.Opacity / (samples * samples);
        for (int i = 0; i < images.Length; i++) images[i].Set(x, y, worker.Color[i] / worker.Opacity, opacity);
    }

    /// <summary>The point of the camera plane through the origin that lies behind a pixel.</summary>
    private Vector3 OnScreen(float x, float y) =>
        new Vector3((x - view.Origin.X) / view.PixelsPerUnit, 0, 0) + up * ((view.Origin.Y - y) / view.PixelsPerUnit);

    private void AddSample(Vector3 origin, ReadOnlySpan<int> onRay, Worker worker)
    {
        float toGround = -origin.Y / forward.Y;
        if (onRay.Length > 0 && March(origin, toGround, onRay, out Vector3 point, out Surface surface))
            AddSurface(point, surface, worker);
        else if (view.HasGround)
            AddGround(origin + forward * toGround, worker);
    }

    private bool March(Vector3 origin, float toGround, ReadOnlySpan<int> onRay, out Vector3 point, out Surface surface)
    {
        float travelled = (field.Top + .01f - origin.Y) / forward.Y;
        for (int step = 0; step < 140 && travelled < toGround; step++)
        {
            point = origin + forward * travelled;
            float distance = field.Distance(onRay, point, out surface);
            if (distance < HitDistance) return true;
            travelled += MathF.Max(distance * .92f, .0012f);
        }
        point = default;
        surface = default;
        return false;
    }

    private void AddGround(Vector3 point, Worker worker)
    {
        float shadow = (1 - SunVisibility(point + new Vector3(0, .004f, 0), 10, worker)) * SunShadowStrength;
        ReadOnlySpan<int> around = field.NearPoint(point, .42f, worker.Around);
        float contact = 0;
        for (int i = 1; i <= 3 && around.Length > 0; i++)
        {
            float height = i * .07f;
            contact += MathF.Max(0, height - field.Distance(around, point + new Vector3(0, height, 0))) / i;
        }
        float opacity = Math.Clamp(shadow + Math.Clamp(contact * 1.6f, 0, .34f) * view.ContactShadow, 0, .62f);
        AddShadow(opacity, worker);
    }

    private static void AddShadow(float opacity, Worker worker)
    {
        worker.Opacity += opacity;
        for (int i = 0; i < worker.Color.Length; i++) worker.Color[i] += ShadowColor * opacity;
    }

    private void AddSurface(Vector3 point, Surface surface, Worker worker)
    {
        ReadOnlySpan<int> around = field.NearPoint(point, .5f, worker.Around);
        Vector3 normal = Normal(around, point);

        // Thin parts have air close behind their surface: edges, where paint wears off first
        float thickness = Math.Clamp((field.Distance(around, point - normal * .028f) + .028f) / .028f, 0, 1);
        float edge = Noise.SmoothStep(.25f, .9f, thickness) * .55f;
        float openness = Openness(around, point, normal) * Math.Clamp(.62f + point.Y * 1.9f, 0, 1);
        float facingSun = MathF.Max(0, Vector3.Dot(normal, sun));
        float sunlight = facingSun > 0 ? SunVisibility(point + normal * .006f, 11, worker) : 0;
        float highlight = MathF.Pow(MathF.Max(0, Vector3.Dot(normal, Vector3.Normalize(sun - forward))), 28) * sunlight;
        float rim = MathF.Pow(1 - MathF.Max(0, -Vector3.Dot(normal, forward)), 3) * .10f;
        Vector3 sky = new Vector3(.40f, .50f, .66f) * (.5f + .5f * normal.Y) * view.SkyLight;
        Vector3 bounce = new Vector3(.20f, .17f, .10f) * MathF.Max(0, .6f - .5f * normal.Y);
        Vector3 light = SunColor * facingSun * sunlight + (sky + bounce + new Vector3(.12f, .12f, .14f)) * openness;
        if (view.BackLight > 0) light += BackLight(normal) * openness;
        float speckle = .90f + .2f * Noise.Smooth(point.X * 26, point.Y * 26, point.Z * 26);

        // Landscape fades out at its foot, so that the ground of the map shows through
        bool isLandscape = palettes[0][surface].Finish >= Finish.Rock;
        float opacity = isLandscape ? Noise.SmoothStep(.015f, .13f, point.Y) : 1;
        if (opacity < 1)
            AddShadow((1 - SunVisibility(point + normal * .02f, 10, worker)) * SunShadowStrength * (1 - opacity), worker);

        worker.Opacity += opacity;
        for (int i = 0; i < palettes.Count; i++)
        {
            Material material = palettes[i][surface];
            Vector3 color = SurfacePainter.Color(material, point, normal, field.Top);
            color = field.Washed(color, surface, point, palettes[i]) * speckle;
            color = Vector3.Lerp(color, color * 1.9f + new Vector3(.05f), edge * material.Wear);
            Vector3 lit = color * light
                + new Vector3(1, .95f, .8f) * highlight * material.Shine
                + new Vector3(.5f, .6f, .75f) * rim * openness
                + color * material.Glow * 3;
            worker.Color[i] += new Vector3(ToneMap(lit.X), ToneMap(lit.Y), ToneMap(lit.Z)) * opacity;
        }
    }

    private Vector3 BackLight(Vector3 normal)
    {
        float facing = MathF.Max(0, Vector3.Dot(normal, new(.88f, .30f, -.36f)));
        return new Vector3(.62f, .80f, 1.05f) * (facing * facing * view.BackLight);
    }

    private Vector3 Normal(ReadOnlySpan<int> around, Vector3 point)
    {
        const float step = .0022f;
        float here = field.Distance(around, point);
        var slope = new Vector3(
            field.Distance(around, point + new Vector3(step, 0, 0)) - here,
            field.Distance(around, point + new Vector3(0, step, 0)) - here,
            field.Distance(around, point + new Vector3(0, 0, step)) - here);
        return slope.LengthSquared() < 1e-14f ? Vector3.UnitY : Vector3.Normalize(slope);
    }

    /// <summary>Ambient occlusion: 1 in the open, near 0 in a crevice.</summary>
    private float Openness(ReadOnlySpan<int> around, Vector3 point, Vector3 normal)
    {
        float hidden = 0, weight = 1;
        for (int i = 1; i <= 4; i++)
        {
            float distance = i * i * .018f + .01f;
            hidden += (distance - field.Distance(around, point + normal * distance)) * weight;
            weight *= .62f;
        }
        return Math.Clamp(1 - hidden * 4.2f, .12f, 1);
    }

    /// <summary>1 in full sun, 0 in full shadow; a higher hardness gives a sharper edge.</summary>
    private float SunVisibility(Vector3 point, float hardness, Worker worker)
    {
        ReadOnlySpan<int> blockers = field.NearRay(point, sun, .01f, 1 / hardness, worker.TowardsSun);
        if (blockers.Length == 0) return 1;

        float visible = 1, travelled = .012f;
        for (int step = 0; step < 36; step++)
        {
            Vector3 position = point + sun * travelled;
            if (position.Y > field.Top) break;
            float distance = field.Distance(blockers, position);
            if (distance < .0015f) return 0;
            visible = MathF.Min(visible, hardness * distance / travelled);
            travelled += Math.Clamp(distance, .012f, .2f);
        }
        return Math.Clamp(visible, 0, 1);
    }

    private static float ToneMap(float light) => light * (1 + light * .18f) / (1 + light * .42f);
}
