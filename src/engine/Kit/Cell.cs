using SkiaSharp;

namespace Sandtable.Engine.Kit;

/// <summary>Places on a plate that hold values and pictures.</summary>
public static class Cell
{
    /// <summary>A raised row or card of a list.</summary>
    public static void Draw(SKCanvas canvas, SKRect area, WidgetState state = WidgetState.Normal, float cut = 7)
    {
        using SKPath outline = Plate.Outline(area, cut);
        SKColor top = Theme.Color(state switch
        {
            WidgetState.Selected => "#5a4a2a", WidgetState.Disabled => "#262b2b", WidgetState.Pressed => "#232928",
            _ => "#3a4341",
        });
        canvas.DrawPath(outline, Paints.Vertical(area.Top, area.Bottom, top, Paints.Mix(top, SKColors.Black, .28f)));
        canvas.DrawPath(outline, state == WidgetState.Selected
            ? Paints.Line(Theme.Color("#ffce70"), 2)
            : Paints.Line(new SKColor(255, 240, 200, (byte)(state == WidgetState.Disabled ? 20 : 44)), 1));
    }

    /// <summary>A sunk area for values and lists.</summary>
    public static void Well(SKCanvas canvas, SKRect area, float cut = 6)
    {
        using SKPath outline = Plate.Outline(area, cut);
        canvas.DrawPath(outline, Paints.Fill(new SKColor(12, 14, 14, 150)));
        canvas.DrawPath(outline, Paints.Line(Theme.Brass.WithAlpha(90), 1));
    }

    /// <summary>A picture on felt. <paramref name="picture"/> draws it and is cut off at the rim.</summary>
    public static void Slot(SKCanvas canvas, SKRect area, Action<SKCanvas> picture, SKColor? felt = null,
        SKColor? rim = null, float cut = 7)
    {
        SKColor ground = felt ?? Theme.Felt;
        using SKPath outline = Plate.Outline(area, cut);
        canvas.DrawPath(outline, Paints.Radial(area.Left + area.Width * .45f, area.Top + area.Height * .4f, area.Width * .8f,
            Paints.Mix(ground, SKColors.White, .16f), Paints.Mix(ground, SKColors.Black, .35f)));
        Plate.Grain(canvas, outline, 40);
        using (new SKAutoCanvasRestore(canvas, true))
        {
            canvas.ClipPath(outline, SKClipOperation.Intersect, true);
            picture(canvas);
        }
        canvas.DrawPath(outline, Paints.Line(rim ?? Theme.Brass.WithAlpha(200), 1.6f));
    }

    /// <summary>A slot that waits for something.</summary>
    public static void EmptySlot(SKCanvas canvas, SKRect area, float cut = 7)
    {
        using SKPath outline = Plate.Outline(area, cut);
        canvas.DrawPath(outline, Paints.Fill(new SKColor(12, 14, 14, 150)));
        using SKPaint dashes = Paints.Line(Theme.Brass.WithAlpha(170), 1.4f);
        dashes.PathEffect = SKPathEffect.CreateDash([6, 5], 0);
        canvas.DrawPath(outline, dashes);
        float size = area.Height * .5f;
        TextLine.Draw(canvas, "+", area.MidX, area.MidY + size * .32f, size, Theme.Brass, Typeface.Strong, SKTextAlign.Center);
    }

    /// <summary>A general's or a technology's skill; the colour tells how it works.</summary>
    public static void Skill(SKCanvas canvas, SKRect area, string icon, SkillKind kind, bool isLocked = false)
    {
        SKColor felt = Theme.Color(isLocked ? "#3c413f" : kind switch
        {
            SkillKind.Passive => "#66803c", SkillKind.Strategic => "#3a6d94", _ => "#a5442f",
        });
        SKColor ink = Theme.Color(isLocked ? "#7d8078" : "#fff3d8");
        Slot(canvas, area, inner => IconSet.Draw(inner, icon, area.MidX, area.MidY, area.Width * .64f, ink), felt,
            isLocked ? Theme.Brass.WithAlpha(90) : Theme.BrassLight);
        if (isLocked) IconSet.Draw(canvas, "padlock", area.Right - 12, area.Bottom - 13, 17, Theme.BrassLight);
    }

    /// <summary>A round button over the board that calls a skill; one that rests shows how many rounds it still needs.</summary>
    public static void Order(SKCanvas canvas, SKRect area, string icon, bool isReady, string wait)
    {
        float x = area.MidX, y = area.MidY, radius = area.Height / 2 - 3;
        canvas.DrawCircle(x, y + 2, radius + 3, Paints.Fill(new SKColor(10, 12, 12, 220)));
        canvas.DrawCircle(x, y, radius, Paints.Radial(x - radius * .3f, y - radius * .4f, radius * 1.4f,
            Theme.Color(isReady ? "#8c3b2a" : "#4a4f4e"), Theme.Color(isReady ? "#3d150e" : "#26292a")));
        canvas.DrawCircle(x, y, radius, Paints.Line(isReady ? Theme.BrassLight : Theme.Mute, 2.4f));
        IconSet.Draw(canvas, icon, x, y, radius * 1.2f, isReady ? Theme.Text : Theme.Mute);
        if (wait != "") TextLine.Draw(canvas, wait, x + radius * .7f, y + radius * .9f, 20, Theme.Amber, Typeface.Strong, SKTextAlign.Center);
    }
}

public enum SkillKind { Passive, Strategic, Active }
