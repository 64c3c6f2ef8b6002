/*
 * Turns a dragged pointer place into a value from 0 to 1 and draws it. Drag writes through the
 * Value setter, so clamping, the redraw request and the Changed event happen in one place.
 */
using System.Numerics;
using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>A value from 0 to 1, dragged along its box.</summary>
public sealed class Slider : Visual
{
    /// <summary>Half the width of the knob, which stays inside the box.</summary>
    internal const float Knob = 12;
    private float _value;

    public event Action<float>? Changed;
    public event Action? Released;
    public bool Interactable { get; set; } = true;

    public float Value
    {
        get => _value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            // An equal value ends here, so holding the knob against an end raises no further
            // Changed.
            if (_value == value) return;
            _value = value;
            Stage.Touch();
            Changed?.Invoke(value);
        }
    }

    internal void Drag(Vector2 place)
    {
        Placement mine = Placement.Of(Node, Stage);
        if (mine.Inside(new SKPoint(place.X, Stage.CanvasSize.Y - place.Y)) is not { } point) return;
        SKRect area = mine.Area;
        // The knob's centre travels the width less one knob: in a box 240 wide, 120 from the left
        // gives (120 - 12) / 216 = 0.5.
        Value = (point.X - area.Left - Knob) / MathF.Max(1, area.Width - 2 * Knob);
    }

    internal void Release() => Released?.Invoke();

    protected internal override void Draw(SKCanvas canvas, SKSize size) =>
        Looks.Draw(canvas, new Look("slider", Interactable ? Kit.WidgetState.Normal : Kit.WidgetState.Disabled) { Share = _value }, size);
}
