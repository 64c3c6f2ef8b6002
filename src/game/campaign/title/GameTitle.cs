using Sandtable.Engine.Kit;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>The game's name in cast brass.</summary>
public sealed class GameTitle : Visual
{
    public GameTitle() => TakesTouches = false;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        if (!Msg.IsInit) return;
        string name = Msg.getMsgByKey("key_gameName");
        using var font = new SKFont(Typeface.Title, size.Height) { Subpixel = true };
        float width = font.MeasureText(name), x = (size.Width - width) / 2, y = size.Height * 0.86f;
        using (SKPaint shadow = Paints.Blurred(new SKColor(0, 0, 0, 190), 6)) canvas.DrawText(name, x, y + 7, SKTextAlign.Left, font, shadow);
        using (SKPaint side = Paints.Fill(new SKColor(92, 58, 20)))
            for (int depth = 4; depth > 0; depth--) canvas.DrawText(name, x, y + depth, SKTextAlign.Left, font, side);
        using SKPaint face = Paints.Vertical(y - size.Height * 0.72f, y, new SKColor(255, 244, 206), new SKColor(240, 200, 116), new SKColor(176, 116, 44));
        canvas.DrawText(name, x, y, SKTextAlign.Left, font, face);
    }
}
