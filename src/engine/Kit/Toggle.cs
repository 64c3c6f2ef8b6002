using SkiaSharp;

namespace Sandtable.Engine.Kit;

/// <summary>Widgets that are on or off.</summary>
public static class Toggle
{
    /// <summary>48 x 24 pixels.</summary>
    public static void Switch(SKCanvas canvas, float x, float y, bool isOn, bool isDisabled = false)
    {
        using SKPath groove = Plate.Outline(SKRect.Create(x, y, 48, 24), 6);
        canvas.DrawPath(groove, isOn
            ? Paints.Vertical(y, y + 24, Theme.Color("#a5661a"), Theme.Color("#e0a544"))
            : Paints.Vertical(y, y + 24, Theme.Color("#141717"), Theme.Color("#202525")));
        canvas.DrawPath(groove, Paints.Line(Theme.Brass.WithAlpha((byte)(isDisabled ? 60 : 170)), 1));
        using SKPath knob = Plate.Outline(SKRect.Create(isOn ? x + 25 : x + 3, y + 3, 20, 18), 4);
        canvas.DrawPath(knob, Paints.Vertical(y + 3, y + 21, Theme.Color(isDisabled ? "#343a39" : "#5d675f"),
            Theme.Color(isDisabled ? "#282d2d" : "#353d3b")));
        canvas.DrawPath(knob, Paints.Line(isDisabled ? Theme.Brass.WithAlpha(60) : Theme.BrassLight, 1.2f));
    }

    /// <summary>20 x 20 pixels.</summary>
    public static void Check(SKCanvas canvas, float x, float y, bool isOn)
    {
        using SKPath box = Plate.Outline(SKRect.Create(x, y, 20, 20), 4);
        canvas.DrawPath(box, Paints.Fill(new SKColor(12, 14, 14, 200)));
        canvas.DrawPath(box, Rim(isOn));
        if (isOn) IconSet.Draw(canvas, "check-mark", x + 10, y + 10, 15, Theme.Amber, false);
    }

    /// <summary>One of several choices; 20 x 20 pixels.</summary>
    public static void Radio(SKCanvas canvas, float x, float y, bool isOn)
    {
        canvas.DrawCircle(x + 10, y + 10, 9, Paints.Fill(new SKColor(12, 14, 14, 200)));
        canvas.DrawCircle(x + 10, y + 10, 9, Rim(isOn));
        if (isOn) canvas.DrawCircle(x + 10, y + 10, 4.6f, Paints.Fill(Theme.Amber));
    }

    private static SKPaint Rim(bool isOn) => Paints.Line(isOn ? Theme.Amber : Theme.Brass.WithAlpha(150), 1.4f);
}
