using SkiaSharp;

namespace Sandtable.Engine.Kit;

/// <summary>The interface's colours: lacquered steel, brass and paper. Templates call them by these names.</summary>
public static class Theme
{
    public static readonly SKColor Ink = Color("#1b1f20"), Plate = Color("#262d2f"), PlateLight = Color("#39423f");
    public static readonly SKColor Brass = Color("#b9975b"), BrassLight = Color("#e7cd92");
    public static readonly SKColor Text = Color("#efe6cf"), Mute = Color("#a9a892"), Amber = Color("#e8a63a");
    public static readonly SKColor Gold = Color("#ffd774"), DarkOnAmber = Color("#2b1705");
    public static readonly SKColor Paper = Color("#e6d9b8"), PaperInk = Color("#33291d"), PaperRed = Color("#8a2c1e"),
        Stamp = Color("#a23322");
    public static readonly SKColor Felt = Color("#6f7a50");
    public static readonly SKColor Coins = Color("#f0c35a"), Honour = Color("#d9c28a");
    public static readonly SKColor Good = Color("#8fb84a"), Warn = Color("#e3a93a"), Bad = Color("#cf4a34");
    public static readonly SKColor MoveMark = Color("#fdff7d"), AttackMark = Color("#ff5a3c"), DeployMark = Color("#6fd3ff");

    public static SKColor Of(Camp camp) => camp switch
    {
        Camp.Axis => Color("#e0a32e"), Camp.Allies => Color("#3f86c8"), Camp.Ussr => Color("#d0382b"), _ => Color("#d8cfb8"),
    };

    public static SKColor DarkOf(Camp camp) => camp switch
    {
        Camp.Axis => Color("#3b3f45"), Camp.Allies => Color("#1f4263"), Camp.Ussr => Color("#6b1f19"), _ => Color("#57513f"),
    };

    public static string EmblemOf(Camp camp) => camp switch
    {
        Camp.Axis => "steelwing-emblem", Camp.Allies => "allied-star", Camp.Ussr => "round-star", _ => "flag-objective",
    };

    public static SKColor HealthColor(float share) => share > .6f ? Good : share > .3f ? Warn : Bad;

    public static SKColor Color(string hex) => SKColor.Parse(hex);
}
