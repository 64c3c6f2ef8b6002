namespace Sandtable.Forge;

/// <summary>Draws single moments of the effects round the canvas's origin.</summary>
public static class EffectPainter
{
    private static readonly SKColor HealGreen = Theme.Color("#9be36a");

    public static void Explosion(SKCanvas canvas, float time, float radius, int seed)
    {
        Glow(canvas, 0, -radius * .2f, radius * 1.5f, new SKColor(255, 168, 60, (byte)(190 * MathF.Max(0, 1 - time * 1.3f))));
        DrawCloud(canvas, time, radius * 3.1f, seed, CloudKind.Fireball);

        var random = new Scatter(seed);
        float reach = 1 - MathF.Pow(1 - time, 3);
        for (int i = 0; i < 16; i++)
        {
            (float sin, float cos) = MathF.SinCos(random.Between(0, MathF.Tau));
            float distance = radius * random.Between(.7f, 1.45f) * reach;
            canvas.DrawLine(cos * distance * .84f, sin * distance * .67f, cos * distance, sin * distance * .8f,
                Paints.Line(new SKColor(255, 214, 128, (byte)(240 * (1 - time))), random.Between(1.1f, 2.6f)));
        }
    }

    /// <summary>The cloud stands on the origin, at 60 % of its picture.</summary>
    public static void DrawCloud(SKCanvas canvas, float time, float size, int seed, CloudKind kind)
    {
        float foot = kind == CloudKind.Flak ? .5f : .60f;
        // Rendered at the canvas's own scale, or it would blur
        int pixels = Math.Max(8, (int)(size * canvas.TotalMatrix.ScaleX));
        using SKBitmap cloud = Cloud.Render(pixels, time, seed, kind);
        using SKImage image = SKImage.FromBitmap(cloud);
        canvas.DrawImage(image, SKRect.Create(-size / 2, -size * foot, size, size), new SKSamplingOptions(SKFilterMode.Linear));
    }

    /// <summary>A soft light or puff.</summary>
    public static void Glow(SKCanvas canvas, float x, float y, float radius, SKColor color, SKBlendMode mode = SKBlendMode.Plus)
    {
        using SKPaint paint = Paints.Radial(x, y, radius, color, color.WithAlpha((byte)(color.Alpha * .5f)), color.WithAlpha(0));
        paint.BlendMode = mode;
        canvas.DrawCircle(x, y, radius, paint);
    }

    /// <summary>Burns without end: the last frame leads into the first.</summary>
    public static void Fire(SKCanvas canvas, float time)
    {
        const int flames = 6;
        Glow(canvas, 0, -6, 34, new SKColor(255, 150, 50, 120));
        for (int i = 0; i < flames; i++)
        {
            float age = (time + (float)i / flames) % 1;
            canvas.Save();
            canvas.Translate((i * 29 % flames - 2.5f) * 6.5f, 4 - age * 26);
            DrawCloud(canvas, .22f + age * .6f, 34 - age * 10, i + 21, CloudKind.Flame);
            canvas.Restore();
        }
    }

    /// <summary>Smoke that has been rising for long: a column that spreads and leans with the wind.</summary>
    public static void Plume(SKCanvas canvas, float height, int seed)
    {
        const int puffs = 16;
        for (int i = puffs - 1; i >= 0; i--)
        {
            float age = (i + .5f) / puffs;
            canvas.SaveLayer(Paints.Fill(SKColors.Black.WithAlpha((byte)(255 * (1 - age * age)))));
            canvas.Translate(height * .45f * age * age, -height * age);
            DrawCloud(canvas, .28f + .2f * age, height * (.16f + .44f * age), seed % 97 + i, CloudKind.Smoke);
            canvas.Restore();
        }
    }

    /// <summary>What a shell has left, seen from low above the ground: a hollow in a ring of earth.</summary>
    public static void Crater(SKCanvas canvas, float radius)
    {
        const float low = .4f;
        canvas.DrawOval(0, 0, radius * 1.7f, radius * 1.7f * low, Paints.Blurred(new SKColor(58, 44, 32, 130), radius * .2f));
        var random = new Scatter((int)(radius * 100));
        for (int i = 0; i < 46; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / 46);
            float reach = radius * random.Between(.85f, 1.25f), size = radius * random.Between(.07f, .2f);
            SKColor earth = Paints.Mix(new SKColor(64, 48, 36), new SKColor(126, 98, 70), random.Between(0, 1));
            canvas.DrawOval(cos * reach, sin * reach * low, size, size * .7f, Paints.Fill(earth));
        }
        canvas.DrawOval(0, 0, radius * .88f, radius * .88f * low,
            Paints.Vertical(-radius * low, radius * low, new SKColor(30, 23, 18), new SKColor(92, 70, 50)));
    }

    /// <summary>Rockets come down all over the tile, one after another.</summary>
    public static void Barrage(SKCanvas canvas, float time)
    {
        const int rockets = 7;
        for (int i = 0; i < rockets; i++)
        {
            float age = time * 2 - i * .16f;
            if (age is <= 0 or >= 1) continue;
            canvas.Save();
            canvas.Translate((i * 3 % rockets - 3) * 15, (i * 5 % rockets - 3) * 9);
            Explosion(canvas, age, 24, i + 31);
            canvas.Restore();
        }
    }

    public static void Dust(SKCanvas canvas, float time)
    {
        for (int i = 0; i < 5; i++)
            Glow(canvas, (i - 2) * 8 - time * 8, -time * (10 + i % 2 * 9), 9 + time * 13,
                new SKColor(190, 170, 128, (byte)(170 * (1 - time))), SKBlendMode.SrcOver);
    }

    /// <summary>Points right; the game turns it into the line of fire.</summary>
    public static void MuzzleFlash(SKCanvas canvas, float time)
    {
        float size = 24 * (1 - time * .45f);
        Glow(canvas, size * .3f, 0, size * 1.3f, new SKColor(255, 190, 80, (byte)(170 * (1 - time * .6f))));
        using SKPath star = Shapes.Polygon(
        [
            new(0, 0), new(size * .30f, -size * .34f), new(size * .5f, -size * .12f), new(size * .95f, -size * .26f),
            new(size * .9f, -size * .07f), new(size * 1.7f, 0), new(size * .9f, size * .07f), new(size * .95f, size * .26f),
            new(size * .5f, size * .12f), new(size * .30f, size * .34f),
        ]);
        canvas.DrawPath(star, Paints.Horizontal(0, size * 1.7f, Theme.Color("#fffbe0"), Theme.Color("#ffd25a"),
            Theme.Color("#ff8a2a").WithAlpha(90)));
    }

    /// <summary>Points right and reaches one tile.</summary>
    public static void FlameJet(SKCanvas canvas, float time)
    {
        const int puffs = 9;
        for (int i = 0; i < puffs; i++)
        {
            float along = (float)i / (puffs - 1);
            float age = time * 1.5f - along * .55f;
            if (age is <= 0 or >= 1) continue;
            canvas.Save();
            canvas.Translate(8 + along * 104, 8 - along * 6);
            DrawCloud(canvas, .12f + age * .75f, 20 + along * 44, i + 2, CloudKind.Flame);
            canvas.Restore();
        }
    }

    public static void Sparks(SKCanvas canvas, float time)
    {
        Glow(canvas, 0, 0, 30 * (1 - time * .4f), new SKColor(255, 230, 170, (byte)(220 * (1 - time))));
        for (int i = 0; i < 9; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / 9 + .3f);
            float end = 12 + 24 * time + i % 3 * 4, start = end * (.25f + .6f * time);
            canvas.DrawLine(cos * start, sin * start, cos * end, sin * end,
                Paints.Line(new SKColor(255, 240, 200, (byte)(255 * (1 - time * .6f))), 2.6f));
        }
    }

    public static void Heal(SKCanvas canvas, float time) => Rising(canvas, time, HealGreen, (x, y, size, color) =>
    {
        canvas.DrawLine(x - size, y, x + size, y, Paints.Line(color, size * .8f));
        canvas.DrawLine(x, y - size, x, y + size, Paints.Line(color, size * .8f));
    });

    public static void Supply(SKCanvas canvas, float time) => Rising(canvas, time, Theme.Gold, (x, y, size, color) =>
        IconSet.Draw(canvas, "ammo-box", x, y, size * 4, color, hasShadow: false));

    /// <summary>A ring of light on the ground with signs that float up from it.</summary>
    private static void Rising(SKCanvas canvas, float time, SKColor color, Action<float, float, float, SKColor> drawSign)
    {
        float fade = MathF.Sin(MathF.PI * MathF.Min(1, time * 1.05f));
        canvas.DrawOval(0, 0, 22 + 26 * time, (22 + 26 * time) * GroundPainter.Squash,
            Paints.Line(color.WithAlpha((byte)(200 * fade)), 3));
        Glow(canvas, 0, -8, 44, color.WithAlpha((byte)(90 * fade)));
        for (int i = 0; i < 5; i++)
        {
            float own = Math.Clamp(time * 1.45f - i * .09f, 0, 1);
            byte alpha = (byte)(255 * MathF.Sin(MathF.PI * own));
            drawSign((i * 37 % 5 - 2) * 15, 10 - own * 58, 4.5f + i % 2 * 1.6f, color.WithAlpha(alpha));
        }
    }

    /// <summary>Chevrons stack up over the unit in a beam of light.</summary>
    public static void Promote(SKCanvas canvas, float time)
    {
        float fade = MathF.Min(1, MathF.Min(time * 5, (1 - time) * 3.5f));
        using SKPaint beam = Paints.Vertical(-92, 8, Theme.Gold.WithAlpha(0), Theme.Gold.WithAlpha((byte)(120 * fade)));
        beam.BlendMode = SKBlendMode.Plus;
        canvas.DrawRect(-26, -92, 52, 98, beam);
        canvas.DrawOval(0, 4, 34, 34 * GroundPainter.Squash, Paints.Line(Theme.Gold.WithAlpha((byte)(220 * fade)), 3));
        for (int i = 0; i < 3; i++)
        {
            float own = Math.Clamp(time * 4f - i * .55f, 0, 1);
            if (own <= 0) continue;
            float y = -18 - i * 15 + (1 - own) * 26;
            using SKPath chevron = Chevron(0, y, 17, 8);
            canvas.DrawPath(chevron, Paints.Line(new SKColor(40, 26, 6, (byte)(230 * fade * own)), 4));
            canvas.DrawPath(chevron, Paints.Fill(Theme.Gold.WithAlpha((byte)(255 * fade * own))));
        }
    }

    public static SKPath Chevron(float x, float y, float halfWidth, float thickness)
    {
        float drop = halfWidth * .62f;
        return Shapes.Polygon(
        [
            new(x - halfWidth, y + drop), new(x, y), new(x + halfWidth, y + drop),
            new(x + halfWidth, y + drop + thickness), new(x, y + thickness), new(x - halfWidth, y + drop + thickness),
        ]);
    }

    public static void RaiseFlag(SKCanvas canvas, float time, Camp camp)
    {
        float raised = 1 - MathF.Pow(1 - MathF.Min(1, time * 1.4f), 3);
        canvas.DrawLine(-18, 12, -18, -84, Paints.Line(Theme.Color("#22201c"), 5));
        canvas.DrawCircle(-18, -86, 4, Paints.Fill(Theme.BrassLight));
        FlagPainter.Cloth(canvas, -16, -26 - raised * 54, 52, 34, camp, time * MathF.Tau * 1.5f);
    }

    /// <summary>A crate under a canopy; the game lets it sink and sway.</summary>
    public static void Parachute(SKCanvas canvas, float time)
    {
        using SKPath canopy = Shapes.Build(canopy =>
        {
            canopy.MoveTo(-40, -52);
            canopy.CubicTo(-38, -100, 38, -100, 40, -52);
            for (int i = 0; i < 4; i++) canopy.QuadTo(30 - i * 20, -60, 20 - i * 20, -52);
            canopy.Close();
        });
        foreach (float x in new[] { -39f, -20, 0, 20, 39 })
            canvas.DrawLine(x, -53, 0, -14, Paints.Line(Theme.Color("#4a4336"), 1.2f));
        canvas.DrawPath(canopy, Paints.Line(Theme.Color("#22201c"), 3));
        canvas.DrawPath(canopy, Paints.Horizontal(-40, 40, Theme.Color("#fbf6e6"), Theme.Color("#d8cdb2"),
            Theme.Color("#9a8f78")));
        canvas.DrawRect(-13, -16, 26, 20, Paints.Line(Theme.Color("#22201c"), 3));
        canvas.DrawRect(-13, -16, 26, 20, Paints.Vertical(-16, 4, Theme.Color("#a9784a"), Theme.Color("#6d4826")));
        canvas.DrawRect(-13, -9, 26, 4, Paints.Fill(Theme.Amber));
    }
}
