using SkiaSharp;

namespace Sandtable.Engine.Kit;

public enum ButtonLook
{
    /// <summary>An ordinary action.</summary>
    Steel,
    /// <summary>The next step, or what costs or brings something. One on a screen.</summary>
    Primary,
    /// <summary>Starts a battle.</summary>
    Danger,
    /// <summary>Filters, resets, what is not yet possible but may be tapped.</summary>
    Quiet,
    /// <summary>Free gains.</summary>
    Good,
}

public static class Button
{
    private readonly record struct Colors(SKColor Top, SKColor Bottom, SKColor Edge, SKColor Ink)
    {
        /// <summary>Dark writing needs no shadow.</summary>
        public bool HasShadow => Ink != Theme.DarkOnAmber;
    }

    private static Colors ColorsOf(ButtonLook look, WidgetState state)
    {
        if (state == WidgetState.Disabled)
            return new(Theme.Color("#343a39"), Theme.Color("#282d2d"), Theme.Brass.WithAlpha(60), Theme.Color("#8a8d82"));
        if (state == WidgetState.Selected) look = ButtonLook.Primary;
        Colors colors = look switch
        {
            ButtonLook.Primary =>
                new(Theme.Color("#eeb650"), Theme.Color("#a5661a"), Theme.Color("#ffe2a0"), Theme.DarkOnAmber),
            ButtonLook.Danger =>
                new(Theme.Color("#d2583e"), Theme.Color("#7a2115"), Theme.Color("#ffc9a0"), Theme.Color("#fff0d8")),
            ButtonLook.Good =>
                new(Theme.Color("#8aa84a"), Theme.Color("#4a6522"), Theme.Color("#d3e6a0"), Theme.Color("#fbffe8")),
            ButtonLook.Quiet =>
                new(Theme.Color("#2b3231"), Theme.Color("#242a2a"), Theme.Brass.WithAlpha(90), Theme.Text),
            _ => new(Theme.Color("#4d5750"), Theme.Color("#2d3534"), Theme.Brass.WithAlpha(190), Theme.Text),
        };
        if (state != WidgetState.Pressed) return colors;
        return colors with
        {
            Top = Paints.Mix(colors.Bottom, SKColors.Black, .10f), Bottom = Paints.Mix(colors.Top, SKColors.Black, .25f),
        };
    }

    /// <summary>
    /// A button with a text, an icon before it and a price behind it, each of which may be missing.
    /// From 52 pixels of height on it is a screen's main action and speaks in the title's voice.
    /// </summary>
    public static void Draw(SKCanvas canvas, SKRect area, string text, ButtonLook look = ButtonLook.Steel,
        WidgetState state = WidgetState.Normal, string icon = "", string price = "", string priceIcon = "coins")
    {
        bool isMain = area.Height > 50;
        Colors colors = Face(canvas, area, look, state, isMain ? 10 : 7);
        if (isMain && state != WidgetState.Disabled)
        {
            using SKPath inner = Plate.Outline(SKRect.Inflate(area, -5.5f, -5.5f), 7);
            canvas.DrawPath(inner, Paints.Line(new SKColor(0, 0, 0, 70), 1));
        }
        if (state == WidgetState.Pressed) area.Offset(0, 1);

        SKTypeface typeface = isMain ? Typeface.Title : Typeface.Strong;
        float size = isMain ? Math.Clamp(area.Height * .42f, 24, 32) : area.Height > 38 ? 18 : 16;
        float width = WidthOf(size), room = area.Width - (isMain ? 36 : 16);
        if (width > room)
        {
            size *= room / width;
            width = WidthOf(size);
        }

        float x = area.MidX - width / 2, baseLine = area.MidY + size * .35f, iconSize = size * 1.15f;
        if (icon != "")
        {
            IconSet.Draw(canvas, icon, x + iconSize / 2, area.MidY, iconSize, colors.Ink, colors.HasShadow);
            x += iconSize + (text == "" ? 0 : size * .4f);
        }
        x += TextLine.Draw(canvas, text, x, baseLine, size, colors.Ink, typeface, hasShadow: colors.HasShadow);
        if (price == "") return;
        canvas.DrawRect(x + 8, area.MidY - size / 2, 1, size, Paints.Fill(colors.Ink.WithAlpha(90)));
        if (priceIcon != "") IconSet.Draw(canvas, priceIcon, x + 16 + iconSize / 2, area.MidY, iconSize, colors.Ink, colors.HasShadow);
        TextLine.Draw(canvas, price, x + 16 + (priceIcon == "" ? 0 : iconSize * 1.3f), baseLine, size, colors.Ink, Typeface.Strong,
            hasShadow: colors.HasShadow);

        float WidthOf(float height) => TextLine.Measure(text, height, typeface)
            + (icon == "" ? 0 : height * (text == "" ? 1.15f : 1.55f))
            + (price == "" ? 0 : TextLine.Measure(price, height, Typeface.Strong) + (priceIcon == "" ? 0 : height * 1.5f) + 16);
    }

    /// <summary>A square button with an icon alone: back, help, close.</summary>
    public static void Icon(SKCanvas canvas, SKRect area, string icon, ButtonLook look = ButtonLook.Steel,
        WidgetState state = WidgetState.Normal)
    {
        Colors colors = Face(canvas, area, look, state, 7);
        IconSet.Draw(canvas, icon, area.MidX, area.MidY, area.Height * .56f, colors.Ink, colors.HasShadow);
    }

    /// <summary>A large icon over its name, for the orders in battle.</summary>
    public static void Command(SKCanvas canvas, SKRect area, string icon, string label,
        WidgetState state = WidgetState.Normal, string hotkey = "")
    {
        Colors colors = Face(canvas, area, ButtonLook.Steel, state, 7);
        IconSet.Draw(canvas, icon, area.MidX, area.Top + area.Height * .41f, MathF.Min(area.Width, area.Height) * .56f,
            colors.Ink, colors.HasShadow);
        TextLine.Draw(canvas, label, area.MidX, area.Bottom - 7, TextLine.Fit(label, 13, Typeface.Strong, area.Width - 6),
            colors.Ink, Typeface.Strong, SKTextAlign.Center, colors.HasShadow);
        TextLine.Draw(canvas, hotkey, area.Left + 6, area.Top + 13, 10.5f,
            state == WidgetState.Selected ? colors.Ink : Theme.Mute, hasShadow: false);
    }

    /// <summary>Chooses a page. A side menu sets icon and text to the left.</summary>
    public static void Tab(SKCanvas canvas, SKRect area, string text, WidgetState state = WidgetState.Normal,
        string icon = "", bool hasNews = false, bool isLeft = false)
    {
        Colors colors = Face(canvas, area, ButtonLook.Quiet, state, 6);
        if (state == WidgetState.Disabled) icon = "padlock";
        float iconWidth = icon == "" ? 0 : 30;
        float size = TextLine.Fit(text, 17, Typeface.Strong, area.Width - 16 - iconWidth);
        float x = isLeft ? area.Left + 14 : area.MidX - (TextLine.Measure(text, size, Typeface.Strong) + iconWidth) / 2;
        if (icon != "")
            IconSet.Draw(canvas, icon, x + 11, area.MidY, 22,
                state == WidgetState.Normal ? Theme.BrassLight : colors.Ink, colors.HasShadow);
        TextLine.Draw(canvas, text, x + iconWidth, area.MidY + 6, size, colors.Ink, Typeface.Strong,
            hasShadow: colors.HasShadow);
        if (hasNews) Mark.Dot(canvas, area.Right - 5, area.Top + 5);
    }

    private static Colors Face(SKCanvas canvas, SKRect area, ButtonLook look, WidgetState state, float cut)
    {
        Colors colors = ColorsOf(look, state);
        using SKPath outline = Plate.Outline(area, cut);
        bool isRaised = state == WidgetState.Selected || state == WidgetState.Normal && look != ButtonLook.Quiet;
        if (isRaised) Plate.Shadow(canvas, outline, 1, 3);
        canvas.DrawPath(outline, Paints.Vertical(area.Top, area.Bottom, colors.Top, colors.Bottom));
        Plate.Grain(canvas, outline, 36);
        canvas.DrawPath(outline, Paints.Line(colors.Edge, 1.3f));
        if (isRaised)
            canvas.DrawLine(area.Left + cut + 1, area.Top + 2, area.Right - cut - 1, area.Top + 2,
                Paints.Line(SKColors.White.WithAlpha(60), 1));
        return colors;
    }
}
