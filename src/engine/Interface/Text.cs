using System.Numerics;
using SkiaSharp;

namespace Sandtable.Engine;

public enum Align { Left, Center, Right }

/// <summary>Text with line breaks, wrapping and colours such as <c>&lt;color=#ff8a00&gt;…&lt;/color&gt;</c>.</summary>
public class Text : Visual
{
    private string _content = "";

    public string Content { get => _content; set { _content = value ?? ""; Stage.Touch(); } }

    /// <summary>"title", "bold", "label", "body" or "typed".</summary>
    public string Font { get; set; } = "label";
    public float Size { get; set; } = 18;
    public Align Align { get; set; } = Align.Center;
    public Align Upright { get; set; } = Align.Center;
    public bool Wrap { get; set; } = true;

    /// <summary>Shrinks what is too long for the box.</summary>
    public bool Fit { get; set; } = true;
    public float LineHeight { get; set; }

    /// <summary>Width of the dark rim.</summary>
    public float Outline { get; set; }

    /// <summary>How many signs are shown, for text that is being typed; all below 0.</summary>
    public int Shown { get; set; } = -1;

    /// <summary>The size that the whole text would take, wrapped at the box's width.</summary>
    public Vector2 Preferred => throw new NotImplementedException();

    protected internal override void Draw(SKCanvas canvas, SKSize size) => throw new NotImplementedException();
}
