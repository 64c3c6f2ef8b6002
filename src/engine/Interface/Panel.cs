using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>A plate, sheet, cell or other part of the interface kit, by the name of its look.</summary>
public sealed class Panel : Visual
{
    private string _style = "panel", _state = "";

    public string Style { get => _style; set { _style = value; Stage.Touch(); } }

    /// <summary>"", "pressed", "selected" or "disabled".</summary>
    public string State { get => _state; set { _state = value; Stage.Touch(); } }

    protected internal override void Draw(SKCanvas canvas, SKSize size) => throw new NotImplementedException();
}
