namespace Sandtable.Forge;

public enum EmblemShape { Shield, Round, Hexagon, Diamond, Square, Pennant }

/// <summary>The enamelled badge of a special troop: a brass rim, two colours and a charge in relief.</summary>
public sealed record Emblem(string Icon, EmblemShape Shape, string Color, string SecondColor)
{
    private const float Size = 128;

    /// <summary>Fills the canvas, whatever its size.</summary>
    public void Draw(SKCanvas canvas)
    {
        canvas.Scale(canvas.DeviceClipBounds.Width / Size);
        SKColor enamel = Theme.Color(Color), second = Theme.Color(SecondColor);
        using SKPath rim = Outline(57), face = Outline(49);
        Plate.Shadow(canvas, rim, 2.5f, 3);
        canvas.DrawPath(rim, Paints.Shaded(SKShader.CreateLinearGradient(new SKPoint(20, 6), new SKPoint(108, 122),
            [Theme.Color("#fff0c0"), Theme.Color("#d8a94a"), Theme.Color("#7c5520"), Theme.Color("#e7c27a")],
            SKShaderTileMode.Clamp)));
        canvas.DrawPath(rim, Paints.Line(Theme.Color("#3a260c"), 1.6f));
        canvas.DrawPath(face, Paints.Radial(48, 40, 84, Paints.Mix(enamel, SKColors.White, .22f), enamel,
            Paints.Mix(enamel, SKColors.Black, .45f)));
        using (new SKAutoCanvasRestore(canvas, true))
        {
            canvas.ClipPath(face, SKClipOperation.Intersect, true);
            canvas.DrawRect(0, 92, Size, 40, Paints.Vertical(92, 124, second, Paints.Mix(second, SKColors.Black, .35f)));
            canvas.DrawRect(0, 90, Size, 2.4f, Paints.Fill(Theme.Color("#d8a94a")));
            Plate.Grain(canvas, face, 50);
        }
        canvas.DrawPath(face, Paints.Line(Theme.Color("#4a3312").WithAlpha(200), 1.6f));
        IconSet.Draw(canvas, Icon, 64, 61.5f, 58, new SKColor(0, 0, 0, 130), false);
        IconSet.Draw(canvas, Icon, 64, 59, 58, Theme.Color("#fff6df"), false);
    }

    private SKPath Outline(float radius)
    {
        const float center = Size / 2;
        SKPoint At(float x, float y) => new(center + x * radius, center + y * radius);
        return Shapes.Build(path =>
        {
            switch (Shape)
            {
                case EmblemShape.Shield:
                    path.MoveTo(At(-.88f, -.92f));
                    path.LineTo(At(.88f, -.92f));
                    path.LineTo(At(.88f, .1f));
                    path.CubicTo(At(.88f, .6f), At(.4f, .85f), At(0, 1.04f));
                    path.CubicTo(At(-.4f, .85f), At(-.88f, .6f), At(-.88f, .1f));
                    path.Close();
                    break;
                case EmblemShape.Round:
                    path.AddCircle(center, center, radius);
                    break;
                case EmblemShape.Hexagon:
                    path.AddPoly([At(0, -1.02f), At(.9f, -.52f), At(.9f, .52f), At(0, 1.02f), At(-.9f, .52f), At(-.9f, -.52f)], true);
                    break;
                case EmblemShape.Diamond:
                    path.AddPoly([At(-.36f, -1), At(.36f, -1), At(1, -.36f), At(1, .36f), At(.36f, 1), At(-.36f, 1), At(-1, .36f),
                        At(-1, -.36f)], true);
                    break;
                case EmblemShape.Square:
                    path.AddPoly([At(-.9f, -.9f), At(.9f, -.9f), At(.9f, .9f), At(-.9f, .9f)], true);
                    break;
                case EmblemShape.Pennant:
                    path.AddPoly([At(-.86f, -.95f), At(.86f, -.95f), At(.86f, 1), At(0, .72f), At(-.86f, 1)], true);
                    break;
            }
        });
    }
}
