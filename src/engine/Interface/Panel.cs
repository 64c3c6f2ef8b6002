using Sandtable.Engine.Kit;
using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>
/// A plate, sheet, cell, button face or other part of the interface kit, by the name of its look. On a
/// <see cref="Engine.Button"/> it shows by itself whether that is held, chosen or disabled.
/// </summary>
public class Panel : Visual, IWorded
{
    private string _style = "panel", _state = "", _caption = "", _key = "", _icon = "", _price = "", _priceIcon = "coins";
    private SKColor _tint;
    private float _share;
    private int _count, _total;
    private bool _marked;

    public string Style
    {
        get => _style;
        set
        {
            if (!Looks.Has(value)) throw new ArgumentException($"The interface kit has no look \"{value}\"");
            Set(ref _style, value);
        }
    }

    /// <summary>"pressed", "selected" or "disabled"; "" follows the button.</summary>
    public string State { get => _state; set => Set(ref _state, value); }

    /// <summary>The text that belongs to the look: a heading, a button's name.</summary>
    public string Caption
    {
        get => _caption;
        set
        {
            _key = ""; // what code has written is not overwritten by another language
            Set(ref _caption, value ?? "");
        }
    }

    /// <summary>Names the caption in the dictionary.</summary>
    public string Key { get => _key; set { _key = value ?? ""; Reword(); } }

    /// <summary>An icon by its name alone, such as "coins", or by a picture name that stands for one.</summary>
    public string Icon { get => _icon; set => Set(ref _icon, value); }

    /// <summary>Stands behind a button's name.</summary>
    public string Price { get => _price; set => Set(ref _price, value ?? ""); }
    public string PriceIcon { get => _priceIcon; set => Set(ref _priceIcon, value); }

    /// <summary>The colour of tags, bars, felt and purses.</summary>
    public SKColor Tint { get => _tint; set => Set(ref _tint, value); }

    /// <summary>Of a bar, from 0 to 1.</summary>
    public float Share { get => _share; set => Set(ref _share, Math.Clamp(value, 0, 1)); }

    /// <summary>Earned stars, the number in a dot, segments of a bar, a camp's or skill kind's number.</summary>
    public int Count { get => _count; set => Set(ref _count, value); }

    /// <summary>All stars, earned or not.</summary>
    public int Total { get => _total; set => Set(ref _total, value); }

    /// <summary>A red dot at the corner: something waits here.</summary>
    public bool Marked { get => _marked; set => Set(ref _marked, value); }

    public void Reword()
    {
        if (_key != "") Set(ref _caption, Words.Of(_key));
    }

    protected internal override void Draw(SKCanvas canvas, SKSize size)
    {
        Button? button = Get<Button>();
        string style = _style == "steel" && button != null ? "button" : _style;
        Looks.Draw(canvas, new Look(style, StateOf(button))
        {
            Caption = _caption, Icon = _icon, Price = _price, PriceIcon = _priceIcon, Tint = _tint, Count = _count, Total = _total,
            Marked = _marked || button is { IsChosen: true } && style is ("switch" or "check" or "radio"),
            Share = MathF.Round(_share * size.Width) / MathF.Max(1, size.Width), // one picture for each pixel of a bar, not more
        }, size, Color.Alpha);
    }

    private WidgetState StateOf(Button? button) => _state switch
    {
        "pressed" => WidgetState.Pressed,
        "selected" => WidgetState.Selected,
        "disabled" => WidgetState.Disabled,
        _ => button switch
        {
            null => WidgetState.Normal,
            { Interactable: false } => WidgetState.Disabled,
            { IsHeld: true } => WidgetState.Pressed,
            { IsChosen: true } => WidgetState.Selected,
            _ => WidgetState.Normal,
        },
    };

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Stage.Touch();
    }
}
