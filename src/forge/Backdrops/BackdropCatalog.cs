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
        GroundPlan board = GroundDrawing.Parse("RTTGGFFGG--~", "TGGFFFGGG--~", "GGFFGGUGG-~~", "GGGGGGGGG--~", "SGGFFGGGTG--",
            "SSGFFGGTTG--", "SSSGGGGGTTG-", "SSSSGGGGGTG-");
        board.Roads.Add(new(-1, 6.2f), new(4, 5.2f));
        board.Roads.Add(new(4, 5.2f), new(8.2f, 5.6f));
        board.Roads.Add(new(8.2f, 5.6f), new(12.4f, 3.4f));
        SKBitmap picture = new Diorama(board, 92, new Vector2(1.2f, .9f))
            .Prop("mountain1", 2, 1.6f).Prop("mountain2", 3.9f, 1.3f).Prop("forest2", 2.2f, 3).Prop("forest3", 5.6f, 2.1f)
            .Prop("forest1", 14, 9.4f).Prop("forest3", 12.4f, 9.9f).Prop("city1", 13.6f, 3.6f).Prop("hill1", 8, 3)
            .Unit("lighttank", Camp.Axis, 4.1f, 5.1f, 0).Unit("heavytank", Camp.Axis, 6.5f, 6.2f, 15)
            .Unit("infantry", Camp.Axis, 4.4f, 7.2f, 10).Unit("infantry", Camp.Axis, 5.6f, 8.2f, 20)
            .Unit("artillery", Camp.Axis, 2.6f, 7, 20).Unit("truck", Camp.Axis, 2.6f, 9.1f, 15)
            .Unit("fighter", Camp.Axis, 8.6f, 8.7f, 20)
            .Unit("heavytank", Camp.Allies, 11, 5.2f, 190).Unit("infantry", Camp.Allies, 10.3f, 6.9f, 180)
            .Unit("antitank", Camp.Allies, 12.3f, 6.4f, 190).Unit("bunker", Camp.Allies, 14.1f, 7.4f, 190)
            .Effect("explosion_large", 8.9f, 4.9f, .3f, 1)
            .Render(1280, 720);
        Diorama.Focus(picture, .34f, .78f);

        using var canvas = new SKCanvas(picture);
        using SKPaint evening = Paints.Shaded(SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(1280, 720),
            [new SKColor(255, 190, 100, 190), new SKColor(120, 110, 110, 60), new SKColor(10, 30, 60, 190)],
            SKShaderTileMode.Clamp));
        evening.BlendMode = SKBlendMode.SoftLight;
        canvas.DrawPaint(evening);
        SKColor dark = new(14, 17, 17);
        canvas.DrawPaint(Paints.Shaded(SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(0, 720),
            [dark.WithAlpha(235), dark.WithAlpha(150), dark.WithAlpha(0), dark.WithAlpha(0), dark.WithAlpha(215)],
            [0, .27f, .5f, .74f, 1], SKShaderTileMode.Clamp)));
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
