/*
 * Paints interface widgets by name: the table leads from a look's name to a function that draws it
 * into an area with the drawing classes of Kit. All painters share one signature and take from the
 * Look only what they need, so the same field changes its meaning: Count is a Camp for nameplates,
 * emblems and portraits, a SkillKind for skills and a number of filled stars for stars. A default
 * Tint mostly stands for the painter's own colour. Longer painters are methods below the table;
 * Known gives icons a fallback and IsOn reads the state of switches, checks and radios.
 */
using Sandtable.Engine.Kit;
using SkiaSharp;

namespace Sandtable.Engine;

internal static partial class Looks
{
    /// <summary>
    /// Painters that need nothing from the look still take it, so that all fit into one table.
    /// </summary>
    private delegate void Painting(SKCanvas canvas, SKRect area, Look look);

    /// <summary>The looks by the names that templates use.</summary>
    private static readonly Dictionary<string, Painting> Painters = new()
    {
        ["panel"] = (canvas, area, look) =>
        {
            // Without a caption there is no heading to draw, so a bare steel plate is enough.
            if (look.Caption == "") Plate.Steel(canvas, area, 10, hasRivets: false);
            else Plate.Panel(canvas, area, look.Caption);
        },
        ["steel"] = (canvas, area, _) => Plate.Steel(canvas, area, 14),
        ["topbar"] = (canvas, area, _) => Plate.Steel(canvas, new SKRect(area.Left - 12, area.Top - 12, area.Right + 12, area.Bottom), 4,
            hasRivets: false),
        ["dialog"] = (canvas, area, look) =>
        {
            Plate.Steel(canvas, area, 14);
            // The rule belongs to the title, so a dialog without a caption gets neither.
            if (look.Caption == "") return;
            // Fitted in capitals, since those are what is drawn and they run wider than small
            // letters. A dialog 600 wide leaves the title 480.
            float size = TextLine.Fit(look.Caption.InCapitals(), 26, Kit.Typeface.Title, area.Width - 120);
            TextLine.Draw(canvas, look.Caption.InCapitals(), area.Left + 28, area.Top + 40, size, Theme.Text, Kit.Typeface.Title);
            // Inset by 24 on both sides, which is why 48 comes off the width.
            Plate.Rule(canvas, area.Left + 24, area.Top + 60, area.Width - 48);
        },
        ["bronze"] = (canvas, area, _) => Plate.Bronze(canvas, area, MathF.Min(14, area.Height * 0.19f)),
        ["nameplate"] = (canvas, area, look) => Kit.Banner.Name(canvas, area, look.Caption, (Camp)look.Count),
        ["chain"] = (canvas, area, _) =>
        {
            // Links are 12 high but only 10 apart, so neighbours overlap like a chain. The last
            // may reach past the bottom: an area 40 high has links at 6, 16, 26 and 36, the last
            // ending at 42.
            for (float y = area.Top + 6; y < area.Bottom; y += 10) canvas.DrawOval(area.MidX, y, 3.6f, 6, Paints.Line(Theme.Brass, 2.6f));
        },
        ["ribbon"] = (canvas, area, look) => Kit.Banner.Ribbon(canvas, area, look.Caption, isDark: look.State == WidgetState.Disabled),
        ["rays"] = (canvas, area, _) => Kit.Banner.Rays(canvas, area),
        ["section"] = (canvas, area, look) => Plate.Section(canvas, area, look.Caption),
        ["rule"] = (canvas, area, _) => Plate.Rule(canvas, area.Left, area.MidY, area.Width),
        ["well"] = (canvas, area, _) => Cell.Well(canvas, area),
        ["cell"] = (canvas, area, look) => Cell.Draw(canvas, area, look.State),
        ["slot"] = (canvas, area, look) => Cell.Slot(canvas, area, _ => { }, look.Tint == default ? null : look.Tint,
            look.State == WidgetState.Selected ? Theme.Gold : null),
        ["empty"] = (canvas, area, _) => Cell.EmptySlot(canvas, area),
        ["paper"] = (canvas, area, _) => Paper.Sheet(canvas, area).Dispose(),
        ["stamp"] = Stamp,

        ["primary"] = (canvas, area, look) => Action(canvas, area, look, ButtonLook.Primary),
        ["danger"] = (canvas, area, look) => Action(canvas, area, look, ButtonLook.Danger),
        ["button"] = (canvas, area, look) => Action(canvas, area, look, ButtonLook.Steel),
        ["quiet"] = (canvas, area, look) => Action(canvas, area, look, ButtonLook.Quiet),
        ["good"] = (canvas, area, look) => Action(canvas, area, look, ButtonLook.Good),
        ["command"] = (canvas, area, look) => Kit.Button.Command(canvas, area, Known(look.Icon), look.Caption, look.State),
        ["tab"] = (canvas, area, look) => Kit.Button.Tab(canvas, area, look.Caption, look.State, look.Icon, look.Marked),
        ["menu"] = (canvas, area, look) => Kit.Button.Tab(canvas, area, look.Caption, look.State, look.Icon, look.Marked, isLeft: true),

        ["switch"] = (canvas, area, look) => Kit.Toggle.Switch(canvas, area.MidX - 24, area.MidY - 12, IsOn(look), look.State == WidgetState.Disabled),
        ["check"] = (canvas, area, look) => Kit.Toggle.Check(canvas, area.MidX - 10, area.MidY - 10, IsOn(look)),
        ["radio"] = (canvas, area, look) => Kit.Toggle.Radio(canvas, area.MidX - 10, area.MidY - 10, IsOn(look)),
        ["slider"] = Slide,

        ["bar"] = (canvas, area, look) => Kit.Bar.Progress(canvas, area, look.Share,
            look.Tint == default ? Theme.HealthColor(look.Share) : look.Tint, look.Count, look.Caption),
        ["stars"] = (canvas, area, look) =>
        {
            // The largest star with which the row, with gaps of 2, fits the width, but no higher
            // than the area. Width 100 and 3 stars give 102 / 3 - 2 = 32, and 3 * 34 - 2 is 100
            // again. A Total of 0 counts as 1 here to avoid dividing by zero.
            float size = MathF.Min(area.Height, (area.Width + 2) / Math.Max(1, look.Total) - 2);
            // Starts half the row's length left of the middle, so stars limited by the height stay
            // centred: 3 of size 20 make 64 and start 32 to the left.
            Mark.Stars(canvas, area.MidX - (look.Total * (size + 2) - 2) / 2, area.MidY, look.Count, look.Total, size, look.Share);
        },
        ["medal"] = (canvas, area, look) => StarMedal.Draw(canvas, area.MidX, area.MidY, area.Height / 2, look.State != WidgetState.Disabled),
        ["dot"] = (canvas, area, look) => Mark.Dot(canvas, area.MidX, area.MidY, look.Count),
        ["tag"] = (canvas, area, look) =>
        {
            // The default colour is fully transparent black, so it can stand for no tint; the tag
            // is then a dark, slightly see-through plate.
            SKColor color = look.Tint == default ? new SKColor(0, 0, 0, 209) : look.Tint;
            using SKPath outline = Plate.Outline(area, 4);
            canvas.DrawPath(outline, Paints.Fill(color));
            // Text takes two thirds of the height, up to 20, and is fitted to leave 5 at each
            // side: a tag 24 high asks for about 15.8.
            float size = TextLine.Fit(look.Caption, MathF.Min(20, area.Height * 0.66f), Kit.Typeface.Strong, area.Width - 10);
            // Text is placed by its baseline, so it goes down about a third of its size to look
            // centred in height.
            TextLine.Draw(canvas, look.Caption, area.MidX, area.MidY + size * 0.35f, size, SKColors.White, Kit.Typeface.Strong,
                SKTextAlign.Center, hasShadow: false);
        },
        ["purse"] = (canvas, area, look) => Purse.Draw(canvas, area, Known(look.Icon), look.Caption, look.Tint == default ? Theme.Coins : look.Tint),
        ["emblem"] = (canvas, area, look) => Mark.Emblem(canvas, area.MidX, area.MidY, area.Height / 2 - 2, (Camp)look.Count),
        ["skill"] = (canvas, area, look) => Cell.Skill(canvas, area, Known(look.Icon), (SkillKind)look.Count, look.State == WidgetState.Disabled),
        ["order"] = (canvas, area, look) => Cell.Order(canvas, area, Known(look.Icon), look.State != WidgetState.Disabled, look.Caption),
        ["portrait"] = (canvas, area, look) =>
        {
            // Icon names a picture here, not an icon, and nothing is drawn if there is none. Total
            // holds the quality plus one, so that 0 can mean no quality and 1 the Quality of value
            // 0.
            if (Engine.Pictures.Get(look.Icon) is { } bust)
                PortraitFrame.Draw(canvas, area, bust, (Camp)look.Count, look.Total > 0 ? (Quality)(look.Total - 1) : null, look.State != WidgetState.Disabled);
        },
        ["icon"] = (canvas, area, look) => IconSet.Draw(canvas, Known(look.Icon), area.MidX, area.MidY, MathF.Min(area.Width, area.Height),
            look.Tint, hasShadow: look.Tint.Red + look.Tint.Green + look.Tint.Blue > 300),
    };

    /// <summary>
    /// The tint is passed on as it is, with no colour of its own to fall back on as the tag has.
    /// </summary>
    private static void Stamp(SKCanvas canvas, SKRect area, Look look) =>
        Paper.Stamp(canvas, look.Caption.InCapitals(), area.MidX, area.MidY, area.Height * 0.6f, 0, look.Tint, area.Width + Rim);

    /// <summary>
    /// Shared by all the button looks, which differ only in the colour they pass.
    /// </summary>
    private static void Action(SKCanvas canvas, SKRect area, Look look, ButtonLook color)
    {
        // A look with only an icon becomes an icon button, with Known as fallback; a caption or
        // price makes it a full button, which gets the icon's name unchanged. Captions turn to
        // capitals only above a height of 50, not at 50 itself.
        if (look.Icon != "" && look.Caption == "" && look.Price == "") Kit.Button.Icon(canvas, area, Known(look.Icon), color, look.State);
        else Kit.Button.Draw(canvas, area, area.Height > 50 ? look.Caption.InCapitals() : look.Caption, color, look.State,
            look.Icon, look.Price, look.PriceIcon);
        // Drawn last so that the dot lies over the button's corner.
        if (look.Marked) Mark.Dot(canvas, area.Right - 5, area.Top + 5);
    }

    private static void Slide(SKCanvas canvas, SKRect area, Look look)
    {
        // The track is shortened by Slider.Knob at both ends to leave room for the knob, whose
        // middle is x. Share is expected from 0 to 1 and isn't clamped here: 0 gives left, 0.5 the
        // middle, 1 right.
        float left = area.Left + Slider.Knob, right = area.Right - Slider.Knob, x = left + (right - left) * look.Share;
        bool isOff = look.State == WidgetState.Disabled;
        // Uses the same ends as the knob's path, so bar and knob show the same share.
        Kit.Bar.Progress(canvas, new SKRect(left, area.MidY - 4, right, area.MidY + 4), look.Share, isOff ? Theme.Mute : Theme.Amber);
        using SKPath knob = Plate.Outline(SKRect.Create(x - 10, area.MidY - 13, 20, 26), 5);
        // Shadow, face and edge go on in this order, each over the one before; a shadow drawn
        // later would darken the face.
        Plate.Shadow(canvas, knob, 1, 2);
        // The gradient is set in canvas coordinates, so its ends must match the knob's top and
        // bottom, 13 from the middle.
        canvas.DrawPath(knob, Paints.Vertical(area.MidY - 13, area.MidY + 13, Theme.Color("#6b766d"), Theme.Color("#353d3b")));
        canvas.DrawPath(knob, Paints.Line(isOff ? Theme.Brass : Theme.BrassLight, 1.3f));
    }

    /// <summary>
    /// State holds one value at a time, so a disabled switch can't also be Selected; Marked lets it
    /// still show as on.
    /// </summary>
    private static bool IsOn(Look look) => look.State == WidgetState.Selected || look.Marked;

    /// <summary>An icon's own name or a picture name that leads to one; a missing icon shows as a question mark.</summary>
    private static string Known(string icon) => IconSet.Has(icon) || Engine.Pictures.IsIcon(icon, out icon) ? icon : "help";
}
