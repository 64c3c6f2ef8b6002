namespace Sandtable.Forge;

/// <summary>
/// The interface kit's surfaces as pictures, for places that swap one background for another by name. They are drawn at
/// twice their size and stretched between their corners.
/// </summary>
public static class PlateCatalog
{
    public const int Size = 96, Scale = 2;

    /// <summary>Room round the surface for its shadow.</summary>
    private const float Margin = 4;

    private static readonly SKRect Area = new(Margin, Margin, Size - Margin, Size - Margin);

    public static readonly IReadOnlyList<(string Name, Action<SKCanvas> Draw)> All =
    [
        ("steel", canvas => Plate.Steel(canvas, Area, 10, 242, hasRivets: false)),
        ("toast", canvas => Outlined(canvas, new SKColor(14, 17, 17, 225), Theme.Brass)),
        ("paper", canvas => Paper.Sheet(canvas, Area).Dispose()),
        ("well", canvas => Cell.Well(canvas, Area)),
        ("cell", canvas => Cell.Draw(canvas, Area)),
        ("cell-selected", canvas => Cell.Draw(canvas, Area, WidgetState.Selected)),
        ("cell-disabled", canvas => Cell.Draw(canvas, Area, WidgetState.Disabled)),
        ("slot-empty", canvas => Cell.EmptySlot(canvas, Area)),
        ("button", canvas => Button.Draw(canvas, Area, "")),
        ("button-primary", canvas => Button.Draw(canvas, Area, "", ButtonLook.Primary)),
        ("button-danger", canvas => Button.Draw(canvas, Area, "", ButtonLook.Danger)),
        ("button-good", canvas => Button.Draw(canvas, Area, "", ButtonLook.Good)),
        ("button-disabled", canvas => Button.Draw(canvas, Area, "", state: WidgetState.Disabled)),
        ("tab", canvas => Button.Tab(canvas, Area, "")),
        ("tab-selected", canvas => Button.Tab(canvas, Area, "", WidgetState.Selected)),
        ("felt-passive", canvas => Felt(canvas, "#66803c")),
        ("felt-strategic", canvas => Felt(canvas, "#3a6d94")),
        ("felt-active", canvas => Felt(canvas, "#a5442f")),
        ("card-junior", canvas => Card(canvas, "#a9744a")),
        ("card-intermediate", canvas => Card(canvas, "#a9b6bd")),
        ("card-senior", canvas => Card(canvas, "#f0c35a")),
        ("rim-junior", canvas => Outlined(canvas, SKColors.Transparent, Theme.Color("#a9744a"), 2.6f)),
        ("rim-intermediate", canvas => Outlined(canvas, SKColors.Transparent, Theme.Color("#a9b6bd"), 2.6f)),
        ("rim-senior", canvas => Outlined(canvas, SKColors.Transparent, Theme.Color("#f0c35a"), 2.6f)),
        ("line", canvas => canvas.DrawRect(0, 0, Size, Size, Paints.Fill(Theme.Color("#5a615b")))),
        ("line-lit", canvas => canvas.DrawRect(0, 0, Size, Size, Paints.Fill(Theme.Amber))),
        ("bar-good", canvas => Bar.Progress(canvas, Area, 1, Theme.Good)),
        ("bar-ally", canvas => Bar.Progress(canvas, Area, 1, Theme.Of(Camp.Allies))),
        ("bar-bad", canvas => Bar.Progress(canvas, Area, 1, Theme.Bad)),
    ];

    private static void Felt(SKCanvas canvas, string color) =>
        Cell.Slot(canvas, Area, _ => { }, Theme.Color(color), Theme.BrassLight);

    private static void Card(SKCanvas canvas, string rim)
    {
        Cell.Draw(canvas, Area);
        Outlined(canvas, Theme.Color(rim).WithAlpha(46), Theme.Color(rim), 2);
    }

    private static void Outlined(SKCanvas canvas, SKColor fill, SKColor rim, float width = 1.2f)
    {
        using SKPath outline = Plate.Outline(Area, 7);
        canvas.DrawPath(outline, Paints.Fill(fill));
        canvas.DrawPath(outline, Paints.Line(rim, width));
    }
}
