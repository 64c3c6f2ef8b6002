namespace Sandtable.Forge;

/// <summary>Pictures that lie behind the interface.</summary>
public static class BackdropCatalog
{
    public static readonly IReadOnlyList<(string Name, Func<SKBitmap> Render)> All =
    [
        ("desk", () => ContourMap.Render(1280, 720)),
        ("title", Title),
        ("camp-axis", () => Axis.Render(592, 536)),
        ("camp-ussr", () => Ussr.Render(592, 536)),
        ("camp-training", () => Training.Render(592, 536)),
        ("parade", () => Parade.Render(852, 660)),
        ("rays", () => Rays(512)),
        ("parade-sea", () => Card(GroundDrawing.Parse("~~~~~~~", "~~~~~~~", "~~~~~~~", "~~~~~~~", "~~~~~~~")).Render(852, 660)),
    ];

    /// <summary>Dark at the top for the name, dark at the foot for the invitation to begin.</summary>
    private static SKBitmap Title()
    {
        GroundPlan board = GroundDrawing.Parse("RRTTGGFFGG-~", "RTTGFFFGGG-~", "GGFFGGUGGG-~", "GGGGGGUUGG-~", "FFGGGGGGFFT-",
            "SFFGGGGFFTT-", "SSGGGGGFFGT-", "SSSGGGGGGTT-");
        board.Roads.Add(new(5, 16), new(8.4f, 8.4f));
        board.Roads.Add(new(8.4f, 8.4f), new(13.6f, 4.4f));
        var camera = new Camera(new Vector2(9, 9.4f), 0);
        var table = new Panorama(board, camera, Daylight.After(Ending.Fire));
        void Land(string name, float right, float near) => table.Prop(name, camera.PlaceAt(right, near));
        void Unit(string name, Camp camp, float right, float near, int yaw) => table.Unit(name, camp, camera.PlaceAt(right, near), yaw);

        Land("mountain1", -9, -13);
        Land("mountain6", -6, -14);
        Land("mountain3", -12, -11);
        Land("hill1", 2, -13);
        Land("forest2", -6.4f, -6.4f);
        Land("forest3", -4.4f, -7.6f);
        Land("forest1", -8, -5);
        Land("forest1", 8.4f, -5.4f);
        Land("forest3", 10, -7);
        Unit("heavytank", Camp.Axis, -1.9f, .7f, 35);
        Unit("mediumtank", Camp.Axis, -3.7f, -2.2f, 25);
        Unit("infantry", Camp.Axis, .3f, -.1f, 40);
        Unit("infantry", Camp.Axis, -1.4f, -2.6f, 30);
        Unit("heavytank", Camp.Allies, 3.5f, -2.5f, 205);
        Unit("infantry", Camp.Allies, 1.7f, -3.9f, 215);
        Unit("antitank", Camp.Allies, 5, -4.8f, 200);
        Unit("bunker", Camp.Allies, 6.6f, -7.4f, 200);
        table.Prop("city1", camera.PlaceAt(3.6f, -6.4f), isBurnt: true);
        table.Effect(camera.PlaceAt(3.6f, -6.4f), canvas => EffectPainter.Plume(canvas, 420, 5), isBehind: true);
        table.Unit("lighttank", Camp.Neutral, camera.PlaceAt(-1, -8), 200, new Pose(Wreck: 1));
        table.Effect(camera.PlaceAt(-1, -8), canvas => EffectPainter.Plume(canvas, 300, 8), isBehind: true);
        table.Effect(camera.PlaceAt(1.3f, -4.9f), canvas => EffectCatalog.Draw(canvas, "explosion_large", 0, 0, .3f));
        SKBitmap picture = table.Render();
        Diorama.Focus(picture, .3f, .86f, 3);

        using var canvas = new SKCanvas(picture);
        Daylight.After(Ending.Fire).Tone(canvas);
        SKColor dark = new(14, 17, 17);
        canvas.DrawPaint(Paints.Vertical(0, picture.Height * .33f, dark.WithAlpha(235), dark.WithAlpha(180), dark.WithAlpha(0)));
        canvas.DrawPaint(Paints.Vertical(picture.Height * .8f, picture.Height, dark.WithAlpha(0), dark.WithAlpha(215)));
        return picture;
    }

    /// <summary>Light that turns behind something just won. It ends before the edge, so that it can turn.</summary>
    private static SKBitmap Rays(int size)
    {
        const int Count = 16;
        var picture = new SKBitmap(size, size);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        float half = size / 2f;
        SKColor light = new(255, 206, 110);
        using SKPaint beam = Paints.Shaded(SKShader.CreateRadialGradient(new SKPoint(half, half), half,
            [light.WithAlpha(210), light.WithAlpha(110), light.WithAlpha(0)], [0, .45f, 1], SKShaderTileMode.Clamp));
        beam.IsAntialias = true;
        beam.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, size / 200f);
        for (int i = 0; i < Count; i++)
        {
            float middle = i * MathF.Tau / Count, breadth = i % 2 == 0 ? .11f : .06f;
            using var triangle = new SKPathBuilder();
            triangle.MoveTo(half, half);
            triangle.LineTo(half + half * MathF.Cos(middle - breadth), half + half * MathF.Sin(middle - breadth));
            triangle.LineTo(half + half * MathF.Cos(middle + breadth), half + half * MathF.Sin(middle + breadth));
            triangle.Close();
            using SKPath path = triangle.Detach();
            canvas.DrawPath(path, beam);
        }
        return picture;
    }

    private static Diorama Axis
    {
        get
        {
            GroundPlan board = GroundDrawing.Parse("GFFGG", "GFGGG", "SGGGG", "SSGGF");
            board.Roads.Add(new(0, 4.6f), new(6, 3.2f));
            return Card(board).Prop("forest2", 1.6f, 1.8f).Prop("city1", 4.4f, 2)
                .Unit("heavytank", Camp.Axis, 3.1f, 3.7f, 20).Unit("infantry", Camp.Axis, 1.6f, 4.6f, 20)
                .Unit("truck", Camp.Axis, 4.2f, 4.8f, 15);
        }
    }

    private static Diorama Ussr => Card(GroundDrawing.Parse("NNNNN", "NNNNN", "NNSNN", "NNNNN"))
        .Prop("pinesnow", 1.7f, 1.9f).Prop("pinesnow", 4.6f, 2.1f)
        .Unit("heavytank", Camp.Ussr, 3, 3.3f, 20).Unit("rocket", Camp.Ussr, 4.1f, 4.5f, 20)
        .Unit("infantry", Camp.Ussr, 1.7f, 4.3f, 20);

    private static Diorama Training => Card(GroundDrawing.Parse("GGGGG", "GGSGG", "GSSSG", "GGGGG"))
        .Prop("barracks", 2, 2.2f).Prop("hill1", 4.4f, 1.9f)
        .Unit("lighttank", Camp.Neutral, 3.7f, 3.5f, 20).Unit("infantry", Camp.Neutral, 1.9f, 4.3f, 20)
        .Unit("artillery", Camp.Neutral, 4, 4.55f, 20);

    /// <summary>Where a single troop stands to be looked at.</summary>
    private static Diorama Parade
    {
        get
        {
            GroundPlan board = GroundDrawing.Parse("GGGGGGG", "GGGGGGG", "GGGGGGG", "GGGGGGG", "GGGGGGG");
            board.Roads.Add(new(-1, 5.2f), new(9, 2.6f));
            return Card(board);
        }
    }

    private static Diorama Card(GroundPlan board) => new(board, 148, Vector2.One);
}
