using System.Numerics;
using SkiaSharp;

namespace Sandtable.Engine;

public enum Align { Left, Center, Right }

/// <summary>
/// Text with line breaks, wrapping and colours such as <c>&lt;color=#ff8a00&gt;…&lt;/color&gt;</c>. In a box without
/// width it stands in one line at its place.
/// </summary>
public class Text : Visual, IWorded, IArranged
{
    private static readonly SKPaint Ink = new() { IsAntialias = true };
    private static readonly SKPaint Rim = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeJoin = SKStrokeJoin.Round };
    private string _content = "", _font = "label", _key = "";
    private float _fontSize = 18, _lineHeight, _outline;
    private Align _align = Align.Center, _upright = Align.Center;
    private bool _wrap = true, _fit = true, _tags = true, _hug, _capitals;
    private bool _struck;
    private int _shown = -1;
    private (float Width, Vector2 Size)? _preferred;
    private TextFlow? _flow;
    private Vector2 _flowFor;
    private bool _isChinese;

    public Text() => (Color, TakesTouches) = (Kit.Theme.Text, false);

    public string Content
    {
        get => _content;
        set
        {
            _key = ""; // what code has written is not overwritten by another language
            Set(ref _content, value ?? "");
        }
    }

    /// <summary>Names the content in the dictionary.</summary>
    public string Key { get => _key; set { _key = value ?? ""; Reword(); } }

    /// <summary>"title", "bold", "label", "body" or "typed".</summary>
    public string Font { get => _font; set => Set(ref _font, value); }
    public float FontSize { get => _fontSize; set => Set(ref _fontSize, value); }
    public Align Align { get => _align; set => Set(ref _align, value); }

    /// <summary>Left is the top, Right the bottom.</summary>
    public Align Upright { get => _upright; set => Set(ref _upright, value); }
    public bool Wrap { get => _wrap; set => Set(ref _wrap, value); }

    /// <summary>Shrinks what is too long for the box.</summary>
    public bool Fit { get => _fit; set => Set(ref _fit, value); }

    /// <summary>In canvas units; 0 takes what suits the letters.</summary>
    public float LineHeight { get => _lineHeight; set => Set(ref _lineHeight, value); }

    /// <summary>Width of the dark rim.</summary>
    public float Outline { get => _outline; set => Set(ref _outline, value); }

    /// <summary>How many signs are shown, for text that is being typed; all below 0.</summary>
    public int Shown { get => _shown; set => Set(ref _shown, value); }

    /// <summary>Gives the box the height of the text, and without wrapping its width too, at the end of each frame.</summary>
    public bool Hug { get => _hug; set => Set(ref _hug, value); }

    /// <summary>Off: the content is shown letter by letter, tags too; for what players type.</summary>
    public bool Tags { get => _tags; set => Set(ref _tags, value); }

    /// <summary>Shows small letters as capitals; for headings, which have no tags.</summary>
    public bool Capitals { get => _capitals; set => Set(ref _capitals, value); }

    /// <summary>Crossed out, for what no longer counts.</summary>
    public bool Struck
    {
        get => _struck;
        set
        {
            if (_struck != value) Stage.Touch();
            _struck = value;
        }
    }

    /// <summary>The number of signs without colour tags.</summary>
    public int Length => _tags ? TextFlow.Plain(_content).Length : _content.Length;

    /// <summary>The size that the whole text would take, wrapped at the box's width.</summary>
    public Vector2 Preferred
    {
        get
        {
            float width = _wrap ? Node.UseBox().Actual.X : 0;
            if (_preferred is not { } known || known.Width != width)
                _preferred = known = (width, new TextFlow(Written, Style, new Vector2(width, 0), false).Size);
            return known.Size;
        }
    }

    int IArranged.Depth => int.MaxValue; // before all layouts, which ask for its size

    private string Written => _capitals ? _content.InCapitals() : _content;
    private TextStyle Style => new(_font, _fontSize, _lineHeight, _align, _upright, _wrap, _shown) { Tags = _tags };

    public void Reword()
    {
        if (_key != "") Set(ref _content, Words.Of(_key));
        (_flow, _preferred) = (null, null);
    }

    void IArranged.Arrange()
    {
        if (!_hug || !IsActive) return;
        Box box = Node.UseBox();
        Vector2 wanted = Preferred, actual = box.Actual;
        float width = _wrap && actual.X > 0 ? actual.X : MathF.Ceiling(wanted.X) + 1;
        box.Size += new Vector2(width, MathF.Ceiling(wanted.Y)) - actual;
    }

    protected internal override void OnEnable() => Stage.Screen.Join(this);
    protected internal override void OnDisable() => Stage.Screen.Leave(this);

    protected internal override void Draw(SKCanvas canvas, SKSize size)
    {
        if (_content == "") return;
        Vector2 room = new(size.Width, size.Height);
        if (_flow == null || _flowFor != room || _isChinese != Fonts.IsChinese)
            (_flow, _flowFor, _isChinese) = (new TextFlow(Written, Style, room, _fit), room, Fonts.IsChinese);

        bool hasShadow = _outline == 0 && Color.Red + Color.Green + Color.Blue > 380;
        foreach (TextRun run in _flow.Runs)
        {
            SKColor color = run.Color?.WithAlpha(Color.Alpha) ?? Color;
            if (_outline > 0)
            {
                (Rim.Color, Rim.StrokeWidth) = (new SKColor(16, 14, 10, (byte)(color.Alpha * 0.9f)), _outline);
                canvas.DrawText(run.Blob, run.X, run.Y, Rim);
            }
            if (hasShadow)
            {
                Ink.Color = new SKColor(0, 0, 0, (byte)(color.Alpha * 2 / 3));
                canvas.DrawText(run.Blob, run.X, run.Y + 1.2f, Ink);
            }
            Ink.Color = color;
            canvas.DrawText(run.Blob, run.X, run.Y, Ink);
            if (_struck) canvas.DrawRect(run.X, run.Y - run.Size * 0.32f, run.Width, MathF.Max(1, run.Size * 0.09f), Ink);
        }
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        (_flow, _preferred) = (null, null);
        Stage.Touch();
    }
}
