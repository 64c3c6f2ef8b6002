namespace Sandtable.Forge;

public static class FlagPainter
{
    /// <summary>The waving cloth, hung at its upper left corner.</summary>
    public static void Cloth(SKCanvas canvas, float x, float y, float width, float height, Camp camp, float phase)
    {
        const int steps = 10;
        float Wave(int i) => MathF.Sin(phase - i * .62f) * height * .13f * i / steps;
        IEnumerable<int> there = Enumerable.Range(0, steps + 1);
        using SKPath cloth = Shapes.Polygon([
            .. there.Select(i => new SKPoint(x + width * i / steps, y + Wave(i))),
            .. there.Reverse().Select(i => new SKPoint(x + width * i / steps, y + height + Wave(i)))]);

        SKColor color = Theme.Of(camp);
        canvas.DrawPath(cloth, Paints.Horizontal(x, x + width, color, Paints.Mix(color, SKColors.Black, .25f), color,
            Paints.Mix(color, SKColors.Black, .15f)));
        canvas.DrawPath(cloth, Paints.Line(new SKColor(20, 18, 14, 200), MathF.Max(1, height / 18)));
        IconSet.Draw(canvas, Theme.EmblemOf(camp), x + width * .48f, y + height / 2 + Wave(steps / 2), height * .78f,
            SKColors.White, false);
    }
}
